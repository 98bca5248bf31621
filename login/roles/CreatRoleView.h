#pragma once

#include "GameUIs/areas/ModelLayer.h"
#include "GameUIs/goods/CItemCard.h"
#include "SkeletonFramework/UIWrapper/CCTextFieldExt.h"

/** Where a new player chooses one of three heroes and a name. */
class CreatRoleView : public ModelLayer {
public:
    static Scene* scene();
    static CreatRoleView* create() { return make<CreatRoleView>(); }
    bool init() override;

    /** Creates the role. */
    void startGameEvetn();
    /** Asks the server for another name. */
    void randBtnEvent();
    void clickEndAction(Point point) override;

    void cmdHandle(ByteArray* packet) override;

private:
    enum Slot { Left, Centre, Right, SlotCount };
    struct Card {
        Weak<CItemCard> card;
        Weak<Node> mark;
        std::string name; // of its class
        int slot = Centre;
    };

    void initBground();
    void reloadUI(const struct CRoleCreateData& offers);
    void addCard(const struct CPetResInfoDetail& hero, int slot);
    /** The card at a point of the window, or null. */
    Card* getSelectRole(Point point);
    void choose(Card& chosen);
    /** Turns the cards so many places to the right. */
    void resetRolePos(int steps);
    void showNames();
    void creationAnswered(float = 0);
    void beginGuide(int guideId);

    Weak<Node> contentLayer;
    Weak<CCTextFieldExt> nameField;
    std::array<Weak<Label>, SlotCount> names;
    std::vector<Card> cards;
    int templateId = 0; // of the chosen card
    bool creating = false, created = false;
};
