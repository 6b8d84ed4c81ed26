// The last lit camp fire as a place to come back to. Whoever has a value keeps it and gives it again.
#pragma once

struct CheckPoint {
    static void Keep();  // all as it is now
};
