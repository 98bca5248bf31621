#pragma once

#include "core/data/CRoleInfoData.h"
#include "core/game.h"

/** All that reply 1006 tells of a role, the player's own or another's. It lies over a page, at the same
 *  origin, and has no buttons. */
class RoleSheet : public Node {
public:
    /** In the order in which they are shown. */
    enum Attribute { Strength, Agility, Constitution, Intellect };
    /** The lower left of its line, for a page to put buttons beside it. */
    static Point placeOf(int attribute);

    bool init() override;
    void show(const CRoleInfoData& role);

private:
    void addPersonalia(const CRoleInfoData& role);
    void addGauges(const CRoleInfoData& role);
    void addFightingValues(const CRoleInfoData& role);
    void addAttributes(const CRoleInfoData& role);

    Ref<Node> values;
};
