// The title of a room: the stage, its level if wanted, and the place below in larger letters.
#pragma once
#include <string>

std::string RoomTitle(const std::string& place, bool withLevel);
// The same with the floor as the place.
std::string FloorTitle(bool withLevel);
