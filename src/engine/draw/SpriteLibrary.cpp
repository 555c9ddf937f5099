/*
 * Keeps one map from names to sprites, filled from the index of each bundle in the bundle folder.
 * Look-ups and additions both go through `librarySprites`, which fills the map on first use. A
 * reset also drops sprites that were added by hand. Pictures stay in their bundles until a sprite
 * asks for its bytes.
 */
#include "engine/draw/SpriteLibrary.h"

#include "engine/core/Log.h"
#include "engine/io/Bundle.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Paths.h"
#include "engine/scene/Fields.h"

#include <unordered_map>

namespace {

using SpritesByName = std::unordered_map<std::string, Ref<Sprite>>;

constexpr auto SpriteIndex = "sprites.json";

// A missing or non-numeric entry counts as 0; the `Sprite` constructor raises a width or height
// below 1 to 1.
float unitsOf(const Value& value) {
    return value.number().value_or(0);
}

void indexBundle(const std::filesystem::path& file, SpritesByName& sprites) {
    const std::shared_ptr<Bundle> bundle = Bundle::open(file);
    const auto index = bundle ? bundle->read(SpriteIndex) : std::nullopt;
    // A file that does not open as a bundle, or has no index, is passed over without a message.
    if (!index)
        return;
    std::string problem;
    const Dictionary entries = Json::parse(*index, &problem).dictionary();
    if (!entries)
        Log::error("{} in {} is damaged: {}", SpriteIndex, file.string(), problem);
    for (const auto& [name, value] : entries) {
        const Dictionary entry = value.dictionary();
        const List rim = entry.at("border").list();
        // If two bundles share a name, the one indexed later wins. The source function holds the
        // bundle by shared pointer, so the bundle lives as long as a sprite that reads from it.
        sprites[name] = create<Sprite>(
            name, Vec2(unitsOf(entry.at("width")), unitsOf(entry.at("height"))),
            Sprite::Border{unitsOf(rim.at(0)), unitsOf(rim.at(1)), unitsOf(rim.at(2)), unitsOf(rim.at(3))},
            [bundle, fileName = name + ".png"] { return bundle->read(fileName).value_or(""); });
    }
}

std::optional<SpritesByName>& spriteIndex() {
    // An empty optional means not read yet, unlike an empty map, which is not filled a second
    // time.
    static std::optional<SpritesByName> sprites;
    return sprites;
}

SpritesByName& librarySprites() {
    auto& sprites = spriteIndex();
    if (!sprites) {
        sprites.emplace();
        const auto folder = Paths::bundles();
        for (const std::string& bundleName : Files::namesIn(folder))
            indexBundle(folder / bundleName, *sprites);
    }
    return *sprites;
}

} // namespace

Sprite* SpriteLibrary::find(const std::string& name) {
    const auto found = librarySprites().find(name);
    // The map keeps its own reference. Whoever holds the sprite beyond a reset or a replacement
    // needs a `Ref` too.
    return found == librarySprites().end() ? nullptr : found->second.get();
}

void SpriteLibrary::add(Sprite* sprite) {
    librarySprites()[sprite->name] = sprite;
}

void SpriteLibrary::reset() {
    spriteIndex().reset();
}

// A missing picture is no reason to withhold a whole window from the player.
void parseField(std::string_view text, Ref<Sprite>& value) {
    value = SpriteLibrary::find(std::string(text));
    // An empty name that finds nothing leaves the field null without an error.
    if (!value && !text.empty())
        Log::error("A template names the sprite {}, which no bundle holds", text);
}
