#include "engine/draw/PictureHeader.h"

#include <algorithm>
#include <cstdint>

namespace {

/// 0 beyond the end of the file.
std::uint32_t bigEndianAt(std::string_view bytes, std::size_t at, std::size_t length) {
    std::uint32_t value = 0;
    if (at + length <= bytes.size())
        for (const char byte : bytes.substr(at, length))
            value = value << 8 | static_cast<unsigned char>(byte);
    return value;
}

/// A JPEG is a chain of segments, of which the start of frame holds the size.
std::uint32_t longerSideOfJpeg(std::string_view bytes) {
    for (std::size_t at = 2; bigEndianAt(bytes, at, 1) == 0xFF; at += 2 + bigEndianAt(bytes, at + 2, 2)) {
        const std::uint32_t marker = bigEndianAt(bytes, at + 1, 1);
        if (marker >= 0xC0 && marker <= 0xC2)
            return std::max(bigEndianAt(bytes, at + 5, 2), bigEndianAt(bytes, at + 7, 2));
        // Only tables, comments and application data may come first; a decoder reads other markers differently.
        if (marker != 0xC4 && marker != 0xDB && marker != 0xDD && marker != 0xFE && (marker & 0xF0) != 0xE0)
            break;
    }
    return 0;
}

} // namespace

bool PictureHeader::fitsWithin(std::string_view bytes, int largestSide) {
    std::uint32_t side = 0;
    if (bytes.starts_with("\x89PNG") && bytes.find("IHDR") == 12)
        side = std::max(bigEndianAt(bytes, 16, 4), bigEndianAt(bytes, 20, 4));
    else if (bytes.starts_with("\xFF\xD8"))
        side = longerSideOfJpeg(bytes);
    return side > 0 && side <= static_cast<std::uint32_t>(largestSide);
}
