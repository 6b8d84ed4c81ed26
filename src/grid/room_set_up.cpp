// The first entry of a room: its cells, its ground, and the objects that stand on them.
#include "bosses/last/boss_arc.h"
#include "engine/base/random.h"
#include "engine/draw/tilemap.h"
#include "engine/objects/world.h"
#include "grid/grid_manager.h"
#include "grid/objects/abyss_gate.h"
#include "grid/objects/camp_fire.h"
#include "grid/objects/destroy_obstacle.h"
#include "grid/objects/door.h"
#include "grid/objects/gate.h"
#include "grid/objects/shortcut_door.h"
#include "grid/props/torch.h"
#include "grid/objects/trap_alter.h"
#include "grid/props/trap_box.h"
#include "grid/traps/trap_drop_floor.h"
#include "grid/tile.h"
#include "relics/buff_debuff_manager.h"

namespace {
bool Has(const std::string& name, std::string_view part) { return name.find(part) != std::string::npos; }

// Where the objects of each tag are listed, and what they make of their cell.
struct TagRule {
    const char* tag;
    List<Ref<Object>> Map::* list;
    TileTrigger content = TileTrigger::Empty;
    TileType ground = TileType::Empty;
};
const TagRule tagRules[] = {
    {"Frozen", &Map::frozenList, TileTrigger::Empty, TileType::Frozen},
    {"Thorn", &Map::thornList, TileTrigger::Thorn},
    {"Swamp", &Map::swampList, TileTrigger::Empty, TileType::Swamp},
    {"Obstacle", &Map::obstacleList, TileTrigger::Obstacle},
    {"Door", &Map::doorList},  // the kinds of rooms put their doors on the cells
    {"SawRail", &Map::sawRailList, TileTrigger::SawRail},
    {"ArrowTrap", &Map::arrowTrapList, TileTrigger::ArrowTrap},
    {"ThornStone", &Map::ThornStoneList, TileTrigger::ThornStone},
    {"DropFloor", &Map::dropFloorList, TileTrigger::Empty, TileType::DropFloor},
    {"PlayerSelect", &Map::playerSelectList, TileTrigger::PlayerSelect},
    {"Box", &Map::boxList},
    {"Alter", &Map::alterList, TileTrigger::Alter},
    {"Gate", &Map::gateList, TileTrigger::Gate},
    {"ThornMonster", &Map::thornMonsterList, TileTrigger::ThornMonster},
    {"Torch", &Map::torchList},
    {"StageClearDoor", &Map::stageClearDoorList, TileTrigger::StageClearDoor},
    {"ShortCutDoor", &Map::shortCutDoorList},
};

template <class T>
void Collect(const List<Ref<Object>>& objects, List<Ref<T>>& components) {
    components.clear();
    for (auto& object : objects)
        if (auto component = object->Get<T>()) components.push_back(component);
}
}  // namespace

void GridManager::SetUpRoom() {
    curMap->object().SwitchOn();
    ReadGround();
    CollectObjects();
    PutObjectsOnCells();
    curMap->Furnished();
    curMap->isInit = true;
}

// The tiles' names tell what they are. No tile is a pit.
void GridManager::ReadGround() {
    Map& room = *curMap;
    room.floorList.clear();
    // The arcade's last boss stands in the upper half of its room.
    auto boss = room.mapType == MapType::MapBoss ? room.object().GetBelow<Boss_Arc>() : Ref<Boss_Arc>();
    constexpr int bossRows = 5;
    for (int x = 0; x < numOfX; ++x)
        for (int y = 0; y < numOfY; ++y) {
            const std::string& name = room.tileMap->At(x, y).Name();
            auto node = room.NodeAt(x, y);
            if (Has(name, "floor") || Has(name, "road")) {
                node->tile->TileType = TileType::Floor;
                room.floorList.push_back(node);
            }
            bool belongsToBoss = boss && y >= bossRows && node->tile->TileType == TileType::Floor;
            if (Has(name, "wall") || Has(name, "fence") || belongsToBoss) node->tile->TileType = TileType::Wall;
        }
}

