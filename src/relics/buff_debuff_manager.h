// The relics and synergies of the run: grants and removals, and the hooks that the game calls on steps, blows, deaths and
// changes of room.
#pragma once
#include "characters/direction.h"
#include "core/singleton.h"
#include "engine/base/callbacks.h"
#include "relics/buff_data.h"
#include "relics/relic_state.h"

class Character;
class Player;

class BuffDebuffManager : public Singleton<BuffDebuffManager, Singletons::buffDebuffManager>, public RelicState {
public:
    BuffData data;
    Ref<Player> curPlayer;
    Callbacks<> CreditCardDamageChange;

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
    virtual bool AlterCheck(AlterType alterType) const;  // may it still be granted?
    void AlterOff(int index, bool isRainbowShuffle = false);
    void SynergyOn(SynergyType synergyType);
    void SynergyOff(SynergyType synergyType);
    void ClearBuffDebuff();                 // everything, for a new run
    void Reset();                           // the values of a new run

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

    // Shows the icon of what has just worked: over the hero, or in the bar.
    void AlterEffectCenter(AlterType alterType, float positionX = 0, float delay = 0);
    void AlterEffectIcon(AlterType alterType, float delay = 0);
    void SynergyEffectCenter(SynergyType synergyType, float positionX = 0, float delay = 0);
    void SynergyEffectIcon(SynergyType synergyType, float delay = 0);

protected:
    void Create() override;
    void Start() override;

private:
    int plusMaxHP_ = 0, anvilPlusAttack_ = 0, holyWaterPlusAttack_ = 0, creditCardDamage_ = 0;
};
