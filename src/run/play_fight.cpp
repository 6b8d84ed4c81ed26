// The command `fight 8` of play scripts: somebody who has just learned the game plays on through so many rooms and tells how
// each went. `fight 8 40` is somebody who heeds only 40 percent of the warnings, `fight 1 75 10` stops after ten seconds in
// the room. `fit 20 5` gives him the hit points and the strength that he may have gathered by then.
#include <cstdio>

#include "characters/player.h"
#include "engine/app/play.h"
#include "run/fighter.h"
#include "run/game_manager.h"

namespace {
const bool fit = Play::Add("fit HP ATTACK", "what the hero may have gathered by then", [](PlayWords& words) {
    Player& hero = *Singletons::gameManager->CurPlayer();
    hero.MaxHP = words.Next<int>("hit points");
    hero.AttackDamage = words.Next<int>("the strength of a blow");
    hero.SetHP(hero.GetMaxHP());
});
const bool hurt = Play::Add("hurt DAMAGE", "the hero loses shield and hit points",
                            [](PlayWords& words) { Singletons::gameManager->CurPlayer()->TakeDamage(words.Next<int>("damage")); });
const bool fight = Play::Add("fight [ROOMS] [ATTENTION] [SECONDS]", "plays on like a beginner who heeds so many percent of the warnings",
                             [](PlayWords& words) {
                                 // clang-format off
    const int rooms = words.Next("a number of rooms", 1);
    const float attention = words.Next("a percentage", 75.0f), patience = words.Next("seconds", 90.0f);
    static constexpr const char* ends[] = {"passed", "died", "won", "stuck"};
    for (int i = 0; i < rooms; ++i) {
        RoomVisit visit = PlayRoom(attention, patience);
        std::printf("%s\t%s\t%d enemies\t%.1f s\t%d lost\t%d left\t%s\n", ends[visit.end], visit.room.c_str(), visit.enemies,
                    double(visit.cleared), visit.lost, visit.left, visit.cause.c_str());
        if (visit.end == RoomVisit::Died || visit.end == RoomVisit::Won) return;
    }
});
// clang-format on
}  // namespace
