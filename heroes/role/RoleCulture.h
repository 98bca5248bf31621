#pragma once

#include "GameUIs/messages/CCAlertLayer.h"
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "core/net/CmdHandleDelegate.h"
#include "heroes/CCultureData.h"

/** The culture of the role itself: a box with its four values and a choice of types. A roll is asked for
 *  first, and the box then comes back with the changes. It lies on a page, and ends with it. */
class RoleCulture : public Node, public CmdHandleDelegate, public CSelectMenuDelegate {
public:
    static constexpr int Tag = 2000;
    /** `saved` hears that the role's values have changed. */
    bool init(std::function<void()> saved);
    void cmdHandle(ByteArray* packet) override;

private:
    void showBox(std::optional<CultureValues> changes);
    void addValues(Node* box, const std::optional<CultureValues>& changes) const;
    void addTypes(Node* box);
    void btnSelected(CSelectMenu* menu, int index) override;
    void askToRoll();
    void roll();

    std::function<void()> saved;
    CCultureData culture;
    int cultureType = 1;
    Weak<Label> cost;
};
