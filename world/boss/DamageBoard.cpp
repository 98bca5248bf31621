/*
 * Draws a sliding panel with a table of damage lines and the player's own line above it.
 * setDpsCount copies the lines and the total of a fight, reloads the table, which asks back
 * through the data source methods, and rewrites the own line. init has to run first, as it builds
 * the nodes that setDpsCount fills.
 */
#include "world/boss/DamageBoard.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

constexpr int TitlePicture = 60485, PulledUpPicture = 60484;
constexpr Point TitlePlace{75, -15};
constexpr Rect Panel{5, -140, 140, 112};
constexpr uint8_t PanelOpacity = 200;
constexpr float SlideTime = 0.1f;
// On the panel.
constexpr Rect Table{5, 3, 130, 90};
constexpr float LineHeight = 15, FontSize = 10;
constexpr Color OwnColor{254, 254, 100};
constexpr Color RankColors[] = {{254, 1, 254}, {1, 254, 254}, {254, 254, 1}};

// Up to 1000 the damage stands in full: 1000 of 4000 reads "1000(25.0%)". Above that it is counted
// in thousands. A total of zero gives 0.0% and no division by zero.
std::string damageText(int damage, int total) {
    const std::string amount = damage <= 1000 ? std::to_string(damage) : strFormat("%0.1fk", damage / 1000.);
    return strFormat("%s(%0.1f%%)", amount, total > 0 ? 100. * damage / total : 0.);
}

/** The name gives way to the number. */
static void fillLine(Node* line, const std::string& name, const std::string& number, Color color) {
    line->removeAllChildren();
    const auto write = [&](const std::string& text, float side) {
        auto* label = CCLabelExt::create(text, "Arial", FontSize);
        label->setColor(color);
        label->setAnchor(side, 0.5f);
        return put(line, label, {side * Table.width, LineHeight / 2});
    };
    // Written before the name, since the number's left edge, less a gap of 2, is the width left
    // for it.
    const float room = write(number, 1)->box().x - 2;
    shrinkToWidth(write(name, 0), room);
}

bool DamageBoard::init() {
    panel = put(this, Node::create(), Panel.origin());
    panel->addChild(ColorLayer::create(Black, PanelOpacity, Panel.size()));
    ownLine = put(panel.get(), Node::create(), {Table.x, Table.top() + 1});
    table = put(panel.get(), CMTableView::create(this, Table.size()), Table.origin());
    table->setVerticalFillOrder(kCMTableViewFillTopDown);

    auto* title = CCButton::buttonWithFiles(on(this, &DamageBoard::showClick), TitlePicture, PulledUpPicture);
    title->setTitleForState(CCLocalizedString("S_YXBANG"), CCButton::Normal);
    title->setIsToggle(true);
    put(this, title, TitlePlace, 1);
    return true;
}

void DamageBoard::setDpsCount(const CWBossData& fight) {
    damages = fight.damages;
    // Set before the reload, as the cells work out their shares from it.
    total = fight.totalDamage;
    table->reloadData();
    fillLine(ownLine.get(), CCLocalizedString("S_WDSH"), damageText(fight.ownDamage, total), OwnColor);
}

void DamageBoard::showClick(CCButton* title) {
    isDown = !isDown;
    title->setState(isDown ? CCButton::Normal : CCButton::Selected);
    // A tap during a slide would otherwise leave two moves pulling at the panel.
    panel->stopAllActions();
    panel->run(moveTo(SlideTime, {Panel.x, isDown ? Panel.y : 0}));
}

float DamageBoard::cellSizeForTable(CMTableView*, unsigned) { return LineHeight; }

CMTableViewCell* DamageBoard::tableCellAtIndex(CMTableView* asking, unsigned idx) {
    CMTableViewCell* cell = asking->dequeueCell();
    if (!cell) cell = CMTableViewCell::create();
    const CWBossCountDetail& row = damages.at(idx);
    // Ranks count from 1: rank 1 takes the first colour and rank 3 the last, while 0 or 4 stays
    // white.
    const bool isHonoured = row.rank >= 1 && row.rank <= std::ssize(RankColors);
    fillLine(cell, strFormat("%d.%s", row.rank, row.name), damageText(row.damage, total),
             isHonoured ? RankColors[row.rank - 1] : TextColor::White);
    return cell;
}
