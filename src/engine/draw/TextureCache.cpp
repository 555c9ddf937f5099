#include "engine/draw/TextureCache.h"

#include "engine/draw/Font.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Sprite.h"
#include "engine/platform/Screen.h"

#include <algorithm>
#include <cmath>

namespace {

/// Sprites are kept at sizes half an octave apart: level n has 2^(-n/2) pixels a unit.
constexpr int FinestLevel = -4;
constexpr int CoarsestLevel = 10;
/// Plain filtering is smooth down to half size, so a copy this many levels too fine still serves.
constexpr int SpareLevels = 1;

constexpr int LargestPackedSide = 1000;
constexpr int LargestPackedArea = 512 * 512;
constexpr int OverflowPageHeight = 512;
constexpr std::uint64_t IdleFramesBeforeRelease = 300;
/// An atlas that fills up again this soon is too small for what is on the screen.
constexpr std::uint64_t FramesAnAtlasShouldLast = 120;
/// Dragging the window's edge wants every glyph in a new size each frame, and would fill any atlas. From the area of
/// this many screens on, it grows only when a single picture does not fit.
constexpr float AmpleAtlasScreens = 3;
constexpr std::size_t DecodedPixelBudget = 2 << 20;
constexpr Rect WholePicture{0, 0, 1, 1};

std::uint64_t spriteKey(const Sprite& sprite, int level, TextureCache::Variant variant) {
    return std::uint64_t{sprite.serial} << 16 | static_cast<unsigned>(level - FinestLevel) << 8 |
           static_cast<unsigned>(variant);
}

/// Heights are rounded up, more coarsely as they grow, so that like pictures share a shelf.
int shelfHeight(int height) {
    const int step = height <= 64 ? 8 : height <= 256 ? 16 : 64;
    return (height + step - 1) / step * step;
}

void applyVariant(Pixels& pixels, TextureCache::Variant variant) {
    if (variant == TextureCache::Variant::Normal)
        return;
    for (Rgba8& pixel : pixels.data) {
        const int luminance = (pixel.r * 77 + pixel.g * 150 + pixel.b * 29) >> 8;
        pixel.r = pixel.g = pixel.b =
            variant == TextureCache::Variant::Gray ? static_cast<std::uint8_t>(luminance) : pixel.a;
    }
}

/// Skylines and foregrounds are mostly empty, and every pixel not drawn counts without a graphics card.
void findVisibleRows(const Pixels& pixels, TextureRegion& region) {
    const auto clear = [&](int y) {
        return std::all_of(&pixels.at(0, y), &pixels.at(0, y) + pixels.width, [](Rgba8 p) { return p.a == 0; });
    };
    int top = 0;
    int bottom = pixels.height;
    while (top < bottom && clear(top))
        ++top;
    while (top < bottom && clear(bottom - 1))
        --bottom;
    const auto height = static_cast<float>(pixels.height);
    region.visibleTo = std::min(1 - static_cast<float>(top - 1) / height, 1.0f);
    region.visibleFrom = std::max(1 - static_cast<float>(bottom + 1) / height, 0.0f);
}

/// Grows a rectangle from the centre, a side at a time, for as long as it stays opaque.
Rect findSolidPart(const Pixels& pixels) {
    const auto isOpaque = [&](int left, int top, int right, int bottom) {
        if (left < 0 || top < 0 || right >= pixels.width || bottom >= pixels.height)
            return false;
        for (int y = top; y <= bottom; ++y)
            for (int x = left; x <= right; ++x)
                if (pixels.at(x, y).a != 255)
                    return false;
        return true;
    };
    int left = pixels.width / 2, right = left, top = pixels.height / 2, bottom = top;
    for (bool grown = isOpaque(left, top, right, bottom); grown;) {
        const int before = right - left + bottom - top;
        left -= isOpaque(left - 1, top, left - 1, bottom) ? 1 : 0;
        right += isOpaque(right + 1, top, right + 1, bottom) ? 1 : 0;
        top -= isOpaque(left, top - 1, right, top - 1) ? 1 : 0;
        bottom += isOpaque(left, bottom + 1, right, bottom + 1) ? 1 : 0;
        grown = right - left + bottom - top > before;
    }
    // Beyond the centres of its outermost texels, filtering mixes in their neighbours.
    const Vec2 size(pixels.width, pixels.height);
    return Rect::between((Vec2(left, pixels.height - 1 - bottom) + 0.5f) / size,
                         (Vec2(right, pixels.height - 1 - top) + 0.5f) / size);
}

} // namespace

