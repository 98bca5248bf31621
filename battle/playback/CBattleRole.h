#pragma once

#include "GameUIs/goods/CItemCard.h"
#include "battle/playback/CBattleStatus.h"
#include "core/data/CFightData.h"

struct DetailLines;

/** A figure on the battlefield: its card, its bar and its statuses, and the moves that it can make. It
 *  decides nothing. Its position is the middle of the card's lower edge. */
class CBattleRole : public Node {
public:
    enum Side { Left, Right }; // the player's is on the left

    bool init(const FightRoleAttackDetail& record, Side side, Point home);

    const FightRoleAttackDetail& record() const { return detail; }
    Side side() const { return ownSide; }
    Point home() const { return homePlace; }
    /** 1 where the enemy stands to the right, else -1. */
    float forward() const { return ownSide == Left ? 1 : -1; }
    /** The card as it is drawn, on the battlefield. */
    Rect cardBox() const;
    /** What effects are placed by. */
    int chestHeight() const;

    // --- what it shows

    int getHp() const { return hp; }
    int getSp() const { return sp; }
    void setHpBox(int left);
    void setSpBox(int value);
    /** In place of the old ones. Those that the table lacks are left out. */
    void setStatuses(const std::vector<ZhuangTaiInfo>& list);
    void upDateStatus(const std::string& name, int iconId, int value);
    void removeRoleState();
    /** The card of the one who acts is larger, and has a light around it. */
    void setActing(bool on);

    DetailLines details() const;
    /** Hears when these change. */
    std::function<void()> onChange;

    // --- moves; their lengths stand in timing.h

    void bump();
    void wobble();
    void dodge();
    void reveal();
    void fall();
    /** With full HP. */
    void revive();
    bool hasFallen() const { return fallen; }

    /** Then its counter-attacks are shots too. */
    bool lastAttackWasShot = false;
    /** It has been revealed, and not hit since: it stands, even if it has come without HP. */
    bool isUntouched = false;

private:
    void dress();
    void addBar();
    void addBadge(int grade, int which);
    void changed() const;

    FightRoleAttackDetail detail;
    Side ownSide = Left;
    Point homePlace;
    int hp = 0, sp = 0;
    bool fallen = false;

    Ref<Node> body; // moves about the figure's place: the card, and what is fixed to it
    Ref<CItemCard> card;
    Ref<Node> light, fittings; // the latter: bar, badges and statuses, which go when it falls
    Ref<NineSlice> fill;
    std::vector<Ref<CBattleStatus>> statuses;
};
