/*
 * Shows one mail with its money and attachments, and carries out what the player does with it.
 * `show` copies the mail and its kind, and the buttons work from that copy, so it has to come
 * before them. `showContent` lets the kind decide how the text is read, while `showValues` redraws
 * all that lies under `values`. After a successful taking, `taken` empties the copy and calls
 * `showValues` again, without asking the server for the mail once more.
 */
#include "social/mail/ReadingView.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/startBattle.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/ViewControl.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/SocialRequests.h"

// Five lines go down from 226 in steps of 17. The last lies at 158, just above the frame of the
// text, which ends at 60 + 94 = 154.
constexpr Point FirstLine{30, 226}, FirstDivider{130, 225}, LineStep{0, -17};
constexpr Size DividerSize{240, 1};
constexpr float SenderWidth = 200, LineWidth = 365;
constexpr Rect ContentFrame{30, 60, 365, 94};
constexpr Point AttachmentsCaption{12, 18}, FirstSlot{72.5f, 27}, SlotStep{40, 0}, CountCorner{16, -18};
constexpr Size SlotSize{38, 38}, GoodsSize{34, 34};
constexpr Point AnswerPlace{252.5f, 20}, TakePlace{317.5f, 20}, BackPlace{382.5f, 20}, FriendPlace{260, 235};
constexpr int DividerPicture = 60163;

// The id by which `answer` finds the tab for writing.
constexpr int WritingPageId = 36;
constexpr int BattleLink = 1; // a cell's tag
constexpr int Friends = 0;
constexpr float TipTime = 3;

bool ReadingView::init(Handler<CCButton> goBack) {
    // A node of its own, so that `showValues` can clear it without touching the text and the
    // buttons.
    values = put(this, make<Node>(), {});
    content = CScrollTextLabel::CScrollTextLabelWithFrame(ContentFrame);
    content->setAnchor(0, 0);
    content->setHtmlDelegate(this);
    put(this, content.get(), ContentFrame.origin());

    auto* caption = CCLabelExt::create(CCLocalizedString("M_X_FJIAN") + ":", "Arial", 14);
    caption->setColor(TextColor::Gold);
    put(this, caption, AttachmentsCaption)->setAnchor(0, 0);

    answerButton = put(this, textButton("M_X_HUIFU", on(this, &ReadingView::answer)), AnswerPlace);
    takeButton = put(this, textButton("M_X_SQFJIAN", on(this, &ReadingView::take)), TakePlace);
    friendButton = put(this, textButton("M_X_JWHY", on(this, &ReadingView::befriend)), FriendPlace);
    put(this, textButton("M_X_FANH", std::move(goBack)), BackPlace);
    return true;
}

// --- what the server answers

void ReadingView::show(const CEmailDetail& opened, MailKind itsKind) {
    mail = opened;
    kind = itsKind;
    showContent();
    showValues();
    friendButton->setVisible(kind == MailKind::Player);
    if (kind == MailKind::System || kind == MailKind::Player)
        answerButton->setDisable(kind == MailKind::System);
}

/** What a player has written is never markup. */
static CCLabelExtHTML::Cells asTyped(std::string_view text) {
    // Each character becomes a cell of its own and no markup is read: "<b>" gives three cells,
    // "<", "b" and ">". An empty text gives none. The length has to be at least 1, or the loop
    // wouldn't end.
    CCLabelExtHTML::Cells cells;
    for (size_t length; !text.empty(); text.remove_prefix(length)) {
        length = characterLength(text);
        cells.emplace_back().text = text.substr(0, length);
    }
    return cells;
}

void ReadingView::showContent() {
    if (kind == MailKind::Player) return content->setCells(asTyped(mail.content));
    if (kind == MailKind::Report) return content->setHtmlContent(mail.content);
    content->setContent(mail.content);
}

static void putAttachment(Node* parent, const MailAttachment& goods, Point place) {
    // The slot is drawn even where there is no attachment. A count of 0 leaves the picture without
    // a number.
    put(parent, getCCSpriteByID(PictureId::Slot, SlotSize), place);
    if (goods.name.empty()) return;
    put(parent, fitInto(getCCSpriteByID(goods.picture), GoodsSize), place, 1);
    if (goods.count == 0) return;
    auto* count = CCLabelExt::create(std::to_string(goods.count), "Arial", 10);
    count->setOutline({1, 1, 1});
    put(parent, count, place + CountCorner, 2)->setAnchor(1, 0);
}

