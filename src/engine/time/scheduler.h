// Lets every waiting routine go on when its time has come, in the order in which they started.
#pragma once
#include <vector>

#include "engine/time/routine.h"

class Scheduler {
public:
    static void Begin(RoutineState& routine);
    static void Stop(RoutineState& routine);
    static void Step(Phase phase);
    static size_t Running();

private:
    friend class RoutineState;

    // All that deciding takes, so that thousands of waits are scanned in one go.
    struct Entry {
        double due;
        RoutineState* routine;
        Condition* condition;
        uint32_t from;  // first frame or pass in which it may go on
        Phase phase;
        bool real;
    };

    static void Resume(RoutineState& routine);
    static void Free(RoutineState& routine);
    static bool Holds(RoutineState& routine, Condition& condition);
    static void CloseGaps();

    static inline std::vector<Entry> entries_;
    static inline RoutineState* testing_ = nullptr;  // its own condition is being asked: not to be freed meanwhile
    static inline size_t gaps_ = 0;
    static inline uint32_t pass_ = 0;     // physics steps and ends of frames, counted
    static inline bool awaited_[3] = {};  // whether anybody waits for a phase
};
