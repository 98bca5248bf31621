#pragma once

#include "GameUIs/guide/GuideTip.h"
#include "core/net/CmdHandleDelegate.h"

#include <array>
#include <set>

/** Leads new players from control to control: it points at the one to press next, tells why, and lets
 *  nothing else be touched. A button skips all that.
 *
 *  A screen that takes part asks for each step and clears up behind it:
 *
 *      CPublicData::instance()->setGuideStepIndex(2);
 *      BeginnersGuide::instance()->setRectByButton(forgeButton);
 *      …
 *      BeginnersGuide::removeFlagAndArrow();
 *
 *  What the player reads is the text of that step in table 9047.
 *
 *  Nobody stays locked in: the button is always there, and a mark goes with its target, and steps aside while
 *  that can't be pressed. */
class BeginnersGuide : public CmdHandleDelegate {
public:
    /** Makes it if there is none. It listens to the server from then on. */
    static BeginnersGuide* instance();
    /** For whoever only looks or takes something away: null if there is none. */
    static BeginnersGuide* find();
    static void freeInstance();

    // Each of these replaces the last step. It lies on the running scene if no parent is given. A target that
    // is null or has no parent changes nothing.

    /** With a second target that one shines and is pointed at, while the first can be touched. */
    void setRectByButton(Node* target, Node* parent = nullptr, Node* secondTarget = nullptr);
    void setRectByNode(Node* target, Node* parent = nullptr);
    /** With a frame around the target, in a screen that stays bright. */
    void setRectTaskGuide(Node* target, Node* parent = nullptr);
    /** Both shine, and the first can be touched: to drag it to the second. So can all in `reach`. */
    void setRectByTwoNode(Node* target, Node* secondTarget, bool showArrow, Node* parent = nullptr,
                          Node* reach = nullptr);
    /** Parts of the screen, or of `from`, with which the mark then goes. */
    void setRectWithParent(Rect area, Node* parent = nullptr, Rect secondArea = {}, Node* from = nullptr);

    /** The last step belongs to a lesson of the handbook, and so does its skip button. All others belong to the
     *  feature that the server names. */
    void setIsLesson() { isLesson = true; }
    /** Whether there is something to do for this row of a lesson. Not if a page that has had it only looks
     *  again. */
    bool isNews(const void* row);
    /** Whose mark is on. A page that looks again may have built the marked control anew, and marks it again. */
    const void* markedRow = nullptr;
    /** Whether a lesson may mark anything at this step. */
    bool mayMark(int lessonStep);
    /** The server has refused what the marks led to, or its answer is lost. The lesson runs on, but until a page
     *  opens anew it marks none of its steps a second time. */
    void refused();

    /** Does nothing if there is no guide. */
    static void removeFlagAndArrow();
    /** None while it steps aside. */
    std::optional<GuideMark> mark() const;

    // The parts of a step, each in place of the one there was. Without a step they do nothing.

    void setLayerRect();
    void setArrow(bool skipAtCorner);
    void setTips(const std::string& text);
    /** A button over the target, which then leads on to the main node. */
    void initRectBtn();

    enum Side { Left, Right, Above, Below };
    /** Where an arrow has most room beside a part of the window. */
    static Side roomiestSide(const Rect& area);

    /** What the screen wants pointed at later. */
    void setMainNode(Node* node);
    Node* getMainNode() const { return mainNode.get(); }
    void setMainNode2(Node* node) { mainNode2 = node; }
    Node* getMainNode2() const { return mainNode2.get(); }
    bool attached = false; // the main node still waits for that
    /** The parent that the scene on screen has for the next step. */
    void setParentScene(Node* node);
    Node* getParentScene() const { return parentScene.get(); }

    /** The feature that the server wants explained; 0 for none. */
    static int getGuideIndex();
    static void setGuideIndex(int index);
    /** Whether that is this one, at whatever step. It guards marks only: a request 1205 leaves without it. */
    static bool checkGuideIndex(int index, int step) { return getGuideIndex() == index; }
    std::string getTips() const;
    int arrowCount = 0; // since the index was last set

    /** The skip button ends the lesson, or what the server names until that is another feature. */
    void btnEvent();
    /** The button over the target. */
    void flagEvent();

    void cmdHandle(ByteArray* packet) override;

private:
    /** Its places are in the window. */
    struct Step {
        Rect hole;                  // only there touches get through
        Rect goal;                  // the arrow points at it
        std::vector<Rect> glows;    // without any, there is a frame around the hole
        std::optional<Rect> second; // stays bright as well
        bool isDrag = false, showsArrow = true;
    };
    void highlight(Node* parent, const Step& step, Node* target);
    void watchTarget();
    void showParts(bool shows);
    /** Whether there is something to point at. The main node then has had its turn. */
    bool accept(Node* target);

    enum Part { Frame, Dim, Glow, SecondGlow, Blockers, Arrow, Skip, Hole, Tip, PartCount };
    void put(int part, Node* node, Point place, int z);

    Step step;
    bool isLesson = false;
    // Of the lesson, since a page has opened.
    std::set<int> markedSteps, refusedSteps;
    std::set<const void*> rows;
    Weak<Node> marked; // null for a bare area
    Weak<Node> holder; // null while there is no step
    std::array<Weak<Node>, PartCount> parts;
    Side side = Left; // where the arrow stands
    Weak<Node> mainNode, mainNode2, parentScene;
};