void ReadingView::showValues() {
    // This runs again for each mail and after a taking, so the old lines and slots have to go
    // first.
    values->removeAllChildren();
    // The sender's line ends by 30 + 200 = 230, short of the button at 260 that lies beside it.
    // The last line has no value, since it is the heading of the text below.
    const std::tuple<const char*, std::string, float> lines[] = {
        {"M_X_FJRSJIAN", kind == MailKind::System ? CCLocalizedString("M_M_XTONG") : mail.sender,
         SenderWidth},
        {"M_X_ZTIADD", mail.theme, LineWidth},
        {"M_X_JSFSJBI", std::to_string(mail.gold), LineWidth},
        {"M_X_JSFSJGB", std::to_string(mail.premium), LineWidth},
        {"M_X_NRONG", "", LineWidth},
    };
    Point down;
    for (const auto& [key, value, width] : lines) {
        put(values.get(), shrinkToWidth(captioned(key, value, TextColor::Gold), width), FirstLine + down, 1);
        put(values.get(), getCCSpriteByID(DividerPicture, DividerSize), FirstDivider + down);
        down = down + LineStep;
    }

    // Gold, premium or a named attachment is enough to keep the button usable. `taken` clears all
    // three, and so the button goes dead after a success.
    bool hasSomething = mail.gold != 0 || mail.premium != 0;
    Point place = FirstSlot;
    for (const MailAttachment& goods : mail.attachments) {
        putAttachment(values.get(), goods, place);
        place = place + SlotStep;
        hasSomething |= !goods.name.empty();
    }
    takeButton->setDisable(!hasSomething);
}

void ReadingView::taken(const StatusMessage& result) {
    const bool isDone = result.status != 0;
    if (isDone) {
        // Has to come before the mail is emptied, as it reads the sums from there. With 500 gold
        // and a price of 100 the player's money grows by 400; with a price of 0 or less, by 500.
        UIViewControll::updateMoney(mail.gold - std::max(0, mail.price));
        UIViewControll::updateEMoney(mail.premium);
        mail.attachments = {};
        mail.gold = mail.premium = 0;
        showValues();
    }
    notify(resultText(isDone, result.message));
}

// --- what the player does

void ReadingView::take() {
    const auto send = [this] { GameAction::Action2303(mail.mailId).then(this, &ReadingView::taken); };
    // Only a mail that costs something needs the player's consent to its price.
    if (mail.price <= 0) return send();
    ask(strFormat(CCLocalizedString("T_A_HQXJJGE"), mail.price), on(this, send));
}

void ReadingView::answer() {
    // Set before the tab changes, because the writing page reads the name when it starts.
    strExtern = mail.sender;
    ModelUI* window = ViewControl::instance()->getModelUI();
    if (!window) return;
    const auto& tabs = window->getTabs();
    // Finds the tab by the id of its page, not by a fixed position. Without such a tab the mail
    // stays open.
    const auto tab = std::ranges::find_if(
        tabs, [](const _PageFun& each) { return std::ranges::count(each.interfaceIds, WritingPageId) > 0; });
    if (tab != tabs.end()) window->setMenuItemSelectedIndex(int(tab - tabs.begin()), true);
}

void ReadingView::befriend() {
    // The mail names its sender but has no user id for him, so 0 goes in its place, as in
    // `RelationView::add`.
    GameAction::Action4002(0, mail.sender, Friends).then(this, [](const StatusMessage& result) {
        TipsWarnLayer::instance()->topShowDelay(nullptr, TipTime,
                                                resultText(result.status != 0, result.message));
    });
}

/** A link names its battles as "12|34". */
void ReadingView::ccLabelExtHTMLTouchedEnded(CCLabelExtHTML*, const _CSringHTML& cell) {
    // Cells with another tag don't react to a tap.
    if (cell.tag != BattleLink) return;
    startBattle(SplitString(cell.payload, '|'), {.skip = true});
}
