/*
 * Builds the chat's small view on ChatView, with a plain text field and a marquee that plays
 * shouts one after another. startSpeaker or the first opening sets labelMoveEnd going, and the
 * marquee calls it again at the end of each text until the list is used up. The place in the list
 * is kept in SpeakerInfoData, so a new view goes on where the last one stopped.
 */
#include "social/chat/SpeakLayer.h"

#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/SpeakerInfoData.h"
#include "social/chat/RunningLine.h"
#include "social/chat/chatText.h"

constexpr ChatLayout Strip{.background = 60418,
                           .panel = {0, 20},
                           .lines = {7, 37, 300, 155},
                           .textWidth = 296,
                           .channelButton = {27, 20},
                           .inputBox = {50, 2.5f, 200, 35},
                           .input = {58, 12.5f, 184, 15},
                           .privateInput = {135, 12.5f, 107, 15},
                           .friendMenu = {15, 14},
                           .sendButton = {279, 20},
                           .sendPicture = 60422,
                           .sendPressedPicture = 60423,
                           .buttonScale = 0.8f,
                           .privatePlaceholder = "L_C_LTTIPS2",
                           .noFriends = "L_C_LTNOFRIEND",
                           .goodsAsList = true};
constexpr int LongestInput = 150; // in bytes

constexpr Size Slit{300, 22};
constexpr uint8_t GroundOpacity = 225;
constexpr Point MarqueeCollapsed{5, 35}, MarqueeOpen{5, 219};
constexpr RunningLine::Pace Pace{.speed = 22.5f, .runOut = 310};
constexpr const char* ShoutFormat = "<vuk><1>【%s】<1/><2>125,254,125<2/><vuk/>:%s";

SpeakLayer::SpeakLayer() : ChatView(Strip) {}

bool SpeakLayer::init(std::function<void()> bubblePressed, Shouted onShout) {
    ChatView::init(std::move(bubblePressed));
    shouted = std::move(onShout);
    // A child of the view and not of the panel, and made before the first opening, so that shouts
    // also run while the panel is closed.
    marquee = put(this, make<RunningLine>(Slit, Pace, on(this, &SpeakLayer::labelMoveEnd)), MarqueeCollapsed);
    marqueeGround = put(marquee, ColorLayer::create(Black, GroundOpacity, Slit), {});
    marqueeGround->setVisible(false);
    return true;
}

void SpeakLayer::initUI() {
    ChatView::initUI();
    // Without the check, the first opening would cut off a shout that is still running.
    if (!marquee->isUnderWay()) labelMoveEnd(); // what the last area has left unsaid
}

void SpeakLayer::open() {
    ChatView::open();
    marquee->setPosition(MarqueeOpen);
}

void SpeakLayer::close() {
    ChatView::close();
    marquee->setPosition(MarqueeCollapsed);
}

void SpeakLayer::makeInput(const Rect& area, const std::string& placeholder) {
    if (input) input->removeFromParent();
    input = CCTextFieldExt::CCTextFieldExtWithConfigure(area, "Arial", 12, placeholder, Align::left);
    input->setTextNumLimited(LongestInput);
    input->setTextFieldDelegate(this);
    // A long text grows upwards and out of sight, so that the player sees what they type.
    input->setClipsToBounds(true);
    input->getTextfieldTTF()->setAnchor(0, 0);
    input->getTextfieldTTF()->setPosition(0, 0);
    panel->addChild(input);
}

/** Up there the buttons and the money would lie on the lines. */
void SpeakLayer::makeRoomForKeyboard(bool isShown) {
    ChatView::makeRoomForKeyboard(isShown);
    // The parent is what has to rise, because a z of the strip's own would only order it among its
    // siblings.
    parent()->setZ(isShown ? AreaZ::GoldValue + 1 : AreaZ::Chat);
}

// --- shouts

void SpeakLayer::startSpeaker() {
    // A running shout isn't waited for: labelMoveEnd puts the next one in its place.
    if (!SpeakerInfoData::instance()->otherList().empty()) labelMoveEnd();
}

void SpeakLayer::labelMoveEnd() {
    SpeakerInfoData& news = *SpeakerInfoData::instance();
    // A copy, so `shout` below stays valid whatever the callback does to the store.
    const std::vector<SpeakerSysData> shouts = news.otherList();
    // With three shouts and shownIndex 2, the third runs and the index becomes 3. At its end 3 < 3
    // fails, and the strip falls silent.
    const bool hasMore = news.shownIndex < std::ssize(shouts);
    marqueeGround->setVisible(hasMore);
    if (!hasMore) {
        isFirstShout = true;
        return marquee->stop();
    }
    const SpeakerSysData& shout = shouts[news.shownIndex++];
    shouted(shout);
    // The exchange yields true only for the first shout after a silence; those that follow run
    // without a rest.
    marquee->start(renderShout(ShoutFormat, shout), TextColor::Gold, std::exchange(isFirstShout, false));
}
