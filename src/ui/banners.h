// Banners that tell of something lasting: a monster is known better, a relic was found, the abyss has become deeper.
#pragma once
#include "enemies/monster_type.h"
#include "engine/base/list.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/pointer_area.h"
#include "engine/widgets/text.h"
#include "loot/balance_alter_type.h"
#include "relics/alter_type.h"

class Banners : public Component {
public:
    void EnemyLevelUp(MonsterType type, int level);  // they wait for each other
    void AbyssLevelLimitUp(int previousLevel, int currentLevel);
    void BalanceFell(BalanceAlterType type, bool isBless);  // what the altar's coin has brought
    void FindAlter(AlterType type);  // pressed, it tells what the relic does

private:
    Routine WaitForEnemyLevelUp(MonsterType type, int level);
    Routine FindAlterClose();
    void Drop(Object& banner);

    Ref<Object> enemyLevelUpTransform, abyssLevelLimitUpTransform, getBalanceTransform;
    Ref<Image> enemyLevelUpThumbnail, findAlterThumbnail;
    List<Ref<Object>> enemyLevelUpCheckMarks;
    Ref<Text> abyssLevelLimitUpText, getBalanceText, findAlterText;
    Ref<CanvasGroup> findAlterCanvasGroup;
    Ref<PointerArea> findAlterEventTrigger;

    FIELDS(enemyLevelUpTransform, abyssLevelLimitUpTransform, getBalanceTransform, getBalanceText, enemyLevelUpThumbnail, findAlterThumbnail,
           enemyLevelUpCheckMarks, abyssLevelLimitUpText, findAlterText, findAlterCanvasGroup, findAlterEventTrigger)
};
