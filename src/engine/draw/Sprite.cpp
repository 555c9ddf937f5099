/*
 * Keeps a picture as a function that gives its file's bytes, and decodes it anew for each request.
 * A result prepared by `decodeAhead` is used up by the next `decode`. Only a small copy for hit
 * testing is kept, made by the first `alphaAt` that falls inside the picture.
 */
#include "engine/draw/Sprite.h"

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"

#include <algorithm>

namespace {
constexpr int HitMaskSide = 128;
std::uint32_t spritesMade = 0;
} // namespace

Ref<Sprite> Sprite::fromBytes(std::string name, std::string bytes) {
    const auto pixels = Pixels::decode(bytes);
    if (!pixels)
        return nullptr;
    return create<Sprite>(std::move(name), Vec2(pixels->width, pixels->height), Border{},
                          [bytes = std::move(bytes)] { return bytes; });
}

Sprite::Sprite(std::string name, Vec2 size, Border border, Source source)
    : name(std::move(name)), size(glm::max(size, Vec2(1))), border(border), serial(++spritesMade),
      source(std::move(source)) {}

Pixels Sprite::decode() const {
    // `get` leaves the future invalid, so a prepared result serves once and later calls go back to
    // the source.
    if (auto pixels = decodedAhead.valid() ? decodedAhead.get() : Pixels::decode(source()))
        return std::move(*pixels);
    Log::error("The sprite {} is not a readable picture", name);
    return {1, 1};
}

void Sprite::decodeAhead() {
    // The capture runs `source` on the calling thread; only the decoding happens on the other one.
    decodedAhead = std::async(std::launch::async, [bytes = source()] { return Pixels::decode(bytes); });
}

float Sprite::alphaAt(Vec2 point) const {
    if (!Rect{0, 0, 1, 1}.contains(point))
        return 0;
    if (hitMask.empty())
        hitMask = decode().shrunk(HitMaskSide, HitMaskSide);
    // A share of 1 would give `count`, one past the last cell, hence the limit. Rows count from
    // the top while `point` counts from the bottom, so y is turned over below.
    const auto cell = [](float share, int count) {
        return std::min(toInt(share * static_cast<float>(count)), count - 1);
    };
    return static_cast<float>(hitMask.at(cell(point.x, hitMask.width), cell(1 - point.y, hitMask.height)).a) / 255;
}
