/*
 * Builds the chat's large view on top of ChatView: a field that can hold links, a column of
 * buttons, and a line for the latest shout. The base opens, closes and sends, and reaches the
 * field through makeInput, setInput and the two readers. Picked goods and heroes both end as link
 * markup in that field, goods from a popup's callback and heroes by way of a request and a menu.
 * Between open and close a scheduled check keeps the placeholder right.
 */
#include "social/chat/LageSpeakLayer.h"

#include "GameUIs/lists/PopEmailGoodsLayer.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/requests/ItemRequests.h"
#include "core/text/CCLocalizedString.h"
#include "social/chat/ChatLines.h"
#include "social/chat/channelSettings.h"

// Both inputs end at x 350 (82 + 268 and 160 + 190), so the private one only gives up 78 points at
// its left. ChatView keeps a reference to this layout, which therefore has to outlive the view.
constexpr ChatLayout Window{.background = 60417,
                            .panel = {-5, 20},
                            .lines = {76, 47, 390, 160},
                            .textWidth = 380,
                            .channelButton = {37, 26},
                            .inputBox = {73, 8.5f, 330, 35},
                            .input = {82, 18.5f, 268, 15},
                            .privateInput = {160, 18.5f, 190, 15},
                            .friendMenu = {38, 20},
                            .sendButton = {438, 26},
                            .sendPicture = 60426,
                            .sendPressedPicture = 60427,
                            .buttonScale = 1,
                            .privatePlaceholder = "L_C_LTTIPS",
                            .noFriends = "A_MYHYTS",
                            .goodsAsList = false};
constexpr int LongestInput = 250; // in characters, with the tags of its links
constexpr int DeletePicture = 60347;

constexpr Point FirstButton{37, 80}, ButtonStep{0, 40};
constexpr int ButtonPicture = 60422, ButtonPressed = 60423, ButtonDisabled = 60421;

constexpr Rect ShoutFrame{74, 213, 390, 68};
constexpr Point HornPlace{37, 250};
constexpr int HornPicture = 60307;

LageSpeakLayer::LageSpeakLayer() : ChatView(Window) {}

bool LageSpeakLayer::init(std::function<void()> bubblePressed) {
    ChatView::init(std::move(bubblePressed));
    setVisible(false);
    // Made here and not in initUI, which waits for the first opening: showShout uses this line and
    // may be called before that.
    shoutLine = CScrollTextLabel::CScrollTextLabelWithFrame(ShoutFrame);
    shoutLine->setContetColor(TextColor::Gold);
    panel->addChild(shoutLine);
    return true;
}

void LageSpeakLayer::initUI() {
    ChatView::initUI();
    put(panel, getCCSpriteByID(HornPicture), HornPlace);
    const std::pair<const char*, std::function<void()>> buttons[] = {
        {"S_BG", on(this, &LageSpeakLayer::selectPack)},
        {"S_CW", on(this, &LageSpeakLayer::selectPet)},
        {"L_C_CLEAR", on(this, &LageSpeakLayer::clearScreen)},
        {"L_C_LABEL", [this] { channelConfigLayer(this); }},
    };
    // From the bottom up, the four buttons stand at y 80, 120, 160 and 200, in the order of the
    // table.
    Point place = FirstButton;
    for (const auto& [title, press] : buttons) {
        auto* button =
            put(panel, CCButton::buttonWithFiles(press, ButtonPicture, ButtonPressed, ButtonDisabled), place);
        button->setTitleForState(CCLocalizedString(title), CCButton::Normal);
        place = place + ButtonStep;
    }
}

void LageSpeakLayer::open() {
    setVisible(true);
    ChatView::open();
    schedule(&LageSpeakLayer::showPlaceholder);
}

void LageSpeakLayer::close() {
    // For a hidden window this does nothing, so neither the base's close nor freeLayer runs a
    // second time.
    if (!isVisible()) return;
    ChatView::close();
    PopEmailGoodsLayer::freeLayer();
    unschedule(&LageSpeakLayer::showPlaceholder);
    setVisible(false);
}

void LageSpeakLayer::showShout(const SpeakerSysData& shout) {
    // The sender comes first, then the content. Both are filled in after the format has been read,
    // so a name can't add tags to it.
    shoutLine->setCells(renderShout("【%s】: %s", shout));
}

// --- the input

void LageSpeakLayer::makeInput(const Rect& area, const std::string& placeholder) {
    // The base asks for a new field whenever the area changes; the first time there is none to
    // remove.
    if (input) input->removeFromParent();
    input = CCHtmlFieldExt::CCHtmlFieldExtWithConfigure(area, "Arial", 12, placeholder, Align::left);
    input->setTextNumLimited(LongestInput);
    input->createDelButton(DeletePicture, 0, "删 除");
    input->setTextFieldDelegate(this);
    panel->addChild(input);
    // Sets the new field right at once, without waiting for the scheduled check.
    showPlaceholder();
}

/** It stands in the engine's field, which is hidden otherwise. */
void LageSpeakLayer::showPlaceholder(float) {
    TextField* field = input->getTextfieldTTF();
    // All three must hold, so the placeholder goes as soon as the field is attached, before a
    // letter is typed.
    field->setVisible(input->getTextFieldString().empty() && field->text().empty() && !field->isAttached());
}

// --- the buttons

void LageSpeakLayer::selectPack() {
    PopEmailGoodsLayer::create(
        on(this, [this](const CPackInfoDetail& stack) { input->appendUrlString(itemLink(stack)); }));
}

void LageSpeakLayer::selectPet() { GameAction::Action8030().then(this, &LageSpeakLayer::showHeroes); }

void LageSpeakLayer::showHeroes(const CPetVectoData& list) {
    // The answer can arrive after the player has closed the window, and then no menu may appear.
    if (!isOpen() || list.pets.empty()) return;
    heroes = list.pets;
    heroMenu = CSelectMenu::initCSelectMenu({});
    for (const CPetVectoDetail& hero : heroes) heroMenu->addMenuBtn(hero.name);
    heroMenu->setDelegate(this);
    heroMenu->btnEvent();
}

void LageSpeakLayer::btnSelected(CSelectMenu* menu, int index) {
    // The channel and friend menus report here too and belong to the base. Until heroes have
    // arrived, heroMenu is null and every menu goes there.
    if (menu != heroMenu) return ChatView::btnSelected(menu, index);
    // The menu was filled in the order of `heroes`, so index 2 is heroes[2]. A kind without a row
    // in the table yields an empty link.
    input->appendUrlString(heroLink(heroes[index].petId, heroes[index].typeId));
}

/** The last index stays, or the next poll would bring the lines back. */
void LageSpeakLayer::clearScreen() {
    // Copied before forceInstance, since the new store doesn't know the old one's index.
    const int lastIndex = CChatMsgInfo::instance()->lastIndex;
    CChatMsgInfo::forceInstance()->lastIndex = lastIndex;
    lines->reload();
}
