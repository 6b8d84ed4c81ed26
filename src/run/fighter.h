// Somebody who has just learned the game plays on, so that play scripts can tell how hard it is. He goes to the nearest
// enemy, strikes it, mostly steps out of a blow that he sees coming, picks up what lies about, looks behind the special doors
// that he has a key for, and leaves by the next one.
#pragma once
#include <string>

// What became of him in a room.
struct RoomVisit {
    std::string room, cause;  // and who felled him
    int enemies = 0, lost = 0, left = 0;
    float cleared = -1, seconds = 0;  // until nobody stood any more, and in all
    bool isDrawn = false;             // an ordinary one, of which there are many
    enum End { Passed, Died, Won, Stuck } end = Passed;
};

// He heeds so many percent of the warnings, and stays at most so many seconds.
RoomVisit PlayRoom(float attention, float patience);
