#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string_view>
#include <vector>

/// One pixel, or one vertex colour, with its alpha already multiplied in.
struct Rgba8 {
    std::uint8_t r = 0, g = 0, b = 0, a = 0;

    bool operator==(const Rgba8&) const = default;
};

/// A picture in memory, top row first. Alpha is premultiplied, so filtering never darkens an edge.
struct Pixels {
    int width = 0;
    int height = 0;
    std::vector<Rgba8> data;

    Pixels() = default;
    Pixels(int width, int height, Rgba8 fill = {});

    /// Reads PNG, JPEG and the other common formats; nothing when the bytes are not a picture.
    static std::optional<Pixels> decode(std::string_view bytes);
    bool savePng(const std::filesystem::path& file) const;

    Rgba8& at(int x, int y) { return data[index(x, y)]; }
    const Rgba8& at(int x, int y) const { return data[index(x, y)]; }
    bool empty() const { return data.empty(); }
    bool opaque() const;

    /// A smaller copy in which every pixel is the average of the area it covers.
    Pixels shrunk(int newWidth, int newHeight) const;
    /// A copy with the edge pixels repeated once all round, so that atlas neighbours do not bleed in.
    Pixels withMargin() const;

private:
    std::size_t index(int x, int y) const { return static_cast<std::size_t>(y) * width + x; }
};
