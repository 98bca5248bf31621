#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"

class CCLabelExt;
struct CLookUserInfo;
struct StatusMessage;

/** The card of a player who has been tapped in an area: portrait, name and level, and what one can do with
 *  them. It shows the profile in `CLookUserInfo`, and goes with its area. */
class PlayerCard : public CCModalLayer {
public:
    bool init() override;

protected:
    /** The one of its kind that is open, or a new one, with the last profile on it. */
    template <class Card>
    static Card* showOn(Weak<Card>& card) {
        if (!card || !card->parent()) card = make<Card>();
        card->initRoleSprite();
        return card.get();
    }
    /** Its place counts from the card's middle. */
    CCButton* addButton(const char* titleKey, Point place, std::function<void()> pressed);

    /** Fills what differs between the cards. */
    virtual void showProfile(const CLookUserInfo& profile) = 0;
    virtual void befriended(const StatusMessage& result) = 0;

    void look();
    /** Asks for the player's friendship; the card stays. */
    void Action4002();

    Weak<CCLabelExt> info;
    int userId = 0;
    std::string name;

private:
    void initRoleSprite();
};

/** A neighbour in the street of houses: to look at, befriend, write to, and visit at home. */
class PopResidentLayer : public PlayerCard {
public:
    static PopResidentLayer* instance() { return showOn(current); }
    static void freeInstance();
    bool init() override;

private:
    void showProfile(const CLookUserInfo& profile) override;
    void befriended(const StatusMessage& result) override;
    void write();
    void visit();

    static inline Weak<PopResidentLayer> current;
    Weak<CCButton> homeButton;
};

/** The same as the card of a home, with two buttons. */
class PopFamilyLayer : public PlayerCard {
public:
    static PopFamilyLayer* instance() { return showOn(current); }
    static void freeInstance();
    bool init() override;

private:
    void showProfile(const CLookUserInfo& profile) override;
    void befriended(const StatusMessage& result) override;

    static inline Weak<PopFamilyLayer> current;
};
