#include "engine/device/watched_disk.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <mutex>

namespace {
std::mutex oneAtATime;  // the stores copy themselves on a thread of their own

void Note(const char* step, const std::filesystem::path& path) {
    std::lock_guard guard(oneAtATime);
    WatchedDisk::steps.push_back(step + path.filename().string());
}
}  // namespace

// In place of the system's own.
extern "C" {
int fsync(int file) {
    std::error_code unknown;
    Note("flush ", std::filesystem::read_symlink("/proc/self/fd/" + std::to_string(file), unknown));
    return int(syscall(SYS_fsync, file));
}
int rename(const char* from, const char* to) {
    Note("rename ", from);
    return int(syscall(SYS_renameat2, AT_FDCWD, from, AT_FDCWD, to, 0));
}
ssize_t pwrite64(int file, const void* bytes, size_t count, off64_t at) {
    struct stat now{};
    fstat(file, &now);
    int64_t growth = std::max<int64_t>(0, at + int64_t(count) - now.st_size);
    std::lock_guard guard(oneAtATime);
    if (growth > WatchedDisk::room) {
        ++WatchedDisk::refused;
        errno = ENOSPC;
        return -1;
    }
    WatchedDisk::room -= growth;
    return syscall(SYS_pwrite64, file, bytes, count, at);
}
}
