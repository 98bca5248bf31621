#pragma once

#include "GameUIs/lists/BarePager.h"

#include <span>

/** The outline of a hero with the slots for souls. Its parts lie on the page itself, where souls can be
 *  dropped on them. */
class SoulFigure {
public:
    SoulFigure() = default;
    /** With the nine slots of its picture, unless others are given at points of the page. */
    SoulFigure(Node* page, Point centre, std::span<const Point> otherSlots = {});

    const std::vector<Weak<Node>>& getSlots() const { return slots; }
    /** Slots count from 1. Null for one that it hasn't. */
    Node* slotAt(int slot) const;

private:
    std::vector<Weak<Node>> slots;
};

/** A soul's picture, in the size of a slot. Null where the assets lack it. */
Sprite* soulIcon(int pictureId);

/** Asks all about a soul, and shows it in a popup. Owner 0 is the player. */
void inspectSoul(Node* page, int soulId, int ownerId = 0);

/** The label for the name and level of the figure's hero, and its text. */
Label* heroCaption();
std::string heroCaptionText(const std::string& name, int level);
