#pragma once

#include "GameUIs/windows/ModelView.h"
#include "core/net/Sent.h"

#include <optional>

class GoodsIcon;
class HeroOutfit;
class SlotGrid;
struct GoodsLook;

/** What the pages for forging, strengthening and inlay have in common. On the left is what a hero wears, or
 *  the bag six a page; a tap puts a piece into the source box on the right. The rest of the right half is the
 *  page's own. */
class SmithyPage : public ModelView {
protected:
    struct Piece {
        int id = 0, goodsTypeId = 0;
        int picture = 0; // with one, this and the name stand for those of its row
        std::string name{};
        std::optional<int> part{}; // if not that of its row
    };

    bool initWithSourceAt(Point place);

    HeroOutfit* outfit() const;
    bool showsBag() const;
    /** Asks for the heroes, then for the pieces of the one on show. */
    void askForHeroes();
    /** Nothing is chosen afterwards. */
    void showPieces(std::vector<Piece> worn, std::vector<Piece> inBag);
    bool hasPieces() const { return !worn.empty() || !inBag.empty(); }
    /** Those that can be seen, in the order of their list. */
    std::vector<GoodsIcon*> icons() const;
    /** 0: the source box is empty. */
    int chosenId() const { return chosen; }

    /** The player has brought another hero to show, or the heroes have come. */
    virtual void askForPieces() = 0;
    /** Another piece lies in the source box, or none. */
    virtual void showChoice() = 0;
    /** Whether 背包 shows the page again that it was left on. */
    virtual bool keepsBagPage() const { return false; }
    /** The left half has new icons. */
    virtual void guideToPiece() = 0;
    /** For the popup of the piece in the source box. */
    virtual Sent askForDetail(int itemId);

    // For the right half.

    void addBox(Point place, const char* captionKey);
    void addPlate(Point place, const char* captionKey);
    CCButton* addButton(const char* titleKey, Point place, std::function<void()> press);
    /** A piece in a box, under its name. A tap shows what `ask` is answered. */
    void fillBox(Node* holder, Point place, const Piece& piece, std::function<Sent()> ask);

private:
    static GoodsIcon* iconOf(const Piece& piece, const GoodsLook& look);
    void btnSelected(CSelectMenu*, int index) override;
    void heroTurned();
    void fillLeftHalf();
    void offer(GoodsIcon* icon, const Piece& piece);
    void choose(const Piece& piece, GoodsIcon* icon);
    void dropChoice();

    std::vector<Piece> worn, inBag;
    int chosen = 0;
    Point sourcePlace;
    Weak<HeroOutfit> hero;
    Weak<SlotGrid> bag;
    Weak<Node> source, highlight;
};
