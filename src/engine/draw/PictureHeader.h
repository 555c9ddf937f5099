#pragma once

#include <string_view>

/// Looks at a stranger's picture file without decoding it.
namespace PictureHeader {

/// Whether the bytes begin as a PNG or a JPEG of at most this many pixels a side.
bool fitsWithin(std::string_view bytes, int largestSide);

} // namespace PictureHeader
