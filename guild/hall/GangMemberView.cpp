/*
 * Shows the player's guild: facts, notice and buttons on the left, members in pages on the right.
 * `reload` sends two independent questions; `showInfo` keeps its answer in `guild`, which decides
 * the leader's choices, and `showMembers` keeps the player's own post, which decides who may be
 * expelled. Pressing a member opens a menu, whose deeds run as exchanges and end in `reload`.
 * Leaving or dissolving the guild replaces the window instead.
 */
#include "guild/hall/GangMemberView.h"

#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/GuildRequests.h"
#include "core/tables/GoodsTables.h"
#include "guild/hall/GangUIModel.h"

// On the page.
constexpr int PanelPicture = 60271, PlatePicture = 52238;
constexpr Rect InfoPanel{-3, 10, 160, 240}, MemberPanel{159, 10, 270, 240};
constexpr float TitleY = 252;
// Five lines stand at y 220, 203, 186, 169 and 152, the last just above the notice, whose area
// ends at 48 + 102 = 150.
constexpr Point FirstFact{8, 220}, FactStep{0, -17};
constexpr float FactRoom = 140;
constexpr Rect NoticeArea{7, 48, 140, 102};
constexpr Point PostButtonPlace{42, 31}, LeaveButtonPlace{112, 31};
constexpr PagedList::Layout Rows{.firstRow = {294, 218}, .rowSize = {250, 44}, .pager = {234, -10, 120, 20}};
// On a row.
constexpr Point NamePlace{46, 22}, RatingPlace{46, 6}, PostPlace{160, 22}, ContributionPlace{160, 6};
constexpr float NameRoom = 110, PostRoom = 84;
// A row's menu: on the screen it follows the row, at half its pace.
constexpr Size MenuSize{100, 120};
constexpr Point FirstMenuPlace{312, 200};
// A row 44 lower moves the menu down by 22, from y 200 to 178.
constexpr float MenuPace = 0.5f, MenuButtonStep = 30;

constexpr int None = -1; // of posts, rights and ranks
// The first is a post id, and lower ids stand higher; the second is a bit in a post's rights.
constexpr int LowestOfficer = 2, RightToExpel = 2;
constexpr int LongestNotice = 120; // in bytes

static int ownId() { return CMainSceneInfo::instance()->userId; }

static const CGangPostDetail* postRow(int postId) {
    return findBy(CGangPostData::instance()->posts, &CGangPostDetail::postId, postId);
}

// A smaller rank stands higher: rank 1 may expel rank 3, but not another 1, which also rules out
// oneself. A post missing from the table gives no right at all.
static bool mayExpel(int ownPostId, int otherPostId) {
    const CGangPostDetail *own = postRow(ownPostId), *other = postRow(otherPostId);
    if (!own || !other) return false;
    const int rights = own->postValue1, rank = own->postValue2, otherRank = other->postValue2;
    // `None` has to be ruled out before the bit is tested, because -1 has every bit set and would
    // grant the right. With rights 3, 3 & 2 is 2, so expelling is allowed.
    return rights != None && (rights & RightToExpel) && rank != None && rank < otherRank;
}

bool GangMemberView::init() {
    ModelView::init();
    setContentSize(PageSize);
    // Read before the first question can go out, since both the list's request and `askForInfo`
    // use it.
    gangId = CMainSceneInfo::instance()->gangId;
    addPanel(InfoPanel, "B_P_GANGINFO");
    addPanel(MemberPanel, "B_P_MEMBERLIST");
    const auto ask = [this](int size, int page) {
        return GameAction::Action2804(gangId, size, page).then(this, &GangMemberView::showMembers);
    };
    list = put(this, make<BareList>(ask, Rows), {});
    return true;
}

void GangMemberView::addPanel(const Rect& area, const char* titleKey) {
    const Point title{area.center().x, TitleY};
    // Box, plate and title are added from back to front, each covering the one before.
    put(this, DecoratedBox::decoratedBoxWithFile(PanelPicture, area.width, area.height), area.center());
    put(this, getCCSpriteByID(PlatePicture), title);
    put(this, CCLabelExt::create(CCLocalizedString(titleKey)), title);
}

void GangMemberView::startGameAction() {
    ModelView::startGameAction();
    reload();
}

