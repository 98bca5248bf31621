/*
 * Builds a column of toggle buttons with dividers and a border, and lights one button at a time.
 * Each button is tagged with its mode, and a press finds all of them by tag to update their states
 * before it calls `onPress`. The chosen mode is stored nowhere else.
 */
#include "GameUIs/lists/modeColumn.h"

#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/text/CCLocalizedString.h"

constexpr int ModePicture = 60257, ChosenModePicture = 60190, DividerPicture = 60163, BorderPicture = 60188;
constexpr Point FirstMode{54, 210}, ModeStep{0, -35}, DividerDrop{0, -13}, BorderPlace{108, 130};
constexpr Size ModeArea{100, 35}, BorderSize{2, 200};

static void light(Node* column, size_t chosen) {
    // Stops at the first tag without a button, so the tags must run from 0 without a gap.
    for (size_t mode = 0; auto* button = column->childByTag<CCButton>(int(mode)); ++mode)
        button->setState(mode == chosen ? CCButton::Selected : CCButton::Normal);
}

void addModeColumn(Node* page, const std::vector<const char*>& titleKeys,
                   std::function<void(size_t mode)> onPress) {
    Node* column = put(page, Node::create(), {});
    for (size_t mode = 0; mode < titleKeys.size(); ++mode) {
        // Each button needs its own copy of `onPress`, as the parameter ends with this call.
        const auto press = [column, mode, onPress] {
            light(column, mode);
            onPress(mode);
        };
        // Mode 2 lies at y = 210 - 2 * 35 = 140.
        const Point place = FirstMode + ModeStep * float(mode);
        auto* button = CCButton::buttonWithFiles(press, ModePicture, ChosenModePicture);
        button->setTitleForState(CCLocalizedString(titleKeys[mode]), CCButton::Normal);
        // The area is as high as the step, so neighbouring buttons touch but don't overlap.
        button->setContentSize(ModeArea);
        button->setIsToggle(true);
        put(column, button, place, 0, int(mode));
        put(column, getCCSpriteByID(DividerPicture), place + DividerDrop);
    }
    put(column, DecoratedBox::decoratedBoxWithFile(BorderPicture, BorderSize.width, BorderSize.height),
        BorderPlace);
    // Lights the first mode without calling `onPress`, so the caller has to show its content.
    light(column, 0);
}
