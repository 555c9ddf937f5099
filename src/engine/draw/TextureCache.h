#pragma once

#include "engine/core/Math.h"
#include "engine/draw/Pixels.h"

#include <deque>
#include <memory>
#include <unordered_map>

class Renderer;
class Sprite;
class Texture;

/// Where a picture lies in a texture. v runs down.
struct TextureRegion {
    Texture* texture = nullptr;
    float u0 = 0, v0 = 0, u1 = 0, v1 = 0;
    int width = 0, height = 0; ///< in texels
    bool opaque = false;
    /// A part through which nothing shows, in shares of the picture from its bottom left. It may be empty.
    Rect solid{};
    /// The shares of the picture's height, from its bottom, between which anything is to be seen.
    float visibleFrom = 0, visibleTo = 1;
};

/// Turns sprites and glyphs into texture regions, each at about the size at which it is seen. Everything small shares
/// one atlas, so that a whole screen of it is one draw call; a large picture has a texture of its own while in use.
class TextureCache {
public:
    enum class Variant { Normal, Gray, Silhouette };

    struct Glyph {
        TextureRegion region; ///< no texture when the character has no picture
        int left = 0, top = 0;
    };

    explicit TextureCache(Renderer& renderer);
    ~TextureCache();

    /// Regions are good until the next call of this.
    void beginFrame();

    /// `pixelsPerUnit`: how many screen pixels one unit of the sprite's own size covers.
    const TextureRegion& sprite(const Sprite& sprite, float pixelsPerUnit, Variant variant);
    const Glyph& glyph(char32_t character, int pixelSize, float outline);
    const TextureRegion& white();

private:
    /// An atlas page, filled in rows of pictures of about the same height.
    struct Page {
        struct Shelf {
            int top = 0, height = 0, used = 0;
        };
        std::unique_ptr<Texture> texture;
        std::vector<Shelf> shelves;

        Shelf* shelfFor(int width, int height);
    };
    struct SpriteEntry {
        TextureRegion region;
        std::unique_ptr<Texture> ownTexture;
        std::uint64_t lastUsed = 0;
    };

    int finestUsefulLevel(const Sprite& sprite);
    SpriteEntry load(const Sprite& sprite, int level, Variant variant);
    const Pixels& decoded(const Sprite& sprite);
    TextureRegion pack(const Pixels& picture);
    void restartAtlas();
    void releaseLargePictures(std::uint64_t idleFrames);

    Renderer& renderer;
    std::uint64_t frame = 0;
    std::uint64_t atlasStarted = 0;
    int pageWidth = 2048;
    int pageHeight = 2048;
    std::vector<Page> pages;
    TextureRegion whiteRegion;
    std::unordered_map<std::uint64_t, SpriteEntry> sprites;
    std::unordered_map<std::uint32_t, int> finestLevels;
    std::unordered_map<std::uint64_t, Glyph> glyphs;
    /// A sprite that grows or shrinks is wanted at several sizes in a row; this saves decoding it for each.
    std::deque<std::pair<std::uint32_t, Pixels>> recentlyDecoded;
};
