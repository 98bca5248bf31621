/*
 * Shows one soul's details in a fixed frame. `init` builds the parts that stay and an empty
 * `content` node, so it must run before anything else. `showSoul` empties that node and fills it
 * anew with the face, the attributes and the table of extra lines. Presses go out through the
 * functions in `deeds`, and the sheet itself changes no data.
 */
#include "heroes/souls/SoulSheet.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/goodsWords.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "heroes/souls/SoulFigure.h"
#include "heroes/souls/soulLines.h"

constexpr int BoxPicture = 60198, EmptyPicture = 60257;
constexpr Point PanelPlace{310, 57}, FacePlace{220, 95};
constexpr Size PanelSize{251, 140};
constexpr float FaceScale = 0.8f, FaceBottom = 70, NameWidth = 64;
constexpr Point AttributeCaption{256, 110}, ExtraCaption{256, 90};
constexpr Point MainAttribute{290, 110}, SecondAttribute{427, 110};
constexpr Point NotePlace{228, 29};
constexpr Size NoteBox{68, 0};
constexpr int BestNamedQuality = 4;

constexpr unsigned MostLines = 3;
constexpr Point TableTop{290, 93};
constexpr float TableWidth = 140, RowHeight = 25;
constexpr Size PlateSize{125, 24}, LockSize{40, 20};
constexpr Point RowMiddle{62.5f, 12}, LinePlace{7, 16.5f}, RangePlace{7, 6.5f}, LockPlace{105, 12};

constexpr Color CaptionColor{254, 254, 1}, NoteColor{114, 200, 200}, NameColor{245, 232, 76};
constexpr Color RangeColor{232, 232, 1}, LinkColor{232, 232, 0}, UnlockColor{254, 0, 0};

// Runs parallel to `CAttriTipsData::attributes`, so both need the same length and order. Two
// neighbouring places can share a word, as 6 and 7 do.
constexpr const char* MainAttributes[] = {"物攻", "物防", "魔攻", "魔防", "生命",
                                          "速度", "闪避", "闪避", "命中", "命中"};

static Label* centred(Node* parent, const std::string& text, Color color, float size, Point place) {
    Label* label = putText(parent, text, color, size, place);
    label->setAnchor(0.5f, 0.5f);
    return label;
}

// Sets the size by hand to that of a lock. A caller that wants a larger area to press sets it
// again afterwards.
static CCButton* wordButton(const std::string& word, Color color, Handler<CCButton> handler) {
    auto* button = CCButton::buttonWithFiles(std::move(handler), EmptyPicture);
    button->setTitleColorForState(color, CCButton::Normal);
    button->setTitleForState(word, CCButton::Normal);
    button->setContentSize(LockSize);
    return button;
}

bool SoulSheet::init(Deeds functions) {
    deeds = std::move(functions);
    if (auto* panel = NineSlice::create(FIT_STR(std::to_string(BoxPicture), "png"), PanelSize))
        put(this, panel, PanelPlace);
    put(this, getCCSpriteByID(BoxPicture), FacePlace)->setScale(FaceScale);
    putText(this, CCLocalizedString("属性:"), CaptionColor, 12, AttributeCaption);
    putText(this, CCLocalizedString("附加:"), CaptionColor, 12, ExtraCaption);
    const std::string note = CCLocalizedString("元神洗练只影响元神附加属性");
    put(this, CCLabelExt::create(note, NoteBox, Align::center, "Arial", 9), NotePlace)->setColor(NoteColor);
    // Whatever depends on the soul goes in here, so that `clear` leaves the frame and captions
    // standing.
    content = put(this, Node::create(), {}, 1);
    return true;
}

void SoulSheet::showSoul(const CAttriTipsData& soul) {
    clear();
    addFace(soul);
    addAttributes(soul);
    addLockTable(soul);
}

