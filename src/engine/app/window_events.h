// What the system tells the window: handed on as keys and pointers, focus and pauses.
#pragma once

class WindowEvents {
public:
    static void Deliver();
    static bool IsHidden();  // nobody sees the game: no frames
};
