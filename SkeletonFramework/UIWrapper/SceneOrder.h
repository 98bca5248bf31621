#pragma once

/** What lies over what on the running scene, and who is asked first for a touch. */

/** The lower value is asked first. Among equals it is the one that entered the scene last: so a button wins
 *  over its window, and a window over all that was there before. */
namespace TouchPriority {
constexpr int GuideButton = -132;   ///< the guide's skip button, and the button over its hole
constexpr int GuideBlocker = -131;  ///< keeps touches inside the hole
constexpr int MessageButton = -130; ///< so a message can be answered while the player waits
constexpr int WaitLayer = -129;
constexpr int DropDown = -129; ///< a tab's open list, over what its page adds meanwhile
constexpr int Control = -128;  ///< windows, and nearly everything a player can press
constexpr int PageNumber = 0;  ///< the page indicator's field; it lets touches pass
} // namespace TouchPriority

namespace SceneZ {
constexpr int Window = 20000; ///< also messages and lists to choose from
constexpr int Tip = 20001;
constexpr int WarningBubble = 50001;
constexpr int GuideFrame = 50001; ///< and the dimming around it
constexpr int GuideGlow = 50002;
constexpr int GuideTip = 50004;
constexpr int WaitLayer = 53210;
constexpr int TouchEffect = 500000;
} // namespace SceneZ

/** By these the running scene's children are found again. */
namespace SceneTag {
constexpr int Tips = 19878;
constexpr int WarningBubble = 50001;
constexpr int WaitLayer = 53210;
constexpr int TouchEffect = 999999;
} // namespace SceneTag
