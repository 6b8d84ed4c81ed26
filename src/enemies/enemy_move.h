// Walks an enemy from cell to cell: it finds the way anew after every step, hops, glides or flies, and stops when asked.
// Where to go is the business of its states.
#pragma once
#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "grid/node.h"

class Enemy;

class EnemyMove : public Component {
public:
    bool Moveable = true;  // no step is in flight
    bool Finish() const { return finish_; }

    bool Find(const Shared<Node>& target);  // starts a walk; false when it can't
    bool HasPath(const Shared<Node>& cell) { return GetPathCount(cell) > 0; }
    int GetPathCount(const Shared<Node>& cell);  // cells of the way, both ends included, or 0
    void StopMove() { isStop_ = true; }          // after the step under way
    void StopMoveDie();                          // at once
    void Interrupt();                            // ends a walk or a push at once; the enemy can act again
    void TakeCell(const Shared<Node>& next);

protected:
    void Create() override;
    void Enable() override;

private:
    bool Flies() const;
    List<Shared<Node>> PathTo(const Node& goal) const;
    bool FindPath();
    void EndWalk();
    Routine MovePath(Shared<Node> next);
    Routine GoBack();

    Ref<Enemy> _enemy;
    Shared<Node> target_;
    int hopsLeft_ = 1;
    bool finish_ = true, isStop_ = false;

    int frogCount = 1;    // hops in a row before it rests
    bool glides = false;  // over the ground, without hopping

    FIELDS(frogCount, glides)
};
