/*
 * Pictures windows one by one, each in a newly booted game, and gathers what is wrong with them:
 * layout flaws, faint texts, logged errors and exceptions. A run without names also searches the
 * component table for windows that no entry covers. Problems are printed below the picture's path
 * and make the result false.
 */
#include "playtest/Gallery.h"

#include "app/Boot.h"
#include "engine/io/Files.h"
#include "engine/io/Resources.h"
#include "playtest/Inspection.h"
#include "playtest/Legibility.h"

#include <algorithm>

namespace {

std::vector<std::string> windowsWithoutEntry(const GalleryEntries& entries) {
    const ComponentTable table = allComponents();
    std::vector<std::string> names = table.names();
    std::erase_if(names, [&](const std::string& name) {
        // The cheap file check comes first, so that components without a layout are not
        // constructed. Entries are compared by window class, so a single variant is enough to
        // cover its window.
        return !Files::exists(Resources::path(UIManager::GetUIPathByType(name) + ".xml")) ||
               !as<BaseUI>(table.make(name)) ||
               std::ranges::find(entries, name, &GalleryEntry::windowClass) != entries.end();
    });
    return names;
}

} // namespace

GalleryEntries galleryEntries() {
    GalleryEntries entries;
    for (const auto area : {startMenuGallery, recordsGallery, systemGallery, battleGallery, mapGallery, choiceGallery,
                            tripGallery, pieceGallery, developerGallery})
        std::ranges::move(area(), std::back_inserter(entries));
    return entries;
}

std::vector<std::string> photograph(const GalleryEntry& entry, const Driver::Options& options,
                                    const std::filesystem::path& folder) {
    Driver::Options entryOptions = options;
    entryOptions.language = entry.language.value_or(options.language);
    Driver driver(entryOptions);
    std::vector<std::string> flaws;
    // An exception becomes a flaw of this entry and the gallery goes on. The logged errors are
    // added afterwards in either case.
    try {
        driver.boot();
        entry.open(driver);
        driver.wait(entry.settleSeconds);
        // Taken before the window is looked up, so there is a picture even when the window turns
        // out to be missing.
        driver.screenshot(folder / (entry.name + ".png"));
        const Node* window = driver.waitForWindow(entry.windowClass(), 0)->node;
        flaws = inspect(window, entryOptions.language);
        std::ranges::move(faintTexts(driver.application(), window), std::back_inserter(flaws));
    } catch (const std::exception& problem) {
        flaws.emplace_back(problem.what());
    }
    for (const std::string& error : driver.log.errors)
        flaws.push_back("logged: " + error);
    return flaws;
}

bool runGallery(const Driver::Options& options, const std::filesystem::path& folder,
                const std::vector<std::string>& only) {
    const GalleryEntries entries = galleryEntries();
    const auto named = [](const GalleryEntry& entry, const std::string& name) {
        // For an entry "Foo-empty", both "Foo-empty" and "Foo" match, so asking for a class
        // pictures all its variants.
        return entry.name == name || entry.windowClass() == name;
    };
    // Holds either the uncovered windows or the names asked for. The loop strikes off what it
    // finds an entry for, and the rest is reported at the end.
    std::vector<std::string> absent = only.empty() ? windowsWithoutEntry(entries) : only;
    bool flawless = true;
    for (const GalleryEntry& entry : entries) {
        const auto asked = [&](const std::string& name) { return named(entry, name); };
        if (!only.empty() && std::ranges::none_of(only, asked))
            continue;
        std::erase_if(absent, asked);
        fmt::print("{}\n", (folder / (entry.name + ".png")).string());
        // Shows the path before the game boots, so output that stops short still tells which entry
        // was at work.
        std::fflush(stdout);
        for (const std::string& flaw : photograph(entry, options, folder)) {
            fmt::print("    {}\n", flaw);
            flawless = false;
        }
    }
    for (const std::string& name : absent)
        fmt::print("{} has no entry in the gallery\n", name);
    // A name without an entry fails the gallery just as a flaw does.
    return flawless && absent.empty();
}
