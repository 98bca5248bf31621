/*
 * Asks how many times a plot shall harvest itself, and in which mode. `init` copies the offers of
 * the manor's level into `offers` and writes their counts into the first menu in the same order,
 * so a menu index is also an index into `offers`. `btnSelected` turns each pick into `harvests` or
 * `mode`, and the sure handler passes both to `onSure`.
 */
#include "guild/home/AutoHarvestBox.h"

#include "GameUIs/Page.h"

constexpr Size BoxSize{300, 200}, DescriptionSize{240, 0};
constexpr float CaptionX = 30, ChooserX = 155, CountY = 135, ModeY = 110;
constexpr Point DescriptionPlace{150, 72};
constexpr Color CaptionColor{254, 200, 100};

bool AutoHarvestBox::init(int manorLevel, bool offersRolling, std::function<void(int, int)> onSure) {
    CCAlertLayer::init(BoxSize);
    setAlertLayer(CCLocalizedString("J_Y_AUTO"), "");
    initSureBtnAndCanBtn();

    std::vector<std::string> counts, modes = {CCLocalizedString("J_Y_PTGAIN")};
    // This has to stay second: the menu index is the mode, so it is 1, and 0 is the entry above.
    if (offersRolling) modes.push_back(CCLocalizedString("J_Y_SHUAGAIN"));
    for (const CFamilyAutoDetial& row : CFamilyAutoInfo::instance()->harvests) {
        if (row.autoShort1 != manorLevel) continue;
        offers.push_back(row);
        counts.push_back(std::to_string(row.autoShort2));
    }
    countMenu = addLine("J_Y_SHCSHU", CountY, counts);
    addLine("J_Y_SHMODAL", ModeY, modes);
    // Without offers no handler is set, so `onSure` is not called, and `description` stays null.
    if (offers.empty()) return true;

    description = put(getModalLayer(), CCLabelExt::create("", DescriptionSize), DescriptionPlace, 1);
    countMenu->setSelectIndex(0);
    setHandler([this, onSure] { onSure(harvests, mode); });
    return true;
}

CSelectMenu* AutoHarvestBox::addLine(const char* key, float y, const std::vector<std::string>& choices) {
    put(getModalLayer(), CColorLabel::initColorLb(CCLocalizedString(key), CaptionColor), {CaptionX, y}, 1);
    auto* menu = put(getModalLayer(), CSelectMenu::initCSelectMenu(choices), {ChooserX, y + 2}, 1);
    menu->setTitle("J_Y_AUTO");
    menu->setDelegate(static_cast<CSelectMenuDelegate*>(this));
    return menu;
}

void AutoHarvestBox::btnSelected(CSelectMenu* menu, int index) {
    if (countMenu != menu) {
        mode = index;
        return;
    }
    // `at` throws for an index that has no offer behind it.
    const CFamilyAutoDetial& offer = offers.at(index);
    harvests = offer.autoShort2;
    description->setText(strFormat(CCLocalizedString("J_Y_PTSHTIPS"), offer.autoValue1, offer.autoValue2));
}
