// The last lit camp fire as a place to come back to. Most values of the run say where they are declared that a fire keeps
// them (`AtFire`); here is the order of what needs one.
#pragma once

struct CheckPoint {
    static void Keep();     // all as it is now; only for whoever stands
    static void Restore();  // as if nothing had happened since, but for the time and for what coming back costs
};
