// Something to pick up: it springs out of its cell, lands, may fly to the hero, and is taken when he touches it.
#pragma once
#include <functional>
#include <span>

#include "characters/direction.h"
#include "core/pools/pool_kinds.h"
#include "engine/base/shared.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/physics/collider.h"
#include "loot/item_type.h"

class Node;
class Player;

class Item : public Component {
public:
    ItemType itemType = ItemType::Total;
    int itemValue = 0;  // a number; for `BuffDebuff` which relic, for `Shoes` hundredths of speed
    bool onGround = false;

    // Lets one spring out of that place in the current room, with a glow about it if one is named. Under the gold bomb,
    // gold is dangerous to its neighbours.
    static void DropAt(Vec2 position, ItemType type, int value, Particles lay = Particles::Total);

    // What lies about in all rooms now: calling the answer lays it there again. What the hero keeps on his way back to a
    // camp fire isn't among it, or he would have it twice.
    static std::function<void()> KeepLying();

    // What taking one does, also when it was bought.
    static void Receive(ItemType type, int value);

    // A cell on which something can lie: the first beside this one in that order, else any at its corners.
    static Shared<Node> FreeCellBeside(const Node& cell, std::span<const Direction> order);

    Shared<Node> ThisNode() const { return thisNode; }
    bool IsMagnetPossible() const;
    bool IsAutoMagnet() const;  // flies to the hero by itself after a while
    void Magnet();
    // What held it is still seen whole: it springs out a little later, and lands as soon as it would have.
    void Hide();
    void SpringOut();

protected:
    void Create() override;
    void Enable() override;
    void Disable() override;
    void Update() override;
    void ContactEnter(Collider& other) override;

private:
    static void DropAt(Object& parent, Vec2 position, ItemType type, int value, Particles lay);
    void Land();
    void LeaveBlockedCell();
    Routine MagnetActive();
    void ReturnToPool();

    // Taking it.
    void Take();
    void TakeGold(Player& hero);

    // The gold bomb.
    Routine GoldBombAct();
    void Explode(int damage);

    Shared<Node> thisNode;
    float artifactAutoGetTime = 2, artifactTimer = 0;
    double landsAt_ = 0;
    Particles lay = Particles::Total;  // the glow that shows once it lies there
    Ref<Object> shownLay_;
    Ref<SpriteRenderer> itemIcon;
    Ref<Collider> itemCollider;

    FIELDS(artifactAutoGetTime, itemIcon)
};
