#pragma once

#include "GameUIs/windows/ModelView.h"
#include "battle/escort/records.h"
#include "core/data/StatusMessage.h"

/** The page on which a run begins: the player chooses one of the carts on offer or pays for others, takes a
 *  friend along if they like, chooses a route and sets out. */
class ChargeDart : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    void lookAgain() override;

    /** 0 is nobody. */
    void setFriendID(int userId, const std::string& name);
    void setDartLineDelegate(int routeId);
    /** The same by its place in the table of routes. */
    void btnSelected(int index);

protected:
    void selectGoods() override;

private:
    void askForOffer();
    void showOffer(const ChargeDartExcort& answer);
    void showChoices();
    void started(const StatusMessage& result);

    const OfferedCart* chosenCart() const;
    void chooseCart(int index);
    /** -1 when the table has none to take. */
    int routeId() const;

    void pointAt(Node* control, int step);
    void pressFriend();
    void renew();
    void start();

    ChargeDartExcort offer;
    int cartIndex = -1;
    bool hasTried = false; // to set out
    int friendId = 0;
    std::string friendName;
    std::optional<int> chosenRoute;

    Ref<Node> marker, choices;
    Ref<CCButton> friendButton, startButton;
};
