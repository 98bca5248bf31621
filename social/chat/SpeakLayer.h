#pragma once

#include "SkeletonFramework/UIWrapper/CCTextFieldExt.h"
#include "social/chat/ChatView.h"

class RunningLine;
struct SpeakerSysData;

/** The chat's strip in the corner of the display, with an input for plain text. Collapsed it is only the
 *  bubble. Shouts that aren't for the loudspeaker run above it, open or not. */
class SpeakLayer : public ChatView, private CCTextFieldExtDelegate {
public:
    using Shouted = std::function<void(const SpeakerSysData&)>;
    SpeakLayer();
    /** `shouted` hears of each shout as it begins to run. */
    bool init(std::function<void()> bubblePressed, Shouted shouted);

    void open() override;
    void close() override;

    /** There are new shouts. */
    void startSpeaker();
    bool touchBegan(const Touch& touch) override { return panel->isTouchedAt(touch.position); }

private:
    void initUI() override;
    void labelMoveEnd();

    void makeInput(const Rect& area, const std::string& placeholder) override;
    void setInput(const std::string& text) override { input->setTextFieldString(text); }
    std::string inputMarkup() const override { return input->getTextFieldString(); }
    std::string inputText() const override { return inputMarkup(); }
    void makeRoomForKeyboard(bool isShown) override;
    void notifyKeyboardWillShow(CCTextFieldExt*, const KeyboardInfo&) override { makeRoomForKeyboard(true); }
    void notifyKeyboardWillHide(CCTextFieldExt*, const KeyboardInfo&) override { makeRoomForKeyboard(false); }

    Ref<CCTextFieldExt> input;
    RunningLine* marquee = nullptr;
    Ref<Node> marqueeGround;
    bool isFirstShout = true; // after a silence; it rests before it runs
    Shouted shouted;
};
