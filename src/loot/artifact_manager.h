// What artifacts and stat stones add to the hero for good.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"

class ArtifactManager : public Singleton<ArtifactManager, Singletons::artifactManager> {
public:
    int artifactHP = 0, artifactShield = 0, artifactAttack = 0, stoneHP = 0, stoneShield = 0, stoneAttack = 0;
    float artifactDefenseRate = 0, artifactAttackSpeed = 0, artifactMoveSpeed = 0, stoneDefenseRate = 0, stoneAttackSpeed = 1,
        stoneMoveSpeed = 0, stoneVampireRate = 0, stoneBossDamageRate = 0, stoneGoldPlusRate = 0;
    List<int> Artifact = List<int>(8, 0), Stone = List<int>(8, 0);
    List<int> CheckPointArtifact, CheckPointStone;  // as they were when the last camp fire was lit
    bool isArtifact1 = false, isArtifact2 = false, isArtifact3 = false, isArtifact4 = false;
    float artifactDarkSlashRate = 0, artifactReflectRate = 0;
    int Artifact1StonedRate = 0, Artifact2ReflectDamageRate = 0;
    float Artifact1StonedTime = 0, artifactReviveRate = 0;
    int Artifact4ReviveHP = 0;
    void Init();
    void KeepCheckPoint();                 // a camp fire was lit
    void ResetCheckPoint();                // as they were then
    void AddArtifact(int artifact);        // one more piece
    void AddStone(int stone, int level);
    void ArtifactEffect(int artifact, float x);
};
