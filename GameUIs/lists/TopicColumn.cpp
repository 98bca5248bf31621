#include "GameUIs/lists/TopicColumn.h"

#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"

constexpr int TitlePicture = 60257, ChosenPicture = 60190, LinePicture = 60165;
constexpr Point FirstTitle{66, 210};
constexpr float Gap = 11, LineDrop = 10;
constexpr Size TouchArea{100, 42};
constexpr float TitleRoom = 92; // a longer title shrinks

constexpr int BorderPicture = 60188;
constexpr Point BorderPlace{130, 130};
constexpr Size BorderSize{2, 200};

constexpr Rect PagesPlace{10, 10, 120, 20};
constexpr int ArrowPicture = 60155;

bool TopicColumn::init(std::function<void(int)> onChoice) {
    Node::init();
    choose = std::move(onChoice);
    for (int place = 0; place < PageSize; ++place) addButton(place);

    auto* border = DecoratedBox::decoratedBoxWithFile(BorderPicture, BorderSize.width, BorderSize.height);
    border->setPosition(BorderPlace);
    addChild(border);

    pages = CCPageIndicator::CCPageIndicatorWithConfigure(PagesPlace, true, 1, 1, ArrowPicture);
    pages->onTurn([this](int number) { turnTo(number - 1); });
    addChild(pages);
    showPage();
    return true;
}

void TopicColumn::addButton(int place) {
    auto* button = CCButton::buttonWithFiles([this, place] { press(place); }, TitlePicture, ChosenPicture);
    const float step = button->contentSize().height + Gap;
    button->setPosition(FirstTitle - Point{0, step * float(place)});
    button->setContentSize(TouchArea);
    button->setIsToggle(true);
    addChild(button, 1);
    buttons.push_back(button);

    Sprite* line = getCCSpriteByID(LinePicture);
    line->setPosition(button->position() - Point{0, LineDrop});
    addChild(line);
}

void TopicColumn::setTitles(std::vector<std::string> list) {
    titles = std::move(list);
    const int count = std::max(1, (int(titles.size()) + PageSize - 1) / PageSize);
    page = std::min(page, count - 1);
    pages->setMaxPage(count);
    pages->setCurPage(page + 1, false);
    showPage();
}

void TopicColumn::showPage() {
    for (int place = 0; place < PageSize; ++place) {
        const size_t topic = page * PageSize + place;
        CCButton& button = *buttons[place];
        button.setVisible(topic < titles.size());
        if (!button.isVisible()) continue;
        button.setTitleForState(titles[topic], CCButton::Normal);
        button.setTitleScale(std::min(1.f, TitleRoom / textSize(titles[topic], "Arial", 12).width));
    }
}

void TopicColumn::turnTo(int next) {
    page = next;
    showPage();
    chooseFirst();
}

void TopicColumn::press(int place) {
    const size_t topic = page * PageSize + place;
    if (topic >= titles.size()) return;
    for (const Ref<CCButton>& button : buttons)
        button->setState(button == buttons[place] ? CCButton::Selected : CCButton::Normal);
    choose(int(topic));
}
