#pragma once

#include "GameUIs/areas/AreaLayer.h"
#include "GameUIs/areas/DisplayPiece.h"

class CCPageIndicator;

/** All but the handbook. */
constexpr DisplayFlags StreetDisplay{1, 1, 1, 1, 1, 1, 1, 1, 1, 0};

/** A street of twelve places, with a pager at its foot and a button on either side of that. The server cuts
 *  the pages: a street sends for one in `askForPage`, and draws the answer so:
 *
 *      clearPlaces(page.pageCount, page.pageIndex);
 *      for (const House& house : page.houses) addHouse(house.place, house.ownerId, house.name);
 *      initAddSprites();
 *
 *  A tap on a house comes to `onTap`, with its owner as the id. */
class StreetLayer : public AreaLayer {
public:
    static constexpr int PlaceCount = 12;

    bool init() override;
    /** Names lie over the houses behind them, and so come first. */
    _ModelLayerSprite clickSpriteForLayer(Point point) override;

protected:
    /** Counted from 0. */
    virtual void askForPage(int page) = 0;
    /** The one on show. */
    int getPage() const { return page; }
    /** Asks for the nearest page that there is, unless that is on show. */
    void turnTo(int wanted);

    /** An answer has come. Who is on a page that has gone gets the last one. */
    void clearPlaces(int pageCount, int pageIndex);
    /** Places count from 0; null for one that the street lacks. Without a picture of its own the name stands
     *  on the usual plate. */
    Node* addHouse(int place, int ownerId, const std::string& name, int platePicture = 0);

    /** At the `Left` or the `Right` of the pager. */
    void addButton(LabelSide side, const char* titleKey, std::function<void()> pressed);
    /** A button that asks for a name of at most `limit` bytes. */
    void addSearch(LabelSide side, const char* placeholderKey, int limit,
                   std::function<void(const std::string& name)> search);

    Weak<CCPageIndicator> pager;
    /** What is on show has been searched for, and so is none of the street's own pages. */
    bool isNarrowed = false;

private:
    void loadGround();

    int page = 0;
    bool isBlank = true; // before the first page has come
    bool isFallingBack = false;
};
