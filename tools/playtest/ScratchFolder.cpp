/*
 * Ties a uniquely named folder under the system's temporary directory to the lifetime of one
 * object.
 */
#include "playtest/ScratchFolder.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace {

std::filesystem::path makeScratchFolder() {
    std::string pattern = (std::filesystem::temp_directory_path() / "trifold-XXXXXX").string();
    // mkdtemp puts the real name in place of the X's, so `pattern` names the folder afterwards.
    if (!mkdtemp(pattern.data()))
        throw std::runtime_error("Cannot make a temporary folder like " + pattern);
    return pattern;
}

} // namespace

ScratchFolder::ScratchFolder() : path(makeScratchFolder()) {}

ScratchFolder::~ScratchFolder() {
    std::error_code ignored;
    // The overload with an error code reports failure without throwing, as a destructor must.
    std::filesystem::remove_all(path, ignored);
}