void SoulSheet::addFace(const CAttriTipsData& soul) {
    if (Sprite* icon = soulIcon(soul.pictureId)) {
        put(content, icon, FacePlace);
        // The button lies on the icon and takes its size. Without an icon there is none, and the
        // soul can't be inspected from here.
        auto* button = CCButton::buttonWithFiles(deeds.inspect, EmptyPicture);
        put(content, button, FacePlace)->setContentSize(icon->box().size());
    }
    const float x = FacePlace.x;
    centred(content, strFormat("Lv.%d", soul.level), TextColor::Gold, 9, {x, FaceBottom + 6});
    shrinkToWidth(centred(content, soul.name, NameColor, 12, {x, FaceBottom - 8}), NameWidth);
    // Qualities above 4 get no word, though the name and level still show.
    if (soul.quality <= BestNamedQuality)
        centred(content, soulQualityWord(soul.quality), getColor(soul.quality), 11, {x, FaceBottom - 22});
}

/** Of several, the last one counts. */
void SoulSheet::addAttributes(const CAttriTipsData& soul) {
    std::string first, second;
    // Values are hundredths of a percent: 250 becomes "+2.50%". Zero and negative ones are
    // skipped, and if none is left the text stays empty.
    for (size_t i = 0; i < soul.attributes.size(); ++i)
        if (soul.attributes[i] > 0)
            first = CCLocalizedString(MainAttributes[i]) + strFormat("+%0.02f%%", soul.attributes[i] / 100.0);
    for (const CAttriTipsInfo& line : soul.lines)
        if (line.kind == CAttriTipsInfo::Attribute) second = lineText(line);

    // Half the way between the two places, less a small gap: (427 - 290) / 2 - 2 = 66.5. The first
    // text grows rightwards from its place and the second leftwards from its own, so they can't
    // meet.
    const float room = (SecondAttribute.x - MainAttribute.x) / 2 - 2;
    shrinkToWidth(putText(content, first, TextColor::White, 11, MainAttribute), room);
    shrinkToWidth(putText(content, second, TextColor::White, 11, SecondAttribute), room)->setAnchor(1, 0.5f);
}

/** While there is room for another line, the lowest row offers it. */
void SoulSheet::addLockTable(const CAttriTipsData& soul) {
    const std::vector<CAttriTipsInfo> lines = extraLines(soul);
    // `offers` is 0 or 1 and also shifts the rows. With two lines there are three rows: row 0 is
    // the offer and row 1 shows `lines[0]`. With three or more lines there is no offer, and row 0
    // shows `lines[0]`.
    const unsigned offers = lines.size() < MostLines, rows = unsigned(lines.size()) + offers;
    // Captures the lines by value, because the table keeps this function and may call it after
    // `addLockTable` has returned.
    const auto fill = [this, lines, offers](unsigned row, Node* cell) {
        put(cell, linePlate(PlateSize), RowMiddle);
        if (row >= offers) return fillLine(lines[row - offers], cell);
        put(cell, wordButton(CCLocalizedString("激活"), LinkColor, deeds.activate), RowMiddle)
            ->setContentSize(PlateSize);
    };
    // At most three rows count towards the height, and more have to scroll. The table's place
    // sinks with it: one row puts it at y 68, three at y 18.
    const float height = RowHeight * float(std::min(rows, MostLines));
    put(content, make<SoulLineTable>(Size{TableWidth, height + 4}, RowHeight, rows, fill),
        TableTop - Point{0, height});
}

void SoulSheet::fillLine(const CAttriTipsInfo& line, Node* row) {
    // Reaches from the start of the text to the left edge of the lock button: 105 - 20 - 7 = 78.
    const float room = LockPlace.x - LockSize.width / 2 - LinePlace.x;
    shrinkToWidth(putText(row, lineText(line), getSXColor(line.grade), 10, LinePlace), room);
    shrinkToWidth(putText(row, rangeText(line), RangeColor, 8, RangePlace), room);
    // Holds its own copies of the function and the line, since a press comes long after this call.
    const auto press = [toggle = deeds.toggleLock, line] { toggle(line); };
    put(row, wordButton(lockWord(line), line.isLocked ? UnlockColor : LinkColor, press), LockPlace);
}
