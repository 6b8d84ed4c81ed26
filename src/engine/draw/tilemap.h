// A field of ground pictures, one a cell. Column 0, row 0 is the lower left; a tile is known by its picture's name.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/base/named_enum.h"
#include "engine/draw/graphic.h"
#include "engine/draw/sprite.h"
#include "engine/draw/sprite_renderer.h"

class Tilemap : public Graphic {
public:
    using OnlySeenOrHeard = void;
    int Columns() const { return columns_; }
    int Rows() const { return rows_; }
    void Resize(int columns, int rows);

    const Sprite& At(int column, int row) const;  // an empty one outside
    void Put(int column, int row, Sprite tile);
    void Replace(const Sprite& tile, const Sprite& by);

    SortingLayer sortingLayer = SortingLayer::Ground;
    int order = 0;

protected:
    void Enable() override;
    void Disable() override;

private:
    int columns_ = 0, rows_ = 0;
    std::vector<Sprite> tiles_;

    FIELDS(sortingLayer, order)
};
