/*
 * Shows a page of titles as toggle buttons and keeps the chosen one marked. With the whole list at
 * hand, topics are numbered through all pages; with an `Ask` a topic is just a place on the page
 * on show, and `hasAllTitles` tells the two apart. A press marks the button and then calls
 * `choose`, while `mark` only marks. New cells start unmarked, so a choice has to be marked again
 * after every refill.
 */
#include "GameUIs/lists/TopicColumn.h"

#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"

constexpr int TitlePicture = 60257, ChosenPicture = 60190, LinePicture = 60165;
constexpr int TitlesPerPage = 5;
constexpr Point FirstTitle{66, 210};
constexpr float Gap = 11, LineDrop = 10;
constexpr Size TouchArea{100, 42};
constexpr float TitleRoom = 92; // a longer title shrinks

constexpr int BorderPicture = 60188;
constexpr Point BorderPlace{130, 130};
constexpr Size BorderSize{2, 200};

constexpr Rect PagesPlace{10, 10, 120, 20};

static Point placeOf(int title) {
    const float step = getCCSpriteByID(TitlePicture)->contentSize().height + Gap;
    return FirstTitle - Point{0, step * float(title)};
}

bool TopicColumn::init(std::function<void(int)> onChoice, Ask askForPage) {
    // Has to be read before `askForPage` is moved away below.
    hasAllTitles = !askForPage;
    choose = std::move(onChoice);
    // The lines belong to the column and not to the cells, so they also stay under empty places.
    for (int place = 0; place < TitlesPerPage; ++place)
        put(this, getCCSpriteByID(LinePicture), placeOf(place) - Point{0, LineDrop});
    put(this, DecoratedBox::decoratedBoxWithFile(BorderPicture, BorderSize.width, BorderSize.height),
        BorderPlace);
    initPaging(TitlesPerPage, PagesPlace, std::move(askForPage));
    // Only here are the new titles in place when the turn is reported; with an `Ask` they are
    // still to come.
    if (hasAllTitles) onTurn([this] { chooseFirst(); });
    return true;
}

Node* TopicColumn::makeCell(int place, bool isEmpty) {
    if (isEmpty) return nullptr;
    auto* button = CCButton::buttonWithFiles([this, place] { press(place); }, TitlePicture, ChosenPicture);
    button->setPosition(placeOf(place));
    button->setContentSize(TouchArea);
    button->setIsToggle(true);
    return button;
}

static void entitle(Node* cell, const std::string& title) {
    auto* button = static_cast<CCButton*>(cell);
    button->setTitleForState(title, CCButton::Normal);
    // A title 115 wide is scaled to 92 / 115 = 0.8, and one of up to 92 keeps its size.
    button->setTitleScale(std::min(1.f, TitleRoom / textSize(title, "Arial", 12).width));
}

void TopicColumn::setTitles(std::vector<std::string> titles) {
    // The function is kept for later pages and therefore owns a copy of the titles.
    keep(titles.size(), [titles](size_t topic, Node* cell) { entitle(cell, titles[topic]); });
}

void TopicColumn::showTitles(int pageCount, const std::vector<std::string>& titles) {
    setPageCount(pageCount);
    fillCells(0, titles.size(), [&](size_t topic, Node* cell) { entitle(cell, titles[topic]); });
}

void TopicColumn::mark(int topic) {
    // Below 0 no place matches, so every button goes back to normal.
    if (topic < 0 || !hasAllTitles) return markPlace(topic);
    if (topic / TitlesPerPage != getPage()) reloadAt(topic / TitlesPerPage);
    // Topic 7 is on page 7 / 5 = 1 at place 7 - 5 = 2. A topic past the end leads to the last page
    // and marks nothing there.
    markPlace(topic - getPage() * TitlesPerPage);
}

void TopicColumn::markPlace(int place) {
    for (int each = 0; auto* button = static_cast<CCButton*>(nodeAt(each)); ++each)
        button->setState(each == place ? CCButton::Selected : CCButton::Normal);
}

void TopicColumn::press(int place) {
    // On an empty page `chooseFirst` ends here, and `choose` isn't called.
    if (!nodeAt(place)) return;
    markPlace(place);
    choose(hasAllTitles ? getPage() * TitlesPerPage + place : place);
}
