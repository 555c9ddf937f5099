#pragma once

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/draw/Pixels.h"

#include <functional>
#include <future>
#include <string>

/// A named picture. Its size is in canvas units and known without decoding, which waits until it is first drawn.
class Sprite : public Object {
public:
    /// The rim that keeps its size when the sprite is nine-sliced.
    struct Border {
        float left = 0, bottom = 0, right = 0, top = 0;
    };
    /// Gives the bytes of the picture file whenever they are needed.
    using Source = std::function<std::string()>;

    /// A sprite of one unit a pixel; null when the bytes are not a picture.
    static Ref<Sprite> fromBytes(std::string name, std::string bytes);

    Sprite(std::string name, Vec2 size, Border border, Source source);

    bool hasBorder() const { return border.left + border.bottom + border.right + border.top > 0; }
    /// A damaged file is logged and gives one clear pixel.
    Pixels decode() const;
    /// Does the work of the next `decode` on another thread.
    void decodeAhead();
    /// From 0 to 1, at a point given in shares of the picture from its bottom left.
    float alphaAt(Vec2 point) const;

    const std::string name;
    const Vec2 size;
    const Border border;
    /// Tells sprites apart in caches that outlive them.
    const std::uint32_t serial;

private:
    Source source;
    mutable Pixels hitMask;
    mutable std::future<std::optional<Pixels>> decodedAhead;
};
