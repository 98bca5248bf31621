/*
 * Shows the rating of one hero at a time. The first start asks for the heroes, and showHeroes
 * builds the menu from them and selects the first. A selection reaches btnSelected, which asks for
 * that hero's scores; showScores keeps the reply, adds up the total and reloads the table, whose
 * cells read the kept scores. Categories come from the configuration, so a category without a
 * score has a card too.
 */
#include "heroes/role/HeroScoreLayer.h"

#include "GameUIs/Page.h"
#include "core/requests/HeroRequests.h"
#include "heroes/role/HeroSubScoreLayer.h"
#include "heroes/role/scoreTexts.h"

constexpr int MostHeroes = 1000;
constexpr int PlatePicture = 60190, CardPicture = 60198;
constexpr Point PlatePlace{210, 248}, ChooserPlace{299, 242};
constexpr float PlateScale = 1.2f;
constexpr Size TableSize{435, 230}, CardSize{196, 70};
constexpr float RowHeight = 80;
constexpr Point CardPlaces[] = {{105, 35}, {325, 35}};
// From the middle of a card.
constexpr Point NamePlace{-85, 21}, ScorePlace{-85, 5}, TextPlace{-85, -4}, RaisePlace{65, 15};
constexpr float TextWidth = 175;

static const std::vector<CPointCfgInfo>& categories() { return CPointCfgData::instance()->categories; }

bool HeroScoreLayer::init() {
    ModelView::init();
    put(this, getCCSpriteByID(PlatePicture), PlatePlace)->setScale(PlateScale);
    total = put(this, CCLabelExt::create("总评分:", "Arial", 15), PlatePlace);
    total->setColor(ScoreNameColor);
    table = put(this, CMTableView::create(this, TableSize), {});
    return true;
}

void HeroScoreLayer::startGameAction() {
    ModelView::startGameAction();
    // The menu is made when a list with heroes arrives, so its absence means that the list must be
    // asked for, again if need be.
    if (!selectMenu)
        GameAction::Action2402(MostHeroes, 0, 0).then(this, &HeroScoreLayer::showHeroes);
    else if (scores.rows.empty()) // their answer was lost
        selectMenu->setSelectIndex(shownHero);
}

void HeroScoreLayer::endGameAction() {
    ModelView::endGameAction();
    // The window of a category would otherwise stay open after this page has ended.
    if (popup) popup->dimiss();
}

// --- what the server answers

void HeroScoreLayer::showHeroes(const CPetManListData& list) {
    // A restart before the first answer sends a second request; its answer must not add a second
    // menu.
    if (selectMenu) return;
    heroes = list.rows;
    showSupTipLabel(!heroes.empty());
    if (heroes.empty()) return;
    std::vector<std::string> names;
    for (const CPetManListDetail& hero : heroes)
        names.push_back(strFormat("%s Lv.%d", hero.name, hero.level));
    selectMenu = put(this, CSelectMenu::initCSelectMenu(names), ChooserPlace, 1);
    selectMenu->setTitle("R_M_XZYX");
    selectMenu->setDelegate(this);
    selectMenu->setSelectIndex(0);
}

void HeroScoreLayer::showScores(const CScoreHeroData& reply) {
    scores = reply;
    int64_t sum = 0;
    for (const CScoreHeroInfo& row : scores.rows) sum += row.score;
    total->setText("总评分:" + std::to_string(sum));
    table->reloadData();
    // Another hero's cards are read from the top, wherever the last one's were scrolled to.
    table->scrollToFirstIndex();
}

// Two cards to a row, rounded up: 5 categories make 3 rows, and none make 0.
unsigned HeroScoreLayer::numberOfCellsInTableView(CMTableView*) { return (categories().size() + 1) / 2; }
float HeroScoreLayer::cellSizeForTable(CMTableView*, unsigned) { return RowHeight; }

CMTableViewCell* HeroScoreLayer::tableCellAtIndex(CMTableView*, unsigned row) {
    CMTableViewCell* cell = table->emptyCell();
    // With 5 categories, row 2 covers index 4 alone, as the bound is min(6, 5). Even indexes go
    // left and odd ones right.
    for (size_t index = 2 * row; index < std::min<size_t>(2 * row + 2, categories().size()); ++index)
        addCard(cell, CardPlaces[index % 2], categories()[index]);
    return cell;
}

void HeroScoreLayer::addCard(Node* row, Point place, const CPointCfgInfo& category) {
    int64_t score = 0;
    // A category can have several rows, one for each sub-item, and they are summed: 40 and 25 show
    // as 65.
    for (const CScoreHeroInfo& each : scores.rows)
        if (each.categoryId == category.scoreValue) score += each.score;
    Node* card = put(row, Node::create(), place);
    card->addChild(NineSlice::create(FIT_STR(std::to_string(CardPicture), "png"), CardSize));
    put(card, scoreName(category.scoreName), NamePlace);
    put(card, scoreLine("当前评分: ", std::to_string(score)), ScorePlace);
    put(card, scoreDescription(category.scoreText, TextWidth), TextPlace);
    // The category is copied into the button, but the scores are read at the press.
    put(card, textButton("去提升", [this, category] { popup = HeroSubScoreLayer::open(category, scores); }),
        RaisePlace);
}

// --- what the player does

void HeroScoreLayer::btnSelected(CSelectMenu*, int index) {
    GameAction::Action1403(heroes.at(index).petId)
        .then(this,
              [this, index](const CScoreHeroData& reply) {
                  // Set on the reply rather than on the press, so that a failed request can put
                  // the menu's title back to the hero still on view.
                  shownHero = index;
                  showScores(reply);
              })
        .orElse(this, [this] { selectMenu->setTitileByIndex(shownHero); });
}
