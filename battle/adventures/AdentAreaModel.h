#pragma once

#include "battle/adventures/AreaPage.h"
#include "battle/adventures/HeldGuide.h"

/** The stages that a player fights alone. Normal ones open one after the other, and a passed one can be
 *  swept. Elite ones are all open, and a passed one must be reset before it is fought again. */
class AdentAreaModel : public AreaPage {
public:
    bool init(Mode mode);

private:
    int guidedArea() const override;
    void firstAnswer() override;
    void stagesChanged() override;
    _ItemBox cellOf(size_t index) override;
    bool isLocked(size_t index) const override;

    void setOut();
    void challenge(int stageId);
    void sweep(int stageId);
    void reset(int stageId);

    HeldGuide guide;
};
