/*
 * Runs the culture of the role as a chain of alert boxes. Reply 5400 is stored first and gives the
 * values, their maximum and the types for the first box. Its button asks the server with request
 * 5401 for a question to put to the player, and a yes sends the same request again to roll. The
 * roll's reply opens a new box with the changes beside the stored values. The chosen type is kept
 * from box to box, and a packet tagged 5402 reports whether the values were saved.
 */
#include "heroes/role/RoleCulture.h"

#include "GameUIs/Page.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/HeroRequests.h"

constexpr Size BoxSize{340, 230};
constexpr Point OldHeading{120, 180}, NewHeading{265, 180};
constexpr Point TypeHeading{90, 72}, ChooserPlace{130, 66}, CostPlace{208, 54};
// Of the first row.
constexpr Point NamePlace{40, 160}, BarPlace{64, 160}, ValuePlace{95, 153}, NewPlace{245, 153};
constexpr float RowStep = 21, LeastShare = 0.01f;
constexpr int BarPicture = 60372;
constexpr Color MarkColor{254, 30, 30};
// Pointers to members let one loop read both the present values and the changes, since both are
// CultureValues. The order is that of the rows on the box.
constexpr std::pair<const char*, int32_t CultureValues::*> Rows[] = {
    {"M_C_LLIANG", &CultureValues::strength},
    {"M_C_TILI", &CultureValues::physique},
    {"M_C_ZHILI", &CultureValues::intelligence},
    {"M_C_MJIE", &CultureValues::agility}};
constexpr const char* TypeTitles[] = {"S_X_PTPY", "S_X_JQPY", "S_X_BJPY", "S_X_HJPY", "S_X_ZZPY"};
constexpr int TheRole = 0, Asking = 0, Doing = 1, CultureDecided = 5402;

// onSave must hold a function: cmdHandle calls it without a test, and an empty std::function would
// throw.
bool RoleCulture::init(std::function<void()> onSave) {
    saved = std::move(onSave);
    IntoDealNetCommand();
    GameAction::Action5400(TheRole).then(this, [this](const CCultureData& reply) {
        culture = reply;
        showBox({});
    });
    return true;
}

// --- what the server answers

void RoleCulture::cmdHandle(ByteArray* packet) {
    // Packets with another tag are passed over. The message is shown whatever the status, but only
    // status 1 reports a change to the page.
    if (packet->tag != CultureDecided || !isShown()) return;
    const auto result = readReply<StatusMessage>(*packet);
    notify(result.message);
    if (result.status == 1) saved();
}

// An empty optional stands for the box before a roll: its right column shows dashes and its button
// starts the asking.
void RoleCulture::showBox(std::optional<CultureValues> changes) {
    auto* box = CCAlertLayer::alert(BoxSize.width, BoxSize.height);
    box->setAlertLayer(CMainSceneInfo::instance()->roleName, "");
    box->initSureBtnAndCanBtn("培养", "取消");
    if (!changes) box->setHandler(on(this, &RoleCulture::askToRoll));
    box->closeWith(this);
    Node* content = put(box->getModalLayer(), Node::create(), {}, 1);
    put(content, CCLabelExt::create(CCLocalizedString("S_YSX")), OldHeading);
    put(content, CCLabelExt::create(CCLocalizedString("S_XSX")), NewHeading);
    addValues(content, changes);
    addTypes(content);
}

void RoleCulture::addValues(Node* box, const std::optional<CultureValues>& changes) const {
    Point drop;
    for (const auto& [key, member] : Rows) {
        Node* row = put(box, Node::create(), drop);
        drop.y -= RowStep;
        const int value = culture.values.*member;
        // A maximum of 0 is counted as 1 to avoid dividing by zero, and the share is capped at the
        // full bar: 150 of 200 gives 0.75, 250 of 200 gives 1.
        const float share = std::min(1.f, float(value) / float(std::max(1, culture.maximum)));
        put(row, CCLabelExt::create(CCLocalizedString(key)), NamePlace);
        Sprite* bar = put(row, getCCSpriteByID(BarPicture), BarPlace);
        // Anchored at its left edge, so that scaling shortens the bar from the right.
        bar->setAnchor(0, 0.5f);
        bar->setScale(share, 1);
        bar->setVisible(share > LeastShare);
        put(row, CColorLabel::initColorLb(strFormat("%d/", value), TextColor::White), ValuePlace)
            ->setColorLabel(std::to_string(culture.maximum), MarkColor);
        auto* after = CColorLabel::initColorLb(changes ? std::to_string(value) : "-", TextColor::Green);
        // The stored value stays as it was, with the signed change after it, as in 150 and -5. A
        // change of 0 adds nothing.
        if (changes && *changes.*member) after->setColorLabel(strFormat("%+d", *changes.*member), MarkColor);
        put(row, after, NewPlace);
    }
}

void RoleCulture::addTypes(Node* box) {
    std::vector<std::string> titles;
    for (const CCultureDetail& type : culture.types) {
        // As an unsigned index, a typeId of 0 wraps to a huge number and so gets the "?" like
        // other unknown types.
        const size_t index = type.typeId - 1;
        titles.push_back(index < std::size(TypeTitles) ? CCLocalizedString(TypeTitles[index]) : "?");
    }
    put(box, CCLabelExt::create(CCLocalizedString("S_X_XZPYLX")), TypeHeading);
    // The label starts empty and gets its text in btnSelected, so it has to exist before a type is
    // selected below.
    cost = put(box, CCLabelExt::create(""), CostPlace);
    auto* chooser = put(box, CSelectMenu::initCSelectMenu(titles), ChooserPlace);
    chooser->setDelegate(this);
    chooser->setSelectIndex(cultureType - 1);
}

// --- what the player does

void RoleCulture::btnSelected(CSelectMenu*, int index) {
    // The menu counts from 0 and the request from 1; addTypes turns it back when it selects the
    // type in a new box.
    cultureType = index + 1;
    if (cost) cost->setText(culture.types.at(index).costText);
}

void RoleCulture::askToRoll() {
    GameAction::Action5401(TheRole, cultureType, Asking).then(this, [this](const CCultureResult& result) {
        result.status == 1 ? ask(result.message, on(this, &RoleCulture::roll)) : notify(result.message);
    });
}

void RoleCulture::roll() {
    // The roll does not touch culture, so the new box still shows the old values next to the
    // changes.
    GameAction::Action5401(TheRole, cultureType, Doing).then(this, [this](const CCultureResult& result) {
        if (result.status == 1) showBox(result.changes);
        notify(result.message);
    });
}
