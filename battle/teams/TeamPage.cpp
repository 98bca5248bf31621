/*
 * Starts the page anew when the reply says that a team was founded, or shows why it wasn't.
 */
#include "battle/teams/TeamPage.h"

constexpr int FoundedReply = 8702;

void TeamPage::cmdHandle(ByteArray* packet) {
    if (packet->tag != FoundedReply) return;
    const auto result = readReply<StatusMessage>(*packet);
    if (result.status == 1) {
        UIViewControll::updataAllData();
        startGameAction();
    } else if (result.status == 0 && !result.message.empty()) {
        notify(result.message);
    }
}