// Separate from `reload`, so that a changed notice doesn't make the member list load again.
void GangMemberView::askForInfo() { GameAction::Action2815(gangId).then(this, &GangMemberView::showInfo); }

void GangMemberView::reload() {
    askForInfo();
    list->reload();
}

// --- what the server answers

void GangMemberView::showInfo(const CGangInfoData& info) {
    guild = info;
    // The buttons hang in `facts` too, so they go with it and are chosen afresh for the new
    // answer.
    if (facts) facts->removeFromParent();
    facts = put(this, Node::create(), {});

    // The last line has no value: it is the heading of the notice below.
    const std::pair<const char*, std::string> lines[] = {
        {"B_P_BPMCHENG", guild.name},
        {"B_P_BZHU", guild.leaderName},
        {"B_P_BPDJI", std::to_string(guild.level)},
        {"B_P_BPCYUAN", strFormat("%d/%d", guild.memberCount, guild.memberLimit)},
        {"B_P_GANGGONGGAO", ""},
    };
    Point place = FirstFact;
    for (const auto& [key, value] : lines) {
        putFact(facts.get(), key, value, TextColor::Gold, place, FactRoom);
        place = place + FactStep;
    }
    auto* notice = CScrollTextLabel::CScrollTextLabelWithFrame(NoticeArea);
    notice->setContent(guild.notice);
    facts->addChild(notice);
    // `hasLeftGuild` sets the player's id to 0, so an answer arriving after that brings no
    // buttons.
    if (gangId == CMainSceneInfo::instance()->gangId) showButtons();
}

void GangMemberView::showButtons() {
    const auto add = [this](const char* key, void (GangMemberView::*press)(), Point place) {
        put(facts.get(), textButton(key, on(this, press)), place);
    };
    // The player's post comes from the roster in this answer, not from `ownPostId`, which arrives
    // with the member list and may not be there yet.
    const CGangDetail* self = findBy(guild.roster, &CGangDetail::userId, ownId());
    // `None` needs its own test, as -1 is also below `LowestOfficer`. Whoever is not found in the
    // roster gets the button to rise.
    if (self && self->postId != None && self->postId <= LowestOfficer)
        add("B_P_XGGGAO", &GangMemberView::writeNotice, PostButtonPlace);
    else
        add("B_P_SZ", &GangMemberView::rise, PostButtonPlace);
    if (guild.leaderId == ownId())
        add("A_JIES", &GangMemberView::dissolve, LeaveButtonPlace);
    else
        add("ZYZ_TC", &GangMemberView::quit, LeaveButtonPlace);
}

void GangMemberView::showMembers(const CGangMemberList& page) {
    // Stored before the rows appear, because the menu opened from a row compares this post with
    // the member's.
    ownPostId = page.ownPostId;
    list->show(page.pageCount, page.members,
               [this](const CGangMemberDetail& member, Node* cell) { fillRow(member, cell); });
}

void GangMemberView::fillRow(const CGangMemberDetail& member, Node* cell) {
    Node* row = put(cell, portraitRow(Rows.rowSize, member.portrait, member.level), {});
    // May be null for a post the table doesn't know; the row then shows the text for none.
    const CGangPostDetail* post = postRow(member.postId);
    putFact(row, "M_C_WJMZHI", member.name, TextColor::Gold, NamePlace, NameRoom);
    putFact(row, "B_P_CREATID", std::to_string(member.rating), TextColor::Green, RatingPlace, NameRoom);
    putFact(row, "B_P_POSITION", post ? post->postName : CCLocalizedString("A_NONE"), TextColor::Gold,
            PostPlace, PostRoom);
    putFact(row, "B_P_GONGXIAN", std::to_string(member.contribution), TextColor::Green, ContributionPlace,
            PostRoom);

    // One button covers the whole row. It keeps copies of the member and of the cell's height, so
    // the menu needs neither the page data nor the cell.
    auto* whole =
        CCButton::buttonWithFiles([this, member, y = cell->position().y] { openMenu(member, y); }, 0);
    whole->setContentSize(Rows.rowSize);
    put(row, whole, Rect({}, Rows.rowSize).center());
}

void GangMemberView::noticeChanged(const StatusMessage& result) {
    if (!result.message.empty()) notify(result.message);
    if (result.status == 1) askForInfo();
}

