/*
 * Builds what opens over the contest's pages: boxes for rules, a player and a bet, and lists of
 * bets and standings. A box starts from boxTitled, gets its content on the modal layer and then
 * its buttons. A list starts from listOf, which joins the translated heading to the columns; its
 * rows are added before PopupList::init receives the whole content. The small helpers here return
 * plain values, so empty rules or an empty choice of votes can end a box early.
 */
#include "battle/crossServer/contestPopups.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/tables/InterfaceTables.h"
#include "core/tables/rows.h"

#include <ranges>
#include <sstream>

constexpr float BoxMiddle = 150, BoxTextWidth = 260;
constexpr int PlatePicture = 60190, ArrowPicture = 60235;
constexpr Point ArrowOffset{42, 0};

constexpr Rect AreaRulesFrame{20, 40, 260, 115};
constexpr int FirstAreaRules = 6;

constexpr Point RatingPlace{30, 141}, ServerPlace{30, 123}, HeroesCaptionPlace{30, 105};
constexpr float HeroesY = 72, HeroStep = 60, HeroScale = 0.8f;
constexpr Size SlotRoom{57, 57};

constexpr Point VotesCaptionPlace{95, 147}, VotesPlace{200, 147}, PricePlace{BoxMiddle, 125};
constexpr Rect ExplanationFrame{30, 38, 240, 76};
constexpr Color VotesCaptionColor{254, 200, 100}, PriceColor{254, 90, 70};
constexpr int UsualVotes[] = {1, 2, 5, 10}, ValueUnit = 10000;

constexpr float ListHeight = 280, ListRowHeight = 30;
// Both lists are indexed by area, so their order has to stay that of areas 0 to 2.
constexpr const char* RoundKeys[ContestAreas] = {"S_BF_L", "S_XB_L", "S_SB_L"};
constexpr const char* StandingsKeys[ContestAreas] = {"S_BFSJ", "S_XBSJ", "S_SBSJ"};

static CCAlertLayer* boxTitled(const std::string& title) {
    auto* alert = CCAlertLayer::alert();
    alert->setAlertLayer(title, "");
    return alert;
}

// The button's middle is not the chooser's origin, so the chooser stands at place less
// buttonPlace, which brings that middle to place. The arrow is a child of the chooser, 42 to the
// right of the same middle, and moves along.
void putOnPlate(CSelectMenu* chooser, Point place) {
    chooser->setbackgroundImage(PlatePicture, PlatePicture, 12);
    put(chooser, getCCSpriteByID(ArrowPicture), chooser->buttonPlace() + ArrowOffset, 2);
    chooser->setPosition(place - chooser->buttonPlace());
}

// --- rules

std::string contestRules(int textId) {
    std::string rules;
    // The line break and three blanks after a row indent the paragraph that follows it. Without a
    // matching row the result stays empty, which showAreaRules relies on.
    for (const CAllUIInfoDetail& row : CAllUIInfoData::instance()->uiTexts)
        if (row.uiTextId == textId) rules += row.uiText + "\n   ";
    return rules;
}

void showAreaRules(int area) {
    // Areas 0, 1 and 2 take the texts 6, 7 and 8.
    const std::string rules = contestRules(FirstAreaRules + area);
    if (rules.empty()) return;
    auto* text = CScrollTextLabel::CScrollTextLabelWithFrame(AreaRulesFrame);
    text->setContetColor(RulesColor);
    text->setContent(rules);
    CCAlertLayer* alert = boxTitled(CCLocalizedString("S_GZJS"));
    alert->getModalLayer()->addChild(text, 1);
    alert->initSureBtn();
}

// --- a player

Node* framedPortrait(int picture, float scale) {
    Sprite* slot = getCCSpriteByID(PictureId::Slot);
    // The picture is a child of the slot, so scaling the slot afterwards shrinks both: at 0.8 the
    // room of 57 becomes 45.6.
    put(slot, fitInto(getCCSpriteByID(picture), SlotRoom), Rect({}, slot->contentSize()).center());
    slot->setScale(scale);
    return slot;
}

void showContestant(const Contestant& player) {
    CCAlertLayer* alert = boxTitled(player.name);
    alert->initSureBtn();
    Node* box = alert->getModalLayer();
    put(box, captioned("S_ZPF", std::to_string(player.rating), TextColor::Green), RatingPlace, 1);
    put(box, captioned("S_FWQ", player.server, TextColor::Green), ServerPlace, 1);
    put(box, captioned("S_CZCW", "", TextColor::Green), HeroesCaptionPlace, 1);

    Node* heroes = put(box, Node::create(), {BoxMiddle, HeroesY}, 1);
    float width = 0;
    for (const CServerPKPetDetail& hero : player.heroes) {
        // A portrait sits in the middle of its cell of 60, so three heroes stand at 30, 90 and 150
        // in a row 180 wide.
        put(heroes, framedPortrait(hero.picture, HeroScale), {width + HeroStep / 2, 0});
        width += HeroStep;
    }
    // A plain node takes no size from its children, so the width has to be set before
    // shrinkToWidth can compare it. Five heroes make 300, more than the 260 allowed.
    heroes->setContentSize({width, 0});
    shrinkToWidth(heroes, BoxTextWidth)->setAnchor(0.5f, 0);
}

// --- a bet

