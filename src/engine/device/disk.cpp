/*
 * Replaces files so that a power cut leaves the old content or the new. Write fills a neighbour
 * named ".new", and Rename flushes it, puts it in the old one's place and flushes the folder,
 * which holds the names.
 */
#include "engine/device/disk.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <fstream>
#include <system_error>

#include "engine/base/one_of.h"

namespace {
void Flush(const std::string& path) {
    int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    bool isThere = file >= 0 && (fsync(file) == 0 || IsOneOf(errno, EINVAL, ENOSYS, EOPNOTSUPP));  // some media know no such thing
    // Kept here because close may change errno.
    int reason = errno;
    if (file >= 0) close(file);
    if (!isThere) throw std::system_error(reason, std::generic_category(), path);
}
}  // namespace

void Disk::Rename(const std::string& from, const std::string& to) {
    Flush(from);
    std::filesystem::rename(from, to);
    Flush(std::filesystem::path(to).parent_path());
}

void Disk::MakeFolder(const std::string& path) {
    const auto folder = std::filesystem::absolute(path), above = folder.parent_path();
    if (std::filesystem::is_directory(folder)) return;
    // Climbs to the first folder that exists, then creates downwards: for /a/b/c with just /a
    // there, b and then c.
    MakeFolder(above);
    std::filesystem::create_directory(folder);
    Flush(above);
}

void Disk::Write(const std::string& path, std::string_view content) {
    const std::string fresh = path + ".new";
    try {
        std::ofstream file;
        // Makes failed writes throw std::ios::failure, a system_error, which the catch below takes
        // along with those of Rename.
        file.exceptions(std::ios::failbit | std::ios::badbit);
        file.open(fresh, std::ios::binary);
        file << content;
        file.close();
        Rename(fresh, path);
    } catch (std::system_error&) {
        std::error_code stays;
        std::filesystem::remove(fresh, stays);  // a full disk took only a part
        throw;
    }
}
