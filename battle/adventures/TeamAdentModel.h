#pragma once

#include "battle/adventures/AreaPage.h"

/** The storeys of a team area. From each the player founds a team, looks for one, or leads theirs into
 *  battle. */
class TeamAdentModel : public AreaPage {
public:
    bool init() override;
    /** A team has been founded in the dialog. */
    void cmdHandle(ByteArray* packet) override;

private:
    void stagesChanged() override;
    _ItemBox cellOf(size_t index) override;
    void founded(const StatusMessage& result);

    void join(int storeyId);
    void createTeamUI(int storeyId);
    void challenge(int storeyId);
    void buyTry();
    void leaveForTeam(int tab);

    Weak<Label> tries;
};
