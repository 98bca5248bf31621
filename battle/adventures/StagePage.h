#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/goods/ItemBoxLayer.h"
#include "battle/adventures/stageRules.h"

/** What the pages of stages, storeys and floors have in common: the picture of a map with its name, and below
 *  it three cells between two arrows. A tap on a cell's picture tells more, and a hand points at the target.
 */
class StagePage : public ModelView {
public:
    bool init() override;
    void endGameAction() override;

    PROPERTY_AS(int, getMpaLookface, setMapLookface, 0)
    PROPERTY(std::string, MapName)
    /** Whether a battle for this stage may be skipped. */
    bool getIsAdentJump(int stageId) const { return isPassed(stages, stageId); }

    /** Takes map and name from a row of the table of pages, and notes them for the way back from a battle. */
    void enterRow(const CPageInfo& row);

protected:
    // What a page says about the stage at this place of its list.

    virtual _ItemBox cellOf(size_t index) = 0;
    /** Whether a padlock stands in place of its picture. */
    virtual bool isLocked(size_t index) const { return false; }
    /** False when the player isn't to know yet. */
    virtual bool showDetail(size_t index, Node* picture) = 0;
    virtual void pointAtTarget(ItemBoxLayer* cell);

    /** A page that only looks again stays at the stages on show, unless they are locked now. */
    void showStages(int firstPage);
    /** Moves a guide's target to where the player can go, and notes whether the guide has more to do. */
    void correctTarget();
    /** The target is passed, and so the lesson that leads there counts as learnt. */
    void countAsLearnt();

    enum Slide { Still, FromLeft, FromRight };
    void showMap(Slide slide = Still);
    void moveTitle(Point place, Color color);

    StageList stages;
    int target = 0; // a stage's id

private:
    CCButton* addArrow(int step);
    void turn(int step);
    void fillCell(int place, size_t index);
    void selectGoods() override;

    int page = 0; // of the stages
    bool isLearnt = false;
    std::array<Weak<ItemBoxLayer>, StagesAPage> cells;
    Weak<CCButton> previous, next;
    Weak<Node> selection, mapFrame, map, titlePlate;
    Weak<Label> title;
};

/** A cell's button. */
_ItemBox::Button cellButton(const char* titleKey, bool enabled, std::function<void()> press);
