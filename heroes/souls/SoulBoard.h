#pragma once

#include "GameUIs/windows/ModelView.h"
#include "heroes/souls/SoulFigure.h"
#include "heroes/souls/records.h"

struct CPetManListData;
struct CPetManListDetail;

/** A hero's figure beside the soul bag. The player drags souls onto the figure and off it, and onto each
 *  other to merge them. Its pages add what a tap on a soul shows. */
class SoulBoard : public ModelView {
public:
    void startGameAction() override;

protected:
    struct Layout {
        Point figure;
        std::span<const Point> slots{}; // if not the figure's own
        Rect heroPager;
        int columns, rows;
        Point firstCell;
        Size cellStep;
        float cellScale;
        Rect bagPager;
        Point hint, huntButton;
        bool takesStraySouls = false; // one whose slot the figure hasn't lies on the first
    };
    /** Builds the page. */
    bool initPackSoul(const Layout& layout);

    /** Null when the player has none. */
    virtual void showHero(const CPetManListDetail* hero) = 0;
    /** What stands in a cell, below its soul. */
    virtual std::string cellText(const CSoulGoodsDetail& soul) const = 0;
    /** The lists have come, and are drawn. */
    virtual void soulsShown() {}
    /** The server has answered `wearOrTakeOff`; new lists follow. */
    virtual void wearAnswered(bool wasToWear, bool isDone) {}

    void reloadSouls() { bagPager->reload(); }
    void wearOrTakeOff(int soulId);
    /** Without a second soul the first swallows all in the bag. */
    void merge(int takerId, int swallowedId = 0);

    bool isInBag(int soulId) const;
    /** On this page of the bag, or on this hero; else null. */
    const CSoulGoodsDetail* findSoul(int soulId) const;
    Node* iconOf(int soulId) const;
    /** Of the soul that was tapped or dragged. */
    int touchedId() const { return idOf(selectedSprite()); }

    CSoulSysData souls;
    SoulFigure figure;
    Ref<BarePager> heroPager, bagPager;
    Weak<Node> huntButton;

private:
    static int idOf(const _ViewSprite* entry) { return entry ? std::stoi(entry->idText) : 0; }
    void addCells();
    void addHuntButton();

    void heroCame(const CPetManListData& list);
    void soulsCame(const CSoulSysData& lists);
    void initSoulGoods();
    void addIcon(const CSoulGoodsDetail& soul, const Node& place, int kind);
    void changed(int status, const std::string& message);

    bool equipGoods() override;
    bool reEquipGoods() override { return equipGoods(); }
    bool insteadGoods() override { return askToMerge(""); }
    bool inEquipGoods() override;
    bool askToMerge(const std::string& warning);
    void skipMap();

    struct Cell {
        Weak<Node> box;
        Weak<Label> text;
    };
    Layout layout{};
    std::vector<Cell> cells;
    int heroId = 0;
};