void GangMemberView::hasLeftGuild(const StatusMessage& result) {
    // Set at once, without waiting for the player's next figures: the list of guilds tells by this
    // id whether the player is a member.
    CMainSceneInfo::instance()->gangId = 0;
    openGuildWindow();
    closeWindow();
    if (!result.message.empty()) notify(result.message); // only now, or the new window would cover it
}

// --- what the player does

void GangMemberView::openMenu(const CGangMemberDetail& member, float rowY) {
    auto* menu = CCAlertLayer::alert(MenuSize.width, MenuSize.height);
    menu->setDismissTime(0); // or a late press would open the menu of a member behind it
    menu->closeWith(this);
    menu->getModalLayer()->setPosition(FirstMenuPlace + Point{0, (rowY - Rows.firstRow.y) * MenuPace});

    const int id = member.userId;
    // Looking at a member is open to everyone; the other choices are added only where the player
    // has the right.
    std::vector<std::pair<const char*, std::function<void()>>> choices = {
        {"S_CK", [id] { leaveGuildFor(id); }}};
    if (mayExpel(ownPostId, member.postId))
        choices.emplace_back("S_KAIC", on(this, [this, id] { dealWith(id, GuildDeed::Expel); }));
    // The leader can't hand the guild over to themselves, so their own row lacks this choice.
    if (guild.leaderId == ownId() && id != ownId())
        choices.emplace_back("W_S_CHRANG", on(this, [this, id] { dealWith(id, GuildDeed::HandOver); }));

    // Centres the column on the menu's height of 120. Three choices begin at 60 + 30 * 2 / 2 = 90
    // and stand at 90, 60 and 30; a single one stands at 60.
    Point place = Rect({}, MenuSize).center() + Point{0, MenuButtonStep * float(choices.size() - 1) / 2};
    for (const auto& [key, act] : choices) {
        // The action is copied into the button, since `choices` ends with this function while the
        // menu stays open.
        const auto press = [menu, act = act] {
            menu->close();
            act();
        };
        put(menu->getModalLayer(), textButton(key, press, TouchPriority::MessageButton), place, 1);
        place.y -= MenuButtonStep;
    }
}

// Captures by value, because the exchange calls it for each phase after the caller has returned.
static Exchange::Request deedRequest(GuildDeed::Type deed, int gangId, int userId) {
    return [=](int phase) { return GameAction::Action2803(deed, phase, gangId, userId, 0, ""); };
}

void GangMemberView::dealWith(int userId, GuildDeed::Type deed) {
    // A deed can change both the facts and the rows, for instance the leader's name, so both are
    // asked for again.
    exchange(this, deedRequest(deed, gangId, userId), &GangMemberView::reload, {.title = "A_TSHI"});
}

void GangMemberView::writeNotice() {
    auto* box = CCAlertLayer::alert();
    box->setAlertLayer(CCLocalizedString("B_P_FBGG"), "");
    box->setInputText(CCLocalizedString("B_P_QSRGGNR"), LongestNotice);
    box->initSureBtnAndCanBtn();
    box->setHandler(on(this, [this](CCAlertLayer* box) {
        // Goes out with phase 1 straight away, since the box with its own buttons has already let
        // the player confirm or cancel.
        GameAction::Action2803(GuildDeed::ChangeNotice, 1, gangId, ownId(), 0, box->getText())
            .then(this, &GangMemberView::noticeChanged);
    }));
}

void GangMemberView::rise() {
    exchange(this, GameAction::Action2810, &GangMemberView::reload, {.title = "A_TSHI"});
}

void GangMemberView::quit() {
    // `hasLeftGuild` shows the message itself once the new window is open, so the exchange is told
    // to show no result.
    exchange(this, deedRequest(GuildDeed::Quit, gangId, ownId()), &GangMemberView::hasLeftGuild,
             {.title = "A_TSHI", .result = Exchange::NotAtAll});
}

void GangMemberView::dissolve() {
    // Id and name are copied at the press, so a later answer to `showInfo` can't change what is
    // dissolved between the phases. Phase 0 sends an empty name; the later ones send the guild's
    // name.
    const auto request = [id = guild.gangId, name = guild.name](int phase) {
        return GameAction::Action2801(GuildCharter::Dissolve, phase, id, phase ? name : "", 0);
    };
    exchange(this, request, &GangMemberView::hasLeftGuild, {.title = "A_TSHI", .result = Exchange::NotAtAll});
}
