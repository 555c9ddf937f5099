#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <vector>

/// An open ZIP archive of assets, each found by its plain file name. It stays open for as long as
/// anyone holds it, so an asset that decodes on first use just keeps its bundle.
class Bundle {
public:
    /// Null when the file is missing or is no archive.
    static std::shared_ptr<Bundle> open(const std::filesystem::path& file);
    ~Bundle();
    Bundle(const Bundle&) = delete;
    Bundle& operator=(const Bundle&) = delete;

    bool contains(const std::string& fileName) const;
    std::optional<std::string> read(const std::string& fileName) const;
    std::vector<std::string> fileNames() const;

private:
    Bundle(std::string archive, std::string mountPoint);

    std::string _archive;
    std::string _mountPoint;
};
