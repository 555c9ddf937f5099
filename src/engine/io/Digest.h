#pragma once

#include <optional>
#include <string>
#include <string_view>

/// Message digests as lowercase hexadecimal text.
namespace Digest {
std::string md5(std::string_view bytes);
std::string sha1(std::string_view bytes);
} // namespace Digest

/// Base64 with the standard alphabet, padding and no line breaks.
namespace Base64 {
std::string encode(std::string_view bytes);
/// Nothing when the text is not Base64.
std::optional<std::string> decode(std::string_view text);
} // namespace Base64
