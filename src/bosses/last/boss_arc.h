// The last boss of the arcade, a machine that plays games. It can only be struck after the hero has pushed a tape into it;
// it also suffers when its own plugs fall into both sockets.
#pragma once
#include "bosses/boss.h"

class VideoTape;

class Boss_Arc : public Boss {
public:
    bool IsAttackAble() const override { return isDamaged_; }
    void VideoTapeDamaged(Ref<VideoTape> tape);  // it was pushed into him
    void VideoTapeRespawn(Ref<VideoTape> tape);  // it broke: another one comes

protected:
    void Enable() override;
    void Fallen() override;

private:
    Routine BombAttackCoroutine();
    Routine Bomb(Shared<Node> place);
    Routine BombAttack();
    Routine PlugAttackCoroutine();
    Routine PlugAttack();
    void PlugIn(int socket);
    void Suffer(int damage);

    Routine SkillCoroutine();
    Routine Game();
    Routine Change();          // announces a game
    Routine GreenRedLight();   // whoever moves while it is red is struck
    Routine RGB();             // the colours come again in the order in which it has shown them
    Routine LeftRightLight();  // and so do the sides
    Routine VideoTapeDamagedCoroutine();
    bool IsBusy() const { return isSkill_ || isAttack_ || isDamaged_; }
    void SpawnTape();
    void TakeTapeAway();
    void Wear(const char* sprite);

    float attackTime = 7, plugAttackTime = 1, bombAttackTime = 0.1f, skillTime = 10;
    int plugDamage = 2000;
    Template<Object> plug;
    List<Ref<Object>> plugs_{2};  // in the left and the right socket
    Ref<VideoTape> videoTape;
    List<Ref<Object>> skillHint;  // the sign of each game
    bool isDamaged_ = false, isAttack_ = false, isSkill_ = false, isRedLight_ = false;
    bool playsLights_ = false;  // green and red, from the announcement on
    int prevSkillIndex = -1;

    FIELDS(attackTime, plugAttackTime, bombAttackTime, skillTime, plugDamage, plug, skillHint)
};
