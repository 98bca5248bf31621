#include "social/chat/chatText.h"

#include "core/data/CChatMsgInfo.h"
#include "core/data/CPackEmailData.h"
#include "core/data/SpeakerInfoData.h"
#include "core/findBy.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
#include "social/chat/channels.h"

constexpr int FirstFace = 60700, LastFace = 60761;

constexpr const char* LinkFormat = "<vuk><1>[%s]<1/><2>%s<2/><6>%d<6/><7>%d<7/><4>1<4/><vuk/>";
constexpr const char *HeroColor = "254,100,100", *GoodsColor = "100, 254, 254";
constexpr const char* EquipmentColors[] = {"254,254,254", "61,254,22", "60,115,240", "240,48,48",
                                           "138,43,226"};

// A format is read with these in the places of name and content. So neither can reach into its markup.
constexpr const char *NameMark = "\x01", *ContentMark = "\x02";

/** In bytes, more than players can type. It bounds what a forged line costs whoever listens. */
constexpr size_t LongestText = 6000;
/** The strongest of its red, green and blue. Darker letters would be blanks, too: they lie on dark ground. */
constexpr uint8_t DimmestInk = 128;

struct CodePoints {
    char32_t first, last;
};
/** All that takes room, or begins a line, without a mark to see. */
constexpr CodePoints Blanks[] = {{0, 0x20},        {0x7F, 0xA0},     {0x115F, 0x1160}, {0x1680, 0x1680},
                                 {0x2000, 0x200A}, {0x2028, 0x2029}, {0x202F, 0x202F}, {0x205F, 0x205F},
                                 {0x2800, 0x2800}, {0x3000, 0x3000}, {0x3164, 0x3164}, {0xFFA0, 0xFFA0}};
/** What takes no room either, such as joiners and marks of direction. */
constexpr CodePoints Unseen[] = {{0xAD, 0xAD},      {0x34F, 0x34F},   {0x61C, 0x61C},   {0x17B4, 0x17B5},
                                 {0x180B, 0x180F},  {0x200B, 0x200F}, {0x202A, 0x202E}, {0x2060, 0x206F},
                                 {0xFE00, 0xFE0F},  {0xFEFF, 0xFEFF}, {0xFFF0, 0xFFFB}, {0x1D173, 0x1D17A},
                                 {0xE0000, 0xE0FFF}};

// --- what others have written

static Cells read(const std::string& markup) {
    return CStringHTMLCache::shareStringHTMLCache()->creatLabelExtHTML(markup);
}

static bool isAmong(std::span<const CodePoints> ranges, char32_t code) {
    return std::ranges::any_of(
        ranges, [code](const CodePoints& range) { return code >= range.first && code <= range.last; });
}

/** A cell like `style` for each character. Blanks of all kinds count as one: a line feed, or many wide ones,
 *  would let the rest pass for a line of somebody else. */
static void appendText(std::string_view text, _CSringHTML style, Cells& cells) {
    style.picture = false;
    for (size_t length; !text.empty(); text.remove_prefix(length)) {
        length = characterLength(text);
        const std::string_view character = text.substr(0, length);
        const char32_t code = codePoint(character);
        const bool isBlank = isAmong(Blanks, code);
        if (isAmong(Unseen, code) || (isBlank && !cells.empty() && cells.back().text == " ")) continue;
        style.text = isBlank ? " " : character;
        cells.push_back(style);
    }
}

static std::string cut(std::string text) {
    if (text.size() <= LongestText) return text;
    text.resize(LongestText + 1);
    dropLastCharacter(text);
    return text;
}

static bool isFace(const _CSringHTML& cell) {
    const long id = std::strtol(cell.text.c_str(), nullptr, 10);
    return cell.picture && id >= FirstFace && id <= LastFace;
}

static Cells playersContent(const std::string& markup) {
    Cells cells;
    for (_CSringHTML cell : read(cut(markup))) {
        cell.fontName.clear();
        cell.fontSize = 0;
        if (std::max({cell.color.r, cell.color.g, cell.color.b}) < DimmestInk) cell.color = White;
        if (isFace(cell))
            cells.push_back(cell);
        else
            appendText(cell.text, cell, cells);
    }
    return cells;
}

static Cells fillMarks(const std::string& markup, const std::string& name, const Cells& content) {
    Cells cells;
    for (_CSringHTML cell : read(markup)) {
        if (cell.payload == NameMark) cell.payload = name;
        if (cell.text == NameMark)
            appendText(cut(name), cell, cells);
        else if (cell.text == ContentMark)
            cells.insert(cells.end(), content.begin(), content.end());
        else
            cells.push_back(cell);
    }
    return cells;
}

static Color colorOf(const CChatCfgDetail& channel) {
    const auto* row =
        findBy(CColorInfoData::instance()->colours, &CColorInfoDetail::colourId, channel.channelColourId);
    if (!row) return White;
    std::vector<std::string> parts = SplitString(row->colourRgb, ',');
    parts.resize(3);
    const auto part = [&](int index) {
        return parts[index].empty() ? uint8_t(255) : uint8_t(std::atoi(parts[index].c_str()));
    };
    return {part(0), part(1), part(2)};
}

ChatLine renderLine(const CChatMsgDetail& message) {
    const CChatCfgDetail* channel = channelRow(message.channel);
    const Color color = channel ? colorOf(*channel) : White;
    const bool isPrivate = message.kind == Received || message.kind == OwnCopy;
    if (message.channel == AnnouncementChannel && !isPrivate) { // the server's own words
        const Cells content = read(message.content);
        if (!channel) return {content, color};
        return {fillMarks(strFormat(CCLocalizedString("L_C_SXTGGAO"), channel->channelName, ContentMark), "",
                          content),
                color};
    }
    const std::string& format = message.kind == Received  ? CCLocalizedString("L_C_SLTEXTFILE")
                                : message.kind == OwnCopy ? CCLocalizedString("L_C_SSLTEXTFILE")
                                                          : CCLocalizedString("L_C_TEXTFILE");
    std::string markup = strFormat(format, NameMark, message.senderId, NameMark, ContentMark);
    if (channel) markup = "[" + channel->channelName + "] " + markup;
    return {fillMarks(markup, message.senderName, playersContent(message.content)), color};
}

Cells renderShout(const char* format, const SpeakerSysData& shout) {
    return fillMarks(strFormat(format, NameMark, ContentMark), shout.sender, playersContent(shout.content));
}

// --- what the player writes

std::string itemLink(const CPackInfoDetail& stack) {
    const CShopGoodsDetail* row = stack.kind == GoodsKind::Equipment ? goodsRow(stack.goodsTypeId) : nullptr;
    const bool hasColor = row && row->quality >= 1 && row->quality <= std::ssize(EquipmentColors);
    const char* color = hasColor ? EquipmentColors[row->quality - 1] : GoodsColor;
    return strFormat(LinkFormat, stack.name, color, ItemLink, stack.itemId);
}

std::string heroLink(int heroId, int kindId) {
    const CPetResInfoDetail* row = heroRow(kindId);
    return row ? strFormat(LinkFormat, row->heroName, HeroColor, HeroLink, heroId) : "";
}

std::string asPlainText(std::string text) { return Replace_all_distinct(text, "<vuk", "＜vuk"); }
