#pragma once

#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "social/mail/MailReplies.h"

namespace sample {

struct Mail {
    MailKind kind = MailKind::System;
    std::string sender = SystemName, theme, content;
    Bundle gifts; // gold, premium currency and up to four kinds of goods
    int price = 0;
    MailState state = MailState::Unread;
    int64_t time = now();
    int id = 0;

    bool hasGifts() const { return gifts.gold || gifts.premium || !gifts.goods.empty(); }
};

/** A player's mails, the newest first. Account "one" begins with some of every kind. */
struct Mailbox {
    std::vector<Mail> mails;
    int lastId = 0;
    int openedId = 0; // read since the last list
    void begin(Player& player);
};

/** Puts a mail into a player's box, and gives its id. */
int deliver(Player& receiver, Mail mail);

} // namespace sample
