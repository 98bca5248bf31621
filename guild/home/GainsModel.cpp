/*
 * Lets the player choose between two uses of a free plot and then opens the planting page for it.
 * `init` builds a cell for each entry of `Choices` and shows the window itself, so `setPlace` can
 * only come afterwards. `goOn` joins that row with the selected kind and hands both to
 * `HomeUIModel::showPlant`.
 */
#include "guild/home/GainsModel.h"

#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "guild/home/HomeUIModel.h"
#include "guild/home/ManorSysData.h"
#include "guild/home/seedCell.h"

constexpr Size WindowSize{260, 200}, IconSize{38, 38};
constexpr Point SurePlace{130, 28};
constexpr Color IconTint{166, 166, 166};
constexpr float CostGap = 4;

constexpr struct {
    HomeUIModel::PlotKind kind;
    const char* name;
    int picture;
    Point place;
    // Names the member and not its value, so the table can be constant while the cost is read from
    // `ManorSysData` when the window is made.
    int32_t ManorSysData::* cost;
} Choices[] = {
    {HomeUIModel::ForMaterial, "M_A_MPCL", 111, {78, 95}, &ManorSysData::materialCost},
    {HomeUIModel::ForHero, "J_Y_CWEXP", 117, {182, 95}, &ManorSysData::heroCost},
};

bool GainsModel::init() {
    ModelView::init();
    setScale(1);
    setContentSize(WindowSize);
    keepSelection = true;
    setIsNodeBright(true, false);

    for (const auto& choice : Choices) {
        Sprite* icon = fitInto(getCCSpriteByID(choice.picture), IconSize);
        icon->setColor(IconTint);
        Node* cell = put(this, seedCell(icon, choice.name, TextColor::White), choice.place);
        // `position` carries the kind of planting here, not a spot on the screen, and `goOn` reads
        // it back.
        dragSprites.push_back({.sprite = cell, .position = choice.kind});
        const std::string cost =
            strFormat(CCLocalizedString("J_Y_XHLQI"), ManorSysData::instance()->*choice.cost);
        put(this, CCLabelExt::create(cost), {choice.place.x, cell->box().top() + CostGap})
            ->setAnchor(0.5f, 0);
    }
    put(this, textButton("A_QDING", on(this, &GainsModel::goOn)), SurePlace);

    CCModalLayer* window = frame(WindowSize, "J_Y_XZLXIN");
    window->addChild(this, 1);
    window->show();
    closeAt(SceneSwitches, this, on(this, &GainsModel::closeWindow));
    return true;
}

void GainsModel::goOn() {
    // Without a selection there is only a tip, and the window stays open.
    if (!selectedSprite()) return CCAlertLayer::showTips(CCLocalizedString("CHOOSE_SEED"));
    HomeUIModel::showPlant(place, selectedSprite()->position);
    // Comes last, since the row and the selection belong to this window.
    closeWindow();
}
