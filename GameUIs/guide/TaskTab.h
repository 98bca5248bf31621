#pragma once

#include "GameUIs/guide/GuideTip.h"

/** Marks the control that the player should press next, and tells why. Unlike the beginners' guide it leaves
 *  all others free. A page sets it once it is on show:
 *
 *      TaskTab::instance()->setArrowByNode(button);        // a tapping hand
 *      TaskTab::instance()->setArrowByNode(panel, 60346);  // a beating frame
 *
 *  The mark goes with the next change of pages. */
class TaskTab : public Node {
public:
    static TaskTab* instance();
    static void freeInstance();

    /** In place of the last mark. `framePicture` by id, `text` by default the lesson's. */
    void setArrowByNode(Node* control, int framePicture = 0, const std::string& text = guideText());

    static std::optional<GuideMark> mark();

private:
    void setTips(const Node* target, const std::string& text);
    GuideMark marked;
    static inline Weak<TaskTab> current;
};
