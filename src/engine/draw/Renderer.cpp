/*
 * Records a frame as shapes in drawing order and turns them into batched SDL geometry at its end.
 * `addTriangles` and `addBox` store vertices, while `cover` notes areas that later drawing will
 * hide. `endFrame` cuts the boxes by the covers that came after them and joins neighbouring shapes
 * with the same texture and blending into one call. A frame runs from `beginFrame` through the
 * adding calls to `endFrame`, then `present`.
 */
#include "engine/draw/Renderer.h"

#include "engine/draw/Overdraw.h"
#include "engine/draw/TextureCache.h"

#include <SDL.h>

#include <stdexcept>

// `drawBatch` hands these vertices to SDL through a cast, so the layouts must agree.
static_assert(sizeof(Renderer::Vertex) == sizeof(SDL_Vertex));

namespace {

constexpr Rgba8 Backdrop{0x2B, 0x1D, 0x16, 0xFF};

SDL_BlendMode premultipliedBlend() {
    // Gives source plus destination times one minus source alpha. A colour with alpha 0 is thus
    // added in full.
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                      SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

} // namespace

Texture::Texture(SDL_Renderer* renderer, int width, int height)
    : width(width), height(height),
      handle(SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height)) {
    if (!handle)
        throw std::runtime_error(std::string("Cannot make a texture: ") + SDL_GetError());
    SDL_SetTextureScaleMode(handle, SDL_ScaleModeLinear);
}

Texture::~Texture() {
    SDL_DestroyTexture(handle);
}

void Texture::upload(int x, int y, const Pixels& pixels) {
    const SDL_Rect area{x, y, pixels.width, pixels.height};
    SDL_UpdateTexture(handle, &area, pixels.data.data(), pixels.width * static_cast<int>(sizeof(Rgba8)));
}

Renderer::Renderer(SDL_Window* window, bool vsync)
    : handle(SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | (vsync ? SDL_RENDERER_PRESENTVSYNC : 0))) {
    if (!handle)
        throw std::runtime_error(std::string("Cannot draw on the display, OpenGL is needed: ") + SDL_GetError());
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(handle, &info);
    textureLimit = std::min(info.max_texture_width, info.max_texture_height);
    // Made last, since the cache receives this renderer and may need its handle and texture limit.
    cache = std::make_unique<TextureCache>(*this);
}

Renderer::~Renderer() {
    // Must go first: destroying the SDL renderer also frees its textures, so any texture the cache
    // held would be destroyed too late.
    cache.reset();
    SDL_DestroyRenderer(handle);
}

std::unique_ptr<Texture> Renderer::makeTexture(int width, int height) {
    return std::make_unique<Texture>(handle, width, height);
}

void Renderer::beginFrame() {
    discardFrame();
    cache->beginFrame();
}

std::span<Renderer::Vertex> Renderer::addTriangles(Texture* texture, bool blended, std::size_t count) {
    const std::size_t first = vertices.size();
    // Extends the last shape when it is a run of triangles with the same texture and blending.
    // Calls for 6 and 3 vertices then leave one shape of 9. A box always stays a shape of its own.
    if (shapes.empty() || shapes.back().area || shapes.back().texture != texture || shapes.back().blended != blended)
        shapes.push_back({texture, blended, first, 0});
    shapes.back().count += count;
    vertices.resize(first + count);
    return {vertices.data() + first, count};
}

void Renderer::addBox(Texture* texture, bool blended, const Vertex& topLeft, const Vertex& bottomRight,
                      const Rect& clip) {
    const Rect area = Rect::between({topLeft.x, topLeft.y}, {bottomRight.x, bottomRight.y}).intersection(clip);
    // Remembers how many covers exist already, as those lie beneath this box and must not cut it.
    // An opaque box therefore has to be added after its own `cover` call, or it would be cut away
    // itself.
    shapes.push_back({texture, blended, vertices.size(), 2, area, covers.size()});
    // Keeps the unclipped corners, from which the texture coordinates of the cut parts are worked
    // out.
    vertices.insert(vertices.end(), {topLeft, bottomRight});
}

void Renderer::cover(const Rect& area) {
    // Only pixels sure to be filled count, and covers too small to repay the cutting are dropped.
    if (const Rect hidden = Overdraw::pixelsInside(area); Overdraw::isWorthCutting(hidden))
        covers.push_back(hidden);
}

void Renderer::discardFrame() {
    vertices.clear();
    shapes.clear();
    covers.clear();
}

int Renderer::endFrame() {
    SDL_SetRenderDrawColor(handle, Backdrop.r, Backdrop.g, Backdrop.b, Backdrop.a);
    SDL_RenderClear(handle);
    int drawCalls = 0;
    for (auto shape = shapes.begin(); shape != shapes.end(); ++shape) {
        appendToBatch(*shape);
        const auto next = shape + 1;
        const bool goesOn = next != shapes.end() && next->texture == shape->texture && next->blended == shape->blended;
        // The batch can be empty when covers or the clip leave nothing of its boxes; then no call
        // is made.
        if (!goesOn && !batch.empty()) {
            drawBatch(shape->texture, shape->blended);
            ++drawCalls;
        }
    }
    return drawCalls;
}

void Renderer::appendToBatch(const Shape& shape) {
    const auto own = std::span(vertices).subspan(shape.first, shape.count);
    if (!shape.area) {
        batch.insert(batch.end(), own.begin(), own.end());
        return;
    }
    // Interpolates over the whole box, so cut parts keep their place in the texture: with u from 0
    // to 0.5 over x from 100 to 200, x 150 gives 0.25. A box without width or height has no parts,
    // so the division is not reached.
    const auto at = [&from = own.front(), &to = own.back()](float x, float y) {
        return Vertex{x, y, from.color, from.u + (to.u - from.u) * (x - from.x) / (to.x - from.x),
                      from.v + (to.v - from.v) * (y - from.y) / (to.y - from.y)};
    };
    uncovered.clear();
    Overdraw::appendUncovered(uncovered, *shape.area, std::span(covers).subspan(shape.firstCover));
    for (const Rect& part : uncovered) {
        const Vec2 low = part.min(), high = part.max();
        // The two triangles share the diagonal from bottom left to top right; y runs downwards
        // here.
        const Vertex first = at(low.x, high.y), opposite = at(high.x, low.y);
        batch.insert(batch.end(), {first, at(high.x, high.y), opposite, first, opposite, at(low.x, low.y)});
    }
}

void Renderer::drawBatch(Texture* texture, bool blended) {
    SDL_SetTextureBlendMode(texture->handle, blended ? premultipliedBlend() : SDL_BLENDMODE_NONE);
    SDL_RenderGeometry(handle, texture->handle, reinterpret_cast<const SDL_Vertex*>(batch.data()),
                       static_cast<int>(batch.size()), nullptr, 0);
    // Leaves the batch empty for the next run but keeps its memory.
    batch.clear();
}

void Renderer::present() {
    SDL_RenderPresent(handle);
}

Pixels Renderer::readPixels(int width, int height) {
    Pixels pixels(width, height);
    const SDL_Rect area{0, 0, width, height};
    SDL_RenderReadPixels(handle, &area, SDL_PIXELFORMAT_RGBA32, pixels.data.data(),
                         width * static_cast<int>(sizeof(Rgba8)));
    // Makes the picture opaque whatever alpha was read back.
    for (Rgba8& pixel : pixels.data)
        pixel.a = 255;
    return pixels;
}
