#pragma once

#include "playtest/Driver.h"

/// One picture of the gallery. `open` gets a freshly booted game, prepares real data and opens the window.
struct GalleryEntry {
    /// The window's class, or "Class-variant" for a further picture of it.
    std::string name;
    std::function<void(Driver&)> open;
    /// Game seconds between `open` and the picture.
    float settleSeconds = 1.5f;
    /// For a window that is written in one language only: it is pictured in that one.
    std::optional<SystemLanguage> language{};

    std::string windowClass() const { return name.substr(0, name.find('-')); }
};

using GalleryEntries = std::vector<GalleryEntry>;

/// Every entry, area by area.
GalleryEntries galleryEntries();

// The areas, each in its file under gallery/.
GalleryEntries startMenuGallery();
GalleryEntries recordsGallery();
GalleryEntries systemGallery();
GalleryEntries battleGallery();
GalleryEntries mapGallery();
GalleryEntries choiceGallery();
GalleryEntries tripGallery();
GalleryEntries pieceGallery();
GalleryEntries developerGallery();

/// Boots a game, writes `folder/<name>.png` and returns the window's flaws and the errors that were logged.
std::vector<std::string> photograph(const GalleryEntry& entry, const Driver::Options& options,
                                    const std::filesystem::path& folder);

/// Photographs the entries that `only` names, or all of them, and prints what is wrong. True when nothing is.
bool runGallery(const Driver::Options& options, const std::filesystem::path& folder,
                const std::vector<std::string>& only);
