#pragma once

#include "host/Host.h"
#include "window/Stage.h"

#include <filesystem>
#include <istream>

/** Plays a script: steps that a player could do, a line each, with looks at what the screen shows in between.
 *
 *      settle                # until no request, wait layer or scene change is under way (at most 20 s)
 *      tap "确定"             # the topmost text that reads so; a tab out of sight is brought into sight
 *      tap picture 60468     # the topmost picture of this number
 *      tap "删除" 2           # the second in reading order; also: tap picture 60155 2
 *      tap 240 160           # a point; the lower left of the screen is 0 0, the upper right 480 320
 *      press X Y SECONDS
 *      drag X1 Y1 X2 Y2 SECONDS
 *      follow "领取"          # presses what the guide marks, mark after mark, until this can be read
 *      follow "领取" forge    # the same with a picture of each: forge-1.png, forge-2.png, …
 *      type 张三              # into the field that has the keyboard
 *      key back              # or menu, enter, delete, shake
 *      open player 901       # a window that has a name, with its number if it takes one
 *      include login.play    # the steps of another script
 *      wait 2.5              # seconds of game time
 *      expect "提示"          # fails unless this can be read within 5 s
 *      refuse "提示"          # fails if this can be read
 *      sent ActionId=1005    # fails unless the server has had such a request since the last `sent`
 *      shot city.png         # a picture of the screen
 *      tree city.txt         # the visible nodes
 *
 *  A text with blanks at its ends, quotes or a "#" stands in quotes; \" is a quote in it and \n a line feed.
 *  Included files are looked for from the folder of the script that names them; this one's is `folder`.
 *
 *  False after a step that failed: its line and what was on the screen instead are on the error output. */
bool playScript(std::istream& script, Stage& stage, const HostedGame& game,
                const std::filesystem::path& folder = {});
