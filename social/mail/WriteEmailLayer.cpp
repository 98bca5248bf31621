/*
 * Builds and sends letters, either to a player or to the game masters, on a form that both pages
 * share. Each `init` calls `WritingPage::build` first, which makes the three fields, and then
 * fills, locks or limits them. The button calls the virtual `send`, which stops at the first field
 * that won't do; the server's answer ends in `tell`. A recipient's name can come through the
 * shared `strExtern`, which is read when the page for players starts and cleared when it ends.
 */
#include "social/mail/WriteEmailLayer.h"

#include "GameUIs/lists/PopEmailFriLayer.h"
#include "GameUIs/windows/ViewControl.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/SocialRequests.h"
#include "core/tables/InterfaceTables.h"
#include "social/mail/MailReplies.h"

/** What the forms differ in: their second line. */
struct MailForm {
    const char *caption, *placeholder;
};
// The first two differ only in the placeholder. What locks the field without gold is
// `WriteEmailLayer::init`.
constexpr MailForm WithGold{"M_X_FSJBI", "M_X_QSRFSJBI"}, WithoutGold{"M_X_FSJBI", "M_X_DJXZHI"},
    WithTheme{"M_X_ZTI", "M_X_QSRZTI"};

// The first line; the second lies a step lower.
constexpr Point CaptionPlace{30, 220}, FieldPlace{90, 217}, DividerPlace{165, 218}, LineStep{0, -22};
constexpr Size FieldSize{150, 20}, DividerSize{170, 2};

constexpr Point FriendsPlace{262.5f, 230}, TipPlace{30, 177}, SendPlace{332.5f, 27};
constexpr Rect BodyArea{32.5f, 55, 350, 110};
// The frame is 30 wider than the text's area and has the same centre, which leaves 15 on either
// side.
constexpr float BodyFrameWidth = 380, BodyMargin = 8;
constexpr int DividerPicture = 60163, BodyFramePicture = 60148, FriendsPicture = 60054;
constexpr Size FriendsSize{30, 30};
constexpr int FieldZ = 100;

// Goes for both lines at first; `GMWriteEmailLayer::init` puts the server's limit in its place for
// the theme.
constexpr int LongestLine = 20;              // in bytes
constexpr int ThemeLimit = 0, BodyLimit = 1; // places among the server's settings for mail
// The limit stays below 2147483647, the largest 32-bit `int`, so that `send` can read the sum into
// one. Twenty digits would fit into the field otherwise.
constexpr int GoldLevel = 30, MostGold = 2000000000;
constexpr float KeyboardLift = 110, LongTipTime = 10.5f;
constexpr int SentSound = 13;

// --- both pages

void WritingPage::build(const MailForm& form) {
    ModelView::init();
    setContentSize(PageSize);
    // Makes one captioned line with its divider and field, moved down by the given step.
    const auto addLine = [this](const char* caption, const char* placeholder, Point down) {
        put(this, captioned(caption, "", TextColor::White), CaptionPlace + down);
        put(this, getCCSpriteByID(DividerPicture, DividerSize), DividerPlace + down);
        return addField({FieldPlace + down, FieldSize}, placeholder, Align::center, LongestLine);
    };
    recipient = addLine("M_X_SJREN", "M_X_QSRSJREN", {});
    second = addLine(form.caption, form.placeholder, LineStep);

    put(this, getLabel(CCLocalizedString("M_X_TIP"), FIT_STR("content", "fnt")), TipPlace)
        ->setAnchor(0, 0.5f);
    put(this, DecoratedBox::decoratedBoxWithFile(BodyFramePicture, BodyFrameWidth, BodyArea.height),
        BodyArea.center());
    body = addField(BodyArea, "M_X_QSRNRONG", Align::left, CEmailCfgData::instance()->mailValues[BodyLimit]);
    TextField* text = body->getTextfieldTTF(); // a letter begins at the top of its sheet
    text->setAnchor(0, 1);
    // The text's upper edge lies at 110 - 8 = 102 within the field, and further lines go down from
    // there.
    text->setPosition(0, BodyArea.height - BodyMargin);

    put(this, textButton("M_X_FSONG", on(this, &WritingPage::send)), SendPlace);
}

CCTextFieldExt* WritingPage::addField(const Rect& area, const char* placeholder, Align align, int limit) {
    auto* field =
        CCTextFieldExt::CCTextFieldExtWithConfigure(area, "Arial", 12, CCLocalizedString(placeholder), align);
    field->setAnchor(0, 0);
    field->setTextNumLimited(limit);
    // Brings the keyboard's notices to this page, which lifts the window by them.
    field->setTextFieldDelegate(this);
    addChild(field, FieldZ);
    return field;
}

