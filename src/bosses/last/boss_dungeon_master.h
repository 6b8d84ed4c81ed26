// The prince or the princess on the throne. First one deals with their guard, then twice with them: once on foot, and
// once from everywhere.
#pragma once
#include "bosses/boss.h"

class Afterimages;

class Boss_DungeonMaster : public Boss {
public:
    bool IsAttackAble() const override { return phase > 0 && ExistHP(); }
    void Wound(int damage, Vital vital) override;
    void Heal(int life) override;
    void HPDecrease() override;
    bool ActsAfterRest() override;
    bool GoesOnHunting() const override;

protected:
    void Create() override;
    void Enable() override;
    void Fallen() override;
    void Collapse() override;
    Routine AfterDeath() override;
    bool SharesDamage() const override { return false; }

private:
    Routine TakeTheField();  // from the throne
    Routine Appear();        // beside the hero
    Routine Revive();
    void Begin(int newPhase);
    int RevivedHP() const;

    Routine LightSwordCoroutine();
    Routine DropLightSword();
    Routine LightSword(Shared<Node> middle);
    Routine Piercing();  // three rows or columns
    Routine Pierce(List<Shared<Node>> line, bool isRow, bool backwards);
    Routine CloneSkill();   // three at once, each on a cell of its own
    Routine CloneSkill2();  // through the whole hall, but for one column
    Object& MakeClone(Vec2 place) const;

    int phase = 0;         // 0 on the throne
    bool isBlink = false;  // between two places
    float piercingTime = 4, piercing2Time = 13, lightSwordTime = 5, cloneSkillTime = 5, cloneSkill2Time = 15;
    Ref<Object> barrior;
    Ref<SpriteRenderer> royalPattern;
    Ref<Afterimages> afterimages;
    Template<Object> clone;

    FIELDS(piercingTime, piercing2Time, lightSwordTime, cloneSkillTime, cloneSkill2Time, barrior, royalPattern, clone)
};
