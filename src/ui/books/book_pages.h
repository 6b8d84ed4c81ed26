// What stands in the books of the camp: everything that can be met, found or achieved, in sections.
#pragma once
#include <functional>

#include "engine/base/list.h"
#include "engine/draw/sprite.h"
#include "relics/alter_type.h"

struct BookEntry {
    Sprite picture;
    Color color = Color::White;  // dark for what nobody has met, grey for what isn't had
    std::string name, text, note;
    int stars = 0;
    bool isBanned = false;
    AlterType relic = AlterType::Total;  // which it is, if it can be banned
};
struct BookSection {
    std::string title;
    List<BookEntry> entries;
    int known = 0, toKnow = 0;  // for a bar; none without
};

NAMED_ENUM(BookPage, Monsters, Achievements, Relics)

List<BookSection> SectionsOf(BookPage page);
