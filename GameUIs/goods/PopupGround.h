#pragma once

/** A node that carries the popups about what lies on it. Pages are such. */
struct PopupGround {
    virtual ~PopupGround() = default;
};
