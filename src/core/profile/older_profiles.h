// What earlier versions of the game kept elsewhere is brought to where it is looked for today.
#pragma once

namespace OlderProfiles {
void TakeOver();  // before anything is read
}
