#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"

/** The framed window with a heading that most pop-ups are; `show` opens it.
 *  Without a title it has no heading.
 *
 *  The cross at its corner calls `onClose` and closes it. Without a function (null) there is no cross. */
CCModalLayer* frame(Size size, const std::string& titleKey, std::function<void()> onClose = [] {});

/** Puts a heading with a line below it in place of the old one. */
void setTitle(CCModalLayer* window, Node* title);
/** The window's middle stays where it is. */
void resizeFrame(CCModalLayer* window, Size size);

/** The parts of such a window. */
namespace FrameTag {
constexpr int Divider = 502, Close = 999, Ornament = 9998, Box = 9999, Title = 10000;
}

/** The standard text button. */
CCButton* textButton(const std::string& key, Handler<CCButton> handler,
                     int priority = TouchPriority::Control);
