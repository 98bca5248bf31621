/*
 * Keeps one display piece for each part; a lookup falls back to an empty piece, so callers need no
 * check for null.
 */
#include "GameUIs/areas/DisplayPiece.h"

#include "GameUIs/Registry.h"

static Registry<int, DisplayEntry> registry("display piece");

void addDisplayPieces(const std::vector<DisplayEntry>& pieces) {
    for (const DisplayEntry& piece : pieces) registry.add(piece.part, piece);
}

DisplayEntry findDisplayPiece(DisplayPart part) {
    const DisplayEntry* entry = registry.find(part);
    return entry ? *entry : DisplayEntry{part, make<DisplayPiece>};
}
