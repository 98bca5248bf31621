#pragma once

#include "GameUIs/areas/StreetLayer.h"

struct CStallListData;

/** The street of the players' stalls, each under its signboard. A tap opens one; they can be searched for by
 *  name, and by the kind of their goods. */
class PersonalBusinessScene : public StreetLayer {
public:
    /** All stalls are those with any name. */
    enum SearchType { ByName, ByKind };

    /** Null while the player is elsewhere. */
    static PersonalBusinessScene* onScreen();
    bool init() override;
    void unInit() override;

    /** Asks for the page on show. */
    void Action2705(SearchType type, const std::string& name, int goodsTypeId) {
        ask(getPage(), type, name, goodsTypeId);
    }
    /** Draws a page of the street, or of what a search has found. */
    void initRisdentSprite(const CStallListData& list, bool isFound);

protected:
    void askForPage(int page) override { ask(page, ByName, "", 0); }
    void onTap(const _ModelLayerSprite& stall) override;

private:
    void ask(int page, SearchType type, const std::string& name, int goodsTypeId);
};
