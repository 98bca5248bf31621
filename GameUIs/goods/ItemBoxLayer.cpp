/*
 * Draws one cell of goods with heading, name, prices, count, marks, icon and two buttons. init
 * makes the lasting nodes once; reloadData copies a box into `record`, refreshes them from it and
 * drops the former icon, stamp and currency. setIcon and the setGold methods therefore come after
 * reloadData. The setGold methods change `currency` and lay out name and prices again. A press
 * goes to the function in the record, then to the delegate.
 */
#include "GameUIs/goods/ItemBoxLayer.h"

#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"

enum Tag {
    IconTag = 98,
    StampTag,
    HeaderTag,
    // Counts on from 98 to 101. The second button takes the tag after it, 102, so the next name
    // starts at 103.
    FirstButtonTag,
    PricesTag = 103,
    HeadingNodeTag,
    Mark1Tag = 107
};
constexpr int IconZ = 0, StampZ = 1, TextZ = 500;

constexpr int EmptyPicture = 60257, HeaderPicture = 60372, BareHeaderPicture = 60364;
constexpr int StampPicture = 60008, Mark1Picture = 60153;

// From the top: the head, the name's row, the icon, the foot with the buttons.
constexpr float HeadHeight = 19, NameHeight = 12, FootHeight = 25, Margin = 5;
constexpr float Mark1X = 18, Mark1Right = 26;
constexpr float FirstButtonX = 31, NarrowFirstButtonX = 25, ButtonStep = 55, ButtonY = 12;
constexpr float HeadingFont = 11, NameFont = 9, NumberFont = 10;
constexpr float CurrencyWidth = 16, PriceGap = 4;
constexpr float PricesBesideName = 0.6f; // of the row's width, at most
constexpr Color RimColor{1, 1, 1};

/** With a rim, since a page's picture may lie below it. */
static Label* text(const std::string& words, float size, Color color = TextColor::White) {
    Label* label = CCLabelExt::create(words, "Arial", size);
    label->setColor(color);
    label->setOutline(RimColor);
    return label;
}

bool ItemBoxLayer::init(int background, Size cellSize, int style) {
    hasBackground = background != NoBackground;
    // A background without a picture makes init fail; going without a background is allowed.
    if (!Sprite::init() || (hasBackground && !hasPicture(background))) return false;
    setFrame(getCCSpriteByID(hasBackground ? background : EmptyPicture)->frame());
    // The given size counts only without a background.
    if (!hasBackground) setContentSize(cellSize);
    const auto [w, h] = contentSize();

    if (style == WithHeader) put(this, getCCSpriteByID(HeaderPicture), {w / 2, h - 10}, TextZ, HeaderTag);
    if (!hasBackground) put(this, getCCSpriteByID(BareHeaderPicture), {w / 2, h - 9}, TextZ);
    put(this, getCCSpriteByID(Mark1Picture), {Mark1X, h - 9}, TextZ, Mark1Tag);
    heading = put(this, text("", HeadingFont), {}, TextZ);
    name = put(this, text("", NameFont), {Margin, h - HeadHeight - NameHeight / 2}, TextZ);
    name->setAnchor(0, 0.5f);
    count = put(this, text("", NumberFont), {w - Margin, FootHeight}, TextZ);
    count->setAnchor(1, 0);
    addButtons(background == GoodsBackground ? NarrowFirstButtonX : FirstButtonX);
    // Stands last because reloadData uses the labels, the first mark and both buttons without
    // asking whether they exist.
    releaseData();
    return true;
}

void ItemBoxLayer::reloadData(const _ItemBox& box) {
    record = box;
    setVisible(true);
    removeChildByTag(IconTag);
    removeChildByTag(StampTag);
    if (record.stamp)
        put(this, getCCSpriteByID(StampPicture), Rect({}, contentSize()).center() + Point{0, 5}, StampZ,
            StampTag);
    childByTag(Mark1Tag)->setVisible(record.mark1);
    if (Node* mark = childByTag(Mark2Tag)) mark->setVisible(record.mark2);
    // One piece is shown as "x1"; 0 or less shows nothing.
    count->setText(record.count > 0 ? "x" + std::to_string(record.count) : "");
    // Prices fall back to the coin. The old sign itself goes with the old price row, which
    // showNameAndPrices removes.
    currency = nullptr;
    showHeading();
    showNameAndPrices();
    showButtons();
}

