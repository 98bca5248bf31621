#pragma once

#include "SkeletonFramework/UIWrapper/Pictures.h"

/** What a figure is under, as a small icon: a row of table 9024. */
class CBattleStatus : public Node {
public:
    static constexpr float Width = 15;

    static CBattleStatus* statusWithConfigure(const std::string& name, int iconId, int value) {
        auto* status = make<CBattleStatus>();
        status->name = name;
        status->iconId = iconId;
        status->value = value;
        return status;
    }

    /** Null for a status that has none. */
    Sprite* creatIcon() {
        if (iconId < 1) return nullptr;
        Sprite* icon = getCCSpriteByID(iconId);
        icon->setScale(Width / std::max(1.f, icon->contentSize().width));
        addChild(icon);
        return icon;
    }
    bool turnsGrey() const { return iconId == -1 || value == -1; }

    std::string name;
    int iconId = 0, value = 0;
};
