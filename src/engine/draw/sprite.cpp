#include "engine/draw/sprite.h"

#include "engine/base/log.h"
#include "engine/content/value.h"
#include "engine/draw/pictures/picture_book.h"

Sprite::Sprite(std::string_view name) {
    if (name.empty()) return;
    picture_ = PictureBook::Find(name);
    if (!picture_) Log::Error("there is no picture \"" + std::string(name) + "\"");
}

bool Sprite::Exists(std::string_view name) { return PictureBook::Find(name) != nullptr; }

std::vector<Sprite> Sprite::Series(std::string_view name) {
    std::vector<Sprite> series;
    for (std::string next; next = std::string(name) + "_" + std::to_string(series.size()), Exists(next);) series.emplace_back(next);
    return series;
}

const std::string& Sprite::Name() const {
    static const std::string none;
    return picture_ ? picture_->name : none;
}

Vec2 Sprite::Size() const { return picture_ ? Vec2(picture_->width, picture_->height) : Vec2(0, 0); }

void Sprite::Read(const Value& value) { *this = Sprite(value.Text()); }
