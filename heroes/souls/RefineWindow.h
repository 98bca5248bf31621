#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "heroes/souls/records.h"

/** Where the extra lines of a soul are rolled anew, but for those that the player locks. It is open as soon
 *  as it is made; its page does the asking. */
class RefineWindow : public CCModalLayer {
public:
    using ToggleLock = std::function<void(const CAttriTipsInfo&)>;
    bool init(std::function<void()> refine, ToggleLock toggleLock);

    void showSoul(const CAttriTipsData& soul);

private:
    void fillLine(const CAttriTipsInfo& line, Node* row);

    ToggleLock toggleLock;
    Ref<Node> content;
};
