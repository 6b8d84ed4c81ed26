// The relics and synergies of the run. Most who come here want one of these:
//     Has(AlterType::Nova)     does the hero hold it?
//     data.NovaRate            how strong it is
//     AlterOn, AlterOff        he takes it, or loses it
//     PlayerMove, EnemyDie     hooks: the game calls them as something happens, and each relic has its line there
// What a relic changes as it is taken stands in relic_rules.cpp; hooks, and what relics do by themselves, in effects/.
#pragma once
#include <functional>
#include <optional>

#include "characters/direction.h"
#include "core/at_fire.h"
#include "core/pools/pool_kinds.h"
#include "core/singleton.h"
#include "engine/base/callbacks.h"
#include "engine/content/data.h"
#include "grid/node.h"
#include "relics/buff_data.h"
#include "relics/relic_state.h"

class Animator;
class Character;
class Player;
class RelicBar;
struct RelicRule;

class BuffDebuffManager : public Singleton<BuffDebuffManager, Singletons::buffDebuffManager>, public RelicState {
public:
    BuffData data = ReadData<BuffData>("buff_data");
    Ref<Player> curPlayer;
    Callbacks<> CreditCardDamageChange;
    Callbacks<> RelicsChange;  // others are held than before

    // Values with rules behind them.
    int PlusMaxHP() const { return plusMaxHP_; }
    void PlusMaxHP(int value);  // the hero's display follows
    int lifeGiven = 0;          // room for life that whatever is going now has given him
    int AnvilPlusAttack() const { return anvilPlusAttack_; }
    void AnvilPlusAttack(int value);  // at most 20
    int HolyWaterPlusAttack() const { return holyWaterPlusAttack_; }
    void HolyWaterPlusAttack(int value);  // 0 to 20
    int CreditCardDamage() const { return creditCardDamage_; }
    void CreditCardDamage(int value);  // boundless in the rage modes

    int GetAttackDamage() const;  // what relics add to the hero's damage

    // Grants a relic. At a valid index it takes that place in the list, else the last one.
    void AlterOn(AlterType alterType, int index = -1);
    bool AlterCheck(AlterType alterType) const;  // may it be offered?
    std::optional<AlterType> Draw() const;       // one that may be dealt now
    void AlterOff(int index);
    void AlterOff(AlterType alterType);  // the last copy that works, if one does
    void SynergyOn(SynergyType synergyType);
    void SynergyOff(SynergyType synergyType);
    void Shuffle();                     // deals as many others as are held
    void RainbowQuestionmarkShuffle();  // deals those of the rainbow places anew, once in each room
    void ClearBuffDebuff();             // everything, for a new run
    // Takes up again what was held once, in that order and without making synergies of it. Whoever it was didn't get it
    // for nothing: nobody asks whether he may have it. The rainbow's question mark is dealt anew.
    enum class Idle { AsRecorded, Unknown };  // whether the relics tell which of them did nothing
    void HoldAgain(const List<HeldRelic>& held, const List<HeldSynergy>& formed, Idle idle);
    void KeepCheckPoint();                                                                   // a camp fire was lit
    void CheckPointInit() { HoldAgain(relicsAtFire_, synergiesAtFire_, Idle::AsRecorded); }  // what was held then

    // Hooks.
    void PlayerMove();  // after each step of the hero
    void PlayerAttack(Ref<Character> target, bool isProjectileNoSpread, Direction attackDirection);
    void KillEffects(Ref<Character> killed);  // by the hero's own hand, or by what sets off the same
    void EnemyAttack(Ref<Enemy> attacker);    // the hero was struck and still stands
    void EnemyDie(Ref<Enemy> enemy);
    void MapChangeInit();                         // the hero leaves a room
    void ChangeMap();                             // and has entered one
    void PocketOn();                              // a room was cleared
    void HeartTaken(bool reached, bool isSmall);  // or a shield, which isn't; did it do him any good?

    bool Rescue();                             // does a relic keep the dying hero on his feet?
    int Revival();                             // hit points with which one brings the dead hero back, or 0
    void FollowHitPoints(int hp, int shield);  // relics that look at the hero's state after each change
    void RegeneratorActive();
    void ChargeCreditCard(int damage);
    void ShadowAttack(Shared<Node> target, Direction direction);
    void SecondShadowOff();
    void Static(Object& neighbour);  // of the hero

    // Blasts: they strike everybody on certain cells around one.
    void Nova(Shared<Node> fireNode, int damage);
    void PurpleNova(Shared<Node> fireNode, int damage);
    void IceNova(Shared<Node> fireNode);
    void CrossBomb(Shared<Node> fireNode, int damage);
    void CrossBombX(Shared<Node> fireNode, int damage);
    void BigBangNova(Shared<Node> fireNode, int damage);  // a moment later; whom it kills bursts too
    void SurpriseBox();

    // Shots. They set off no other relics.
    void Shoot(Projectiles kind, const Shared<Node>& from, int damage, int speed, Direction direction);
    void Slug(const Shared<Node>& from, int damage);   // in the four straight directions
    void SlugX(const Shared<Node>& from, int damage);  // along the diagonals
    void SoulPiece();                                  // from the hero, in all eight
    void SoulCageActive(Vec2 position);
    void PoisonBead(Vec2 position);
    void ThrowShuriken(float damageRate);  // of the hero's, at whoever stands near
    void JavelinSpear();
    void JavelinBombSpear();
    void Propolis();                                          // bees for those who are nearest
    void LayPatch(const Shared<Node>& cell, Particles kind);  // vines or stardust

