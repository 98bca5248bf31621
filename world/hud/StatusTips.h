#pragma once

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"

/** A small dark box in the middle of its parent that tells about a status, and fades. There is one at a time:
 *
 *      StatusTips::instance()->topShowDelay(scene, 3, "攻击提高一成", 0, 3725, 2);
 */
class StatusTips : public Layer {
public:
    /** A fresh one in place of the last. */
    static StatusTips* instance();
    static void freeInstance();

    /** `display` says what stands below the text: 0 nothing, 1 the count, 2 the time left, others both. */
    void topShowDelay(Node* parent, float seconds, const std::string& text, int count = 0,
                      int secondsLeft = 0, int display = 0);
    bool init() override;

private:
    static inline Weak<StatusTips> current;
    Weak<CCLabelExt> nameLabel;
};
