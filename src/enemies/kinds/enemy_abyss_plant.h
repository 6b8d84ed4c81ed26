// The plant of the abyss. It never leaves its cell: its vine comes out of the ground under whoever stays near it.
#pragma once
#include "enemies/enemy.h"
#include "grid/node.h"

class Enemy_AbyssPlant : public Enemy {
protected:
    void Enable() override;

private:
    bool ReachesHero() const;
    Routine Targetting();
    Routine Attack(Shared<Node> cell);
};
