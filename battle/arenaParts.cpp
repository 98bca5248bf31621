/*
 * Builds two kinds of node, a two-coloured text line and a translucent pane, and leaves it to the
 * caller to place them.
 */
#include "battle/arenaParts.h"

#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/text/CCLocalizedString.h"

constexpr int PanePicture = 60158, PaneOpacity = 200;

Node* statLine(const std::string& key, const std::string& value, float width) {
    auto* line = CColorLabel::initColorLb(CCLocalizedString(key), TextColor::Gold);
    line->setColorLabel(value, TextColor::White);
    // Shrinking comes last, so that the width covers the value as well as the caption.
    return shrinkToWidth(line, width);
}

Node* glassPane(Size size) {
    auto* pane = NineSlice::create(getCCSpriteByID(PanePicture)->frame(), size);
    pane->setOpacity(PaneOpacity);
    return pane;
}
