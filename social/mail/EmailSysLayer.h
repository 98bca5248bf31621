#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/PagedList.h"
#include "social/mail/ReadingView.h"

/** The mail box: the mails of one kind, five at a time, or the one that the player has opened. Mails are
 *  deleted and emptied one by one, or a whole page at once. */
class EmailSysLayer : public ModelView {
public:
    static EmailSysLayer* create() { return make<EmailSysLayer>(); }
    bool init() override;
    void startGameAction() override;
    void lookAgain() override;
    void endGameAction() override;

private:
    void showList(bool on);

    void showMails(const CEmailListData& page, MailKind kind);
    void fillRow(const CEmailListDetail& mail, MailKind kind, TableCellLayer* row);
    void deleted(const MailDeletion& result);
    void pageTaken(const StatusMessage& result);

    void btnSelected(CSelectMenu*, int index) override;
    void backToList();
    void read(int mailId, MailKind kind);
    void remove(const CEmailListDetail& mail);
    void removePage();
    void takePage();

    MailKind chosenKind = MailKind::System, shownKind = chosenKind;
    std::vector<CEmailListDetail> mails; // of the page on show
    Ref<PagedList> list;                 // with the note and the buttons for the whole page
    Ref<CCButton> removePageButton;
    Ref<ReadingView> reading;
};
