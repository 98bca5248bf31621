#pragma once

#include "core/net/wire.h"

/** Who a mail comes from. Requests count these from 1. */
enum class MailKind { System, Player, GameMaster, Report };

enum class MailState : uint8_t { Unread = 1, Read, Taken };

/** Names that no role has. */
constexpr const char *GameMasterName = "GM", *SystemName = "系统";

struct CEmailListDetail {
    int32_t mailId = 0;
    std::string theme;
    std::string secondText; // such as the day it came
    int32_t unused = 0;
    std::string sender;
    uint8_t hasAttachments = 0;
    MailState state = MailState::Unread;
    auto wire() { return std::tie(mailId, theme, secondText, unused, sender, hasAttachments, state); }

    bool isReadButNotTaken() const { return state == MailState::Read && hasAttachments; }
};

/** Reply 2301: a page of the mails of one kind. */
struct CEmailListData {
    int32_t unused = 0, pageCount = 0, pageIndex = 0;
    std::vector<CEmailListDetail> mails;
    auto wire() { return std::tie(unused, pageCount, pageIndex, mails); }
};

struct MailAttachment {
    std::string name; // empty: there is none
    int32_t picture = 0, count = 0;
    auto wire() { return std::tie(name, picture, count); }
};

/** Reply 2305: one mail. */
struct CEmailDetail {
    int32_t mailId = 0;
    std::string theme, content, unusedText;
    int32_t unused = 0;
    std::string sender;
    std::array<MailAttachment, 4> attachments{};
    int32_t gold = 0, premium = 0;
    std::array<int32_t, 3> unusedValues{};
    int32_t price = 0; // gold that taking costs; free unless above 0
    auto wire() {
        return std::tie(mailId, theme, content, unusedText, unused, sender, attachments, gold, premium,
                        unusedValues, price);
    }
};

/** Reply 2304. */
struct MailDeletion {
    uint8_t isDone = 0;
    auto wire() { return std::tie(isDone); }
};
