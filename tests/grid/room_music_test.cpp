// Which song a room asks for.
#include "core/sound/sound_manager.h"
#include "enemies/enemy.h"
#include "room_fixture.h"

TEST_F(RoomTest, ABossHasHisSongForAsLongAsHeStands) {
    auto& sounds = *Singletons::soundManager;
    auto heard = [&] {
        Grid().PlayMusic();
        Run(0.6f);
        return sounds.musicAudio->clip;
    };
    struct {
        int stage;
        const char* hall;
        Clip song;
        int room = GridManager::FixedRooms;
        // clang-format off
    } halls[] = {{0, "bosses/middle_slime_king", sounds.middleBossBGM}, {2, "bosses/dark_knight_general", sounds.bossBGM},
                 {3, "bosses/gorgon", sounds.gorgonBGM},                {6, "bosses/enemy_box", sounds.bossBGM},
                 {8, "bosses/princess", sounds.fakeBossBGM},
                 {1, "waves/mighty_gorgon", sounds.waveModeBGM, GridManager::EnemyWaveGorgon},
                 {1, "waves/arc", sounds.arcBGM, GridManager::EnemyWaveBoss}};
    // clang-format on
    for (auto& [stage, hall, song, room] : halls) {
        SCOPED_TRACE(hall);
        Grid().SelectStage(stage);
        if (stage) Grid().curMapSpread = {};  // the hall ends its stage: it leads on into the next one
        Grid().Initialize(&Grid().BuildMap(std::string("rooms/") + hall, room, 0, stage));
        EXPECT_EQ(song, heard());
        for (auto& enemy : Room().object().AllBelow<Enemy>()) enemy->object().Destroy();
        Frame();
        EXPECT_FALSE(heard());
    }
}