TextureCache::TextureCache(Renderer& renderer) : renderer(renderer) {}

TextureCache::~TextureCache() = default;

void TextureCache::beginFrame() {
    ++frame;
    if (pages.size() > 1)
        restartAtlas();
    if (frame % IdleFramesBeforeRelease == 0) {
        recentlyDecoded.clear();
        releaseLargePictures(IdleFramesBeforeRelease);
    }
}

void TextureCache::releaseLargePictures(std::uint64_t idleFrames) {
    std::erase_if(sprites, [&](const auto& entry) {
        return entry.second.ownTexture && frame - entry.second.lastUsed > idleFrames;
    });
}

// What overflows goes on a second page for the rest of that frame. Starting afresh then keeps only what is still seen.
void TextureCache::restartAtlas() {
    const std::uint64_t lasted = frame - atlasStarted;
    const Vec2 screens = Vec2(pageWidth, pageHeight) / Screen::size();
    if (lasted == 1 || (lasted < FramesAnAtlasShouldLast && screens.x * screens.y < AmpleAtlasScreens)) {
        int& side = pageHeight <= pageWidth ? pageHeight : pageWidth;
        side = std::min(side * 2, renderer.maxTextureSize());
        pages.clear();
    } else {
        pages.resize(1);
        pages.front().shelves.clear();
    }
    atlasStarted = frame;
    glyphs.clear();
    whiteRegion = {};
    std::erase_if(sprites, [](const auto& entry) { return !entry.second.ownTexture; });
}

const TextureRegion& TextureCache::sprite(const Sprite& sprite, float pixelsPerUnit, Variant variant) {
    // The small bias lets a sprite drawn at exactly half size use the half-size copy.
    const float exactLevel = -2 * std::log2(pixelsPerUnit) + 0.05f;
    const int level = exactLevel > FinestLevel
                          ? static_cast<int>(std::floor(std::min<float>(exactLevel, CoarsestLevel)))
                          : FinestLevel;
    auto found = sprites.end();
    for (int finer = level; found == sprites.end() && finer >= std::max(level - SpareLevels, FinestLevel); --finer)
        found = sprites.find(spriteKey(sprite, finer, variant));
    if (found == sprites.end()) {
        // No copy is finer than the picture itself, so all the levels beyond that share one.
        const int usefulLevel = std::max(level, finestUsefulLevel(sprite));
        found = sprites.find(spriteKey(sprite, usefulLevel, variant));
        if (found == sprites.end())
            found = sprites.emplace(spriteKey(sprite, usefulLevel, variant), load(sprite, usefulLevel, variant)).first;
    }
    found->second.lastUsed = frame;
    return found->second.region;
}

int TextureCache::finestUsefulLevel(const Sprite& sprite) {
    const auto [entry, isNew] = finestLevels.try_emplace(sprite.serial);
    if (isNew) {
        const float density = static_cast<float>(decoded(sprite).width) / std::max(sprite.size.x, 1.0f);
        entry->second = std::clamp(static_cast<int>(std::floor(-2 * std::log2(density))), FinestLevel, CoarsestLevel);
    }
    return entry->second;
}

