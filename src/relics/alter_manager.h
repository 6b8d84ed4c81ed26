// Which relics the player has discovered, and which of them he has banned from his runs.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"
#include "relics/alter_type.h"

class AlterManager : public Singleton<AlterManager, Singletons::alterManager> {
public:
    List<AlterType> ownAlterList, notOwnAlterList;
    List<AlterType> banAlterList, notBanAlterList;  // of those he owned when they were last set

    void GetNewAlter(AlterType alterType);
    void UseAlterGet();                    // an altar was used: one more may be discovered
    void AlterInit();
    void AlterBanInit();

protected:
    void Create() override;
};
