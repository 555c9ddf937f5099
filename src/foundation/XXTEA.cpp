/*
 * Turns text or bytes into cipher data and back through a chain of overloads: text becomes bytes,
 * bytes become 32-bit words, and the words are scrambled with the key. Encrypting bytes appends
 * their count as one more word, which decrypting uses to detect damage and to drop the padding.
 * Cipher text leaves and enters as Base64. Both directions must share the key handling, round
 * count and word layout, or they no longer undo each other.
 */
#include "foundation/XXTEA.h"

#include "engine/io/Digest.h"
#include "foundation/ConversionError.h"

namespace GameLib::XXTEA {
namespace {
constexpr std::uint32_t Delta = 0x9E3779B9;
constexpr size_t KeyWords = 4;

// Short inputs get more rounds: 3 words give 6 + 52 / 3 = 23, while more than 52 words give 6. The
// count is the divisor, so callers first turn away inputs below two words.
std::uint32_t roundsFor(const Words& words) {
    return static_cast<std::uint32_t>(6 + 52 / words.size());
}

/// What one round adds to the word at p, from its two neighbours.
std::uint32_t mix(const std::uint32_t* words, size_t count, size_t p, std::uint32_t sum, const std::uint32_t* key) {
    // The words form a ring, so the first one's left neighbour is the last. The word at p itself
    // is not read, which lets Decrypt compute the same value and subtract it.
    const std::uint32_t z = words[p == 0 ? count - 1 : p - 1];
    const std::uint32_t y = words[p + 1 == count ? 0 : p + 1];
    return ((z >> 5 ^ y << 2) + (y >> 3 ^ z << 4)) ^ ((sum ^ y) + (key[(p ^ sum >> 2) & 3] ^ z));
}

Bytes bytesOf(std::string_view text) {
    return {text.begin(), text.end()};
}
Bytes keyBytesOf(std::string_view key) {
    return bytesOf(key.substr(0, 4 * KeyWords));
}
std::string textOf(const Bytes& bytes) {
    return {bytes.begin(), bytes.end()};
}
} // namespace

std::string Encrypt(std::string_view text, std::string_view key) {
    return Base64::encode(textOf(Encrypt(bytesOf(text), keyBytesOf(key))));
}

std::string Decrypt(std::string_view text, std::string_view key) {
    const auto data = Base64::decode(text);
    if (!data)
        throw ConversionError("the cipher text is not Base64");
    return textOf(Decrypt(bytesOf(*data), keyBytesOf(key)));
}

Bytes Encrypt(const Bytes& data, const Bytes& key) {
    return data.empty() ? data
                        : ToByteArray(Encrypt(ToUInt32Array(data, /*includeLength=*/true),
                                              ToUInt32Array(key, /*includeLength=*/false)),
                                      /*includeLength=*/false);
}

Bytes Decrypt(const Bytes& data, const Bytes& key) {
    return data.empty() ? data
                        : ToByteArray(Decrypt(ToUInt32Array(data, /*includeLength=*/false),
                                              ToUInt32Array(key, /*includeLength=*/false)),
                                      /*includeLength=*/true);
}

Words Encrypt(Words words, Words key) {
    const size_t count = words.size();
    if (count < 2)
        return words;
    // Fills a short key with zero words and cuts a long one, so that the index in mix, 0 to 3,
    // stays in range.
    key.resize(KeyWords);
    for (std::uint32_t round = 1; round <= roundsFor(words); ++round)
        for (size_t p = 0; p < count; ++p)
            words[p] += mix(words.data(), count, p, round * Delta, key.data());
    return words;
}

Words Decrypt(Words words, Words key) {
    const size_t count = words.size();
    if (count < 2)
        return words;
    key.resize(KeyWords);
    // Runs rounds and words backwards, so that both neighbours again hold the values they had when
    // this word was enciphered.
    for (std::uint32_t round = roundsFor(words); round > 0; --round)
        for (size_t p = count; p-- > 0;)
            words[p] -= mix(words.data(), count, p, round * Delta, key.data());
    return words;
}

// Bytes 1 to 5 give 0x04030201 and 0x00000005, plus a third word, 5, when the length is included.
Words ToUInt32Array(const Bytes& bytes, bool includeLength) {
    Words words((bytes.size() + 3) / 4);
    for (size_t i = 0; i < bytes.size(); ++i)
        words[i / 4] |= std::uint32_t{bytes[i]} << 8 * (i % 4);
    if (includeLength)
        words.push_back(static_cast<std::uint32_t>(bytes.size()));
    return words;
}

Bytes ToByteArray(const Words& words, bool includeLength) {
    size_t length = 4 * words.size();
    if (includeLength) {
        // A wrong key or a changed byte scrambles the length word, which then misses the last data word.
        if (words.empty() || (size_t{words.back()} + 3) / 4 != words.size() - 1)
            throw ConversionError("the cipher text is damaged");
        // The check above keeps this inside the data words: of 3 words, 2 hold data, so the length
        // is 5 to 8.
        length = words.back();
    }
    Bytes bytes(length);
    for (size_t i = 0; i < length; ++i)
        bytes[i] = static_cast<std::uint8_t>(words[i / 4] >> 8 * (i % 4));
    return bytes;
}

} // namespace GameLib::XXTEA