void GridManager::CollectObjects() {
    Map& room = *curMap;
    for (auto& rule : tagRules) {
        auto& list = room.*rule.list;
        list.clear();
        for (auto& object : World::Tagged(rule.tag, &room.object())) list.push_back(object);
    }
    Collect(room.doorList, room.DoorList);
    Collect(room.gateList, room.GateList);
    Collect(room.gateList, room.AbyssGateList);
    Collect(room.shortCutDoorList, room.ShortCutDoorList);
    Collect(room.alterList, room.AlterList);
    Collect(room.playerSelectList, room.CampFireList);
    Collect(room.torchList, room.TorchList);
    room.ShowBlueEyes(Singletons::buffDebuffManager->Has(AlterType::BlueEye));
}

void GridManager::PutObjectsOnCells() {
    Map& room = *curMap;
    for (auto& rule : tagRules) {
        // The doors come after the obstacles and before all else.
        if (rule.list == &Map::doorList && !(room.doorList.empty() && room.gateList.empty())) room.DoorSetting();
        for (auto& object : List<Ref<Object>>(room.*rule.list))
            if (object->Active()) PutOnCell(object);
    }
}

void GridManager::Join(Object& newcomer) {
    for (auto& rule : tagRules)
        if (newcomer.tag == rule.tag) ((*curMap).*rule.list).push_back(newcomer);
    PutOnCell(newcomer);
}

void GridManager::PutOnCell(const Ref<Object>& object) {
    Map& room = *curMap;
    auto rule = std::ranges::find(tagRules, object->tag, &TagRule::tag);
    if (rule == std::end(tagRules)) return;
    if (rule->list == &Map::boxList) return PutBox(object);
    auto node = GetNode(object->Position());
    if (!node) throw std::runtime_error(object->name + " stands outside of " + room.object().name);
    if (rule->ground != TileType::Empty) {
        auto drop = object->Get<Trap_DropFloor>();
        if (drop && drop->IsDrop()) return;
        node->tile->TileType = rule->ground;
        node->tile->floorObj = object;
    }
    if (rule->content == TileTrigger::Empty) return;
    node->tile->Put(rule->content, object);
    if (rule->content == TileTrigger::Obstacle && object->Get<DestroyObstacle>()) room.destroyObstacleList.push_back(object);
}

// A stand may get a box, whose kind is drawn; a mimic is always there.
void GridManager::PutBox(const Ref<Object>& stand) {
    auto node = GetNode(stand->Position());
    if (stand->Get<Enemy>()) return node->tile->Put(TileTrigger::Box, stand);
    if (curMap->isInit) return;
    auto& rates = StageData().boxRateLevelData;
    auto& relics = *Singletons::buffDebuffManager;
    if (Random::Percent() >= rates.createBoxRate) {
        stand->SwitchOff();  // or it would still lay its box in this frame
        return stand->Destroy();
    }

    node->tile->Put(TileTrigger::Box, stand);
    float draw = Random::Percent(), reached = 0;
    BoxType grade = BoxType::Box_Bronze;
    for (auto [rate, type] : {std::pair{rates.uniqueBoxRate, BoxType::Box_Unique},
                              {rates.goldBoxRate, BoxType::Box_Gold},
                              {rates.silverBoxRate, BoxType::Box_Silver}}) {
        reached += rate * relics.BoxRate;
        if (draw >= reached) continue;
        grade = type;
        break;
    }
    // The mimics are listed after the boxes, in the same order.
    constexpr int mimics = int(BoxType::WoodMimic) - int(BoxType::Box_Bronze);
    stand->Get<Trap_Box>()->boxType = relics.Has(AlterType::CursedChest) ? BoxType(int(grade) + mimics) : grade;
}
