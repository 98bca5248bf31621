/*
 * Shows the mails of one kind a page at a time, or one opened mail in their place, and sends the
 * player's deletions and takings to the server. The list asks for a page through the handler made
 * in `init`; the answer reaches `showMails`, which keeps the page in `mails` and draws the rows.
 * The buttons for the whole page then work from that copy. `chosenKind` is what the menu stands
 * on, `shownKind` what the last answer held, and the two differ while an answer is awaited.
 */
#include "social/mail/EmailSysLayer.h"

#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/SocialRequests.h"

/** In the order of `MailKind`. */
constexpr struct {
    // Keys of the menu's entry and of the words shown for an empty list. The kind itself is the
    // index, so a new kind needs its row at the same place here.
    const char *title, *nothing;
} KindTexts[] = {
    {"M_X_XTXJIAN", "T_A_NMYZXTXJIAN"},
    {"M_X_WJXJIAN", "T_A_NMYZWJXJIAN"},
    {"M_X_GMXINJIAN", "T_A_NMYZGMXJIAN"},
    {"W_S_ZB", "T_A_NMYZDZBXJIAN"},
};

// On the page.
constexpr Point ChooserPlace{265, 240}, NotePlace{10, 7}, RemovePagePlace{330, 15}, TakePagePlace{395, 15};
constexpr PagedList::Layout Rows{.pager = {167.5f, 5, 120, 20}};
// The list and the open mail are added after the menu, and would cover it if it didn't lie higher.
constexpr int ChooserZ = 10001;
// On a row.
constexpr Point IconPlace{9, 20}, ThemePlace{27.5f, 20}, StatePlace{177.5f, 20}, SenderPlace{27.5f, 5},
    SecondTextPlace{177.5f, 5}, ReadPlace{317.5f, 18}, RemovePlace{382.5f, 18};
// From 27.5 a width of 146 reaches 173.5, just short of the right column at 177.5.
constexpr float LeftWidth = 146, RightWidth = 112;

constexpr int UnreadPicture = 60202, ReadPicture = 60209;
constexpr Color UnreadColor{254, 30, 30};

bool EmailSysLayer::init() {
    ModelView::init();
    setContentSize(PageSize);

    std::vector<std::string> titles;
    for (const auto& texts : KindTexts) titles.push_back(CCLocalizedString(texts.title));
    selectMenu = put(this, CSelectMenu::initCSelectMenu(titles), ChooserPlace, ChooserZ);
    selectMenu->setDelegate(this);

    // The kind is captured with the request, so an answer is labelled with what was asked for even
    // if the player has chosen again meanwhile. If a request for Report (sent as 3 + 1 = 4) fails
    // while System is on show, `chosenKind` and the menu go back to System.
    const auto ask = [this](int size, int page) {
        return GameAction::Action2301(size, page, int(chosenKind) + 1)
            .then(this, [this, kind = chosenKind](const CEmailListData& answer) { showMails(answer, kind); })
            .orElse(this, [this] { selectMenu->setTitileByIndex(int(chosenKind = shownKind)); });
    };
    list = put(this, make<PagedList>(ask, Rows), {});
    removePageButton =
        put(list.get(), textButton("M_X_SCGYYJ", on(this, &EmailSysLayer::removePage)), RemovePagePlace);
    put(list.get(), textButton("M_X_LQGYFJ", on(this, &EmailSysLayer::takePage)), TakePagePlace);
    auto* note = put(list.get(), CCLabelExt::create(CCLocalizedString("M_X_YJCZJDDQYYX")), NotePlace);
    note->setColor(TextColor::Green);
    note->setAnchor(0, 0);

    reading = put(this, make<ReadingView>(on(this, &EmailSysLayer::backToList)), {});
    showList(true);
    return true;
}

// Drops a recipient's name that `ReadingView::answer` may have left in the shared `strExtern`, so
// that it can't turn up in a later letter.
void EmailSysLayer::startGameAction() {
    ModelView::startGameAction();
    strExtern.clear();
    backToList();
}

/** An open mail stays so: where it is emptied, the list has the button that deletes all mails. */
void EmailSysLayer::lookAgain() {
    if (reading->isVisible())
        read(reading->getMailId(), shownKind);
    else
        list->reload();
}

void EmailSysLayer::endGameAction() {
    UIViewControll::updataAllData(); // the letter on the display beats until it hears that all is read
    ModelView::endGameAction();
}

// Both fill the same page, so one is hidden whenever the other shows. `lookAgain` tells by this
// which of them to refresh.
void EmailSysLayer::showList(bool on) {
    list->setVisible(on);
    reading->setVisible(!on);
}

// --- what the server answers

void EmailSysLayer::showMails(const CEmailListData& page, MailKind kind) {
    // Kept because `removePage` and `takePage` send the ids of just these mails.
    mails = page.mails;
    shownKind = kind;
    showSupTipLabel(int(mails.size()), CCLocalizedString(KindTexts[int(kind)].nothing));
    // With no mails there is nothing to delete, so `removePage` isn't called with an empty page.
    removePageButton->setDisable(mails.empty());
    showList(true);
    // The row filler borrows `kind` by reference and is good only during this call. What outlives
    // it, the handlers of the row's buttons, holds copies.
    list->show(page.pageCount, mails,
               [&](const CEmailListDetail& mail, TableCellLayer* row) { fillRow(mail, kind, row); });
}

