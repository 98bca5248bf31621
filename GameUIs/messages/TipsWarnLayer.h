#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"

/** The bubble that tells how something went: a heading and a message that fade by themselves, or go at a
 *  touch anywhere. There is one at a time:
 *
 *      TipsWarnLayer::instance()->topShowDelay(nullptr, 10, message);
 */
class TipsWarnLayer : public Layer {
public:
    static TipsWarnLayer* instance();
    static void freeInstance();

    /** Fades over so many seconds, in the middle of the running scene, or in `parent` where it stands. The
     *  heading it has, at first "提示", stays if none is given. */
    void topShowDelay(Node* parent, float seconds, const std::string& text, const std::string& heading = "");
    /** The same, just as large as the text. */
    void autoSizeShow(Node* parent, float seconds, const std::string& text);
    void purge() { removeFromParent(); }

    void setSize(Size size);
    Size getSize() const { return contentSize(); }
    Point getNewPosition(Point, Size) const { return {}; }

    bool init() override;
    bool touchBegan(const Touch& touch) override;

private:
    static inline Weak<TipsWarnLayer> current;
    Weak<CCModalLayer> box;
    Weak<CCLabelExt> heading, message;
};
