#pragma once

#include "GameUIs/areas/StreetLayer.h"

struct CResidentialData;

/** The houses of the players who live on a map. It opens on the player's own, which has a marker; a tap on a
 *  house shows its owner's card. */
class ResidentAreaScene : public StreetLayer {
public:
    bool init() override;
    void unInit() override;

    /** Asks for the page on which this player lives; without a name for the one on show. */
    void Action5002(const std::string& name) { ask(getPage(), name); }
    /** Asks for a player's profile, to show their card. */
    void Action1008(int userId);

protected:
    void askForPage(int page) override { ask(page, ""); }
    void onTap(const _ModelLayerSprite& house) override { Action1008(house.id); }

private:
    void ask(int page, const std::string& name);
    void initRisdentSprite(const CResidentialData& street);
    void mark(const Node& house);

    void findOwnHouse();
    void jump();
    void moveHouse();

    Weak<Node> selfMarker;
    bool seeksOwnHouse = false; // until the street is shown
};
