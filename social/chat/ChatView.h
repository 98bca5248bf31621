#pragma once

#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "core/data/CChatMsgInfo.h"
#include "core/data/CFriendListData.h"

class ChatLines;
struct ChatNews;
struct ChatReceipt;

/** What strip and window differ in. Places are on the panel. */
struct ChatLayout {
    int background;
    Point panel; // on the view
    Rect lines;
    float textWidth;
    Point channelButton;
    Rect inputBox;
    Rect input, privateInput;
    Point friendMenu;
    Point sendButton;
    int sendPicture, sendPressedPicture;
    float buttonScale;
    const char *privatePlaceholder, *noFriends;
    bool goodsAsList; // in their popup
};

/** What the chat's strip and its window have in common: a speech bubble, and a panel with the lines, the
 *  choice of a channel or a friend, and an input. While the panel is open, it asks for new lines every ten
 *  seconds. */
class ChatView : public Node, protected CSelectMenuDelegate {
public:
    bool init(std::function<void()> bubblePressed);

    virtual void open();
    virtual void close();
    bool isOpen() const { return panel->isShown(); }

protected:
    explicit ChatView(const ChatLayout& layout) : layout(layout) {}

    /** Fills the panel, when it first opens. */
    virtual void initUI();

    /** An empty input in place of the last one. */
    virtual void makeInput(const Rect& area, const std::string& placeholder) = 0;
    virtual void setInput(const std::string& markup) = 0;
    virtual std::string inputMarkup() const = 0;
    /** What can be read. */
    virtual std::string inputText() const = 0;

    void btnSelected(CSelectMenu* menu, int index) override;
    virtual void makeRoomForKeyboard(bool isShown);

    Ref<Node> panel;
    ChatLines* lines = nullptr;

private:
    /** A message as it was when the player pressed the button. */
    struct Draft {
        std::string text, markup;
        int channel;
        CFriendDetailData receiver; // id 0: the whole channel
    };

    void addChannelMenu();
    void chooseChannel(int index);
    void showFriends(const CFriendListData& list, int channelBefore);
    void showWideInput();
    int currentChannel() const;

    void startPolling();
    void gameAction(float = 0);
    void heard(const ChatNews& news);

    void sendMessage();
    void askForPrice(int price, const Draft& draft);
    void send(const Draft& draft);
    void sent(const Draft& draft, const ChatReceipt& receipt);

    const ChatLayout& layout;
    Ref<CSelectMenu> channelMenu, friendMenu;
    std::vector<int> channels; // as in their menu
    int chosenChannel = -1;    // of these
    std::vector<CFriendDetailData> friends;
    CFriendDetailData receiver;
};
