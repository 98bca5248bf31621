#pragma once

#include "GameUIs/Page.h"
#include "engine/ListView.h"
#include "guild/hall/PeopleReplies.h"

/** Who wants to join the player's guild, to be accepted or refused. Whether the player may is for the server
 *  to say. */
class ApplyIntoGangView : public ModelView, public engine::ListViewDelegate {
public:
    bool init() override;
    void startGameAction() override;

private:
    void reload();
    void showApplicants(const CGangAplicaData& list);
    int rowCount(engine::ListView*) override { return int(applicants.size()); }
    Node* rowNode(engine::ListView*, int index) override;
    void answer(int userId, GuildDeed::Type deed);

    int gangId = 0;
    std::vector<CGangAplicaDetail> applicants;
    Ref<engine::ListView> rows;
};
