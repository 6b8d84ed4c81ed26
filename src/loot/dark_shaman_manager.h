// The dark shaman, in rooms where she waits. In each the hero may talk to her once, bring her a present and buy a card. What he
// says about her relics she remembers for good.
#pragma once
#include "core/at_fire.h"
#include "core/by_kind.h"
#include "core/profile/stored.h"
#include "core/singleton.h"
#include "engine/widgets/button.h"
#include "loot/card_types.h"
#include "relics/alter_type.h"

class Map;

class DarkShamanManager : public Singleton<DarkShamanManager, Singletons::darkShamanManager> {
public:
    Stored<int> Likeability{"Likeability", 0, 0, std::numeric_limits<int>::max()};
    static int GetLikeability(int liking);  // chance in percent that she shows what he liked before

    void DarkShamanOpen();
    void DarkShamanAlterLikeOpen();  // a talk about a relic
    void DarkShamanPresentOpen();    // the same for gold; it pleases her more
    void DarkShamanCardOpen();
    void Close();

protected:
    void Create() override;

private:
    struct Visit {  // what was done in a room
        Ref<Map> room;
        bool hasTalked = false, hasPresented = false;
        List<DarkShamanCardType> cards;
    };
    Visit& Here();
    bool HasBought() const;
    void ShowMenu();
    void AskAbout(const char* line, int liking);
    AlterType RelicToShow() const;
    void Answer(const List<int>& liked);

    void SelectCard(const List<int>& cards);
    void SelectChangeAlter(const List<int>& relics);
    void SelectFateAlter(const List<int>& relics);
    void Offer(const List<AlterType>& relics, int picks, const char* line, void (DarkShamanManager::*chosen)(const List<int>&));
    void Trade(AlterType old, AlterType fresh, float x = 0);

    ByKind<AlterType, int> likeAlterList_;
    AlterType likeDislikeAlter_ = AlterType::Total;
    List<Visit> visits_;
    List<Ref<Map>> boughtIn_;  // where he has taken one of her cards
    AtFire atFire_{boughtIn_};
    DarkShamanCardType card_ = DarkShamanCardType::Total;
    List<AlterType> changeAlterList_, fateAlterList_;  // of the hero, and what he may have for them
    List<int> given_;                                  // which of his he gives up

    Ref<Object> darkShamanMenu;
    Ref<Button> darkShamanTalk, darkShamanPresent, darkShamanCards;

    FIELDS(darkShamanMenu, darkShamanTalk, darkShamanPresent, darkShamanCards)
    CALLS(DarkShamanManager, DarkShamanAlterLikeOpen, DarkShamanPresentOpen, DarkShamanCardOpen, Close)
};
