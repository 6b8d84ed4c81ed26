// The codes that the channel on this machine knows, and the letters on the notice board in which they stand.
#pragma once
#include <string>

#include "engine/base/list.h"
#include "engine/content/fields.h"

struct GiftCode {
    std::string code;
    std::string gives;  // "golds", "hourglass" or "skinToken"
    int number = 0;
    std::string letter, sender;  // the id of its text, and the writer's picture
    RECORD(code, gives, number, letter, sender)
};

class GiftCodes {
public:
    static const List<GiftCode>& Letters();
    // Answers a code that the player has typed: with the gift, or by telling him what is wrong with it.
    static void Redeem(std::string code);
};
