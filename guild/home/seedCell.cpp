#include "guild/home/seedCell.h"

#include "SkeletonFramework/UIWrapper/put.h"
#include "core/text/CCLocalizedString.h"

constexpr Point AboveName{0, 5};

CellBoxLayer* seedCell(Sprite* icon, const std::string& nameKey, Color color) {
    auto* cell = CellBoxLayer::CellBoxWithFile("60198");
    cell->reloadData({.name = {.text = CCLocalizedString(nameKey), .color = color}});
    put(cell, icon, Rect({}, cell->contentSize()).center() + AboveName);
    return cell;
}
