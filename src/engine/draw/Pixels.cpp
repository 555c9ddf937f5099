/*
 * Decodes pictures into premultiplied RGBA, saves them, and makes shrunk or bordered copies.
 * Decoding goes through an SDL surface whose rows are copied into `data` without padding, and the
 * other methods rely on that tight layout. Shrinking weighs whole source rows first and then
 * columns, in fixed-point integers prepared by `footprints`.
 */
#include "engine/draw/Pixels.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <memory>

namespace {

using SurfacePtr = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// Weights for two axes take 24 bits and a channel takes 8, so a full sum with its rounding still
// fits 32 unsigned bits. One more bit would overflow.
constexpr int WeightBits = 12;

/// The source pixels that one shrunk pixel covers along an axis, with weights that add up to one.
struct Footprint {
    int first = 0;
    std::vector<unsigned> weights;
};

std::vector<Footprint> footprints(int from, int to) {
    const double step = static_cast<double>(from) / to;
    std::vector<Footprint> result(to);
    for (int i = 0; i < to; ++i) {
        const double start = i * step;
        result[i].first = static_cast<int>(start);
        unsigned given = 0;
        for (int source = result[i].first; source < from && given < 1U << WeightBits; ++source) {
            const double covered = std::min((source + 1 - start) / step, 1.0);
            // Rounds the running total, not each weight, so the weights add up to exactly 4096.
            // Going from 5 pixels to 2, the first footprint has totals of 1638, 3277 and 4096, and
            // so weights of 1638, 1639 and 819.
            const auto total = static_cast<unsigned>(std::lround(covered * (1 << WeightBits)));
            result[i].weights.push_back(total - given);
            given = total;
        }
    }
    return result;
}

} // namespace

Pixels::Pixels(int width, int height, Rgba8 fill)
    : width(width), height(height), data(static_cast<std::size_t>(width) * height, fill) {}

std::optional<Pixels> Pixels::decode(std::string_view bytes) {
    if (bytes.empty())
        return std::nullopt;
    // Left to itself the library starts its decoders on first use, which is not safe from two threads.
    [[maybe_unused]] static const int decoders = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    // The final 1 makes the loader close the stream. The deleter frees the surface on every
    // return.
    SurfacePtr surface(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1),
                       SDL_FreeSurface);
    // The conversion reads the old surface before `reset` frees it. If it fails, the null result
    // is caught by the next check.
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32)
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!surface || surface->w <= 0 || surface->h <= 0)
        return std::nullopt;

    Pixels result(surface->w, surface->h);
    Rgba8* out = result.data.data();
    for (int y = 0; y < result.height; ++y) {
        // Each row starts from the pitch, because a surface may pad its rows.
        const auto* in = static_cast<const Rgba8*>(surface->pixels) + static_cast<std::size_t>(y) * surface->pitch / 4;
        for (int x = 0; x < result.width; ++x, ++in, ++out) {
            *out = *in;
            if (in->a == 255)
                continue;
            // Adding 127 rounds to the nearest value: 10 at alpha 200 becomes 8, where plain
            // division would give 7.
            out->r = static_cast<std::uint8_t>((in->r * in->a + 127) / 255);
            out->g = static_cast<std::uint8_t>((in->g * in->a + 127) / 255);
            out->b = static_cast<std::uint8_t>((in->b * in->a + 127) / 255);
        }
    }
    return result;
}

bool Pixels::savePng(const std::filesystem::path& file) const {
    // The surface borrows `data` without copying it, so the pixels must outlive it. SDL takes a
    // non-const pointer, hence the cast.
    const SurfacePtr surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Rgba8*>(data.data()), width, height, 32,
                                                                width * 4, SDL_PIXELFORMAT_RGBA32),
                             SDL_FreeSurface);
    return surface && IMG_SavePNG(surface.get(), file.c_str()) == 0;
}

// An empty picture counts as opaque.
bool Pixels::opaque() const {
    const Rgba8* end = data.data() + data.size();
    for (const Rgba8* pixel = data.data(); pixel != end; ++pixel)
        if (pixel->a != 255)
            return false;
    return true;
}

Pixels Pixels::shrunk(int newWidth, int newHeight) const {
    if (newWidth >= width && newHeight >= height)
        return *this;
    // Neither side grows or falls below one pixel: 100 by 100 asked for 50 by 200 becomes 50 by
    // 100.
    Pixels result(std::clamp(newWidth, 1, width), std::clamp(newHeight, 1, height));
    const auto columns = footprints(width, result.width);
    const auto rows = footprints(height, result.height);
    const std::size_t rowBytes = static_cast<std::size_t>(width) * 4;
    std::vector<unsigned> rowSums(rowBytes);
    unsigned* sums = rowSums.data();
    auto* out = reinterpret_cast<std::uint8_t*>(result.data.data());

    for (const Footprint& row : rows) {
        std::ranges::fill(rowSums, 0U);
        // The pointer runs on from row to row of the footprint, which works because rows lie end
        // to end.
        const auto* in = reinterpret_cast<const std::uint8_t*>(&at(0, row.first));
        for (const unsigned weight : row.weights)
            for (std::size_t i = 0; i < rowBytes; ++i)
                sums[i] += *in++ * weight;
        for (const Footprint& column : columns) {
            const unsigned* weights = column.weights.data();
            const std::size_t count = column.weights.size();
            for (int channel = 0; channel < 4; ++channel) {
                // Starts at half of the final unit, so that the shift rounds instead of cutting
                // off.
                unsigned sum = 1U << (2 * WeightBits - 1);
                for (std::size_t i = 0; i < count; ++i)
                    sum += sums[(column.first + i) * 4 + channel] * weights[i];
                *out++ = static_cast<std::uint8_t>(sum >> (2 * WeightBits));
            }
        }
    }
    return result;
}

Pixels Pixels::withMargin() const {
    Pixels result(width + 2, height + 2);
    for (int y = 0; y < result.height; ++y) {
        // Clamping makes the first two result rows copy source row 0 and the last two the bottom
        // row. The picture must have at least one pixel.
        const Rgba8* row = &at(0, std::clamp(y - 1, 0, height - 1));
        result.at(0, y) = row[0];
        std::copy_n(row, width, &result.at(1, y));
        result.at(width + 1, y) = row[width - 1];
    }
    return result;
}