    // What ails their victims. Nothing of it befalls the dead and the untouchable.
    void Stoned(Ref<Character> target, float seconds);
    void Stun(Ref<Character> target, float seconds);
    void FrozenDebuffAttack(Ref<Character> target);
    // It ends on whom no blow can reach just now, unless it reaches all.
    void FireDebuffAttack(Ref<Character> target, int damage, int ticks, float rate, bool reachesHeart = false);
    void Ignite(Ref<Character> target, int ticks, float rate);           // with a common fire
    void PetrifyRoom(float seconds);                                     // all enemies in it
    void PalmLeafFan(Ref<Character> target, Shared<Node> attackerNode);  // blows him a cell away
    void Execution();                                                    // one more enemy dies
    void Reflect(Ref<Character> attacker, int damage);
    void DefencedAttack(Ref<Character> target, float damage, float rate);  // what a blocked blow still does

    // What they do by themselves stands in relics/effects/deeds.h; these are also begun anew, or ended, by hooks.
    Routine Fortress();
    Routine BrokenHourglass();
    Routine Obsession();
    Routine RefluxCoroutine();
    Routine ValhallaFlagCoroutine();
    Routine PoisonBeadCoroutine(Vec2 position);

    // Parts of the rules.
    Object& ShowAtHero(Particles effect);
    void PoisonOn();
    void PoisonOff();
    void ShowRedEyes(bool on);   // of the enemies in the room
    void ShowBlueEyes(bool on);  // on its doors
    float PetLight() const;
    void ShowLight();           // the hero's light takes its size
    void LightUp(float scale);  // without relics
    void SeeEverything();
    void TorchOff();

    // What their effects share: a chance that clovers raise, the hero's damage at a rate, and who has just worked.
    bool Lucky(float rate) const;
    int Damage(float rate) const;
    void Show(AlterType relic);
    void Show(SynergyType synergy);

    // The same icon alone: over the hero, or in the bar.
    void AlterEffectCenter(AlterType alterType, float positionX = 0, float delay = 0);
    void AlterEffectIcon(AlterType alterType, float delay = 0);
    void SynergyEffectCenter(SynergyType synergyType, float positionX = 0, float delay = 0);
    void SynergyEffectIcon(SynergyType synergyType, float delay = 0);

protected:
    void Start() override;

private:
    Routine ShowLater(std::function<void(RelicBar&)> effect, float delay);
    void Clear();
    bool Works(AlterType relic) const;  // would another copy do something?
    bool HoldsAny(const std::vector<SynergyType>& kinds) const;
    void Give(AlterType relic, int index, bool rainbow) { Give({relic, Works(relic), rainbow}, index); }
    void Give(const HeldRelic& held, int index);
    int Apply(const RelicRule& rule);  // shows what it raises, and answers with the life that it gives
    void TakeAway(int index);
    bool IsFirstVisit(List<Ref<Map>>& visited) const;  // for what happens once in each room
    void ShowDealt(AlterType relic);                   // by the rainbow: its question mark swells over the icon
    void OfferOthers();                                // on altars whose relic can't be taken any more
    void DeliveryServices();

    void CheckSynergies();
    void CheckSynergy(SynergyType synergy);
    void Form(SynergyType synergy);
    bool MayForm(SynergyType synergy) const;
    std::optional<List<AlterType>> Recipe(SynergyType synergy) const;
    void GrantByCard();

    void ItemDrop(Shared<Node> cell);                       // one of the things that relics bring
    void GoldDrop(const Shared<Node>& cell, int& dropped);  // one coin, while the count allows it
    void MatDrop(const Enemy& enemy);

    // Parts of the hooks.
    void BlowShoots(const Character& target, bool isNoSpread, Direction direction);
    void Slash(const Shared<Node>& cell, Direction direction);
    void SpiritHandAxe(const Character& target);
    void Reflux(const Character& target);
    void RestartFortress();
    void Dice();
    void HeartDice();
    int RiseFromAshes();
    void GrowFromAshes();

    // These run their course once they have begun.
    Routine BombWick(Ref<Enemy> target);
    Routine Mushroom(Shared<Node> cell, bool isAbyss);
    Routine Patch(Shared<Node> cell, Particles kind);
    Routine Roll(Ref<Animator> die, int face);
    Routine LuckyPelago();
    Routine TorchLight();

    struct LaidPatch {
        Particles kind;
        Shared<Node> cell;
        RoutineRef run;
    };
    List<LaidPatch> patches_;  // of vines and stardust, the oldest first
    int plusMaxHP_ = 0, anvilPlusAttack_ = 0, holyWaterPlusAttack_ = 0, creditCardDamage_ = 0;

    void Renewed();
    List<HeldRelic> relicsAtFire_;
    List<HeldSynergy> synergiesAtFire_;
    AtFire atFire_{
        this, &BuffDebuffManager::Renewed, static_cast<RelicSums&>(*this), static_cast<RelicMemory&>(*this), plusMaxHP_, creditCardDamage_};
};
