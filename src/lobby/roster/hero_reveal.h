// Darkness closes round a hero and he steps into the light: he has joined, wears something new or has grown. It goes by
// itself.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"
#include "heroes/player_type.h"

class HeroReveal : public Component {
public:
    struct Show {
        std::string title;  // a text id, or nothing
        PlayerType hero = PlayerType::SwordMan;
        int skin = 0;
        bool isStranger = false;  // nobody knows his name before he stands in the light
    };
    void Open(const Show& show) { Run(&HeroReveal::Reveal, show); }
    bool IsOpen() const { return summonBackground->IsOn(); }

private:
    Routine Reveal(Show show);
    void Darken(float hole, float to);

    Ref<Object> summonBackground, summonLight;
    Ref<Image> summonCurtain, summonHero;
    Ref<Text> summonTitleText, newNameText;
    List<Ref<Image>> newStars;

    FIELDS(summonBackground, summonLight, summonCurtain, summonHero, summonTitleText, newNameText, newStars)
};