// Unread comes first: such a mail is marked as unread even if it has attachments. A read one is
// gold while its attachments wait, and green if it had none or they are taken.
static CColorLabel* stateLine(const CEmailListDetail& mail) {
    if (mail.state == MailState::Unread)
        return captioned("M_X_ZTAI", CCLocalizedString("M_X_WCKYJIAN"), UnreadColor);
    const std::string& read = CCLocalizedString("M_X_YCKYJIAN");
    if (!mail.isReadButNotTaken()) return captioned("M_X_ZTAI", read, TextColor::Green);
    return captioned("M_X_ZTAI", read + "," + CCLocalizedString("M_X_YFJIAN"), TextColor::Gold);
}

void EmailSysLayer::fillRow(const CEmailListDetail& mail, MailKind kind, TableCellLayer* row) {
    auto* sender = kind == MailKind::System
                       ? captioned("M_X_FJRSJIAN", CCLocalizedString("M_M_XTONG"), TextColor::Gold)
                       : captioned("M_X_FJRSJIAN", mail.sender, TextColor::Green);
    put(row, getCCSpriteByID(mail.state == MailState::Unread ? UnreadPicture : ReadPicture), IconPlace);
    put(row, shrinkToWidth(captioned("M_X_ZTIADD", mail.theme, TextColor::Gold), LeftWidth), ThemePlace);
    put(row, shrinkToWidth(sender, LeftWidth), SenderPlace);
    put(row, shrinkToWidth(stateLine(mail), RightWidth), StatePlace);
    put(row, shrinkToWidth(CColorLabel::initColorLb(mail.secondText, TextColor::White), RightWidth),
        SecondTextPlace);

    // The id and the kind are copied, since `mails` may hold another page by the time of the tap.
    put(row, textButton("M_X_QSCHU", [this, id = mail.mailId, kind] { read(id, kind); }), ReadPlace);
    if (kind != MailKind::GameMaster)
        put(row, textButton("M_X_SCHU", [this, mail] { remove(mail); }), RemovePlace);
}

// Answers the deletion of one mail and of a whole page alike.
void EmailSysLayer::deleted(const MailDeletion& result) {
    result.isDone ? list->reloadWithoutOne() : list->reload();
}

/** The answer doesn't say how much money has come. */
void EmailSysLayer::pageTaken(const StatusMessage& result) {
    // Any status but 0 is a success.
    const bool isDone = result.status != 0;
    if (isDone) {
        list->reload();
        UIViewControll::updataAllData();
    }
    notify(resultText(isDone, result.message));
}

// --- what the player does

void EmailSysLayer::btnSelected(CSelectMenu*, int index) {
    hideModelMenu();
    // Choosing the same kind again asks for nothing and leaves an open mail open. `chosenKind` has
    // to change before the restart, because the list's request reads it.
    if (std::exchange(chosenKind, MailKind(index)) != MailKind(index)) list->restart();
}

// The list is asked for anew, since the mail just closed may have been read or emptied.
void EmailSysLayer::backToList() {
    showList(true);
    list->reload();
}

void EmailSysLayer::read(int mailId, MailKind kind) {
    // The list stays on show until the answer is here. The kind is handed on because the answer
    // doesn't contain it.
    GameAction::Action2305(mailId).then(this, [this, kind](const CEmailDetail& mail) {
        reading->show(mail, kind);
        showList(false);
    });
}

/** Deleting it would lose words or goods that the player hasn't had yet. */
static bool isMissed(const CEmailListDetail& mail) {
    return mail.state == MailState::Unread || mail.isReadButNotTaken();
}

void EmailSysLayer::remove(const CEmailListDetail& mail) {
    // Takes the id by value: with a question in between, this runs after `mail` may be gone.
    const auto send = [this, id = mail.mailId] {
        GameAction::Action2304(id).then(this, &EmailSysLayer::deleted);
    };
    if (!isMissed(mail)) return send();
    ask(mail.state == MailState::Unread ? CCLocalizedString("T_A_QDSCHYJIAN1")
                                        : CCLocalizedString("T_A_QDSCHYJIAN2"),
        on(this, send));
}

void EmailSysLayer::removePage() {
    std::vector<std::string> ids;
    for (const CEmailListDetail& mail : mails) ids.push_back(std::to_string(mail.mailId));
    const auto send = [this, ids] { GameAction::Action2304(ids).then(this, &EmailSysLayer::deleted); };
    // The first missed mail decides the question. If a page holds a finished mail, one with
    // attachments waiting and an unread one, in that order, the player is asked about attachments.
    const auto missed = std::ranges::find_if(mails, isMissed);
    if (missed == mails.end()) return send();
    ask(missed->state == MailState::Unread ? CCLocalizedString("T_A_YJSCYJTS")
                                           : CCLocalizedString("T_A_YJLQFJTS"),
        on(this, send));
}

void EmailSysLayer::takePage() {
    std::vector<std::string> ids;
    // Mails without attachments go along too; only those already emptied are left out.
    for (const CEmailListDetail& mail : mails)
        if (mail.state != MailState::Taken) ids.push_back(std::to_string(mail.mailId));
    GameAction::Action2303(ids).then(this, &EmailSysLayer::pageTaken);
}
