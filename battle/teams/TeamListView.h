#pragma once

#include "GameUIs/lists/PagedList.h"
#include "battle/teams/TeamPage.h"

struct CTeamInfoData;
struct CTeamInfoDetail;

/** The teams for a storey, five at a time. The player joins one, or founds another. */
class TeamListView : public TeamPage {
public:
    bool init() override;
    void startGameAction() override;

private:
    Sent updateUI(bool quietly) override { return askFor(list->getPage(), quietly); }
    Sent askFor(int page, bool quietly);
    void reloadUI(const CTeamInfoData& page);
    void fillRow(const CTeamInfoDetail& team, TableCellLayer* row);
    void joined(const StatusMessage& result);

    void joinEvent(int teamId);

    int storeyId = 0;
    Ref<PagedList> list;
};
