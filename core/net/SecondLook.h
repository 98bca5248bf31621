#pragma once

#include "core/net/Sent.h"

/** When the answer to a deed is lost, nobody knows whether it is done and paid, and the next press could do
 *  what nobody wants. So all screens on show look again what there is, once the player has put the notice away.
 *  Pages do it by themselves (`ModelView::lookAgain`). Any other screen names its way as it opens:
 *
 *      onSecondLook(this, [this] { askForBuildings(); });
 *
 *  The same goes for what is asked in answer to a deed, as the page does to show what has come of it.
 *
 *  Where the line stays dead for a while, the look is lost as well. Then the next answer of the game server
 *  brings another one, unnoticed. A deed that comes before that doesn't leave, and has the screens look at once.
 */
class SecondLook {
public:
    /** The player has put the notice away. */
    void noticeRead();
    /** Whether the latest look is lost, and nobody knows what a deed would do. */
    bool isMissing() const { return isLost; }
    /** Whether the look under way has lost an answer already, of which the player has been told. */
    bool hasFailed() const { return isFailing; }
    /** A deed has been kept back for that. */
    void demand() { isDemanded = true; }
    /** The network's part, whenever an answer has been handed out, or its loss. `others` tells whether more of
     *  a look is under way. While the player waits for something, no unnoticed look begins: it would change the
     *  page that the answer belongs to. */
    void answered(const Sent& request, const ByteArray& packet, bool others, bool playerWaits);

private:
    void begin(Look look);
    void endLook();

    bool isDeedLost = false, isDemanded = false;
    bool isLost = false;                     // the latest look
    bool isFailing = false, isHeard = false; // the one under way has lost answers, and got some
    int halves = 0;                          // of the latest looks, those with both
};

/** Calls it whenever screens look again, while this one is on show. */
void onSecondLook(Trackable* screen, std::function<void()> look);
