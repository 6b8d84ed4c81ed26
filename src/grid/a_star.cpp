#include "grid/a_star.h"

#include <queue>

#include "characters/character.h"
#include "core/singletons.h"
#include "grid/grid_manager.h"
#include "grid/map.h"
#include "grid/tile.h"

namespace {
struct Step {
    int dx, dy;
};
constexpr size_t spaceAboutGoal = 16;  // cells looked at before the search
constexpr Step orders[2][4] = {{{0, 1}, {-1, 0}, {1, 0}, {0, -1}}, {{1, 0}, {0, -1}, {-1, 0}, {0, 1}}};

// One search over a room. Its memory is kept between searches, for every chasing enemy asks in every frame.
class Search {
public:
    List<Shared<Node>> Run(const Map& map, const Node& start, const Node& goal, int order, bool air) {
        columns_ = map.numOfX;
        rows_ = map.numOfY;
        if (IsShutOut(map, start.index, goal.index, air)) return {};
        cells_.assign(size_t(columns_ * rows_), {});
        open_.clear();
        pushed_ = 0;
        Push(start.index, 0, -1, goal);
        while (!open_.empty()) {
            std::pop_heap(open_.begin(), open_.end());
            int current = open_.back().index;
            open_.pop_back();
            if (current == goal.index) return Way(map, current);
            for (Step step : orders[order != 0]) {
                int next = Beside(current, step);
                if (next < 0 || cells_[size_t(next)].seen || !Admits(*map.NodeRaw(next)->tile, next == goal.index, air)) continue;
                Push(next, cells_[size_t(current)].cost + 1, current, goal);
            }
        }
        return {};
    }

private:
    struct Cell {
        float cost = 0;
        int from = -1;
        bool seen = false;
    };
    struct Candidate {
        float estimate;
        int order, index;
        // The heap's top is the cheapest, and among equals the one that came first.
        bool operator<(const Candidate& other) const {
            return estimate != other.estimate ? estimate > other.estimate : order > other.order;
        }
    };

    int Beside(int index, Step step) const {  // -1 outside
        int x = index / rows_ + step.dx, y = index % rows_ + step.dy;
        return x < 0 || y < 0 || x >= columns_ || y >= rows_ ? -1 : x * rows_ + y;
    }

    // The hero is soon surrounded. Then every other hunter would search all that it can reach, in every frame, only to
    // learn that there is no way. A look from the goal tells it at once: a small space that is shut, with nobody in it.
    bool IsShutOut(const Map& map, int start, int goal, bool air) {
        if (start == goal) return false;
        if (!Admits(*map.NodeRaw(goal)->tile, true, air)) return true;
        space_.assign(1, goal);
        for (size_t i = 0; i < space_.size(); ++i)
            for (Step step : orders[0]) {
                int next = Beside(space_[i], step);
                if (next == start) return false;
                if (next < 0 || std::ranges::find(space_, next) != space_.end()) continue;
                if (!Admits(*map.NodeRaw(next)->tile, false, air)) continue;
                if (space_.size() == spaceAboutGoal) return false;
                space_.push_back(next);
            }
        return true;
    }

    void Push(int index, float cost, int from, const Node& goal) {
        float dx = float(index / rows_ - goal.x), dy = float(index % rows_ - goal.y);
        cells_[size_t(index)] = {cost, from, true};
        open_.push_back({cost + std::sqrt(dx * dx + dy * dy), pushed_++, index});
        std::push_heap(open_.begin(), open_.end());
    }

    static bool Admits(const Tile& tile, bool isGoal, bool air) {
        if (tile.TileType == TileType::Wall || (!air && tile.TileType == TileType::Empty)) return false;
        if (tile.TileTrigger != TileTrigger::Empty) {
            if (tile.IsBlockedTile() || tile.TileTrigger == TileTrigger::VideoTape) return false;
            if (tile.IsDoor()) return isGoal && tile.character;  // the hero in a doorway
        }
        return isGoal || !tile.character;
    }

    List<Shared<Node>> Way(const Map& map, int index) const {
        List<Shared<Node>> way;
        for (; index >= 0; index = cells_[size_t(index)].from) way.push_back(map.NodeAt(index / rows_, index % rows_));
        std::reverse(way.begin(), way.end());
        return way;
    }

    int columns_ = 0, rows_ = 0, pushed_ = 0;
    std::vector<int> space_;
    std::vector<Cell> cells_;
    std::vector<Candidate> open_;
};

List<Shared<Node>> Find(const Node& start, const Node& goal, int order, bool air) {
    static Search search;
    auto& map = Singletons::gridManager->curMap;
    return map ? search.Run(*map, start, goal, order, air) : List<Shared<Node>>();
}
}  // namespace

List<Shared<Node>> AStar::FindPath(const Node& start, const Node& goal, int order) { return Find(start, goal, order, false); }
List<Shared<Node>> AStar::FindPathAir(const Node& start, const Node& goal, int order) { return Find(start, goal, order, true); }
