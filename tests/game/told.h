// What the game does, told in lines that files in walks/ hold: "Spoon: holds: damage +3, shield +3". Where a change is meant,
// walks/take writes the new lines.
#pragma once
#include <map>
#include <string>

// The lines of walks/FILE.txt, by what stands before ": ". Of what is new there may be none yet.
void ExpectTold(const std::string& file, const std::map<std::string, std::string>& told);

// What has been written to the stores since it was made, so it outlives the program:
//
//     Ledger ledger;
//     Buy();
//     ledger.Told()   "Gold -180, Inventory SilverKey +1"
class Ledger {
public:
    Ledger() : before_(Read()) {}
    std::string Told() const;

private:
    static std::map<std::string, std::string> Read();
    std::map<std::string, std::string> before_;
};
