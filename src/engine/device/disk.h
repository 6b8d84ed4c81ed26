// For files that must still be there when the power goes: a renamed file whose content hasn't reached the disk is an empty one.
#pragma once
#include <string>
#include <string_view>

namespace Disk {
// Takes the old one's place when it is whole; throws when the disk doesn't take it, and then the old one stays.
void Write(const std::string& path, std::string_view content);
void MakeFolder(const std::string& path);  // with those above it
void Rename(const std::string& from, const std::string& to);
}  // namespace Disk
