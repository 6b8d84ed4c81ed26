// What lies on a cell: the ground, the board object, the character. All questions of who may stand, walk, appear or be
// hit where are answered here.
#pragma once
#include "engine/base/ref.h"
#include "engine/base/shared.h"
#include "grid/tile_type.h"

class Character;
class Node;
class Object;

class Tile {
public:
    ::TileType TileType = ::TileType::Empty;
    ::TileTrigger TileTrigger = ::TileTrigger::Empty;
    Ref<Character> character;
    Ref<Object> floorObj;    // what makes the ground special
    Ref<Object> triggerObj;  // the board object
    bool isKept = false;     // for the hero, who lies dead here or comes back here from a pit

    void Clear();                                         // no content any more; the ground and the character stay
    void Dry();                                           // a swamp becomes floor again
    void Put(::TileTrigger content, Ref<Object> object);  // a door opens the wall it stands in

    bool IsBlockedTile() const;  // a wall, or something that nobody can enter
    bool IsEmptyTile() const;    // not blocked, and nobody stands there
    bool IsDoor() const;
    bool IsCore() const;            // the ghost king's core, which heroes strike like a character
    bool IsCharacter() const;       // somebody other than the hero
    bool IsFloorTile() const;       // ground to stand on, and free
    bool IsFloorTileEnemy() const;  // the same, for enemies
    bool IsSpawnTile() const;       // fit to appear on
    bool IsTargetTile() const;      // ground, or somebody on it: something may fall there
    bool IsSpawnSwamp() const;
    bool IsOpenToSky() const;  // bombs and vines find whoever stands there: not on spikes or rails
    bool IsItemDropTile() const;
    bool IsMovableTile() const;  // the hero may step there, also into a pit
    bool IsMovableTileEnemy() const;

    static bool IndexInMask(uint32_t mask, int layer) { return mask >> layer & 1; }

    // Does the hero's blow on this cell land? Plays the effects of a miss or a block. A knight blocks what comes from
    // the front, if the attacker's cell is given.
    bool IsAttackableTile(const Shared<Node>& attackerNode, uint32_t attackLayer, float accuracy);
    bool IsAttackableTile(const Shared<Node>& attackerNode, uint32_t attackLayer);
    bool IsAttackableTile(uint32_t attackLayer);
    bool IsAttackableTileVision(const Shared<Node>& attackerNode, uint32_t attackLayer, float accuracy);
    // Does the knight who stands here turn away what comes from there?
    bool GuardsFront(const Shared<Node>& attackerNode) const;

private:
    struct HitTest;
    bool Lands(const HitTest& test);
    bool IsReachable(const HitTest& test) const;
    bool PassesBlock();
};
