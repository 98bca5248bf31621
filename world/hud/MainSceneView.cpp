/*
 * Builds a strip with a scrolling column of buttons, and slides it out over the upper edge and
 * back. One flag says where the strip is or is heading; the toggle and the calls from outside both
 * change it through showScrollMenu. When a call from outside closes the menu during a lesson, a
 * repeated check opens it again after the lesson.
 */
#include "world/hud/MainSceneView.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/data/CPublicData.h"

template <int page>
static void open() {
    make<ModelUI>(2, page);
}

static void openGuild() {
    // A gangId of 0 means that the player is in no guild, so the list of all guilds opens instead.
    make<ModelUI>(2, CMainSceneInfo::instance()->gangId ? MenuWindow::OwnGuild : MenuWindow::AllGuilds);
}

/** The beginners' guide goes on in the tab of the feature that it explains. */
static void openBag() {
    constexpr int StaysInFirstTab = 20;
    // Each pair is a guide index and its tab: with the guide at 22, the window turns to tab 3.
    constexpr std::pair<int, int> guidedTabs[] = {{10, 1}, {6, 2}, {22, 3}, {23, 4}};
    auto* window = make<ModelUI>(2, MenuWindow::Bag);
    const CPublicData& state = *CPublicData::instance();
    if (!state.getIsBeginGuider() || state.getGuideIndex() == StaysInFirstTab) return;
    for (const auto& [feature, tab] : guidedTabs)
        if (feature == state.getGuideIndex()) return window->setMenuItemSelectedIndex(tab, true);
    // Reached only when the guide is at an index without a pair above; its mark is then taken
    // away.
    BeginnersGuide::removeFlagAndArrow();
}

/** From below. */
constexpr struct {
    int picture;
    void (*open)();
} Buttons[] = {
    {60328, [] { openWindow("settings"); }}, {60468, openGuild},
    {60176, open<MenuWindow::Boards>},       {60057, open<MenuWindow::Friends>},
    {60055, open<MenuWindow::Combining>},    {60050, open<MenuWindow::Lineup>},
    {60053, open<MenuWindow::Heroes>},       {60051, openBag},
};
constexpr int GuidedButtons = 4; // the uppermost

constexpr int StripPicture = 60154, TogglePicture = 60710;
constexpr uint8_t StripOpacity = 200;
constexpr float MenuWidth = 50, MostHeight = 400, Padding = 5;
constexpr float SlideTime = 0.3f;
constexpr const char* AfterLesson = "afterLesson";

bool MainSceneView::init() {
    const Size window = Director::instance().size();
    Sprite* background = getCCSpriteByID(StripPicture);
    const Size picture = background->contentSize();
    background->setAnchor(0, 0);
    // Only the height is stretched to the window. The width stays the picture's own, which is what
    // the strip's place at the right edge is reckoned from.
    background->setScale(1, window.height / picture.height);
    background->setOpacity(StripOpacity);
    strip = Node::create();
    strip->setPosition(window.width - picture.width, 0);
    strip->addChild(background);
    addChild(strip.get());

    toggle = CCButton::buttonWithFiles(on(this, &MainSceneView::showScrollMenu), TogglePicture);
    const Size size = toggle->contentSize();
    toggle->setPosition(window.width - size.width / 2, window.height - size.height / 2);
    addChild(toggle.get(), 1);
    // The menu gets the height that is left below the toggle.
    addMenu(window.height - size.height);
    return true;
}

void MainSceneView::addMenu(float height) {
    const Rect frame{0, std::max(0.f, height - MostHeight), MenuWidth, height};
    menu = CCScrollMenu::CCScrollMenuWithFrame(CCScrollMenu::Vertical, frame);
    std::vector<CCScrollButton*> buttons;
    for (const auto& button : Buttons)
        buttons.push_back(CCScrollButton::buttonWithFiles(nullptr, button.picture));
    menu->setPadding(Padding);
    menu->setCanClickRepeat(true);
    // The tag serves as the index into the table, so the items have to be added in the table's
    // order.
    menu->setSelector([](CCScrollButton* button) { Buttons[button->tag()].open(); });
    menu->addMenuItems(buttons);
    menu->setContentOffset({menu->getContentLayer()->position().x, 0}, false); // its upper end
    strip->addChild(menu.get(), 1);
}

void MainSceneView::showScrollMenu() {
    // Every move of the menu ends a waiting check, which could otherwise undo what the player has
    // just chosen.
    unschedule(AfterLesson);
    menuOpen = !menuOpen;
    // A slide may still be under way: it is stopped, and the new one starts from wherever the
    // strip is. A strip hidden by an earlier slide has to be made visible before it can come back.
    strip->stopAllActions();
    strip->setVisible(true);
    const Point away{strip->position().x, Director::instance().size().height}, open{away.x, 0};
    if (menuOpen)
        strip->run(moveTo(SlideTime, open));
    else
        strip->run(sequence({moveTo(SlideTime, away), hide()}));
}

void MainSceneView::checkShowScrolMenu(bool show) {
    // The menu is toggled below, so a call for the state it already has must stop here, or it
    // would do the opposite.
    if (show == menuOpen) return;
    showScrollMenu();
    // Comes after showScrollMenu, which would cancel the check if it were scheduled earlier.
    if (!show) return comeBackAfterLesson();
    // Opening from outside skips the slide, so that a button returned by guideButton is already in
    // its final place when the guide marks it.
    strip->stopAllActions();
    strip->setPosition(strip->position().x, 0);
}

/** Unless the player moves the menu before. A page that leads through a lesson itself has taken it out of the
 *  client state, until its window closes. */
void MainSceneView::comeBackAfterLesson() {
    if (!CPublicData::instance()->getIsBeginGuider()) return;
    // The check repeats until showScrollMenu unschedules it, be it through the call in here or
    // through a press on the toggle.
    schedule(AfterLesson, 0, [this](float) {
        const CPublicData& state = *CPublicData::instance();
        const bool isOver = !state.getIsBeginGuider() && !state.getIsModalShow();
        // A press there ends a lesson, too, and would close the menu again.
        if (isOver && toggle->getState() != CCButton::Selected) checkShowScrolMenu(true);
    });
}

CCScrollButton* MainSceneView::getScrollBtn(int which) {
    if (which < 0 || which >= GuidedButtons) return nullptr;
    // The guide counts from the top, the table from below: with eight buttons, 0 gives index 7,
    // the bag, and 3 gives index 4.
    CCScrollButton* button = menu->getMenuItemAtIndex(int(std::size(Buttons)) - 1 - which);
    const Node* content = menu->getContentLayer();
    // How far the button's upper edge lies below that of the content: 60 for content 480 high and
    // an edge at 420.
    const float above = content->contentSize().height - button->box().top();
    menu->setContentOffset({content->position().x, menu->contentSize().height + above}, false);
    return button;
}