void ItemBoxLayer::releaseData() {
    // Noted first, because reloadData makes the cell visible. An emptied cell stays in sight only
    // if it was so before and has a background.
    const bool wasVisible = isVisible();
    reloadData({});
    setVisible(wasVisible && hasBackground);
}

void ItemBoxLayer::setIcon(Node* icon) {
    removeChildByTag(IconTag);
    if (!icon) return;
    // The name's row is in use with a name, or when a heading has pushed the prices down into it.
    // Otherwise the icon gets that height too. This reads what reloadData has laid out.
    const bool rowIsTaken = !name->text().empty() || (hasHeading() && childByTag(PricesTag));
    const float top = contentSize().height - HeadHeight - (rowIsTaken ? NameHeight : 0);
    // In a cell of 60 by 100 with a name, top is 100 - 19 - 12 = 69, and the room is 50 wide and
    // 69 - 25 - 2 = 42 high, from y 26.
    const Rect room(Margin, FootHeight + 1, contentSize().width - 2 * Margin, top - FootHeight - 2);
    // Only an icon that is too large is scaled; a small one keeps its size.
    if (icon->box().width > room.width || icon->box().height > room.height) fitInto(icon, room.size());
    put(this, icon, room.center(), IconZ, IconTag);
}

// --- texts

/** What is in the head stays clear of the marks at its ends. */
Rect ItemBoxLayer::headRoom() const {
    const Node* mark2 = record.mark2 ? childByTag(Mark2Tag) : nullptr;
    // In a cell 100 wide with the first mark alone, the room goes from 26 to 95, so its middle is
    // at 60.5 and not at 50.
    const float left = record.mark1 ? Mark1Right : Margin;
    const float right = mark2 ? mark2->box().x : contentSize().width - Margin;
    return {left, contentSize().height - HeadHeight, right - left, HeadHeight};
}

bool ItemBoxLayer::hasHeading() const { return !record.extraLine.text.empty() || record.extraLine.node; }

void ItemBoxLayer::showHeading() {
    std::string line = record.extraLine.text;
    std::ranges::replace(line, '\n', ' '); // a second line would lie on the name
    // A font size of 0 or less stands for the usual one.
    heading->setFont("Arial", record.extraLine.fontSize > 0 ? record.extraLine.fontSize : HeadingFont);
    heading->setText(line);
    heading->setColor(record.extraLine.color);
    shrinkToWidth(heading.get(), headRoom().width)->setPosition(headRoom().center());
    // Unlike the text label, which is reused, a heading's node is replaced each time.
    removeChildByTag(HeadingNodeTag);
    if (Node* node = record.extraLine.node.get()) {
        node->setAnchor(0.5f, 0.5f);
        put(this, shrinkToWidth(node, headRoom().width), headRoom().center(), TextZ, HeadingNodeTag);
    }
}

/** Each price behind its currency; null without any. */
Node* ItemBoxLayer::priceRow() const {
    // A negative price means none, while 0 is a price and is shown.
    if (record.price1 < 0 && record.price2 < 0) return nullptr;
    Node* row = Node::create();
    // The right end of what stands so far. If the first sign is 16 wide and its number 20, x
    // becomes 16 + 1 + 20 = 37, and the second sign starts at 41.
    float x = 0;
    const auto append = [&](Node* piece, float gap) {
        piece->setAnchor(0, 0.5f);
        put(row, piece, {x + gap, 0});
        x += gap + piece->box().width;
    };
    const auto appendPrice = [&](Node* sign, int price, Color color) {
        append(sign, x > 0 ? PriceGap : 0);
        append(text(std::to_string(price), NumberFont, color), 1);
    };
    if (record.price1 >= 0)
        appendPrice(currency ? currency.get() : getCCSpriteByID(PictureId::Coin), record.price1,
                    TextColor::Gold);
    if (record.price2 >= 0) appendPrice(getCCSpriteByID(PictureId::Crystal), record.price2, TextColor::Green);
    // The pieces are centred on y 0, so the row only needs a width, by which the callers shrink
    // and place it.
    row->setContentSize({x, 0});
    return row;
}

