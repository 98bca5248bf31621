/*
 * Shows the current choice as a title with a button, and on a tap lists the choices in a window.
 * `btnEvent` builds the window and its rows; a tapped row goes through `choose` to
 * `setSelectIndex`, so the listener hears of the choice before the list is dismissed. While
 * `window` is set, a second tap opens nothing. `opened` lets `freeLayer` reach the menu that
 * opened its list last.
 */
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"

#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"

constexpr int ButtonTag = 100, ArrowTag = 101, FirstRowTag = 1000;
constexpr int ArrowPicture = 60235, HighlightPicture = 60190, RulePicture = 60165;
constexpr Point TitlePlace{100, -2}; // of its lower right corner
constexpr Size RowSize{210, 25};
constexpr int RowsInSight = 4;

static Weak<CSelectMenu> opened;

bool CSelectMenu::init(Size box, const std::vector<std::string>& texts) {
    if (!Layer::init()) return false;
    choices = texts;
    titleBox = box;
    if (!choices.empty()) setTitleLabel(choices[0]);
    return true;
}

CSelectMenu::~CSelectMenu() {
    // With no listener left, the dismissal below can't hand it a half-destroyed menu.
    setDelegate(nullptr);
    close();
}

// --- the title

void CSelectMenu::setTitleLabel(const std::string& text) {
    // Built with the first title, so a menu made without choices has no title, arrow or button
    // until a title is set.
    if (!title) {
        title =
            titleBox == Size{} ? CCLabelExt::create(text) : CCLabelExt::create(text, titleBox, Align::right);
        title->setAnchor(1, 0);
        title->setPosition(TitlePlace);
        addChild(title.get(), 1);
        addChild(getCCSpriteByID(ArrowPicture), 1, ArrowTag);
        addChild(CCButton::buttonWithFiles(on(this, &CSelectMenu::btnEvent), 0), 1, ButtonTag);
    }
    title->setText(text);

    Node *arrow = childByTag(ArrowTag), *button = childByTag(ButtonTag);
    // `setbackgroundImage` takes the arrow away; from then on only the text changes and the button
    // keeps its place.
    if (!arrow) return;
    const Size size = title->contentSize(), arrowSize = arrow->contentSize();
    setContentSize({size.width + 20, size.height});
    arrow->setPosition(TitlePlace.x + arrowSize.width / 2, size.height / 2);
    button->setContentSize({size.width + arrowSize.width, size.height});
    // The button covers title and arrow together. A title 60 wide spans 40 to 100 and an arrow 16
    // wide follows up to 116, so the button is 76 wide with its middle at 78.
    button->setPosition(TitlePlace.x + (arrowSize.width - size.width) / 2, size.height / 2);
}

void CSelectMenu::setbackgroundImage(int normal, int pressed, float fontSize) {
    auto* button = childByTag<CCButton>(ButtonTag);
    if (!button) return;
    removeChildByTag(ArrowTag);
    button->setImageForState(getCCSpriteByID(pressed), CCButton::Selected);
    button->setImageForState(getCCSpriteByID(normal), CCButton::Normal);
    // Copied first, because `title` is weak and may turn null once its label is removed.
    const std::string text = getTitle();
    removeChild(title.get());
    title = CCLabelExt::create(text, "Arial", fontSize);
    title->setPosition(button->position());
    addChild(title.get(), 3);
}

Point CSelectMenu::buttonPlace() const {
    const Node* button = childByTag(ButtonTag);
    return button ? button->position() : Point{};
}

bool CSelectMenu::setTitileByIndex(int index) {
    if (index < 0 || index >= int(choices.size())) return false;
    selected = index;
    setTitleLabel(choices[index]);
    return true;
}

void CSelectMenu::setSelectIndex(int index) {
    if (setTitileByIndex(index) && getDelegate()) getDelegate()->btnSelected(this, index);
}

// --- the window

/** Wide enough for the longest choice, as far as the screen allows. */
static float widthFor(const std::vector<std::string>& choices) {
    float width = 180;
    for (const std::string& text : choices) {
        // Counts bytes, so a character of three bytes in UTF-8, as Chinese ones are, takes 20
        // points. A text of 30 bytes wants 200 and makes the width 220; one of 27 bytes wants 180
        // and leaves the least width as it is.
        const float wanted = std::floor(text.size() * 20 / 3.f);
        if (wanted > width) width = wanted + 20;
    }
    return std::min(width, 350.f);
}

void CSelectMenu::btnEvent() {
    if (window) return;
    opened = this;
    closeAt(SceneSwitches, this, on(this, &CSelectMenu::close));
    const float width = widthFor(choices);
    window = frame({width, 200}, heading);
    window->setDelegate(this);
    window->show();

    const int count = int(choices.size());
    // The list's upper edge stays at 155 either way. Three choices give a height of 100 from 55
    // up; five give the fixed 140 from 15 up, and the rest is scrolled to.
    const float top = 155, height = count > RowsInSight ? 140 : 25 * count + 25;
    const float bottom = count > RowsInSight ? 15 : top - height;
    auto* menu = CCScrollMenu::CCScrollMenuWithFrame(CCScrollMenu::Vertical, {5, bottom, width - 10, height});
    menu->setPadding(5);
    menu->setCanClickRepeat(true);
    menu->setSelector(on(this, [this](CCScrollButton* row) { choose(row->tag() - FirstRowTag); }));
    // The menu fills from the bottom.
    for (int index = count - 1; index >= 0; --index) {
        // Set before each row is added, so that the row carries its index; the selector subtracts
        // `FirstRowTag` to get it back.
        menu->setTagIndex(FirstRowTag + index);
        menu->addMenuItems({row(index)});
    }
    window->addChild(menu, 1);
}

static Node* rowPicture(const std::string& text, bool highlighted) {
    const Point middle = Rect({}, RowSize).center() + Point{0, 5};
    Node* row = Node::create();
    row->setContentSize(RowSize);
    row->setAnchor(0.5f, 0.5f);
    Sprite* highlight = getCCSpriteByID(HighlightPicture);
    highlight->setPosition(middle);
    highlight->setVisible(highlighted);
    row->addChild(highlight);
    Sprite* rule = getCCSpriteByID(RulePicture);
    rule->setPosition(middle.x, 5);
    row->addChild(rule);
    auto* label = CCLabelExt::create(text, "Arial", 15);
    label->setPosition(middle);
    row->addChild(label);
    return row;
}

CCScrollButton* CSelectMenu::row(int index) {
    auto* button = CCScrollButton::buttonWithFiles({}, 0);
    button->setImageForState(rowPicture(choices[index], true), CCScrollButton::Selected);
    button->setImageForState(rowPicture(choices[index], false), CCScrollButton::Normal);
    if (index == selected) button->setState(CCScrollButton::Selected);
    return button;
}

void CSelectMenu::choose(int index) {
    // Emptied first, so the listener may open the list anew. It may even destroy this menu, as the
    // dismissal afterwards uses only the local pointer.
    const Weak<CCModalLayer> list = std::exchange(window, nullptr);
    setSelectIndex(index);
    if (list) list->dimiss();
}

void CSelectMenu::close() {
    if (const Weak<CCModalLayer> list = std::exchange(window, nullptr)) list->dimiss();
}

void CSelectMenu::freeLayer() {
    // `opened` isn't reset when a list closes; `close` then finds no window and does nothing. A
    // destroyed menu leaves it null.
    if (opened) opened->close();
}

void CSelectMenu::notifyCCModalLayerDidDimiss(CCModalLayer*) {
    if (getDelegate()) getDelegate()->CSelectMenuCloseDelegate(this);
}
