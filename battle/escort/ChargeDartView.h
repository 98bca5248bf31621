#pragma once

#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "core/net/CmdHandleDelegate.h"

/** The bar across the top of the escort map: the player's tries, the time that their cart still needs, and
 *  the buttons to start, to pay and to leave. It keeps `ChargeDartTip` up to date, whoever has asked for it. */
class ChargeDartView : public Layer, public CmdHandleDelegate, public CCTimerLabelDelegate {
public:
    static ChargeDartView* instance();
    static void freeInstance();

    bool init() override;
    void leave() override;
    bool touchBegan(const Touch& touch) override;
    void cmdHandle(ByteArray* packet) override;

    /** Hears of each new summary, once it is stored. */
    void onSummary(std::function<void()> function) { summarized = std::move(function); }

private:
    void initBackScene();
    CCButton* addButton(const char* title, Point place, Handler<CCButton> pressed);
    void initTimesData();
    void showCounts(int robberies, int friendRides);
    void timerEnd(CCTimerLabel* timer) override;
    void ask(bool quietly = false);

    void start();
    void finish();
    void buy(int type);
    void retCallBack();

    static inline Weak<ChargeDartView> current;
    std::function<void()> summarized;
    Ref<Node> counts;
    Ref<CCButton> startButton, finishButton, leaveButton;
    Ref<CCTimerLabel> runTimer, legTimer;
};