/** Prices stand in the head; under a heading they share the name's row. */
void ItemBoxLayer::showNameAndPrices() {
    float nameWidth = contentSize().width - 2 * Margin;
    removeChildByTag(PricesTag);
    // The sign still hangs in the old row, and a node can have only one parent; priceRow is about
    // to put it into a new one.
    if (currency) currency->removeFromParent();
    if (Node* prices = priceRow(); prices && !hasHeading()) {
        put(this, shrinkToWidth(prices, headRoom().width), headRoom().center(), TextZ, PricesTag)
            ->setAnchor(0.5f, 0);
    } else if (prices) {
        // Beside a name, prices get at most 60 percent: in a cell 100 wide, 54 of 90. They are
        // also scaled by 9 / 10 to match the name's font, so a row of 50 becomes 45 and leaves the
        // name 90 - 45 - 4 = 41.
        const float width = record.nameLine.text.empty() ? nameWidth : nameWidth * PricesBesideName;
        shrinkToWidth(prices, std::min(width, prices->contentSize().width * NameFont / NumberFont))
            ->setAnchor(1, 0);
        put(this, prices, {Margin + nameWidth, name->position().y}, TextZ, PricesTag);
        nameWidth -= prices->box().width + PriceGap;
    }
    name->setText(record.nameLine.text);
    name->setColor(record.nameLine.color);
    // The lower limit keeps the width that is shrunk to above 0.
    shrinkToWidth(name.get(), std::max(1.f, nameWidth));
}

void ItemBoxLayer::setGoldLookface(int pictureId) {
    if (pictureId == 0) return;
    currency = getCCSpriteByID(pictureId);
    // Brought to a width of 16 whatever the picture's size: one 32 wide gets scale 0.5.
    currency->setScale(CurrencyWidth / currency->contentSize().width);
    showNameAndPrices();
}

void ItemBoxLayer::setGoldName(const std::string& word, float widthFactor) {
    if (word.empty()) return;
    // The word may take widthFactor times the width of a usual sign, and shrinks beyond that.
    currency = shrinkToWidth(text(word, NumberFont), CurrencyWidth * widthFactor);
    showNameAndPrices();
}

void ItemBoxLayer::setGoldNameAndPrice(const std::string& word, int price) {
    if (word.empty()) return;
    currency = text(word, NumberFont);
    // Overwrites the price in the cell's own copy, so it holds until the next reloadData. The word
    // keeps its full size here.
    record.price1 = price;
    showNameAndPrices();
}

// --- buttons

void ItemBoxLayer::addButtons(float firstX) {
    // Remembered because showButtons moves the first button to the middle when it is alone, and
    // has to bring it back.
    buttonHome = {firstX, ButtonY};
    for (int i = 0; i < 2; ++i) {
        auto* button = CCButton::buttonWithFiles([this, i] { press(i); }, 60193, 60191, 60196);
        put(this, button, buttonHome + Point{ButtonStep * i, 0}, TextZ, FirstButtonTag + i);
    }
}

CCButton* ItemBoxLayer::getButton(int index) const { return childByTag<CCButton>(FirstButtonTag + index); }

void ItemBoxLayer::setButtonState(int index, bool enabled, const std::string& title) {
    CCButton* button = getButton(index);
    if (!button) return;
    // An empty title leaves the old words on the button; showButtons hides such a button, so they
    // are not seen.
    if (!title.empty()) button->setTitleForState(title, CCButton::Normal);
    button->setDisable(!enabled);
}

void ItemBoxLayer::showButtons() {
    for (int i = 0; i < 2; ++i) {
        const _ItemBox::Button& wanted = record.buttons[i];
        // A button without a title is disabled as well as hidden.
        setButtonState(i, wanted.enabled && !wanted.title.empty(), wanted.title);
        getButton(i)->setVisible(!wanted.title.empty());
    }
    // Decided by the second title alone.
    const bool isAlone = record.buttons[1].title.empty();
    getButton(0)->setPosition(isAlone ? Point{contentSize().width / 2, ButtonY} : buttonHome);
}

void ItemBoxLayer::press(int button) {
    const _ItemBox pressed = record; // who hears of it may fill the cell anew
    if (const auto& function = pressed.buttons[button].press) function();
    // The delegate gets id and data of the cell as it was when pressed, even if the function
    // before has loaded other goods into it.
    if (const auto delegate = getDelegate()) delegate->ItemBoxLayerDele(pressed.id, button, pressed.data);
}
