#pragma once

#include "GameUIs/Page.h"
#include "guild/hall/PeopleReplies.h"
#include "guild/hall/rows.h"

/** One guild: its figures and its notice at the left, its members at the right. A tap on a member opens a
 *  small menu. In the player's own guild, their post decides what that offers and which buttons there are. */
class GangMemberView : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    /** Shows this guild in place of the player's own; before the page is started. */
    void setLookSid(int id) { gangId = id; }

private:
    void addPanel(const Rect& area, const char* titleKey);
    void askForInfo();
    void reload();

    void showInfo(const CGangInfoData& info);
    void showButtons();
    void showMembers(const CGangMemberList& page);
    void fillRow(const CGangMemberDetail& member, Node* cell);
    void noticeChanged(const StatusMessage& result);
    void hasLeftGuild(const StatusMessage& result);

    void openMenu(const CGangMemberDetail& member, float rowY);
    void dealWith(int userId, GuildDeed::Type deed);
    void writeNotice();
    void rise();
    void quit();
    void dissolve();

    int gangId = 0;
    int ownPostId = -1;
    CGangInfoData guild;
    Ref<Node> facts; // all of the left panel that an answer replaces
    Ref<BareList> list;
};
