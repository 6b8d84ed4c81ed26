// Which relics the player has discovered, and which of them he has banned from his runs.
#pragma once
#include "core/by_kind.h"
#include "core/singleton.h"
#include "relics/alter_type.h"
#include "relics/synergy_type.h"

class AlterManager : public Singleton<AlterManager, Singletons::alterManager> {
public:
    List<AlterType> ownAlterList, notOwnAlterList;  // discovered or not, in the order of their kinds
    List<AlterType> banAlterList, notBanAlterList;  // of those discovered; what isn't banned is dealt
    ByKind<SynergyType, int> synergyUnlock;         // 1 for each that was ever formed
    static constexpr int firstBanCount = 3, upgradedBanCount = 5;
    int BanCount = firstBanCount, BanPlus = 0;  // places for banned relics, and those bought besides
    int BanPlaces() const { return BanCount + BanPlus; }
    void AddBanPlace();
    bool ToggleBan(AlterType alter);  // false when there is no place left

    void GetNewAlter(AlterType alter);  // it is dealt from the next visit of the lobby on ...
    void AlterBanInit();                // ... or after this
    void UseAlterGet();                 // an altar was used: one more may be discovered
    void SynergyFormed(SynergyType synergy);

    List<AlterType> Offerable() const;  // what may be had now; banned ones only when nothing else is left

    // May it be dealt by a shuffle or the like? Not if an altar of the room shows it already.
    bool ShuffleAlterCheck(AlterType alter) const;

protected:
    void Create() override;

private:
    void AlterInit();

    int alterWords_[alterWordCount] = {}, banWords_[alterWordCount] = {};  // as they are stored
};
