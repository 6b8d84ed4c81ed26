// Which music belongs to which room.
#include "core/sound/sound_manager.h"
#include "engine/content/scenes.h"
#include "grid/grid_manager.h"
#include "grid/map.h"

namespace {
constexpr int groupOfStage[] = {0, 0, 0, 1, 0, 2, 0, 3, 4, 5, 5}, lastGroup = 6;

constexpr std::pair<std::string_view, Clip SoundClips::*> ofBosses[] = {
    {"Prince", &SoundClips::fakeBossBGM},   {"AbyssMaster", &SoundClips::abyssMasterBGM}, {"AbyssEye", &SoundClips::abyssEyeBGM},
    {"Gorgon", &SoundClips::gorgonBGM},     {"VoidKnight", &SoundClips::voidKnightBGM},   {"Gaurdian", &SoundClips::gaurdianBGM},
    {"Python", &SoundClips::pythonBGM}};

Clip OfStage(int stage) {
    int group = stage < int(std::size(groupOfStage)) ? groupOfStage[std::max(stage, 0)] : lastGroup;
    std::string own = "music/stage" + std::to_string(group);
    return Clip::Exists(own) ? own : "music/stage0";
}
}  // namespace

void GridManager::PlayMusic() const {
    if (Scenes::Active().find("Tutorial") == std::string::npos) Singletons::soundManager->BGMPlay(Music());
}

Clip GridManager::Music() const {
    auto& clips = *Singletons::soundManager;
    int room = curMap->mapIndex;
    auto isNamed = [name = std::string_view(curMap->object().name)](std::string_view part) { return name.find(part) != name.npos; };
    if (room <= Intersection || room == Shortcut) return clips.lobbyBGM;
    if (room == AbyssPassageA || room == AbyssPassageB || room == BossOutSide) return {};
    if (room == BossDarkKnightGeneral) return clips.middleBossBGM;
    if (room == EnemyWave) return isNamed("BossMap_Arc") ? clips.arcBGM : clips.waveModeBGM;

    switch (KindOf(room)) {
        case Special:
        case AbyssSpecial: return clips.specialStageBGM;
        case AbyssSpecialEnemy:
        case MiddleBoss: return clips.middleBossBGM;
        case Boss:
            for (auto& [part, music] : ofBosses)
                if (isNamed(part)) return clips.*music;
            return clips.bossBGM;
        case Ordinary: break;
    }
    return OfStage(selectedStage);
}
