#pragma once

#include "battle/adventures/StagePage.h"
#include "core/data/CAdventMaskData.h"

class AreaStrip;
class ModelUI;

/** The stages of one area. In a function window, whose table lists the areas of each mode, a strip leads to
 *  the others; in the window of a place on the map the page has the one area that it is given. */
class AreaPage : public StagePage {
public:
    enum Mode { Normal, Elite, Team };
    /** The interface id of the first mode; the others follow. */
    static constexpr int FirstInterface = 74;

    /** The area that is asked for. With 0 the server chooses. */
    PROPERTY_AS(int, getAdenId, setAdentId, 0)
    /** The row of the table of pages that the window has last told it. */
    PROPERTY(int, MapId, 0)

    bool init(Mode mode);
    /** Starts the page in this mode. */
    void setAdentSce(Mode value);
    void startGameAction() override;

    /** What a function window does for these pages: it shows a row, and a tab of theirs is pressed. */
    void showRow(const CPageInfo& row);
    static void pressTab(ModelUI& window, int tab);

protected:
    /** Where a guide keeps the player; 0 when none does. */
    virtual int guidedArea() const { return 0; }
    /** The first answer has come, and nothing is shown of it yet. */
    virtual void firstAnswer() {}
    /** The list is new, and about to be shown. */
    virtual void stagesChanged() {}
    bool showDetail(size_t index, Node* picture) override;
    void Action5004();

    Mode mode = Normal;
    CAdventMaskData area;
    int shownAreaId = 0;

private:
    std::vector<CPageInfo> areas() const;
    void answered(const CAdventMaskData& answer, int askedId);
    bool addStrip(const CAdventMaskData& answer);
    void choose(int index);
    void goTo(const CPageInfo& row);
    /** To the area whose stages are on show: those of the chosen one haven't come. */
    void goBack();
    void markInStrip(int index);

    Weak<AreaStrip> strip;
    Slide slide = Still;
    bool isFirstAnswer = true;
};

StageList stagesOf(const CAdventMaskData& area);