std::vector<int> voteChoices(int most) {
    // Offers the usual numbers below the limit and then the limit itself, in rising order. A limit
    // of 7 gives 1, 2, 5, 7. A limit of 5 gives 1, 2, 5, because the strict comparison keeps 5
    // from appearing twice. Zero or less gives nothing.
    std::vector<int> choices;
    for (const int votes : UsualVotes)
        if (votes < most) choices.push_back(votes);
    if (most > 0) choices.push_back(most);
    return choices;
}

CCAlertLayer* askForVotes(const BetTerms& terms, std::function<void(int votes)> onSure) {
    CCAlertLayer* alert = boxTitled(CCLocalizedString("S_XZHU"));
    std::vector<std::string> choices;
    for (const int votes : voteChoices(terms.mostVotes)) choices.push_back(std::to_string(votes));
    // Such a box gets neither buttons nor a handler here, so onSure is not called from it.
    if (choices.empty()) return alert;

    Node* box = alert->getModalLayer();
    put(box, CCLabelExt::create(CCLocalizedString("S_QSRPS")), VotesCaptionPlace, 1)
        ->setColor(VotesCaptionColor);
    auto* chooser = CSelectMenu::initCSelectMenu(choices);
    chooser->setTitle("S_XZPS");
    putOnPlate(chooser, VotesPlace);
    box->addChild(chooser, 1);

    // Whole-number division drops the rest: a value of 25000 is shown as 2, and anything from 0 to
    // 9999 as 0.
    const std::string price = strFormat(CCLocalizedString("S_XZTS"), terms.value / ValueUnit);
    put(box, shrinkToWidth(CCLabelExt::create(price, "Arial", 10), BoxTextWidth), PricePlace, 1)
        ->setColor(PriceColor);
    if (!terms.explanation.empty()) {
        auto* explanation = CScrollTextLabel::CScrollTextLabelWithFrame(ExplanationFrame);
        explanation->setContent(terms.explanation, 10);
        box->addChild(explanation, 1);
    }
    alert->initSureBtnAndCanBtn();
    // The handler runs after this function has returned, so it keeps its own copies of the pointer
    // and of onSure. The number is read from the chooser only then, to get the latest choice.
    alert->setHandler([chooser, onSure] { onSure(std::stoi(chooser->getTitle())); });
    return alert;
}

// --- bets and standings

std::vector<std::string> columnTitles(std::string heading) {
    // Reading words from a stream need not split at the wide blank, so that one is turned into a
    // plain blank first. Several blanks in a row leave no empty title between them.
    std::istringstream titles(Replace_all_distinct(heading, "　", " "));
    return {std::istream_iterator<std::string>(titles), {}};
}

static PopupList::Content listOf(const char* title, const char* heading,
                                 std::vector<PopupList::Column> columns) {
    const std::vector<std::string> titles = columnTitles(CCLocalizedString(heading));
    // A translation may have more or fewer titles than the list has columns: surplus titles are
    // dropped, and columns left over stay untitled.
    for (size_t i = 0; i < std::min(titles.size(), columns.size()); ++i) columns[i].title = titles[i];
    return {.title = title,
            .columns = columns,
            .height = ListHeight,
            .rowHeight = ListRowHeight,
            .closeButton = "M_X_GBI"};
}

// Puts the sentence together in order: name and votes, then either the waiting note or the
// winnings. With 500 gold and 2 goods both parts follow, joined by "、"; goods without gold need no
// such mark. Goods missing from the table are still counted, with an empty name.
std::string MyPollLayer::describe(const CServerMyPollDetail& bet) {
    std::string text = strFormat(CCLocalizedString("S_XZXX"), bet.name, bet.votes);
    if (!bet.isSettled) return text + CCLocalizedString("S_DDJG");
    if (bet.gold > 0) text += strFormat(CCLocalizedString("S_XZHDJB"), bet.gold);
    if (bet.goodsId == 0 || bet.goodsCount <= 0) return text;
    const CShopGoodsDetail* goods = goodsRow(bet.goodsId);
    return text + (bet.gold > 0 ? "、" : "") +
           strFormat(CCLocalizedString("S_XZHDWP"), bet.goodsCount, goods ? goods->goodsName : std::string());
}

bool MyPollLayer::init(const CServerMyPollData& own) {
    Content content = listOf("S_WDXZ", "S_LABEL1", {{.width = 70}, {.width = 190, .align = Align::left}});
    for (const CServerMyPollDetail& bet : std::views::reverse(own.bets)) {
        // The area comes from the server and indexes RoundKeys, so it is checked first. A bet from
        // an unknown area keeps its row, with the round left blank.
        const bool hasArea = bet.area >= 0 && bet.area < ContestAreas;
        const std::string round = hasArea ? strFormat(CCLocalizedString(RoundKeys[bet.area]), bet.round) : "";
        content.rows.push_back({{{round, TextColor::Gold}, {describe(bet)}}});
    }
    return PopupList::init(content);
}

bool MyPollLayer::init(const CServerSocialStatusData& standings, int area) {
    // The area must be 0 to 2, as it picks the title directly.
    Content content = listOf(StandingsKeys[area], "S_LABEL2", {{.width = 60}, {.width = 120}, {.width = 80}});
    content.fontSize = 12;
    // Numbers follow the reversed order, not the reply's: of three places, the third in the reply
    // becomes number 1.
    for (int number = 1; const CSocialStatusDetail& place : std::views::reverse(standings.places))
        content.rows.push_back({{{std::to_string(number++)}, {place.name, TextColor::Gold}, {place.value}}});
    return PopupList::init(content);
}
