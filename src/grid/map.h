// A room: its cells, its objects, who lives there, and where the hero enters. The kinds of rooms derive from it.
#pragma once
#include "engine/base/list.h"
#include "engine/base/shared.h"
#include "engine/objects/component.h"
#include "engine/objects/object.h"
#include "grid/map_type.h"
#include "grid/node.h"

class AbyssGate;
class Boss_Ghost_Core;
class CampFire;
class Door;
class Enemy;
enum class EnemyFamily : int;
class Gate;
class Item;
class ShortCutDoor;
class Tile;
class Tilemap;
class Torch;
class Trap_Alter;
class Trap_Door;

class Map : public Component {
public:
    MapType mapType = MapType::Total;  // known from the class, before any handler runs
    bool isInit = false;               // its cells are made
    int mapIndex = 0, floor = 0;
    int stage = 0;                 // that it belongs to; a boss's hall has already chosen the next one
    bool isMiddleBoss = false;     // the hall of a boss inside a stage
    int numOfX = 10, numOfY = 10;  // as large as its ground
    int safeAreaStartX = 0, safeAreaEndX = 0, safeAreaStartY = 0, safeAreaEndY = 0;
    Vec2 prevPosition{4, 5};  // where the hero is put when he comes in
    Ref<Tilemap> tileMap, cliffTileMap;
    std::string TileSet() const;  // "stage4" if its floor is "stage4_floor_2"

    bool HasNodes() const { return !nodes_.empty(); }
    Shared<Node> NodeAt(int x, int y) const;                              // none outside
    const Node* NodeRaw(int index) const { return nodes_[index].Raw(); }  // for searches; the index must fit
    void MakeNodes();
    List<Shared<Node>> floorList;

    // The room's objects by tag.
    List<Ref<Object>> frozenList, thornList, swampList, obstacleList, destroyObstacleList, doorList, sawRailList, arrowTrapList,
        ThornStoneList, dropFloorList, playerSelectList, boxList, alterList, gateList, thornMonsterList, torchList, shortCutDoorList,
        stageClearDoorList;
    List<Ref<Door>> DoorList;
    List<Ref<Gate>> GateList;
    List<Ref<AbyssGate>> AbyssGateList;
    List<Ref<ShortCutDoor>> ShortCutDoorList;
    List<Ref<Trap_Alter>> AlterList;
    List<Ref<CampFire>> CampFireList;
    List<Ref<Torch>> TorchList;

    // Who lives here. Enemies and items put themselves in and out.
    List<Ref<Enemy>> enemyList, ghostList;
    List<Ref<Enemy>> Living() const;  // those who are alive and there, but for the ghosts
    // Is there nobody left to fight, and nobody on his way? Ghosts hold nothing shut, nor does a family that serves the hero.
    bool IsClear(EnemyFamily servants = EnemyFamily{}) const;
    bool IsDeserted() const;  // nor any ghost?
    Ref<Boss_Ghost_Core> ghostCore;
    List<Ref<Item>> itemList;

    // Whether a place lies in the safe rectangle of the current room, its bounds included.
    bool InSafeArea(float x, float y) const;
    bool PlayerInSafeArea() const;  // which protects him only until the first blood
    bool isPeaceful = true;         // nobody who lives here has been hurt yet

    Shared<Node> AnyCell(bool (Tile::*fits)() const) const;                  // of its floor; none when all are taken
    Shared<Node> NearestCell(Vec2 place, bool (Tile::*fits)() const) const;  // one of them, if several are as near
    List<Shared<Node>> MarkedCells(std::string_view mark) const;             // by the room's text, the uppermost row first
    void Flood(const Shared<Node>& cell);                                    // makes a swamp of it

    void ShowBlueEyes(bool on) const;  // at every way out of it

    virtual Ref<Enemy> LivingBoss() const { return nullptr; }    // who must show himself before the fight
    virtual void Entered() {}                                    // the curtain is open
    virtual void Cleared() {}                                    // no enemy is left
    virtual void ChooseWay(const Trap_Door&) {}                  // the hero takes this one out
    virtual Trap_Door* EntranceDoor() const { return nullptr; }  // which leads back, if there is one
    virtual bool HasWayBack() const { return true; }             // or whether that door is gone once he is in

    virtual void DoorSetting() {}
    virtual void Furnished() {}  // for the first visit: all stands on its cells, and the doors are drawn
    virtual std::string StageName() const { return ""; }
    virtual std::string StageNameWithDungeonLevel() const { return ""; }

protected:
    void Create() override;

private:
    List<Shared<Node>> nodes_;  // column by column

    FIELDS(mapIndex, safeAreaStartX, safeAreaEndX, safeAreaStartY, safeAreaEndY, prevPosition)
    OPTIONAL(tileMap, cliffTileMap)
};
