#pragma once

#include <string>
#include <string_view>

namespace engine {

/** The content of a zlib or gzip stream, `length` bytes at most. Empty when the stream is broken, goes on for
 *  longer or can't hold as much as that. */
std::string unpack(std::string_view packed, size_t length);

/** The content of a ".gz" file; any other file as it is. */
std::string unpackGzip(std::string file);

/** The bytes that a text in Base64 stands for; line breaks don't count. */
std::string fromBase64(std::string_view text);

} // namespace engine
