#include "services/channel/archive_file.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "engine/base/format.h"
#include "engine/content/value.h"
#include "engine/device/device.h"
#include "engine/device/disk.h"

namespace {
namespace files = std::filesystem;
constexpr const char* setting = "TAVRIN_ARCHIVE";
constexpr int longest = 1 << 20;  // whatever is longer is none of ours
files::path File() { return files::path(ArchiveFile::Folder()) / "profile.json"; }
}  // namespace

std::string ArchiveFile::Folder() {
    if (!IsElsewhere()) return Device::DocumentFolder() + "/Tavrin";
    std::string own = std::getenv(setting);
    const char* home = std::getenv("HOME");
    // Only a shell knows what that means, and not every setting comes from one.
    return home && (own == "~" || own.starts_with("~/")) ? home + own.substr(1) : own;
}
bool ArchiveFile::IsElsewhere() {
    const char* own = std::getenv(setting);
    return own && *own;
}

void ArchiveFile::Write(const std::string& versionAndArchive) {
    size_t end = versionAndArchive.find('_');
    if (end == std::string::npos) throw std::invalid_argument("an archive without its version");
    Disk::MakeFolder(Folder());
    Disk::Write(File(), Format(R"({{"version": {0}, "gameArchive": {1}}})", Value(versionAndArchive.substr(0, end)).Dump(),
                               Value(versionAndArchive.substr(end + 1)).Dump()));
}

std::string ArchiveFile::Read() {
    std::error_code refusal;
    if (files::symlink_status(File(), refusal).type() == files::file_type::not_found) return R"({"gameArchive": "0"})";
    std::ifstream in(File(), std::ios::binary);
    if (!in) return "";
    std::string text(longest, 0);
    in.read(text.data(), longest);
    text.resize(size_t(in.gcount()));
    return text;
}

void ArchiveFile::Delete() { files::remove(File()); }
