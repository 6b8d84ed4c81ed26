// The run: who plays, whether the game is going on, what has happened in the stage, and what the last camp fire keeps.
#pragma once
#include "characters/blink_type.h"
#include "core/at_fire.h"
#include "core/singleton.h"
#include "engine/animation/animator.h"
#include "engine/base/callbacks.h"
#include "engine/base/holds.h"
#include "engine/base/list.h"
#include "engine/draw/camera.h"
#include "engine/time/clock.h"
#include "heroes/player_type.h"
#include "loot/pet_type.h"
#include "modes/npc_type.h"

class Enemy;
class Map;
class MapLobby;
class Pet;
class Player;

// Who holds the play gate shut.
enum class ClosedBy { Curtain, Entrance, Death, End, Talk };
class PlayGate : public Holds<ClosedBy> {
public:
    operator bool() const { return !Any(); }
};

class GameManager : public Singleton<GameManager, Singletons::gameManager> {
public:
    // The play gate: closed while rooms change, at deaths and endings. Enemies, input, traps and relics wait on it, and
    // hit points don't change meanwhile. The hold of an end lasts until the scene changes or the hero comes back.
    PlayGate FloorStart;

    // The hero and his pet, by kind. Each has an object of its own; only the chosen ones are on.
    List<Ref<Player>> playerList;
    List<Ref<Pet>> petList;
    PlayerType selectedPlayerType = PlayerType::SwordMan;
    PetType selectedPetType = PetType::Total;
    Ref<Player> CurPlayer() const;
    Ref<Pet> CurPet() const;      // empty when none is out
    bool PlayerFindable() const;  // may enemies see him?
    void SwitchPlayer(PlayerType newPlayerType);
    void SwitchPet(PetType newPetType);
    void SelectPlayer();  // opens the choice of heroes

    Ref<Object> gameStartPanel;  // a gift for whoever comes to the fire for the first time
    void GetFirstGameGift();

    Ref<Camera> mainCamera;
    List<BlinkType> playerBlinkTypes, enemyBlinkTypes;
    NPCType selectedNPC = NPCType::Total;  // whose window is open
    float maxShieldRate = 70;              // the best chance of a block
    Color stonedColor{0.5f, 0.5f, 0.5f, 1};
    int dropDamage = 1;  // of a fall into a pit
    float EnemyHPRate = 1;
    float scoreRate[4] = {0.1f, 0.3f, 0.2f, 0.2f};  // bonus of each way through the stages

    Callbacks<Ref<Enemy>> BossAppears;  // each of them, whenever his room opens
    Callbacks<> BossFightWon;

    // What happened in this stage.
    bool bossClear = false, stageEnd = false;
    int floorLevel = 0, stageGetGold = 0, stageMoveTile = 0, stageKill = 0, stageMistake = 0;
    float stageTimer = 0;
    AtFire atFire_{stageGetGold, stageMoveTile, stageKill, stageMistake};

    // The room of the last lit camp fire, and where the hero stood when he lit it. None: there is no way back.
    Ref<Map> checkPointMap;
    Vec2 checkPointPosition{0, 0};

    // Settings, kept at once.
    bool IsDisplayDMG() const { return isDisplayDMG_; }
    void IsDisplayDMG(bool show);
    bool IsSlowMotion() const { return isSlowMotion_; }
    void IsSlowMotion(bool on);

    // Pausing stops the game's time, whatever its pace.
    void GamePause();
    void GameResume();
    bool IsPaused() const { return Time::IsPaused(); }
    void Back();     // closes what is on top, else opens or closes the pause menu
    void BackKey();  // the same, but whoever speaks is heard out
    void LoadScene(const std::string& scene);
    void LoadCamp();         // the scene that is being played, anew
    bool IsInRun() const;    // or else in the camp, or in one of the first lessons
    bool MayGiveUp() const;  // whoever doesn't know the camp yet can only quit the game
    void GameGiveUp();       // ends the run
    void GameQuit();

    // The damage a second that the player deals, for the lobby's meter.
    void DamageDealt(int damage);

protected:
    void Create() override;
    void Start() override;
    void Update() override;

private:
    bool isDisplayDMG_ = true, isSlowMotion_ = true;
    PlayerType StoredHero(const std::string& name) const;
    void MeasureDamage();
    void ForgetDamage();
    Routine LoadAsyncScene(std::string scene);
    void WindowClosing(bool& isAskedFirst);

    double dpsStart_ = 0, dpsEnd_ = 0;
    int dpsTotalDamage_ = 0;

    FIELDS(mainCamera, gameStartPanel, playerBlinkTypes, enemyBlinkTypes)
    CALLS(GameManager, GamePause, GameResume, GameGiveUp, GameQuit, Back, GetFirstGameGift)
};
