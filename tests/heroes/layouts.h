#pragma once

#include "tests/core/bytes.h"

/** Replies written by hand from numbers that count up, so that each value names its place:
 *
 *      const auto page = readWhole<CPetManListData>(ints(1, 3) + One + ints(4, 5) + Text + ... + Tail);
 */
inline std::string counting(int first, int last, int width) {
    std::string bytes;
    for (int number = first; number <= last; ++number) bytes += char(number) + std::string(width - 1, 0);
    return " " + hexOf(bytes) + " ";
}
inline std::string ints(int first, int last) { return counting(first, last, 4); }
inline std::string shorts(int first, int last) { return counting(first, last, 2); }

/** The count of a list with one row, a row's tail of one byte, and the text "A". */
inline const std::string One = " 01 00 ", Tail = " 01 00 EE ", Text = " 02 00 41 00 ";
