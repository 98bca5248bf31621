#pragma once

#include "GameUIs/lists/Grid.h"
#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/ColorLineInfo.h"
#include "core/net/Sent.h"

/** A page with the player's heroes on its right, nine at a time, and on its left an altar with two slots to
 *  drag them into. A hero in a slot stays there while the list leafs on, and leaves its cell empty. */
class AltarPage : public ModelView {
public:
    void startGameAction() override;

protected:
    struct Hero {
        int id = 0; // 0: the slot is free
        int picture = 0;
        int frame = 0; // a card's; 0 for none
        _ColorLineInfo name;
        std::vector<_ColorLineInfo> values; // side by side
    };
    struct Layout {
        Point slots[2];
        Point merge; // where the two meet
        float listedSize, placedSize;
    };

    /** Builds the list. */
    void initAltar(const Layout& layout);
    /** Sends for a page of the list, whose answer goes to `showList`. */
    virtual Sent askForList(int pageSize, int page) = 0;
    void showList(int pageCount, std::vector<Hero> heroes);
    /** Takes the heroes away and lists them anew. */
    void reload();

    bool isFilled() const { return slots[0].id && slots[1].id; }
    /** The two heroes run together while the player waits. Then the slots are free and `offer` is called. */
    void merge();
    virtual Sent offer(int firstId, int secondId) = 0;
    /** Nothing has come of `merge`: the page was hidden, or the answer is lost. */
    virtual void mergeFailed() { showHeroes(); }

    bool equipGoods() override;
    bool reEquipGoods() override;
    bool inEquipGoods() override;
    void selectGoods() override;

    static constexpr const char* Effect = "9000002";
    static constexpr float SecondsATick = 0.15f;
    static constexpr int OverTheHeroes = 10002;

private:
    void showHeroes();
    void addIcon(const Hero& hero, Point place, int kind, int position);
    void addCaptions(const Hero& hero, Point cell);

    Layout layout{};
    Weak<SlotGrid> cells;
    Weak<Node> captions;
    std::vector<Hero> listed; // on the page in sight
    Hero slots[2];
};
