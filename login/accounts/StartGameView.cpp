/*
 * Runs the form in which a player logs in with a saved or typed account. The fields start with the
 * first entry of the saved list, and a choice from the list fills them through the same
 * `menuSelecet`. Pressing the login button only notes the credentials and sends them; `cmdHandle`
 * saves them when the matching answer comes. The tick for remembering is shared with other code
 * through `LoginPsPData`.
 */
#include "login/accounts/StartGameView.h"

#include "GameUIs/Page.h"
#include "core/data/HistoryData.h"
#include "login/LoginReplies.h"
#include "login/StartScreens.h"
#include "login/accounts/FirstLoadView.h"
#include "login/accounts/ResgisterView.h"
#include "login/accounts/SavedAccountList.h"
#include "login/servers/PartitionSelectView.h"

constexpr Point ChangePlace{368, 199}, MorePlace{354, 169}, RememberPlace{191, 100}, RememberText{206, 100};
constexpr Size MoreArea{32, 28}, RememberArea{150, 26};
constexpr int MorePicture = 60235, TickedPicture = 60471, UntickedPicture = 60472;

Scene* StartGameView::scene() { return startScene(create()); }

bool StartGameView::init() {
    initForm({.entry = LoginForm,
              .title = "TPS_DL",
              .account = {"D_D_ZHAO", {"D_Z_SRAHAO", 20}},
              .password = {"D_D_MMA", {"D_Z_QSRUMIMA", 20, true}},
              .keyboardRise = 100});
    // The controls come first, since `setRemember` needs the box. The saved account comes last, so
    // that its own choice replaces the default tick.
    addControls();
    setRemember(true);
    readLocalPassport();
    return true;
}

void StartGameView::addControls() {
    Node* panel = form.get();
    put(panel, textButton("D_D_HFU", on(this, [this] { serversSelect(); })), ChangePlace);
    auto* more = CCButton::buttonWithFiles(on(this, &StartGameView::showMorePsp), MorePicture);
    more->setRotation(180); // the list opens upwards
    put(panel, more, MorePlace)->setContentSize(MoreArea);

    rememberBox =
        CCButton::buttonWithFiles(on(this, &StartGameView::rmbPswClicked), TickedPicture, UntickedPicture);
    rememberBox->setIsToggle(true);
    put(panel, rememberBox.get(), RememberPlace)->setContentSize(RememberArea); // its caption counts too
    put(panel, CCLabelExt::create(CCLocalizedString("S_JZMM")), RememberText)->setAnchor(0, 0.5f);

    addButtons({textButton("A_QUEDING", on(this, &StartGameView::resgist)),
                textButton("A_QUXIAO", on(this, &StartGameView::back)),
                textButton("D_M_ZHZCE", on(this, &StartGameView::registerAcount))});
}

// --- Saved accounts

void StartGameView::readLocalPassport() {
    LoginPsPData::read();
    setPasptAndPaswd();
}

void StartGameView::setPasptAndPaswd(float) {
    const auto& accounts = LoginPsPData::instance()->accounts;
    // With no saved account the fields keep what is in them.
    if (!accounts.empty()) menuSelecet(accounts.front());
}

void StartGameView::menuSelecet(const PSPDetail& saved) {
    accountField->setTextFieldString(saved.passport);
    passwordField->setTextFieldString(rememberedPassword(saved));
    setRemember(saved.remember == 1);
}

void StartGameView::showMorePsp() {
    hideKeyboard();
    if (LoginPsPData::instance()->accounts.empty())
        return CCAlertLayer::showTips(CCLocalizedString("D_D_MYZH"));
    make<SavedAccountList>(on(this, &StartGameView::menuSelecet), on(this, &StartGameView::accountDeleted))
        ->show(this);
}

void StartGameView::accountDeleted(const PSPDetail& saved) {
    // The fields are emptied only if they show the deleted account; another one that the player
    // has typed stays.
    if (saved.passport != typed().account) return;
    accountField->setTextFieldString("");
    passwordField->setTextFieldString("");
}

// Keeps the flag, the picture and the shared choice in step. The box's normal state is the ticked
// one.
void StartGameView::setRemember(bool on) {
    remember = on;
    rememberBox->setState(on ? CCButton::Normal : CCButton::Selected);
    LoginPsPData::instance()->rememberChoice = on;
}

void StartGameView::rmbPswClicked() {
    setRemember(!remember);
    // Taking the tick away forgets the stored password at once, while setting it stores nothing
    // until a login is answered.
    if (!remember) LoginPsPData::forgetPassword(typed().account);
}

// --- Logging in

void StartGameView::resgist() {
    hideKeyboard();
    const Credentials credentials = typed();
    if (credentials.account.empty() || credentials.password.empty())
        return complain(CCLocalizedString("TPS_MMER"));
    // The answer is matched with what was sent, for the player may have changed the fields by
    // then.
    attempt = credentials;
    logIn(credentials);
}

void StartGameView::cmdHandle(ByteArray* packet) {
    // The login adds the device's passports to the list, and may hear of them after this form.
    if (packet->tag == 20006) scheduleOnce(&StartGameView::setPasptAndPaswd, Director::FrameInterval);
    // "Pid" is the account named in the request, so the answer to a login with another account
    // isn't saved with this password.
    if (packet->tag != 20004 || !attempt || valueOf(packet->request, "Pid") != attempt->account) return;
    // An answer with an empty role list leaves the file as it is.
    if (!readReply<CLoginData>(*packet).roles.empty())
        LoginPsPData::saveFirst(attempt->account, attempt->password, remember);
}

// --- To other screens

void StartGameView::back() { replaceScreen(this, FirstLoadView::create()); }

void StartGameView::registerAcount() {
    HistoryData& session = *HistoryData::instance();
    session.entryScreen = LoginForm;
    session.entryTarget = RegistrationForm;
    session.serverIndex = 0;
    // Where no last server is known, the choice of a server comes first; `entryTarget` holds where
    // the player was heading.
    if (lastServer())
        replaceScreen(this, ResgisterView::create());
    else
        replaceScreen(this, PartitionSelectView::create());
}
