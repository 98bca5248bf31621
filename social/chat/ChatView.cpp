/*
 * Runs a chat panel: it polls for new lines while open, lets the player choose a channel or a
 * friend, and sends what is typed. The panel's content is made at the first `open`. Incoming lines
 * go through the shared store, `CChatMsgInfo`, and from there into the list. A message passes from
 * `sendMessage`, perhaps by way of a question about its price, to `send` and then `sent`, which
 * clears the input only if the server has accepted it.
 */
#include "social/chat/ChatView.h"

#include "GameUIs/Page.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "core/data/HistoryData.h"
#include "core/requests/CommerceRequests.h"
#include "core/requests/SocialRequests.h"
#include "social/chat/ChatLines.h"
#include "social/chat/ChatLinks.h"
#include "social/chat/ChatReplies.h"
#include "social/chat/channels.h"

constexpr Point ViewPlace{5, 5}, BubblePlace{20, 10};
constexpr Size ViewMargins{5, 40}, FriendTitle{60, 15};
constexpr int BubblePicture = 60420, BubblePressed = 60419, ChannelPicture = 60424, ChannelPressed = 60425;
constexpr int InputBoxPicture = 60428, DisabledPicture = 60421;
constexpr int PanelZ = 2, ControlZ = 3, BubbleZ = 10;
constexpr float ChannelFontSize = 14, KeyboardRise = 150;

constexpr float PollInterval = 10;
constexpr int AllFriends = 500;

/** Who wants to talk needs no guide. */
static void endGuide() {
    CPublicData& state = *CPublicData::instance();
    if (!state.getIsBeginGuider()) return;
    // In battle only the flag and arrow go; the guide itself stays on and isn't reported as done.
    if (!state.getIsInBattle()) {
        state.setIsBeginGuider(false);
        GameAction::Action3102(state.getGuideIndex() + FirstGuideId);
    }
    BeginnersGuide::removeFlagAndArrow();
}

// Makes just the bubble and an empty, hidden panel, so a chat that is never opened costs little.
bool ChatView::init(std::function<void()> bubblePressed) {
    Sprite* background = getCCSpriteByID(layout.background);
    const Size size = background->contentSize();
    setPosition(ViewPlace);
    setContentSize({size.width + ViewMargins.width, size.height + ViewMargins.height});
    setTouch(TouchMode::single, TouchPriority::Control);

    panel = put(this, Node::create(), layout.panel, PanelZ);
    panel->setContentSize(size);
    panel->setVisible(false);
    put(panel, background, Rect({}, size).center());

    // The guide ends first, before the press changes what is on the screen.
    const auto press = [bubblePressed] {
        endGuide();
        bubblePressed();
    };
    put(this, CCButton::buttonWithFiles(press, BubblePicture, BubblePressed), BubblePlace, BubbleZ);
    return true;
}

void ChatView::initUI() {
    // The links come before the lines, whose taps they receive.
    auto* links = put(panel, make<ChatLinks>(layout.goodsAsList, on(this, &ChatView::setInput)), {});
    lines = put(panel, make<ChatLines>(layout.lines.size(), layout.textWidth, on(links, &ChatLinks::follow)),
                layout.lines.origin());

    const Rect& box = layout.inputBox;
    put(panel, DecoratedBox::decoratedBoxWithFile(InputBoxPicture, box.width, box.height), box.center());
    showWideInput();
    addChannelMenu();
    auto* button = CCButton::buttonWithFiles(on(this, &ChatView::sendMessage), layout.sendPicture,
                                             layout.sendPressedPicture, DisabledPicture);
    button->setTitleForState(CCLocalizedString("M_H_FSONG"), CCButton::Normal);
    put(panel, button, layout.sendButton, ControlZ)->setScale(layout.buttonScale);
    beginListening();
}

void ChatView::open() {
    // `lines` also serves as the sign that the content has been made.
    if (!lines) initUI();
    panel->setVisible(true);
    setTouchEnabled(true);
    lines->reload();
    // `reload` alone would keep the place of somebody who was reading older lines before the view
    // was closed.
    lines->scrollToNewest();
    startPolling();
}

void ChatView::close() {
    // Makes it harmless to close a view twice, as `ChatPiece::collapse` may do.
    if (!panel->isVisible()) return;
    Notifications::instance().post("FORCE_KEYBOARD_HIDE");
    CSelectMenu::freeLayer();
    panel->setVisible(false);
    setTouchEnabled(false);
    // A reply still under way is dropped in `gameAction`, since the view is no longer open.
    unschedule(&ChatView::gameAction);
}

