/*
 * Moves one offset through the packet and records each field's byte range on the way.
 */
#include "sample/server/Outline.h"

namespace sample {

void Outline::add(Field::Kind kind, size_t size) {
    fields.push_back({kind, at, at + size});
    at += size;
}

void Outline::addText(Field::Kind kind) {
    // Bytes 05 00 are a low-byte-first length of 5, so the field takes 7 bytes.
    add(kind, sizeof(uint16_t) + (uint8_t(packet.at(at)) | uint8_t(packet.at(at + 1)) << 8));
}

size_t Outline::beginList(size_t countWidth) {
    add(Field::List, countWidth);
    fields.back().rows = {at};
    return fields.size() - 1;
}

void Outline::endRow(size_t list, bool tailed) {
    if (tailed) at += sizeof(int16_t);
    fields[list].rows.push_back(at);
    fields[list].end = at;
}

} // namespace sample
