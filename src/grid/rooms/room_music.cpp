// Which music belongs to which room.
#include "core/sound/sound_manager.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "grid/map.h"
#include "modes/tutorials/tutorials.h"

namespace {
constexpr std::pair<MonsterType, Clip SoundClips::*> ofBosses[] = {
    {MonsterType::Prince, &SoundClips::fakeBossBGM},         {MonsterType::Princess, &SoundClips::fakeBossBGM},
    {MonsterType::AbyssMaster, &SoundClips::abyssMasterBGM}, {MonsterType::AbyssEye, &SoundClips::abyssEyeBGM},
    {MonsterType::Gorgon, &SoundClips::gorgonBGM},           {MonsterType::VoidKnight, &SoundClips::voidKnightBGM},
    {MonsterType::Gaurdian, &SoundClips::gaurdianBGM},       {MonsterType::Python, &SoundClips::pythonBGM}};
}  // namespace

void GridManager::PlayMusic() const {
    if (!Tutorials::IsScene()) Singletons::soundManager->BGMPlay(Music());
}

Clip GridManager::Music() const {
    auto& clips = *Singletons::soundManager;
    Ref<Enemy> boss = curMap->LivingBoss();
    if (curMap->mapType == MapType::MapBoss && !boss) return {};  // the fight is won
    int room = curMap->mapIndex;
    if (room <= Intersection || room == Shortcut) return clips.lobbyBGM;
    if (room == AbyssPassageA || room == AbyssPassageB || room == BossOutSide) return {};
    if (room == Checkpoint) return clips.specialStageBGM;
    if (room == EnemyWaveBoss) return clips.arcBGM;
    if (room >= EnemyWave && room <= EnemyWaveVoidKnight) return clips.waveModeBGM;
    if (room == BossDarkKnightGeneral || curMap->isMiddleBoss) return clips.middleBossBGM;
    if (boss) {
        auto own = std::ranges::find(ofBosses, boss->enemyType, &std::pair<MonsterType, Clip SoundClips::*>::first);
        return own == std::end(ofBosses) ? clips.bossBGM : clips.*own->second;
    }
    if (curMap->mapType == MapType::MapSpecial) return clips.specialStageBGM;
    if (curMap->mapType == MapType::MapSpecialEnemy) return clips.middleBossBGM;
    return StageDatas[std::max(curMap->stage, 0)].song;
}
