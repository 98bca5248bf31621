/*
 * Lists the pills that can be made, shows their recipes and sends the order to make them. The grid
 * asks for a page with request 2905, and showPills fills the cells and keeps the stock of
 * materials from the reply. A cell's button leads to askHowMany, then to request 2903, and the
 * answer ends in made. Outside the lesson a success reloads the grid, which also brings the new
 * stock.
 */
#include "guild/home/MakeModel.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/goods/CItemSprite.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/messages/QuantityBox.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/GuildRequests.h"
#include "guild/home/FamilyScene.h"

constexpr GridLayout Cells{.first = {80, 185}, .step = {125, 110}, .pager = {140, 0, 120, 10}};
constexpr Point StockPlace{10, 240};
constexpr Color StockColor{1, 254, 100};
constexpr float PillScale = 0.8f;

// In the box that asks how many.
constexpr Point BoxStockPlace{110, 55}, BoxNeedPlace{110, 75};
constexpr Color NumberColor{10, 254, 254};
constexpr int LineZ = 100;

constexpr int Lesson = 22, PillsOfTheLesson = 6;
enum Moment { Listed, NoneListed, Asked, Made, Refused, Closed };
// With no pill to point at, or after a refusal, the lesson cannot go on, so those two rows end the
// guide and keep its step.
const GuideStep Steps[] = {
    {{Lesson}, Listed, 2, Guide::Control},
    {{Lesson}, NoneListed, Guide::SameStep, Guide::Nothing, Guide::End},
    {{Lesson}, Asked, 3, Guide::Control},
    {{Lesson}, Made, 4, Guide::CloseButton},
    {{Lesson}, Refused, Guide::SameStep, Guide::Nothing, Guide::End},
    {{Lesson}, Closed, 5, Guide::Handbook, Guide::Report | Guide::End},
};

bool MakeModel::init() {
    ModelView::init();
    setContentSize(PageSize);
    // The reply does not go back to the grid by itself: showPills takes the stock from it first
    // and then hands the pills to grid->show.
    const auto ask = [this](int size, int page) {
        return GameAction::Action2905(size, page).then(this, &MakeModel::showPills);
    };
    grid = put(this, make<PagedGrid>(ask, Cells), {});
    showStock();
    return true;
}

void MakeModel::startGameAction() {
    ModelView::startGameAction();
    grid->reload();
}

void MakeModel::endGameAction() {
    ModelView::endGameAction();
    guideAt(this, Steps, Closed);
}

// --- what the server answers

void MakeModel::showPills(const MakeDanData& list) {
    // Stored before showStock, which draws from it; askHowMany reads it again later.
    stock = list.materials;
    showStock();
    grid->show(list.pageCount, list.pills,
               [this](const MakeDanDetail& pill, ItemBoxLayer* cell) { fillCell(pill, cell); });
    guideAt(this, Steps, list.pills.empty() ? NoneListed : Listed, grid->cellAt(0)->getButton(0));
}

void MakeModel::fillCell(const MakeDanDetail& pill, ItemBoxLayer* cell) {
    // The button's handler holds its own copy of the pill, because the list belongs to the reply
    // and may be gone when the player taps.
    cell->reloadData(
        {.extraLine = {pill.name},
         .buttons = {{CCLocalizedString("J_Y_MAKE"), true, [this, pill] { askHowMany(pill); }}}});
    CItemSprite* icon = CItemSprite::itemSpriteWithID(pill.picture);
    icon->setScale(PillScale);
    // The icon takes touches of its own: a tap on it asks for the recipe, while the cell's button
    // starts the making.
    icon->setIsCantouch(true);
    icon->setHandler(
        [this, id = pill.pillId] { GameAction::Action2908(id).then(this, &MakeModel::showRecipe); });
    cell->setIcon(icon);
}

void MakeModel::showStock() {
    if (stockLine) stockLine->removeFromParent();
    // Before the first reply the stock has no value and the caption stands without a number; a
    // stock of 0 is shown as 0.
    CColorLabel* line = captioned("S_DQYYCL", stock ? std::to_string(*stock) : "", TextColor::Gold);
    line->setColorAtIndex(0, StockColor);
    stockLine = put(this, line, StockPlace);
}

void MakeModel::showRecipe(const PillData& recipe) {
    DetailLines lines;
    // A cost of 0 gets no line. The extra arguments fill further places in the text, as the
    // materials in store do beside the materials needed.
    const auto addCost = [&](const char* key, int amount, auto... more) {
        if (amount > 0) lines.addLabel(strFormat(CCLocalizedString(key), amount, more...), TextColor::Green);
    };
    lines.addLabel(CCLocalizedString("J_Y_MAKENEED"));
    addCost("J_Y_MAKEHAO", recipe.gold);
    addCost("J_Y_MAKEENG", recipe.spirit);
    addCost("J_Y_CAILIAO", recipe.materials, recipe.materialsInStore);
    lines.addLabel(CCLocalizedString("J_Y_MAKEJG"));
    lines.addLabel(strFormat(CCLocalizedString("J_Y_MAKEGET"), recipe.name, recipe.yield), TextColor::Gold);
    lines.addSpline();
    lines.addDescribeLb(recipe.description, TextColor::White);
    showLinesPopup(recipe.name, recipe.picture, lines, {.page = this});
}

void MakeModel::made(const StatusMessage& result) {
    CCAlertLayer::showTips(result.message);
    // Status 1 alone means that the pills were made. The message has been shown by then, whatever
    // the outcome.
    if (result.status != 1) return void(guideAt(this, Steps, Refused));
    UIViewControll::updataAllData();
    if (guideAt(this, Steps, Made)) return; // a new list would take the guide back to its first cell
    // Making can cost spirit, which the home's panel shows, so the land is loaded again if the
    // player's own is on screen.
    if (FamilyScene* land = FamilyScene::onScreen(); land && land->isOwnHome()) land->reload();
    grid->reload();
}

// --- what the player does

void MakeModel::askHowMany(const MakeDanDetail& pill) {
    const QuantityQuestion question{
        .title = "J_Y_MAKE", .placeholder = "J_Y_QSRSL", .start = isGuiding({Lesson}) ? PillsOfTheLesson : 1};
    QuantityBox* box = askQuantity(this, question, [this, id = pill.pillId](int count) {
        GameAction::Action2903(id, 1, count).then(this, &MakeModel::made);
    });
    CCModalLayer* window = box->getModalLayer();
    put(window, captioned("M_MAKENEEDTOTALNUM", std::to_string(stock.value_or(0)), NumberColor),
        BoxStockPlace, LineZ);
    // The node stays in place and its label is replaced at each change of the number: 3 materials
    // for a pill and a count of 6 show 18. The product is widened first, because 100000 times
    // 30000 would not fit into 32 bits.
    box->onChange(
        [line = put(window, Node::create(), BoxNeedPlace, LineZ), each = pill.materials](int count) {
            line->removeAllChildren();
            line->addChild(captioned("M_MAKENEEDNUM", std::to_string(int64_t(each) * count), NumberColor));
        });
    guideAt(this, Steps, Asked, box->getSureBtn());
}