void WritingPage::notifyKeyboardWillShow(CCTextFieldExt* field, const KeyboardInfo&) {
    // Only the text lies low on the page, from 55 up. The two lines at 217 and 195 are typed
    // without moving the window.
    if (field == body.get()) ViewControl::instance()->showAnimation(true, KeyboardLift);
}

void WritingPage::notifyKeyboardWillHide(CCTextFieldExt*, const KeyboardInfo&) {
    // Doesn't ask which field it was: the window goes back to its usual place in any case.
    ViewControl::instance()->showAnimation(false);
}

void WritingPage::refuse(const std::string& key, float seconds) {
    TipsWarnLayer::instance()->topShowDelay(nullptr, seconds, CCLocalizedString(key));
}

void WritingPage::tell(const StatusMessage& result) {
    // Words from the server are shown whatever the status is. The sound and the standard tip are
    // for a success without words.
    if (result.status == 0 || !result.message.empty()) return showResult(false, result.message);
    SoundController::Instance()->playEfSound(SentSound);
    CCAlertLayer::showTips(CCLocalizedString("T_A_FSYJCGONG"));
}

void WritingPage::emptyFields() {
    // The recipient is left out, so his name stays for another letter.
    for (const auto& field : {second, body}) {
        field->forceKeyboardHide();
        field->setTextFieldString("");
    }
}

// --- to a player

bool WriteEmailLayer::init() {
    // Level 30 is enough. Below it the second field can't be edited and stays empty, which `send`
    // reads as 0 gold.
    const bool sendsGold = CMainSceneInfo::instance()->level >= GoldLevel;
    build(sendsGold ? WithGold : WithoutGold);
    second->setIsEditable(sendsGold);
    second->setIsDigitalOnly(true);
    second->setMaxNum(MostGold);

    // A choice among the friends only fills in the recipient; the player still has to send.
    auto* friends = CCButton::buttonWithFiles(
        [this] { PopEmailFriLayer::create(on(this, &WriteEmailLayer::setFriendID)); }, FriendsPicture);
    put(this, fitInto(friends, FriendsSize), FriendsPlace);
    return true;
}

void WriteEmailLayer::startGameAction() {
    ModelView::startGameAction();
    // With nothing waiting in `strExtern` this empties the field, so a name from an earlier visit
    // doesn't stay.
    recipient->setTextFieldString(strExtern);
}

void WriteEmailLayer::endGameAction() {
    // Otherwise the same name would be filled in at the next start.
    strExtern.clear();
    ModelView::endGameAction();
}

void WriteEmailLayer::setFriendID(int, const std::string& name) { recipient->setTextFieldString(name); }

void WriteEmailLayer::send() {
    const std::string &name = recipient->getTextFieldString(), &text = body->getTextFieldString();
    // An empty field gives 0, so gold is optional.
    const int gold = std::atoi(second->getTextFieldString().c_str());
    if (name.empty()) return refuse("M_X_ALERTSJR");
    if (text.empty()) return refuse("M_X_ALERTNRONG");
    // Nobody can write to the system. The game masters can be written to, but not sent gold: "GM"
    // passes with 0 and is refused with 5.
    if (name == SystemName) return refuse("T_A_BNGGMFSM1", LongTipTime);
    if (name == GameMasterName && gold != 0) return refuse("T_A_BNGGMFSM", LongTipTime);
    // The theme goes out empty, as this form has no line for it.
    GameAction::Action2302(name, "", text, 0, 0, 0, 0, gold, 0)
        .then(this, [this, gold](const StatusMessage& result) {
            if (result.status != 0) {
                // Uses the sum captured at sending, because the field may have been changed before
                // the answer came. It also has to do without the field once that is emptied.
                UIViewControll::updateMoney(-gold);
                emptyFields();
            }
            tell(result);
        });
}

// --- to the game masters

bool GMWriteEmailLayer::init() {
    build(WithTheme);
    // The recipient is fixed here and locked below, so `send` has no need to check it.
    recipient->setTextFieldString(GameMasterName);
    recipient->setIsEditable(false);
    // Has to follow `build`, which creates the field and gives it the limit for lines.
    second->setTextNumLimited(CEmailCfgData::instance()->mailValues[ThemeLimit]);
    return true;
}

void GMWriteEmailLayer::send() {
    const std::string &theme = second->getTextFieldString(), &text = body->getTextFieldString();
    if (theme.empty()) return refuse("M_X_ALERTZTI");
    if (text.empty()) return refuse("M_X_ALERTNRONG");
    // The name comes from the constant and the gold is a plain 0, so neither of the checks in
    // `WriteEmailLayer::send` is needed.
    GameAction::Action2302(GameMasterName, theme, text, 0, 0, 0, 0, 0, 0)
        .then(this, [this](const StatusMessage& result) {
            if (result.status == 1) emptyFields();
            tell(result);
        });
}
