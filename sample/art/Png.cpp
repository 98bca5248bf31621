/*
 * Stores the pixels of a Cairo surface as PNG rows. bytesOf lays them out as three or four bytes
 * each, and write feeds those bytes to libpng. The exported function picks the layout, owns the
 * FILE handle throughout and turns a failed open, write or close into one exception.
 */
#include "sample/art/Png.h"

#include <algorithm>
#include <cstdint>
#include <cstdio>
#include <png.h>
#include <span>
#include <stdexcept>
#include <vector>

/** Red, green, blue and perhaps alpha. Cairo keeps colours multiplied with their alpha; a file doesn't. */
static std::vector<png_byte> bytesOf(std::span<const uint32_t> pixels, bool withAlpha) {
    std::vector<png_byte> bytes;
    bytes.reserve(pixels.size() * 4);
    for (const uint32_t pixel : pixels) {
        const uint32_t alpha = pixel >> 24;
        // Undoes the multiplication, rounding to nearest: alpha 128 with a stored 64 gives (64 *
        // 255 + 64) / 128 = 128. Alpha 0 would divide by zero, so it gives black.
        for (const int shift : {16, 8, 0})
            bytes.push_back(png_byte(alpha ? ((pixel >> shift & 255) * 255 + alpha / 2) / alpha : 0));
        if (withAlpha) bytes.push_back(png_byte(alpha));
    }
    return bytes;
}

static bool write(FILE* out, const std::vector<png_byte>& bytes, int width, int height, int colourType) {
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    // libpng reports errors by jumping back here. The bytes belong to the caller, so the jump
    // skips no destructor.
    if (setjmp(png_jmpbuf(png))) return png_destroy_write_struct(&png, &info), false;
    png_init_io(png, out);
    png_set_compression_level(png, 0);
    png_set_filter(png, 0, PNG_FILTER_NONE);
    png_set_IHDR(png, info, width, height, 8, colourType, PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT,
                 PNG_FILTER_TYPE_DEFAULT);
    png_write_info(png, info);
    // Bytes divided by height is one row: 120 bytes in 4 rows give steps of 30.
    for (int y = 0; y < height; y++) png_write_row(png, &bytes[bytes.size() / height * y]);
    png_write_end(png, info);
    png_destroy_write_struct(&png, &info);
    return true;
}

void writeUncompressedPng(cairo_surface_t* picture, const std::string& file) {
    cairo_surface_flush(picture);
    const int width = cairo_image_surface_get_width(picture),
              height = cairo_image_surface_get_height(picture);
    const std::span pixels(reinterpret_cast<const uint32_t*>(cairo_image_surface_get_data(picture)),
                           size_t(width) * height); // rows of 32-bit pixels have no padding
    const bool withAlpha = std::ranges::any_of(pixels, [](uint32_t pixel) { return pixel >> 24 != 255; });
    FILE* out = std::fopen(file.c_str(), "wb");
    const bool written = out && write(out, bytesOf(pixels, withAlpha), width, height,
                                      withAlpha ? PNG_COLOR_TYPE_RGBA : PNG_COLOR_TYPE_RGB);
    // fclose comes before the test of written, so an open file is closed even after a failed
    // write. Its own failure counts too, since buffered bytes may not have reached the disk.
    if (!out || std::fclose(out) != 0 || !written) throw std::runtime_error("can't write " + file);
}
