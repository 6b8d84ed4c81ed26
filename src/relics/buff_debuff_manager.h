// The relics and synergies of the run: how they come and go, and the hooks that the game calls on steps, blows, deaths
// and changes of room.
#pragma once
#include <functional>
#include <optional>

#include "characters/direction.h"
#include "core/singleton.h"
#include "engine/base/callbacks.h"
#include "grid/node.h"
#include "relics/buff_data.h"
#include "relics/relic_state.h"

class Character;
class Player;
class RelicBar;

class BuffDebuffManager : public Singleton<BuffDebuffManager, Singletons::buffDebuffManager>, public RelicState {
public:
    BuffData data;
    Ref<Player> curPlayer;
    Callbacks<> CreditCardDamageChange;
    Callbacks<> RelicsChange;              // others are held than before

    // Values with rules behind them.
    int PlusMaxHP() const { return plusMaxHP_; }
    void PlusMaxHP(int value);              // the hero's display follows
    int AnvilPlusAttack() const { return anvilPlusAttack_; }
    void AnvilPlusAttack(int value);        // at most 20
    int HolyWaterPlusAttack() const { return holyWaterPlusAttack_; }
    void HolyWaterPlusAttack(int value);    // 0 to 20
    int CreditCardDamage() const { return creditCardDamage_; }
    void CreditCardDamage(int value);       // boundless in the rage modes

    int GetAttackDamage() const;            // what relics add to the hero's damage

    // Grants a relic. At a valid index it takes that place in the list, else the last one.
    void AlterOn(AlterType alterType, int index = -1);
    bool AlterCheck(AlterType alterType) const;  // may it be offered?
    void AlterOff(int index);
    void AlterOff(AlterType alterType);     // the copy that works, if one does
    void SynergyOn(SynergyType synergyType);
    void SynergyOff(SynergyType synergyType);
    void Shuffle();                         // deals as many others as are held
    void RainbowQuestionmarkShuffle();      // deals those of the rainbow places anew, once in each room
    void ClearBuffDebuff();                 // everything, for a new run
    void KeepCheckPoint();                  // a camp fire was lit
    void CheckPointInit();                  // as it was then

    // Hooks.
    void PlayerMove();                      // after each step of the hero
    void PlayerAttack(Ref<Character> target, bool isProjectileNoSpread, Direction attackDirection);
    void EnemyAttack(Ref<Character> attacker);
    void EnemyDie(Ref<Enemy> enemy);
    void MapChangeInit();                   // the hero leaves a room
    void ChangeMap();                       // and has entered one
    void PocketOn();                        // a room was cleared

    bool Rescue();                          // does a relic keep the dying hero on his feet?
    int Revival();                          // hit points with which one brings the dead hero back, or 0
    void KilledBySword(Ref<Character> killed);
    void FollowHitPoints(int hp, int shield);  // relics that look at the hero's state after each change
    void RegeneratorActive();
    void ChargeCreditCard(int damage);
    void ShadowAttack(Shared<Node> target, Direction direction);
    void Static(Ref<Enemy> enemy);

    // Effects that others set off.
    void DefencedAttack(Ref<Character> target, float damage, float rate);
    void Nova(Shared<Node> fireNode, int damage);
    void BigBangNova(Shared<Node> fireNode, int damage);
    void PalmLeafFan(Ref<Character> target, Shared<Node> attackerNode);
    void FireDebuffAttack(Ref<Character> target, int damage, int ticks, float rate);
    void JavelinSpear();
    void JavelinBombSpear();
    void Execution();
    void PetrifyRoom(float seconds);        // all enemies in it
    void Propolis();
    void SurpriseBox();
    void Reflect(Ref<Character> attacker, int damage);
    void SoulCageActive(Vec2 position);
    void SoulPiece(Ref<Character> from);
    void Stoned(Ref<Character> attacker);

    // What relics do by themselves for as long as they are held.
    Routine Lightning();
    Routine Ice();
    Routine TargetA();
    Routine PetAbyssPlantAttack();
    Routine Meteor();
    Routine Stardust();
    Routine StarPowder();
    Routine Fortress();
    Routine Shuriken();
    Routine Contract();
    Routine BrokenHourglass();
    Routine Laser();
    Routine SecondShadowCoroutine();
    Routine SpiritTorch();
    Routine AbyssTorch();
    Routine PoisonBeadCoroutine(Vec2 position);
    Routine RefluxCoroutine(Ref<Character> target);
    Routine ValhallaFlagCoroutine(Ref<Character> target);
    Routine MedusaFace();
    Routine GrowthPromotionAttack();
    Routine EternalTorch();

    // Parts of the rules.
    void PoisonOn();
    void PoisonOff();
    void ShowRedEyes(bool on);              // of the enemies in the room
    void ShowBlueEyes(bool on);             // on its doors
    float PetLight() const;
    void ShowLight();                       // the hero's light takes its size
    void LightUp(float scale);              // without relics
    void SeeEverything();
    void TorchOff();
    void SecondShadowOff();
    void ValhallaFlagOff();

    // Shows the icon of what has just worked: over the hero, or in the bar.
    void AlterEffectCenter(AlterType alterType, float positionX = 0, float delay = 0);
    void AlterEffectIcon(AlterType alterType, float delay = 0);
    void SynergyEffectCenter(SynergyType synergyType, float positionX = 0, float delay = 0);
    void SynergyEffectIcon(SynergyType synergyType, float delay = 0);

protected:
    void Create() override;
    void Start() override;

private:
    Routine ShowLater(std::function<void(RelicBar&)> effect, float delay);
    void Clear();
    bool Works(AlterType relic) const;      // would another copy do something?
    void Give(AlterType relic, int index, bool rainbow);
    void TakeAway(int index);
    std::optional<AlterType> Draw() const;  // one that may be dealt now
    void OfferOthers();                     // on altars whose relic can't be taken any more
    void DeliveryServices();
    void ItemDrop(Shared<Node> cell);       // one of the things that relics bring

    void CheckSynergies();
    void CheckSynergy(SynergyType synergy);
    bool MayForm(SynergyType synergy) const;
    std::optional<List<AlterType>> Recipe(SynergyType synergy) const;
    void GrantByCard();

    int plusMaxHP_ = 0, anvilPlusAttack_ = 0, holyWaterPlusAttack_ = 0, creditCardDamage_ = 0;

    struct CheckPoint {
        List<HeldRelic> relics;
        List<HeldSynergy> synergies;
        int obsession = 0, devilPledge = 0;
    } checkPoint_;
};
