#pragma once

/** A page leaves its window for another one. When that closes, the first is back on its tab and page:
 *
 *      USERID = rival.userId;
 *      leaveFor(2, MenuWindow::Player, WindowId::Challenge);
 *
 *      jumpToPage(entry.pageRowId, WindowId::Rewards);
 */

/** Who has asked for the window on screen (`CPublicData::getWindowsID`). */
namespace WindowId {
enum Id {
    None = 100,
    // `comeBack` leads back to these.
    GuildMembers = 104,
    Challenge = 106,
    Rewards = 108,
    FairArena = 109,
    // Here the window that was opened sees to the way back, if there is one.
    Friends = 101,
    Ranking = 103,
    StallSearch = 105,
    Observing = 107,
};
}

/** Opens the function window of this type and page in place of the window on screen. */
void leaveFor(int type, int page, WindowId::Id from);

/** The same for a row of the server's page table (9042): its window opens on that page, or on its first while
 *  that one is locked, and it is about the player's own heroes. False when there is no such row; then nothing
 *  happens. */
bool jumpToPage(int pageRowId, WindowId::Id from = WindowId::None);

/** A function window has closed: the one that was left for it opens again, if it wanted to. */
void comeBack();