void ChatView::makeRoomForKeyboard(bool isShown) {
    // Reckoned from the layout, not from the present place, so that repeated calls don't add up.
    panel->setPosition(layout.panel + Point{0, isShown ? KeyboardRise : 0});
}

// --- whom the player talks to

void ChatView::addChannelMenu() {
    std::vector<std::string> names;
    for (const CChatCfgDetail& channel : shownChannels()) {
        // Ids and names are filled side by side: the index that the menu reports is also the index
        // in `channels`.
        channels.push_back(channel.channelId);
        names.push_back(channel.channelName);
    }
    // Without channels there is no menu, and `currentChannel` gives 0.
    if (channels.empty()) return;
    // The last channel is chosen at the start.
    chosenChannel = int(channels.size()) - 1;
    channelMenu = CSelectMenu::initCSelectMenu(names);
    channelMenu->setTitileByIndex(chosenChannel);
    channelMenu->setbackgroundImage(ChannelPicture, ChannelPressed, ChannelFontSize);
    channelMenu->setDelegate(this);
    channelMenu->setScale(layout.buttonScale);
    // Where the button lies while the menu is at the origin, with its scale, which must therefore
    // be set before. If that is (30, 0) and the layout wants (200, 10), the menu goes to (170,
    // 10).
    const Point button = channelMenu->toParent()(channelMenu->buttonPlace());
    put(panel, channelMenu.get(), layout.channelButton - button, ControlZ);
}

int ChatView::currentChannel() const { return channels.empty() ? 0 : channels[chosenChannel]; }

void ChatView::btnSelected(CSelectMenu* menu, int index) {
    if (menu == channelMenu) chooseChannel(index);
    if (menu == friendMenu) receiver = friends[index];
}

void ChatView::chooseChannel(int index) {
    // Kept so that `showFriends` can go back if there is nobody to talk to.
    const int before = std::exchange(chosenChannel, index);
    // A message with a receiver is treated as private, so the friend chosen before mustn't stay
    // behind in another channel.
    receiver = {};
    // On the way from another channel to the private one, the wide input stays until the friends
    // arrive.
    if (friendMenu || currentChannel() != PrivateChannel) showWideInput();
    if (currentChannel() != PrivateChannel) return;
    GameAction::Action4001(AllFriends, 0, 0).then(this, [this, before](const CFriendListData& list) {
        // The player may have chosen another channel before the reply came.
        if (currentChannel() == PrivateChannel) showFriends(list, before);
    });
}

void ChatView::showWideInput() {
    if (friendMenu) friendMenu->removeFromParent();
    friendMenu = nullptr;
    makeInput(layout.input, CCLocalizedString("L_C_LTTIPS"));
}

void ChatView::showFriends(const CFriendListData& list, int channelBefore) {
    if (list.friends.empty()) {
        // With no friends the private channel is of no use, so both the choice and the menu's
        // title return to the channel before.
        chosenChannel = channelBefore;
        channelMenu->setTitileByIndex(chosenChannel);
        notify(CCLocalizedString(layout.noFriends));
        return;
    }
    friends = list.friends;
    // The first friend is the receiver until the player chooses another.
    receiver = friends.front();
    std::vector<std::string> names;
    for (const CFriendDetailData& person : friends) names.push_back(person.name);
    if (friendMenu) friendMenu->removeFromParent();
    friendMenu = put(panel, CSelectMenu::initCSelectMenuWithTitleSize(FriendTitle, names), layout.friendMenu,
                     ControlZ);
    friendMenu->setDelegate(this);
    makeInput(layout.privateInput, CCLocalizedString(layout.privatePlaceholder));
}

// --- listening

void ChatView::startPolling() {
    // Stops the running timer first, so that a restart leaves only one. Then it asks at once and
    // counts the interval anew; `sent` uses this to bring a public line back without a wait.
    unschedule(&ChatView::gameAction);
    if (!panel->isVisible()) return;
    gameAction();
    schedule(&ChatView::gameAction, PollInterval);
}

void ChatView::gameAction(float) {
    // Remembered to recognise a late reply. If two polls go out with 40 and the first reply moves
    // the store to 52, the second no longer matches and is dropped.
    const int index = CChatMsgInfo::instance()->lastIndex;
    GameAction::Action30000(CMainSceneInfo::instance()->userId, polledChannels(), index)
        .then(this, [this, index](const ChatNews& news) {
            // Of two polls that were under way together, the second would bring the same lines again.
            if (isOpen() && index == CChatMsgInfo::instance()->lastIndex) heard(news);
        });
}

