/*
 * Registers a new account with the name and password that the player types. init builds the shared
 * form and asks for a name to propose; resgist checks the input, keeps it in wanted and sends it.
 * cmdHandle sorts the answers by their number, and registered saves the account from wanted, since
 * the fields may have changed in the meantime.
 */
#include "login/accounts/ResgisterView.h"

#include "GameUIs/Page.h"
#include "core/data/HistoryData.h"
#include "core/requests/LoginRequests.h"
#include "login/LoginEvents.h"
#include "login/StartScreens.h"
#include "login/accounts/AccountReplies.h"
#include "login/accounts/FirstLoadView.h"
#include "login/accounts/SavedAccounts.h"
#include "login/accounts/StartGameView.h"
#include "login/servers/PartitionSelectView.h"

constexpr Point HintPlace{240, 98};
constexpr Color HintColor{200, 190, 170};

static HistoryData& session() { return *HistoryData::instance(); }

Scene* ResgisterView::scene() { return startScene(create()); }

bool ResgisterView::init() {
    initForm({.entry = RegistrationForm,
              .title = "TPS_ZHZC",
              .account = {"D_Z_TXZHAO", {"D_Z_SRAHAO", 15}},
              .password = {"D_Z_SRMIMA", {"D_Z_QSRUMIMA2", 20, true}},
              .keyboardRise = 60});
    put(form.get(), CCLabelExt::create(CCLocalizedString("D_Z_ZCSM"), "Arial", 11), HintPlace)
        ->setColor(HintColor);
    addButtons({textButton("A_QDING", on(this, &ResgisterView::resgist)),
                textButton("A_QXIAO", on(this, &ResgisterView::back))});
    if (turnTo(server)) GameAction::Action1001().then(this, &ResgisterView::propose);
    return true;
}

// --- What the server answers

void ResgisterView::propose(const AccountProposal& proposal) {
    accountField->setTextFieldString(proposal.account);
    session().account = proposal.account;
    // The proposal may come after the player has begun to type, so the password is read from the
    // field at this moment.
    session().password = typed().password;
}

void ResgisterView::registered() {
    // wanted is empty until resgist has sent something, so an earlier reply saves nothing.
    if (wanted.account.empty()) return;
    LoginPsPData::saveFirst(wanted.account, wanted.password, true);
    auto* alert = CCAlertLayer::alert();
    alert->setAlertLayer(CCLocalizedString("A_ZCCG"), CCLocalizedString("A_QJZNDMH") + wanted.account);
    alert->initSureBtn();
    alert->setDelegate(this);
}

/** A registration may be answered in three forms, so the number of the reply decides how it is read. */
void ResgisterView::cmdHandle(ByteArray* packet) {
    // With another result the packet passes the next test too and ends at the return for numbers
    // other than 1009.
    if (packet->tag == 1002 && readReply<Registration>(*packet).result == 1) return registered();
    if (packet->tag == 1003) return enterByOldLogin(*packet);
    if (packet->tag != 1009) return;
    const auto answer = readReply<StatusMessage>(*packet);
    if (answer.status == 1) registered();
    if (!answer.message.empty()) complain(answer.message);
}

// --- What the player does

void ResgisterView::resgist() {
    hideKeyboard();
    const Credentials credentials = typed();
    // typed has cut the blanks off the account, so one made of blanks counts as empty; a password
    // of blanks passes.
    if (credentials.account.empty()) return complain(CCLocalizedString("D_Z_ZHBNWKONG"));
    if (credentials.password.empty()) return complain(CCLocalizedString("D_Z_MMBNWKONG"));
    if (!turnTo(server)) return;
    // Set before the request leaves, so that the answer finds it.
    wanted = credentials;
    GameAction::Action1002(wanted.account, wanted.password);
}

void ResgisterView::back() {
    // FirstLoadView::leaveFor clears this and serversSelect sets it, so a player straight from the
    // welcome screen returns there.
    if (session().entryScreen != NoForm)
        replaceScreen(this, StartGameView::create());
    else
        replaceScreen(this, FirstLoadView::create());
}

void ResgisterView::startGame() {
    session().entryScreen = NoForm;
    // Matters when no server is saved: the session then carries the wish for the login form
    // through partition selection.
    session().entryTarget = LoginForm;
    session().serverIndex = 0;
    if (lastServer())
        replaceScreen(this, StartGameView::create());
    else
        replaceScreen(this, PartitionSelectView::create());
}
