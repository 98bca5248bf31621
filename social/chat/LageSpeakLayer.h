#pragma once

#include "SkeletonFramework/UIWrapper/CCHtmlFieldExt.h"
#include "core/data/CPetVectoData.h"
#include "social/chat/ChatView.h"

class CScrollTextLabel;
struct SpeakerSysData;

/** The chat's window. Beyond what the strip can, it links goods and heroes, clears the lines and chooses the
 *  channels to listen to. The latest shout of the strip stands on top. */
class LageSpeakLayer : public ChatView, private CCHtmlFieldExtDelegate {
public:
    LageSpeakLayer();
    bool init(std::function<void()> bubblePressed);

    void open() override;
    void close() override;
    void showShout(const SpeakerSysData& shout);

    bool touchBegan(const Touch&) override { return isOpen(); }

private:
    void initUI() override;

    void selectPack();
    void selectPet();
    void showHeroes(const CPetVectoData& list);
    void btnSelected(CSelectMenu* menu, int index) override;
    void clearScreen();

    void makeInput(const Rect& area, const std::string& placeholder) override;
    void setInput(const std::string& markup) override { input->setTextFieldString(markup); }
    std::string inputMarkup() const override { return input->getTextFieldString(); }
    std::string inputText() const override { return input->getShowString(); }
    void showPlaceholder(float = 0);
    void notifyKeyboardWillShow(CCHtmlFieldExt*, const KeyboardInfo&) override { makeRoomForKeyboard(true); }
    void notifyKeyboardWillHide(CCHtmlFieldExt*, const KeyboardInfo&) override { makeRoomForKeyboard(false); }

    Ref<CCHtmlFieldExt> input;
    Ref<CScrollTextLabel> shoutLine;
    Ref<CSelectMenu> heroMenu;
    std::vector<CPetVectoDetail> heroes; // as in their menu
};
