#pragma once

#include "core/game.h"
#include "core/property.h"

/** A hero's card: the portrait in a frame that tells the card's level, with the name on top. */
class CItemCard : public Node {
public:
    /** `file` has the portrait. Levels are 1 to 5, and others count as the nearest of them. */
    static CItemCard* itemCardWithFile(const std::string& file, int cardLevel, const std::string& name,
                                       const std::string& = {}) {
        return make<CItemCard>(file, cardLevel, name);
    }
    bool init(const std::string& file, int cardLevel, const std::string& name);

    /** The badge in the upper left corner, by picture id; 0 for none. */
    void setQualityLv(int picture, float scale);

    /** Which hero it is, for the screen that shows the card. */
    PROPERTY(int, PetId, 0)
};
