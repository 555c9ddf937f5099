/*
 * Reads and replaces whole files and reports failure through return values. A write goes to a
 * draft beside the target, is synced, and takes the target's name by a rename, so readers see the
 * old file or the new one. `keepCopy` builds on the same write and on `damagedName` to save a file
 * before it is replaced. A settable fault function can make the steps of a write fail.
 */
#include "engine/io/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <fstream>

namespace {
using Files::WriteStep;

std::function<bool(WriteStep, const std::filesystem::path&)> writeFault;

class Descriptor {
public:
    Descriptor(const std::filesystem::path& path, int flags) : number(::open(path.c_str(), flags | O_CLOEXEC, 0644)) {}
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;
    ~Descriptor() {
        if (number >= 0)
            ::close(number);
    }

    // Negative when opening failed, with the reason in `errno`.
    const int number;
};

// The fault function is asked about the final file, not the draft. A refused step looks like a
// full disk, since callers take their reason from `errno`.
bool isAllowed(WriteStep step, const std::filesystem::path& file) {
    if (!writeFault || !writeFault(step, file))
        return true;
    errno = ENOSPC;
    return false;
}

// The system may take fewer bytes than offered: if 4 of 10 are written, the loop goes on with the
// other 6. An interrupted call counts as 0 written and is tried again.
bool writeAll(int descriptor, std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = ::write(descriptor, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR)
            return false;
        bytes.remove_prefix(std::max<ssize_t>(written, 0));
    }
    return true;
}

std::error_code writeAndRename(const std::filesystem::path& draft, const std::filesystem::path& file,
                               std::string_view bytes) {
    const Descriptor output(draft, O_WRONLY | O_CREAT | O_TRUNC);
    // The order matters: renaming before the sync could leave the final name on incomplete data
    // after a power cut. The chain stops at the first failure, so `errno` still belongs to that
    // step.
    const bool done = output.number >= 0 && isAllowed(WriteStep::Open, file) && isAllowed(WriteStep::Write, file) &&
                      writeAll(output.number, bytes) && isAllowed(WriteStep::Sync, file) &&
                      ::fdatasync(output.number) == 0 && isAllowed(WriteStep::Rename, file) &&
                      ::rename(draft.c_str(), file.c_str()) == 0;
    // The result is built before `output` is closed, so closing cannot overwrite `errno`.
    return done ? std::error_code() : std::error_code(errno, std::generic_category());
}
} // namespace

bool Files::exists(const std::filesystem::path& file) {
    std::error_code ignored;
    return std::filesystem::is_regular_file(file, ignored);
}

std::optional<std::string> Files::read(const std::filesystem::path& file) {
    std::error_code failure;
    const auto size = std::filesystem::file_size(file, failure);
    if (failure)
        return std::nullopt;
    std::string bytes(size, '\0');
    // A file that has shrunk since its size was taken fails here, rather than coming back with
    // zeros at the end.
    if (!std::ifstream(file, std::ios::binary).read(bytes.data(), static_cast<std::streamsize>(size)))
        return std::nullopt;
    return bytes;
}

std::future<std::optional<std::string>> Files::readAsync(std::filesystem::path file) {
    // The future's destructor waits for the read, so dropping the result does not skip the wait.
    return std::async(std::launch::async, &Files::read, std::move(file));
}

// A missing folder gives an empty list. The sort is needed because directory order is unspecified.
std::vector<std::string> Files::namesIn(const std::filesystem::path& folder) {
    std::vector<std::string> names;
    std::error_code ignored;
    for (const auto& entry : std::filesystem::directory_iterator(folder, ignored))
        if (entry.is_regular_file(ignored))
            names.push_back(entry.path().filename());
    std::ranges::sort(names);
    return names;
}

// Also false when there was nothing to remove.
bool Files::remove(const std::filesystem::path& file) {
    std::error_code ignored;
    return std::filesystem::remove(file, ignored);
}

// The folder is not synced: should the rename be lost in a power cut, the old file is still whole.
std::error_code Files::write(const std::filesystem::path& file, std::string_view bytes) {
    std::error_code failure;
    if (file.has_parent_path())
        std::filesystem::create_directories(file.parent_path(), failure);
    if (failure)
        return failure;

    // In the same folder, because a rename cannot cross file systems. The name is fixed, so two
    // writes of one file must not overlap.
    const std::filesystem::path draft = file.string() + ".tmp";
    failure = writeAndRename(draft, file, bytes);
    if (failure)
        Files::remove(draft);
    return failure;
}

std::filesystem::path Files::damagedName(const std::filesystem::path& file) {
    for (int number = 1;; ++number)
        if (std::filesystem::path name = file.string() + ".damaged" + std::to_string(number); !Files::exists(name))
            return name;
}

bool Files::keepCopy(const std::filesystem::path& file) {
    // Nothing can be lost, so the caller may go ahead.
    if (!Files::exists(file))
        return true;
    // An error code is true on failure, hence the negation.
    if (const auto bytes = read(file))
        return !write(damagedName(file), *bytes);
    // Files are replaced and never written in place, so a second name keeps even one that cannot be read.
    std::error_code failure;
    std::filesystem::create_hard_link(file, damagedName(file), failure);
    return !failure;
}

void Files::setWriteFault(std::function<bool(WriteStep, const std::filesystem::path&)> fault) {
    writeFault = std::move(fault);
}
