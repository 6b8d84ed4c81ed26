#include "lobby/roster/attack_pattern.h"

#include "engine/content/data.h"
#include "engine/content/template.h"

COMPONENT(AttackPattern)

namespace {
constexpr int columns = 7, rows = 5;

const char* PictureOf(char cell) {
    switch (cell) {
        case '@': return "pattern_hero";
        case '&': return "pattern_hero_skill";
        case 'a': return "pattern_attack";
        case 's': return "pattern_skill";
        case 'x': return "pattern_both";
        default: return "pattern_none";
    }
}
}  // namespace

void AttackPattern::Create() {
    patterns_ = ReadData<ByKind<PlayerType, List<std::string>>>("attack_patterns");
    for (int i = 0; i < columns * rows; ++i) {
        Object& cell = MakeObject("ui/game/pattern_cell", &object());
        cell.SwitchOn();
        cells_.push_back(cell.Get<Image>());
    }
}

void AttackPattern::Show(PlayerType hero) {
    auto& pattern = patterns_[hero];
    for (int y = 0; y < rows; ++y)
        for (int x = 0; x < columns; ++x) cells_[y * columns + x]->sprite = PictureOf(pattern[y][size_t(x)]);
}
