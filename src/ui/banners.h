// Banners that tell of something lasting: a monster is known better, a relic was found, the abyss has become deeper.
#pragma once
#include "enemies/monster_type.h"
#include "engine/base/list.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/pointer_area.h"
#include "engine/widgets/text.h"
#include "relics/alter_type.h"

class Banners : public Component {
public:
    void EnemyLevelUp(MonsterType type, int level);  // they wait for each other
    void AbyssLevelLimitUp(int previousLevel, int currentLevel);
    void Tell(const std::string& news, bool isGood);  // what an altar has brought
    void FindAlter(AlterType type);                   // pressed, it tells what the relic does

private:
    Routine WaitForEnemyLevelUp(MonsterType type, int level);
    Routine FindAlterClose();
    void Drop(Object& banner);
    float FreeHeight() const;

    Ref<Object> enemyLevelUpTransform, abyssLevelLimitUpTransform, newsTransform;
    Ref<Image> enemyLevelUpThumbnail, findAlterThumbnail;
    List<Ref<Object>> enemyLevelUpCheckMarks;
    Ref<Text> abyssLevelLimitUpText, newsText, findAlterText;
    Ref<CanvasGroup> findAlterCanvasGroup;
    Ref<PointerArea> findAlterEventTrigger;

    FIELDS(enemyLevelUpTransform, abyssLevelLimitUpTransform, newsTransform, newsText, enemyLevelUpThumbnail, enemyLevelUpCheckMarks,
           abyssLevelLimitUpText, findAlterText, findAlterThumbnail, findAlterCanvasGroup, findAlterEventTrigger)
};
