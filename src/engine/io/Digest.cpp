/*
 * Wraps OpenSSL's digest and Base64 block functions in string types. Both work on whole buffers in
 * memory, and lengths are passed to the Base64 functions as `int`.
 */
#include "engine/io/Digest.h"

#include <fmt/core.h>
#include <openssl/evp.h>

namespace {
// Two digits a byte: MD5 has 16 bytes and gives 32 characters, SHA-1 has 20 and gives 40.
std::string hexDigest(std::string_view bytes, const EVP_MD* algorithm) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(bytes.data(), bytes.size(), digest, &size, algorithm, nullptr);
    std::string hex;
    for (unsigned i = 0; i < size; ++i)
        hex += fmt::format("{:02x}", digest[i]);
    return hex;
}

const unsigned char* inputBytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* outputBytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}
} // namespace

std::string Digest::md5(std::string_view bytes) {
    return hexDigest(bytes, EVP_md5());
}
std::string Digest::sha1(std::string_view bytes) {
    return hexDigest(bytes, EVP_sha1());
}

std::string Base64::encode(std::string_view bytes) {
    // Four characters for every three bytes begun, plus one for the terminating zero that OpenSSL
    // writes. Four bytes need 9, and the resize then leaves 8.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(EVP_EncodeBlock(outputBytes(text), inputBytes(bytes), static_cast<int>(bytes.size())));
    return text;
}

std::optional<std::string> Base64::decode(std::string_view text) {
    // Counts from the first `=` to the end: 2 for `TQ==`, 0 when there is none. `AB=C` also gives
    // 2, and is refused because its last character is no `=`.
    const size_t padding = text.size() - std::min(text.find('='), text.size());
    if (text.size() % 4 != 0 || padding > 2 || (padding > 0 && text.back() != '='))
        return std::nullopt;
    std::string bytes(text.size() / 4 * 3, '\0');
    const int size = EVP_DecodeBlock(outputBytes(bytes), inputBytes(text), static_cast<int>(text.size()));
    // OpenSSL skips surrounding white space and answers -1 for bad characters, so either shows up
    // as a wrong size.
    if (size != static_cast<int>(bytes.size()))
        return std::nullopt;
    // OpenSSL counts padding as zero bytes: `TQ==` decodes to three, of which one is real.
    bytes.resize(bytes.size() - padding);
    return bytes;
}
