#pragma once

#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "heroes/recruiting/records.h"

/** The kinds of recruiting in the hero city: a card for each, the terms of the selected one, and the button
 *  that recruits. */
class RecruitBoard : public Node, private CCTimerLabelDelegate {
public:
    /** Of the ground that it lies on. */
    bool init(Size size);

    std::function<void(int kindId)> onRecruit;
    /** The countdown of the selected kind has ended. */
    std::function<void()> onFreeTry;

    /** Three at most. The selected one stays, if it is among them; an empty list changes nothing. */
    void setKinds(const std::vector<CheroCityInfo>& kinds);
    /** A light goes round the selected card. */
    void glow();

private:
    struct KindCard {
        CheroCityInfo kind;
        Ref<Node> sprite;
        Ref<CCTimerLabel> countdown; // they all run; only that of the selected kind can be seen
    };
    KindCard* selected();
    void addCard(const CheroCityInfo& kind);
    void cardTapped(int kindId);
    void showSelection();
    void showGifts(const CheroCityInfo& kind);
    void showTries(const KindCard& card);
    void timerEnd(CCTimerLabel* countdown) override;

    std::vector<KindCard> cards; // by slot
    int selectedKind = 0;
    Ref<Node> box, terms, light;
};
