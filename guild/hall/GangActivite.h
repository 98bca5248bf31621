#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/Polling.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "engine/ListView.h"
#include "guild/hall/DoingsReplies.h"
#include "guild/hall/IconBoard.h"

/** What a guild does together: the five elements, the endless trial with its ranking, and the way to its
 *  boss. Each has to be opened first, and then may last for a while only. */
class GangActivite : public ModelView, public engine::ListViewDelegate, public CCTimerLabelDelegate {
public:
    bool init() override;
    void startGameAction() override;
    void lookAgain() override;
    void hideGameAction() override;

private:
    struct Layout {
        Point name;
        Rect description;
        Point button;
    };

    void showList(const CGangActivityData& list);
    void choose(int activityId);
    Sent ask(bool quietly);
    void reload() { polling.ask(); }
    void timerEnd(CCTimerLabel*) override;
    void clear();

    void showActivity(const ActivityState& activity, const Layout& layout, float pollTime = 0);
    void showTime(const ActivityState& activity, Point place, float pollTime);
    Node* headline(const ActivityState& activity);
    void showWuXing(const CFiveDropData& event);
    void showWuji(const CEndlessData& trial);
    void showBoss(ActivityState boss);

    void toggleRanking();
    void showRanking(const CEndlessRankData& reply);
    int rowCount(engine::ListView*) override { return int(ranking.size()); }
    Node* rowNode(engine::ListView*, int index) override;

    void askThenDo(Exchange::Request request, std::function<void()> then);
    void open();
    void challenge();
    void goToBoss();

    int chosen = GuildActivity::FiveElements;
    Polling polling{this, [this](bool quietly) { return ask(quietly); }};
    Ref<IconBoard> board;
    Ref<Node> detail;
    CFiveDropData fiveElements; // as they were told last
    Weak<Node> facts;           // all of the detail but its buttons; they make way for the ranking
    Weak<CCButton> rankingButton;
    Weak<Node> rankingList;
    std::vector<CEndlessRankDetail> ranking;
};
