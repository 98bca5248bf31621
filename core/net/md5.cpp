/*
 * Hashes a text with OpenSSL's MD5 and spells the digest as 32 lowercase hex digits.
 */
#include "core/net/md5.h"

#include <openssl/evp.h>

std::string md5(std::string_view text) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(text.data(), text.size(), digest, &size, EVP_md5(), nullptr);
    static constexpr char digits[] = "0123456789abcdef";
    std::string hex;
    for (unsigned i = 0; i < size; ++i) {
        // The high half comes first: 0xAF gives "af".
        hex += digits[digest[i] >> 4];
        hex += digits[digest[i] & 15];
    }
    return hex;
}
