#include "core/sound/sound_manager.h"

#include "fixture.h"

namespace {
class SoundManagerTest : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        Load("0.Splash");
        Find("Title").SwitchOff();  // it would leave for the camp, and end the music
        Run(0.3f);
    }
    static SoundManager& Sound() { return *Singletons::soundManager; }
    static const Clip& Heard() { return Sound().musicAudio->clip; }
};
}  // namespace

TEST_F(SoundManagerTest, TheLastRequestForMusicWins) {
    Sound().BGMPlay(Sound().lobbyBGM);
    Run(0.1f);
    Sound().BGMPlay(Sound().bossBGM);
    Run(0.6f);
    EXPECT_EQ(Heard(), Sound().bossBGM);

    Sound().BGMPlay(Sound().lobbyBGM);
    Run(0.1f);
    EXPECT_LT(Sound().musicAudio->Volume(), Sound().BGMVolume());
    Sound().BGMPlay(Sound().bossBGM);
    Run(0.6f);
    EXPECT_EQ(Heard(), Sound().bossBGM);
    EXPECT_EQ(Sound().musicAudio->Volume(), Sound().BGMVolume());

    Sound().BGMPlay({});
    Run(0.3f);
    EXPECT_FALSE(Heard());
    EXPECT_FALSE(Sound().musicAudio->IsPlaying());
}

TEST_F(SoundManagerTest, TheSettingsOfThePlayerAreKeptAndHeardAtOnce) {
    EXPECT_EQ(Sound().musicAudio->Volume(), 0.5f);
    Sound().BGMVolume(0.2f);
    Sound().SfxMute(true);
    EXPECT_EQ(Sound().musicAudio->Volume(), 0.2f);
    EXPECT_TRUE(Sound().sfxAudio->Mute());
    Load("0.Splash");
    Run(0.3f);
    EXPECT_EQ(Sound().musicAudio->Volume(), 0.2f);
    EXPECT_TRUE(Sound().sfxAudio->Mute());
}
