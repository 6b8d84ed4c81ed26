// The map of the world, which shows the way from one stage to the next. Area 0 is the camp, 1 the crossroads.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"

class WorldMapManager : public Singleton<WorldMapManager, Singletons::worldMapManager> {
public:
    static constexpr int Crossroads = 1;
    Ref<Object> worldMapObject;    // on while the map is shown
    Routine ChangeArea(int area);  // comes out of the curtain and ends behind it

private:
    void Prepare(int from, int to);
    float Scroll(int area) const;  // how far the map is moved so that this area is in view
    std::string NameBefore(int area) const;

    Ref<Object> worldMapTransform, playerObject;
    Ref<Image> playerImage;
    Ref<Text> worldAreaText;
    List<Ref<Object>> areas;
    List<Ref<Image>> areaFogImage;

    FIELDS(worldMapObject, worldMapTransform, playerObject, playerImage, worldAreaText, areas, areaFogImage)
};
