// The last lit camp fire as a place to come back to. Whoever has a value keeps it and gives it again; the order is here.
#pragma once

struct CheckPoint {
    static void Keep();     // all as it is now
    static void Restore();  // as if nothing had happened since, but for the time and for what coming back costs
};