void ChatView::heard(const ChatNews& news) {
    CChatMsgInfo& store = *CChatMsgInfo::instance();
    store.lastIndex = news.index;
    store.lastCount = int16_t(news.messages.size());
    // Counts on even when old messages are removed below: `ChatLines::reload` learns from it how
    // many lines are new.
    store.total += store.lastCount;
    if (news.messages.empty()) return;
    std::vector<CChatMsgDetail>& messages = store.messages;
    messages.insert(messages.end(), news.messages.begin(), news.messages.end());
    // Removes the oldest: 48 messages and 5 new ones make 53, so the first 3 go.
    if (messages.size() > ChatLines::Most) messages.erase(messages.begin(), messages.end() - ChatLines::Most);
    lines->reload();
}

// --- talking

static const CSpeakSenstiveInfo* sensitiveWordIn(const std::string& text) {
    // The first match in the table's order is the one named to the player. An empty entry has to
    // be skipped, as it would be found in every text.
    for (const CSpeakSenstiveInfo& listed : CSpeakSenstiveData::instance()->words)
        if (!listed.word.empty() && text.find(listed.word) != text.npos) return &listed;
    return nullptr;
}

void ChatView::sendMessage() {
    // One copy of everything, since the question and the reply come later, when the player may
    // have changed the text, channel or friend.
    const Draft draft{inputText(), inputMarkup(), currentChannel(), receiver};
    if (draft.markup.empty()) return;
    const bool isPrivate = draft.receiver.userId != 0;
    // Happens while the list of friends is still on its way.
    if (draft.channel == PrivateChannel && !isPrivate) {
        notify(CCLocalizedString("L_C_LTTIPS4"));
        return;
    }
    const CChatCfgDetail* channel = channelRow(draft.channel);
    // A channel without a row costs nothing. For the others the message goes on only from the
    // answer to the question.
    if (channel && channel->price >= 1 && HistoryData::instance()->askBeforePaidChat)
        return askForPrice(channel->price, draft);
    // What is said in a channel is the server's to judge.
    if (const CSpeakSenstiveInfo* listed = isPrivate ? sensitiveWordIn(draft.text) : nullptr)
        return CCAlertLayer::showTips(strFormat(CCLocalizedString("L_C_SENSTIVE"), listed->word));
    send(draft);
}

void ChatView::askForPrice(int price, const Draft& draft) {
    const auto pay = [this, draft](CCAlertLayer* question) {
        // Written only when the player agrees to pay; the switch turned on means no more
        // questions.
        HistoryData::instance()->askBeforePaidChat = !question->getSwitchBtnState();
        send(draft);
    };
    CCAlertLayer* question = ask(strFormat(CCLocalizedString("L_C_LTTIPS3"), price), on(this, pay));
    question->initSwitchBtn("不再提示该消息");
    question->closeWith(this);
}

void ChatView::send(const Draft& draft) {
    const CMainSceneInfo& role = *CMainSceneInfo::instance();
    GameAction::Action30001(role.userId, draft.channel, role.roleName, draft.text, draft.markup,
                            draft.receiver.userId)
        .then(this, [this, draft](const ChatReceipt& receipt) { sent(draft, receipt); });
}

void ChatView::sent(const Draft& draft, const ChatReceipt& receipt) {
    // The text stays in the input, so that the player can change it and try again.
    if (receipt.status == 0) {
        notify(resultText(false, receipt.message));
        return;
    }
    setInput("");
    // A public line isn't added here: the poll brings it back from the server, and adding it too
    // would show it twice.
    if (draft.receiver.userId == 0) {
        startPolling();
    } else { // the server tells a private line to its receiver only
        CChatMsgInfo& store = *CChatMsgInfo::instance();
        // `senderId` holds the receiver here; the kind `OwnCopy` tells `ChatLines` to take the
        // player as the author.
        store.messages.push_back({.kind = OwnCopy,
                                  .senderId = draft.receiver.userId,
                                  .senderName = draft.receiver.name,
                                  .content = draft.markup,
                                  .channel = PrivateChannel});
        // Without this, `reload` would count no new line and move the reader's place wrongly.
        ++store.total;
        lines->reload();
    }
    // Also for a public line that is yet to come: from the bottom, the next `reload` follows it.
    lines->scrollToNewest();
    UIViewControll::updataAllData();
}
