#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/CCSlider.h"
#include "SkeletonFramework/UIWrapper/CCTextFieldExt.h"

class CCAlertLayer;

/** Hears which button of a message box was pressed. Who opens several tells them apart by their tags. */
struct CCAlertDelegate : virtual Trackable {
    virtual void pressSure(CCAlertLayer* alert) {}
    virtual void pressCancel(CCAlertLayer* alert) {}
    /** The box stays open. */
    virtual void pressMid(CCAlertLayer* alert) {}
    /** Plus, minus, the slider or typing has changed what stands in the field. */
    virtual void changeTextFiledText(CCAlertLayer* alert) {}
};

/** The game's message box: a title, a text and up to three buttons, if need be with a field to write in.
 *
 *  It is open as soon as it is made. Without a button it is a notice: it goes after 3 seconds or at a touch
 *  anywhere. */
class CCAlertLayer : public Layer,
                     public CCModalLayerDelegate,
                     public CCTextFieldExtDelegate,
                     public CCSliderDelegate {
public:
    static CCAlertLayer* alert(float width = 300, float height = 200) {
        return make<CCAlertLayer>(Size{width, height});
    }
    bool init(Size size);

    /** Both may have markup. The box grows with the text, and one that is too long for the screen scrolls.
     *  Without a title nothing happens. */
    void setAlertLayer(const std::string& title, const std::string& text, Align align = Align::center);
    /** For long texts: the player scrolls through it. */
    void createScrollLb(const std::string& title, const std::string& text);
    /** Puts a coloured name in place of the title. */
    void setItemName(const std::string& text, Color color);
    /** Another frame, by picture id. */
    void setBackGroundImage(int picture);

    /** Without a title the buttons read "确定" and "取消". There is one of each kind at most. */
    void initSureBtnAndCanBtn(const std::string& sure = "", const std::string& cancel = "");
    void initSureBtn(const std::string& title = "");
    void initMidBtn(const std::string& title = "");
    /** An empty title leaves the button as it is. */
    void setSureAndCancelTitle(const std::string& sure, const std::string& cancel);
    CCButton* getSureBtn() const { return button(SureTag); }
    CCButton* getCancelBtn() const { return button(CancelTag); }
    CCButton* getMidBtn() const { return button(MidTag); }

    PROPERTY(Weak<CCAlertDelegate>, Delegate)
    /** What the sure and the cancel button do, besides telling the listener. */
    void setHandler(Handler<CCAlertLayer> sure, Handler<CCAlertLayer> cancel = {}) {
        onSure = std::move(sure);
        onCancel = std::move(cancel);
    }

    /** "Don't ask again", unless the text says something else. */
    void initSwitchBtn(const std::string& text = "");
    /** Whether it is ticked. Each question that can be spared keeps the answer in a flag of its own. */
    bool getSwitchBtnState() const;

    /** A field for a line of text, or with `numeric` for a number, which a slider chooses too. `limit` is the
     *  most bytes and the slider's end. A number to begin with brings a minus, and a plus that stops
     *  at the slider's end. */
    void setTextField(const std::string& placeholder, bool numeric, int limit, int initialNumber, Size size,
                      float yOffset = 0);
    /** A field for a longer text. */
    void setInputText(const std::string& placeholder, int limit);
    void setText(const std::string& text);
    /** What stands in the field; nothing without one. */
    std::string getText() const;

    /** Whether a touch anywhere closes the box. */
    PROPERTY(bool, IsCanTouchd, true)
    /** Closes the box after so many seconds from now; 0 for never. */
    void setDismissTime(float seconds);
    void close() { modal->dimiss(); }
    /** Closes the box when the screen that has asked ends or is hidden. */
    void closeWith(Trackable* owner);
    /** For more to lie in the box. */
    CCModalLayer* getModalLayer() const { return modal.get(); }

    /** A short text that rises from the middle of the screen and fades. */
    static void showTips(const std::string& text);

    /** Choices not to be asked again; the pages that ask keep them here. */
    static inline bool mIsShowSuitShow = false, mIsShowEvolutionShow = false, mIsShowRecuitShow = false;

    bool touchBegan(const Touch& touch) override;

protected:
    /** If not, the sure button does nothing, and the box stays open. */
    virtual bool takesSure() { return true; }
    CCTextFieldExt* field() const { return modal->childByTag<CCTextFieldExt>(FieldTag); }

private:
    enum Tag {
        MinusTag = 99,
        PlusTag = 101,
        BodyTag = 10001,
        FieldTag = 10101,
        SureTag = 10202,
        SwitchTag = 10203,
        CancelTag = 10303,
        MidTag = 10304,
    };
    CCButton* button(int tag) const { return modal->childByTag<CCButton>(tag); }
    void setBareTitle(Node* title, float depth);
    void addScrollingText(const std::string& text);
    void growFor(const std::string& text, float height);
    void addButton(int tag, const std::string& title, int side, void (CCAlertLayer::*press)());
    void addField(const Rect& area, const std::string& placeholder, Align align, Size background, int limit);
    void addNumberButton(int tag, int picture, int step, int highest);
    void addSlider(int least, int most);
    void showNumber(int number);

    void sureBtnClicked();
    void cancelBtnClicked();
    void midBtnClicked();
    void didMoveSlider(CCSlider* slider, float value) override { showNumber(int(value)); }
    void notifyTextChanged(CCTextFieldExt*) override;
    void notifyKeyboardWillShow(CCTextFieldExt*, const KeyboardInfo&) override;
    void notifyKeyboardWillHide(CCTextFieldExt*, const KeyboardInfo&) override { raise(0); }
    void raise(float height);

    Weak<CCModalLayer> modal; // holds this and all that can be seen
    Handler<CCAlertLayer> onSure, onCancel;
    float raised = 0; // out of the keyboard's way
};

/** Tells the player something. */
CCAlertLayer* notify(const std::string& text);
/** Asks the player, who may also say no. */
CCAlertLayer* ask(const std::string& text, Handler<CCAlertLayer> onYes);
/** Has the player write a text of at most `limit` bytes. What is asked for stands in the title. */
CCAlertLayer* askForText(const std::string& title, const std::string& placeholder, int limit,
                         std::function<void(const std::string& text)> onText);
