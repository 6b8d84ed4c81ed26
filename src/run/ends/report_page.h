// What the paper says that tells of a run when it ends.
#pragma once
#include <optional>
#include <string>

#include "engine/base/list.h"
#include "engine/draw/sprite.h"

class TransitionManager;

struct ReportPage {
    struct Line {
        const char* icon;
        std::string text;
    };
    struct Score {
        int total = 0, best = 0;  // the best before this run
        bool isTime = false;      // in hundredths of a second: less is better, and 0 is none yet
        bool IsNewBest() const { return isTime ? best == 0 || total < best : total > best; }
        std::string Text(int value) const;
    };
    Sprite picture;
    std::string heading;  // over the picture
    List<Line> lines;
    bool showsRelics = false, offersFire = false;
    std::optional<Score> score;          // counts up at the end
    const char* wayOut = "ResultLobby";  // what the button says, and what it does
    void (TransitionManager::*leave)() = nullptr;
};
