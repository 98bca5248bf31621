/*
 * Gives the names of the materials and lays out the form fields for panels that trade them. A
 * panel first calls addFormBox, then passes the box it gets back to addChooser, so the chooser
 * follows the length of the translated caption.
 */
#include "guild/home/materials.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"

constexpr const char* Materials[] = {"J_Y_JMCL", "J_Y_QMCL", "J_Y_YMCL", "J_Y_FMCL"};

constexpr int BoxPicture = 60148;
constexpr float BoxHeight = 25, CaptionGap = 5;
constexpr float ArrowRoom = 24, TitleHeight = 15;
constexpr Point ChooserShift{-100, -6}; // brings the right end of a chooser's title to a place

// Materials count from 1, while the array and the list from materialNames count from 0: material 1
// is entry 0.
std::string materialName(int material) {
    return material >= 1 && material <= std::ssize(Materials) ? CCLocalizedString(Materials[material - 1])
                                                              : "";
}

std::vector<std::string> materialNames() {
    std::vector<std::string> names;
    for (const char* key : Materials) names.push_back(CCLocalizedString(key));
    return names;
}

Rect addFormBox(Node* panel, const char* captionKey, Point place, float boxWidth) {
    Label* caption = put(panel, CCLabelExt::create(CCLocalizedString(captionKey)), place);
    caption->setAnchor(0, 0.5f);
    caption->setColor(TextColor::Gold);
    // The place gives the box's middle in height: at y 100 it reaches from 87.5 to 112.5.
    const Rect box{caption->box().right() + CaptionGap, place.y - BoxHeight / 2, boxWidth, BoxHeight};
    put(panel, DecoratedBox::decoratedBoxWithFile(BoxPicture, box.width, box.height), box.center());
    return box;
}

CSelectMenu* addChooser(Node* panel, const Rect& box, const std::vector<std::string>& choices,
                        CSelectMenuDelegate* listener) {
    auto* chooser = CSelectMenu::initCSelectMenuWithTitleSize({box.width - ArrowRoom, TitleHeight}, choices);
    chooser->setDelegate(listener);
    // For a box that ends at x 300 with its middle at y 100, the chooser is put at (176, 94): 24
    // are left for the arrow, then the shift is added.
    return put(panel, chooser, Point{box.right() - ArrowRoom, box.center().y} + ChooserShift);
}
