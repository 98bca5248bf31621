/*
 * Builds the panel that the login and registration forms share, and holds the steps they have in
 * common. A form calls initForm first: it settles server and line, then creates the node that
 * panel, fields and buttons hang on, so addButtons has to come later. When the player acts, typed
 * reads the fields, and logIn sends its request only if turnTo accepts the server.
 */
#include "login/accounts/AccountForm.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/JavaBridge.h"
#include "core/data/HistoryData.h"
#include "core/requests/LoginRequests.h"
#include "login/Backdrop.h"
#include "login/StartScreens.h"
#include "login/servers/PartitionSelectView.h"

constexpr Size PanelSize{340, 230};
constexpr Point PanelCenter{240, 140}, TitlePlace{240, 235}, RulePlace{240, 222};
constexpr float CaptionLeft = 115, ButtonsY = 56, ButtonStep = 90;
constexpr int PasswordLogin = 0;

static HistoryData& session() { return *HistoryData::instance(); }

/** The saved one, else the one that the player has marked in the list of a partition. */
static LastServer serverOfTheForm() {
    if (const auto saved = lastServer()) return *saved;
    const auto& servers = CServerInfoList::instance()->servers;
    const size_t marked = session().serverIndex;
    // The mark may lie outside the list: with 3 servers, 2 is the last index that passes, and with
    // an empty list even 0 gives an empty LastServer.
    return marked < servers.size() ? LastServer{servers[marked].name, servers[marked].url} : LastServer();
}

bool AccountForm::initForm(const Plan& plan) {
    ModelLayer::init();
    entry = plan.entry;
    server = serverOfTheForm();
    session().line = lastLine().value_or(session().line);

    addBackdrop(this, Backdrop::dawn);
    addGameTitle(this);
    form = put(this, Node::create(), {}, 2);
    liftWithKeyboard(form.get(), plan.keyboardRise);
    addPanel(plan.title);
    const auto addRow = [this](const Row& row, const Rect& box) {
        addCaption(form.get(), row.caption, CaptionLeft, box);
        return addInputField(form.get(), box, row.field, this);
    };
    accountField = addRow(plan.account, AccountBox);
    passwordField = addRow(plan.password, PasswordBox);
    IntoDealNetCommand();
    return true;
}

void AccountForm::addPanel(const char* title) {
    const auto addBox = [this](int picture, Size size, Point center) {
        put(form.get(), DecoratedBox::decoratedBoxWithFile(picture, size.width, size.height), center);
    };
    addBox(60271, PanelSize, PanelCenter);
    put(form.get(), CCLabelExt::create(CCLocalizedString(title), "Arial", 15), TitlePlace);
    addBox(60121, {100, 2}, RulePlace);

    addCaption(form.get(), "D_D_FWQI", CaptionLeft, ServerBox);
    addBox(60197, ServerBox.size(), ServerBox.center());
    auto* name = shrinkToWidth(CCLabelExt::create(server.name), ServerBox.width - 10);
    put(form.get(), name, ServerBox.center())->setColor(TextColor::Gold);
}

void AccountForm::addButtons(const std::vector<CCButton*>& buttons) {
    // Centres the row on the panel: two buttons stand at 240 - 90 * 1 / 2 = 195 and at 285, a
    // single one at 240.
    float x = PanelCenter.x - ButtonStep * float(buttons.size() - 1) / 2;
    for (CCButton* button : buttons) put(form.get(), button, {std::exchange(x, x + ButtonStep), ButtonsY});
}

AccountForm::Credentials AccountForm::typed() const {
    constexpr const char* Blanks = " \t";
    std::string account = accountField->getTextFieldString();
    // If the account is all blanks, the search gives npos and this erases everything; the next
    // line then erases from npos + 1, which is 0, in an empty string.
    account.erase(0, account.find_first_not_of(Blanks));
    account.erase(account.find_last_not_of(Blanks) + 1);
    return {account, passwordField->getTextFieldString()};
}

void AccountForm::logIn(const Credentials& credentials) {
    if (turnTo(server))
        GameAction::Action1003(credentials.account, credentials.password, PasswordLogin, session().line);
}

void AccountForm::complain(const std::string& text) {
    CCAlertLayer::alert()->setAlertLayer(CCLocalizedString("ERROR"), text);
}

void AccountForm::serversSelect() {
    // Noted in the session, which outlives this form; ResgisterView::back reads it to decide where
    // to return.
    session().entryScreen = entry;
    replaceScreen(this, PartitionSelectView::create());
}

void AccountForm::organGame() { openPasswordUrl(); }
