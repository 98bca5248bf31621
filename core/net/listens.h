#pragma once

#include "core/net/CmdHandleDelegate.h"

/** Whether somebody still cares for what they have asked: they live, and are no screen that has left. */
inline bool listens(const Trackable* owner) {
    const auto* screen = dynamic_cast<const CmdHandleDelegate*>(owner);
    return screen ? !screen->hasLeft() : owner != nullptr;
}
