#pragma once

#include "SkeletonFramework/UIWrapper/CStringHTMLCache.h"

struct CChatMsgDetail;
struct CPackInfoDetail;
struct SpeakerSysData;

/** How chat lines, shouts and links are written and read.
 *
 *  Names and contents come from other players. A name is always shown as the text it is. A content may have
 *  colours, links and faces, but no fonts, sizes, line feeds or other pictures. */

using Cells = CStringHTMLCache::Cells;

/** The kinds of a message that isn't to a channel. */
enum PrivateKind : uint8_t { Received = 1, OwnCopy = 2 };

struct ChatLine {
    Cells cells;
    Color color; // its channel's
};
ChatLine renderLine(const CChatMsgDetail& message);

/** Puts a shout into a format that takes the sender and the text. */
Cells renderShout(const char* format, const SpeakerSysData& shout);

/** What an underlined cell's tag says that its payload is the id of. */
enum LinkKind { HeroLink = 1, ItemLink = 2 };
/** Of a link whose tag is the id of a team. */
constexpr const char* TeamPayload = "team";

std::string itemLink(const CPackInfoDetail& stack);
/** Empty for a kind of hero that the table lacks. */
std::string heroLink(int heroId, int kindId);
/** Markup that reads like this text, whatever is in it. */
std::string asPlainText(std::string text);
