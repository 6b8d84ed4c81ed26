#pragma once
#include <string>

// The key that only this installation has and only the owner may read, made when there is none. It lies there twice,
// each time with a check value, for one wrong bit in it would cost the whole profile.
std::string InstallationKey(const std::string& path, bool mayWrite);
