// What a cleared run is worth: its gold and kills, less its time and mistakes, and more for a hard way or level.
#pragma once

struct RunScore {
    struct Run {
        int gold = 0, kills = 0, mistakes = 0;
        float seconds = 0, routeRate = 0;  // what the chosen way adds
        int dungeonLevel = 0;
    };
    explicit RunScore(const Run& run);

    int gold = 0, kills = 0, clearTime = 0, mistakes = 0;  // the time is taken off
    int route = 0, dungeonLevel = 0;
    int total = 0;
};

// In the abyss only its level counts. Whoever took up a kept run pays a point each time.
int AbyssScore(int abyssLevel, int resumed);
