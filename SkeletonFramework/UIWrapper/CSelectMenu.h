#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/CCScrollButton.h"

class CSelectMenu;

/** Hears what the player chooses. */
struct CSelectMenuDelegate : virtual Trackable {
    virtual void btnSelected(CSelectMenu* menu, int index) {}
    /** The list has closed, with a choice or without. */
    virtual void CSelectMenuCloseDelegate(CSelectMenu* menu) {}
};

/** A chooser: it shows the current choice beside a small arrow, and a tap opens a window with all of them.
 *
 *  A hidden one that is in no scene can open its window too: `btnEvent` does it. */
class CSelectMenu : public Layer, private CCModalLayerDelegate {
public:
    /** The first choice is the current one. */
    static CSelectMenu* initCSelectMenu(const std::vector<std::string>& choices) {
        return make<CSelectMenu>(Size{}, choices);
    }
    /** The title wraps in a box of that size. */
    static CSelectMenu* initCSelectMenuWithTitleSize(Size size, const std::vector<std::string>& choices) {
        return make<CSelectMenu>(size, choices);
    }
    bool init(Size titleBox, const std::vector<std::string>& choices);
    ~CSelectMenu() override;

    PROPERTY(Weak<CSelectMenuDelegate>, Delegate)

    /** Adds a choice. */
    void addMenuBtn(const std::string& text) { choices.push_back(text); }
    /** Shows a choice without telling the listener. False, and nothing happens, when there is none of that
     *  index. */
    bool setTitileByIndex(int index);
    /** The same, and tells the listener. */
    void setSelectIndex(int index);

    void setTitleLabel(const std::string& text);
    std::string getTitle() const { return title ? title->text() : ""; }
    /** The heading of the window, a text or its key. */
    void setTitle(const std::string& text) { heading = text; }
    /** Gives the title a button's pictures in place of the arrow. */
    void setbackgroundImage(int normal, int pressed, float fontSize);
    /** The middle of what the player taps, which lies far from the chooser's own origin. */
    Point buttonPlace() const;

    /** Opens the window. */
    void btnEvent();
    void close();
    /** Closes the window that is open, whosever it is: a change of scenes does it. */
    static void freeLayer();

private:
    CCScrollButton* row(int index);
    void choose(int index);
    void notifyCCModalLayerDidDimiss(CCModalLayer*) override;

    std::vector<std::string> choices;
    int selected = 0;
    std::string heading = "TPS_XZFL";
    Size titleBox;
    Weak<Label> title;
    Weak<CCModalLayer> window;
};
