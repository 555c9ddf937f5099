#pragma once

#include <filesystem>

/// Claims a folder, creating it, for as long as this lives. The claim is the kernel's and leaves no file, so it works
/// on a read-only folder and ends with the process, however that ends.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    /// Someone else holds the folder. Where a folder cannot be locked at all, nobody is refused.
    bool isRefused() const { return _refused; }

private:
    int _descriptor = -1;
    bool _refused = false;
};
