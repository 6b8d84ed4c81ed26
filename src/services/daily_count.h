// How often something was taken today. It begins anew with each day of the game's clock.
#pragma once
#include <string>

class DailyCount {
public:
    static int Today(const std::string& key);
    static void Add(const std::string& key);
};
