#pragma once

/** What lies over what on the running scene, and who is asked first for a touch. */

/** The lower value is asked first. Among equals it is the one drawn on top: so a button wins over its window,
 *  and a window over all that lies beneath it, however new. */
namespace TouchPriority {
constexpr int Transition = -133;    // on the way to a battle nothing can be pressed
constexpr int GuideButton = -132;   // the guide's skip button, and the button over its hole
constexpr int GuideBlocker = -131;  // keeps touches inside the hole
constexpr int MessageButton = -130; // works while the player waits, but not under another window
constexpr int WaitLayer = -129;
constexpr int Control = -128; // windows, and nearly everything a player can press
} // namespace TouchPriority

/** On the area that the player stands in, which itself lies below all others. */
namespace AreaZ {
constexpr int CutScreen = 9905; // a fourth sign would lie on the chat's button
constexpr int Header = 9906;
constexpr int RoleState = 9907;
constexpr int MainScene = 9911;
constexpr int Loudspeaker = 9912;
constexpr int TaskGuide = 9913;
constexpr int Chat = 9915;
constexpr int CommonWorld = 10008;
constexpr int GoldValue = 10910;
constexpr int StatusTips = 19568;
} // namespace AreaZ

namespace SceneZ {
constexpr int Window = 20000; // also messages and lists to choose from
constexpr int Tip = 20001;
constexpr int WarningBubble = 50001;
constexpr int LevelUp = 50001;
constexpr int GuideFrame = 50001; // and the dimming around it
constexpr int GuideGlow = 50002;
constexpr int GuideTip = 50004;
constexpr int WaitLayer = 53210;
constexpr int Transition = 90360; // to a battle
constexpr int TouchEffect = 500000;
} // namespace SceneZ

/** By these the running scene's children are found again. */
namespace SceneTag {
constexpr int Area = 1000; // the node that holds an area, and in it the area's layer
constexpr int Tips = 19878;
constexpr int WarningBubble = 50001;
constexpr int WaitLayer = 53210;
constexpr int TouchEffect = 999999;
} // namespace SceneTag
