#pragma once

#include "engine/Object.h"

#include <string>

/** Hears the buttons of goods cells: which cell, which of its buttons, and the text that the cell was given.
 */
struct ItemBoxLayerDelegate : virtual engine::Trackable {
    virtual void ItemBoxLayerDele(int index, int button, const std::string& data) {}
};
