#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// The XXTEA block cipher, with which saves and obscured numbers are kept from casual editing.
/// Only the first 16 bytes of a key take part.
namespace GameLib::XXTEA {

using Bytes = std::vector<std::uint8_t>;
using Words = std::vector<std::uint32_t>;

/// Text to Base64 cipher text, and back. Deciphering throws a `ConversionError` for damaged input.
std::string Encrypt(std::string_view text, std::string_view key);
std::string Decrypt(std::string_view text, std::string_view key);

Bytes Encrypt(const Bytes& data, const Bytes& key);
Bytes Decrypt(const Bytes& data, const Bytes& key);
Words Encrypt(Words words, Words key);
Words Decrypt(Words words, Words key);

/// Little-endian words; with `includeLength` the last one holds the byte count.
Words ToUInt32Array(const Bytes& bytes, bool includeLength);
Bytes ToByteArray(const Words& words, bool includeLength);

} // namespace GameLib::XXTEA
