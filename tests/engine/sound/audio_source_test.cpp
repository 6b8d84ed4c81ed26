#include "engine/sound/audio_source.h"

#include "engine/bare_world.h"

// Without a loudspeaker a clip takes as long as with one.
class AudioSourceTest : public BareWorld {};

TEST_F(AudioSourceTest, PlaysForAsLongAsTheClip) {
    Clip clip("alert");
    ASSERT_GT(clip.Length(), 0.05f);
    ASSERT_LT(clip.Length(), 5);
    auto& source = New<AudioSource>();
    source.clip = clip;
    Time::Scale(0);
    source.Play();
    Frame(clip.Length() * 0.9f);
    EXPECT_TRUE(source.IsPlaying());
    Frame(clip.Length() * 0.2f);
    EXPECT_FALSE(source.IsPlaying());

    source.loop = true;
    source.Play();
    Frame(clip.Length() * 3);
    EXPECT_TRUE(source.IsPlaying());
    source.object().SwitchOff();
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioSourceTest, AMissingClipIsSilentAndNamedOnce) {
    auto& source = New<AudioSource>();
    source.clip = "no_such_sound";
    source.Play();
    source.PlayOnce("no_such_sound");
    source.PlayOnce({});
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_FALSE(Clip::Exists("no_such_sound"));
    expected = {"there is no sound no_such_sound"};
}