TextureCache::SpriteEntry TextureCache::load(const Sprite& sprite, int level, Variant variant) {
    const float pixelsPerUnit = std::exp2(static_cast<float>(level) / -2);
    const auto side = [&](float units) {
        return std::clamp(static_cast<int>(std::lround(units * pixelsPerUnit)), 1, renderer.maxTextureSize());
    };
    Pixels pixels = decoded(sprite).shrunk(side(sprite.size.x), side(sprite.size.y));
    applyVariant(pixels, variant);

    SpriteEntry entry;
    if (std::max(pixels.width, pixels.height) <= LargestPackedSide &&
        pixels.width * pixels.height <= LargestPackedArea) {
        entry.region = pack(pixels);
    } else {
        // A new large picture mostly means a new screen, and the last one's should not be held beside it.
        releaseLargePictures(1);
        entry.ownTexture = renderer.makeTexture(pixels.width, pixels.height);
        entry.ownTexture->upload(0, 0, pixels);
        entry.region = {entry.ownTexture.get(), 0, 0, 1, 1, pixels.width, pixels.height};
        findVisibleRows(pixels, entry.region);
    }
    entry.region.opaque = pixels.opaque();
    entry.region.solid = entry.region.opaque ? WholePicture : findSolidPart(pixels);
    return entry;
}

const Pixels& TextureCache::decoded(const Sprite& sprite) {
    std::size_t held = 0;
    for (const auto& [serial, pixels] : recentlyDecoded) {
        if (serial == sprite.serial)
            return pixels;
        held += pixels.data.size();
    }
    for (; held > DecodedPixelBudget; recentlyDecoded.pop_front())
        held -= recentlyDecoded.front().second.data.size();
    return recentlyDecoded.emplace_back(sprite.serial, sprite.decode()).second;
}

const TextureCache::Glyph& TextureCache::glyph(char32_t character, int pixelSize, float outline) {
    const auto outlineQuarters = static_cast<std::uint16_t>(std::lround(outline * 4));
    const auto [entry, isNew] =
        glyphs.try_emplace(std::uint64_t{character} << 32 | static_cast<unsigned>(pixelSize) << 16 | outlineQuarters);
    if (isNew) {
        const Font::Glyph drawn = Font::main().rasterise(character, pixelSize, static_cast<float>(outlineQuarters) / 4);
        if (!drawn.pixels.empty())
            entry->second = {pack(drawn.pixels), drawn.left, drawn.top};
    }
    return entry->second;
}

const TextureRegion& TextureCache::white() {
    if (!whiteRegion.texture) {
        whiteRegion = pack(Pixels(2, 2, {255, 255, 255, 255}));
        whiteRegion.opaque = true;
        whiteRegion.solid = WholePicture;
    }
    return whiteRegion;
}

TextureCache::Page::Shelf* TextureCache::Page::shelfFor(int width, int height) {
    const int rounded = shelfHeight(height);
    for (Shelf& shelf : shelves)
        if (shelf.height >= rounded && shelf.height <= rounded * 5 / 4 && shelf.used + width <= texture->width)
            return &shelf;
    const int top = shelves.empty() ? 0 : shelves.back().top + shelves.back().height;
    return top + rounded <= texture->height ? &shelves.emplace_back(Shelf{top, rounded, 0}) : nullptr;
}

TextureRegion TextureCache::pack(const Pixels& picture) {
    const Pixels pixels = picture.withMargin();
    Page::Shelf* shelf = pages.empty() ? nullptr : pages.back().shelfFor(pixels.width, pixels.height);
    if (!shelf) {
        // A further page lasts only for this frame, and is held beside the full one.
        const int height = pages.empty() ? pageHeight : std::max(OverflowPageHeight, shelfHeight(pixels.height));
        pages.push_back({renderer.makeTexture(pageWidth, height), {}});
        shelf = pages.back().shelfFor(pixels.width, pixels.height);
    }
    Texture& texture = *pages.back().texture;
    const int left = shelf->used;
    shelf->used += pixels.width;
    texture.upload(left, shelf->top, pixels);

    const auto u = [&](int x) { return static_cast<float>(left + x) / static_cast<float>(texture.width); };
    const auto v = [&](int y) { return static_cast<float>(shelf->top + y) / static_cast<float>(texture.height); };
    return {&texture, u(1), v(1), u(1 + picture.width), v(1 + picture.height), picture.width, picture.height};
}
