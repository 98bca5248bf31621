#pragma once

#include "GameUIs/messages/CCAlertLayer.h"
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "core/tables/GoodsTables.h"

/** How often shall a plot harvest itself, and in which way? The manor's level says which counts there are;
 *  without any, nothing comes of the box. */
class AutoHarvestBox : public CCAlertLayer, private CSelectMenuDelegate {
public:
    bool init(int manorLevel, bool offersRolling, std::function<void(int harvests, int mode)> onSure);

private:
    CSelectMenu* addLine(const char* key, float y, const std::vector<std::string>& choices);
    void btnSelected(CSelectMenu* menu, int index) override;

    std::vector<CFamilyAutoDetial> offers;
    int harvests = 0, mode = 0;
    Weak<CSelectMenu> countMenu;
    Weak<CCLabelExt> description;
};
