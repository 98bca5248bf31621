/*
 * Shows the current page between two arrows and lets the player type another one. The arrows lead
 * through forward and backward to turnTo, which stores the page, writes it into the field and, if
 * asked, tells the delegate and the onTurn function. Typing takes another path: refusesInsert
 * checks each input against the page range, and refusesDetach settles the result when the keyboard
 * is to close. pageBeforeTyping keeps the last settled page for a field that was left empty.
 */
#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"

constexpr const char* Font = "Arial";
constexpr float FontSize = 16;
constexpr float TextArrowScale = 1.4f, ArrowTouchScale = 1.5f;
constexpr float TapDistance = 6; // a finger that has moved so far doesn't tap

bool CCPageIndicator::init(const Rect& rect, bool showMaxPage, int pages, int page, int arrowPicture) {
    TypingField::init(rect, Font, FontSize, "", showMaxPage ? Align::right : Align::center);
    setTouch(TouchMode::single, TouchPriority::Control, false); // windows keep what is lower
    setIsDigitalOnly(true);
    const Point center = Rect({}, rect.size()).center();
    const Size half{rect.width / 2, 0};

    auto* slash = CCLabelExt::create("/", Font, FontSize);
    slash->setPosition(center);
    slash->setVisible(showMaxPage);
    addChild(slash);
    // With a width of 100 and a slash 5 wide this is 25 + 5 = 30, so the current page is placed at
    // 20 and the number of pages at 80.
    const Point aside{half.width / 2 + slash->contentSize().width, 0};
    if (showMaxPage) {
        getTextfieldTTF()->setDimensions(half);
        getTextfieldTTF()->setPosition(center - aside);
    }
    maxPageLabel = CCLabelExt::create("", half, Align::left, Font, FontSize);
    maxPageLabel->setPosition(center + aside);
    maxPageLabel->setVisible(showMaxPage);
    addChild(maxPageLabel);
    addArrows(arrowPicture);

    setMaxPage(pages);
    // The first page is taken as given: turnTo doesn't check it against maxPage.
    turnTo(page, false);
    return true;
}

void CCPageIndicator::addArrows(int picture) {
    for (const bool ahead : {false, true}) {
        auto* arrow = CCButton::buttonWithFiles([this, ahead] { ahead ? forward() : backward(); }, 0);
        if (picture) {
            Sprite* sprite = getCCSpriteByID(picture);
            sprite->setFlipX(ahead);
            arrow->setImageForState(sprite, CCButton::Normal);
        } else {
            // Turned, so that they point left and right.
            arrow->setImageForState(CCLabelExt::create(ahead ? "▲" : "▼", Font, FontSize), CCButton::Normal);
            arrow->setScale(TextArrowScale);
            arrow->setRotation(90);
        }
        const Size size = arrow->contentSize();
        arrow->setPosition(ahead ? contentSize().width - size.height / 2 : size.width / 2,
                           contentSize().height / 2);
        // Enlarges the button beyond its picture, 20 points to 30; the position above still rests
        // on the picture's own size.
        if (picture) arrow->setContentSize(size * ArrowTouchScale);
        addChild(arrow);
    }
}

void CCPageIndicator::setMaxPage(int count) {
    maxPage = std::max(1, count);
    maxPageLabel->setText(std::to_string(maxPage));
}

void CCPageIndicator::setCurPage(int page, bool notify) {
    // With 5 pages, 0 becomes 5, while 6 and -2 both become 1.
    turnTo(page == 0 ? maxPage : page < 0 || page > maxPage ? 1 : page, notify);
}

void CCPageIndicator::turnTo(int page, bool notify) {
    curPage = pageBeforeTyping = page;
    getTextfieldTTF()->setText(std::to_string(page));
    if (!notify) return;
    if (getPageDelegate()) getPageDelegate()->notifyIndicateToPage(this, page);
    if (turned) turned(page);
}

// --- typing a page

void CCPageIndicator::touchEnded(const Touch& touch) {
    const Point way = touch.position - touch.start;
    // The longer axis decides: a way of (4, 5) still taps, (6, 0) doesn't.
    if (std::max(std::abs(way.x), std::abs(way.y)) >= TapDistance) return;
    if (isInside(touch))
        startTyping();
    else
        getTextfieldTTF()->detach();
}

bool CCPageIndicator::refusesInsert(TextField* field, const std::string& text) {
    if (TypingField::refusesInsert(field, text)) return true;
    if (text == "\n") return false;
    // Judges the number that would result: with 15 pages and "1" in the field, "2" gives 12 and
    // passes, "7" gives 17 and is refused. A leading 0 gives page 0 and is refused too.
    const int page = std::atoi((field->text() + text).c_str());
    if (std::atoi(text.c_str()) > 9 || page < 1 || page > maxPage) return true;
    // Follows the typing at once, while pageBeforeTyping stays until refusesDetach settles the
    // page.
    curPage = page;
    return false;
}

bool CCPageIndicator::refusesDetach(TextField* field) {
    if (field->text().empty()) {
        if (!getDidEnter()) return turnTo(pageBeforeTyping, false), false; // another field asks
        setDidEnter(false);
        // True keeps the keyboard open; the flag is cleared first, so that a later request by
        // another field isn't taken for this one.
        tell(&CCPageIndicatorDelegate::notifyInputInvalid);
        return true;
    }
    curPage = pageBeforeTyping = std::atoi(field->text().c_str());
    tell(&CCPageIndicatorDelegate::notifyDidInput);
    if (turned) turned(curPage);
    return false;
}
