// The interface alone: the managers that it asks lend their numbers but don't run, and the hero stands nowhere.
#pragma once
#include "characters/player.h"
#include "characters/swipe_detector.h"
#include "core/profile/infomation.h"
#include "core/snake_case.h"
#include "core/sound/sound_manager.h"
#include "core/texts/string_manager.h"
#include "engine/content/data.h"
#include "engine/draw/screen.h"
#include "engine/widgets/canvas.h"
#include "fixture.h"
#include "grid/grid_manager.h"
#include "grid/map.h"
#include "lobby/achieve_manager.h"
#include "lobby/monster_book_manager.h"
#include "lobby/monster_shop_manager.h"
#include "loot/artifact_manager.h"
#include "loot/inventory_manager.h"
#include "loot/priest_manager.h"
#include "loot/treasure_manager.h"
#include "modes/abyss_manager.h"
#include "modes/arcade_manager.h"
#include "modes/dungeon_master_manager.h"
#include "relics/alter_book.h"
#include "relics/alter_manager.h"
#include "relics/buff_debuff_manager.h"
#include "run/follow_camera.h"
#include "run/game_manager.h"
#include "ui/ui_manager.h"

class InterfaceTest : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        MakeObject("services").SwitchOn();
        Singletons::infomation->SelectedLanguage(int(LanguageCode::USA));

        Object& managers = Object::Make("Managers", nullptr, false);
        Add<FollowCamera, SwipeDetector, AchieveManager, MonsterShopManager, ArtifactManager, InventoryManager, PriestManager,
            TreasureManager, DungeonMasterManager, AbyssManager, ArcadeManager, BuffDebuffManager, AlterManager, AlterBook,
            MonsterBookManager, GridManager, GameManager>(managers);
        room = &managers.Add<Map>();
        room->mapType = MapType::MapStage;
        room->mapIndex = GridManager::FixedRooms;
        Singletons::gridManager->curMap = room;
        Singletons::gridManager->StageDatas = ReadData<StageTable>("stages").stages;
        auto& heroes = Singletons::gameManager->playerList;
        for (PlayerType kind : KindsOf<PlayerType>())
            heroes.push_back(Make(Template<Player>("heroes/" + SnakeCase(NameOf(kind))), &managers));
        hero = heroes[PlayerType::SwordMan];

        MakeObject("ui/game/interface").SwitchOn();
        Frame();
    }

    template <class... Managers>
    static void Add(Object& object) {
        (object.Add<Managers>(), ...);
    }
    static UIManager& Ui() { return *Singletons::uiManager; }
    static GameManager& Game() { return *Singletons::gameManager; }
    // Active or not.
    static Object& Part(const char* path) {
        Ref<Object> part = Ui().object().Find(path);
        if (!part) throw std::runtime_error(std::string("the interface has no ") + path);
        return *part;
    }
    static const std::string& TextOf(const char* path) { return Part(path).Get<Text>()->text; }

    // SHOW_TO=folder keeps a picture of the present state.
    static void Show(const std::string& name) {
        const char* folder = std::getenv("SHOW_TO");
        if (!folder) return;
        Screen::Draw();
        Screen::Save(folder + ("/ui_" + name + ".png"));
    }

    Ref<Map> room;
    Ref<Player> hero;
};
