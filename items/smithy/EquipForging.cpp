/*
 * Shows what forging or upgrading the chosen piece takes and yields, and carries it out. One reply
 * to 1107 brings the pieces of the bag and of the heroes with their recipes; it is kept in list,
 * and turning the carousel or choosing a piece just reads from it. A choice leads through
 * showChoice to result, cost and materials, and a press on the button through forge to forged,
 * which may reload the list. Offers to sell materials arrive separately in cmdHandle and lead to
 * buyMaterials.
 */
#include "items/smithy/EquipForging.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/lists/Grid.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/ItemRequests.h"
#include "items/CountQuestion.h"
#include "items/HeroOutfit.h"

/** By view type. */
constexpr struct {
    const char *result, *cost, *button;
} Words[] = {{"S_DZHD", "S_DZFY", "M_A_DZAO"}, {"S_SJHD", "S_SCFY", "B_UPGRADE"}};

constexpr Point SourcePlace{262, 186}, ArrowPlace{320, 186}, ResultPlace{378, 186}, NeedsPlace{320, 136};
constexpr Point CostPlace{224, 8}, ButtonPlace{390, 16};
constexpr GridLayout Materials{.first = {251, 107}, .step = {46, 48}, .columns = 4, .cellSize = {34, 34}};
constexpr GoodsLook Material{.size = 31};
constexpr float CountDrop = 24, CountFont = 10;
constexpr int ArrowPicture = 60366;
constexpr Color TooFew{254, 1, 1};

constexpr int ForgingGuide = 16, UpgradeGuide = 47;
enum Moment { Listed, NothingWorn, Chosen, Forged, Refused, Closed };
const GuideStep Steps[] = {
    {{ForgingGuide}, Listed, 2, Guide::Control},
    {{UpgradeGuide}, Listed, 5, Guide::Control},
    {{ForgingGuide}, Chosen, 3, Guide::Control},
    {{UpgradeGuide}, Chosen, 6, Guide::Control},
    {{ForgingGuide}, Forged, 4, Guide::CloseButton, Guide::Report},
    {{UpgradeGuide}, Forged, 7, Guide::CloseButton, Guide::Report},
    {{ForgingGuide}, Closed, 5, Guide::Handbook, Guide::Report | Guide::End},
    {{UpgradeGuide}, Closed, 8, Guide::Handbook, Guide::Report | Guide::End},
    {{ForgingGuide, UpgradeGuide}, NothingWorn, Guide::SameStep, Guide::Nothing, Guide::Report | Guide::End},
    {{ForgingGuide, UpgradeGuide}, Refused, Guide::SameStep, Guide::Nothing, Guide::Report | Guide::End},
};

EquipForging* EquipForging::setViewType(int view, int16_t page) {
    // Whatever isn't Forging counts as Upgrade, so viewType stays a valid index into the two rows
    // of Words.
    viewType = view == Forging ? Forging : Upgrade;
    pageType = page;
    initWithSourceAt(SourcePlace);
    put(this, getCCSpriteByID(ArrowPicture), ArrowPlace)->setScale(-1, 1);
    addBox(ResultPlace, Words[viewType].result);
    addPlate(NeedsPlace, "S_SXCL");
    for (int box = 0; box < Materials.cellCount(); ++box)
        put(this, getCCSpriteByID(PictureId::Slot, Materials.cellSize), Materials.placeOf(box));
    forgeButton = addButton(Words[viewType].button, ButtonPlace, [this] { forge(); });
    // The node has to exist before showChoice, which empties it and puts the cost caption in it.
    recipe = put(this, Node::create(), {}, 1);
    showChoice();
    return this;
}

void EquipForging::startGameAction() {
    SmithyPage::startGameAction();
    reload();
}

void EquipForging::endGameAction() {
    SmithyPage::endGameAction();
    guideAt(this, Steps, Closed);
}

// --- what the server answers

void EquipForging::reload() { GameAction::Action1107(pageType).then(this, &EquipForging::showList); }

/** The reply names heroes only by their kind, so the carousel knows them by their place in it, from 1. */
const CPlayerCardInfo* EquipForging::shownHero() const {
    // Place 1 is heroes[0], and place 0 means that there is no hero to show. The pointer leads
    // into list and holds until the next reply replaces it.
    const int place = outfit()->heroId();
    return place > 0 ? &list.heroes[place - 1] : nullptr;
}

void EquipForging::showList(const CPlayerForgeData& reply) {
    // Read before list is replaced, because afterwards the carousel's old place could mean another
    // hero.
    const int kindBefore = shownHero() ? shownHero()->heroId : 0;
    list = reply;
    std::vector<HeroCarousel::Hero> heroes;
    for (const CPlayerCardInfo& hero : list.heroes)
        heroes.push_back({int(heroes.size()) + 1, hero.heroId, hero.card});
    HeroCarousel* carousel = outfit()->heroes();
    carousel->setHeroes(heroes);
    // A new reply may order the heroes differently. If kind 7 stood at place 2 and now stands at
    // place 1, the carousel turns to 1; if the kind is gone, it turns to the first hero.
    if (shownHero() && shownHero()->heroId != kindBefore) {
        const auto* moved = findBy(heroes, &HeroCarousel::Hero::kindId, kindBefore);
        carousel->turnTo(moved ? moved->id : heroes.front().id);
    }
    askForPieces();
}

/** One reply has those of all heroes. */
void EquipForging::askForPieces() {
    std::vector<Piece> worn, inBag;
    const CPlayerCardInfo* hero = shownHero();
    hero ? outfit()->setCultivation(hero->xiuWeiA, hero->xiuWeiB) : outfit()->setTitle("");
    if (hero)
        for (const CPlayerEquipDetail& piece : hero->equips)
            worn.push_back({.id = piece.itemId, .goodsTypeId = piece.typeId, .part = piece.part});
    for (const CPlayerPackDetail& piece : list.pack) inBag.push_back({piece.itemId, piece.typeId});
    showPieces(worn, inBag);
}

void EquipForging::guideToPiece() {
    if (showsBag()) return;
    const std::vector<GoodsIcon*> worn = icons();
    worn.empty() ? guideAt(this, Steps, NothingWorn) : guideAt(this, Steps, Listed, worn.front());
}

// --- the chosen piece

const CPlayerPackDetail* EquipForging::chosenRecipe() const {
    // The result points into list too. A worn piece is looked up at the hero on show, which relies
    // on the choice being dropped whenever the carousel turns.
    if (!chosenId()) return nullptr;
    if (showsBag()) return findBy(list.pack, &CPlayerPackDetail::itemId, chosenId());
    return findBy(shownHero()->equips, &CPlayerPackDetail::itemId, chosenId());
}

void EquipForging::showChoice() {
    const CPlayerPackDetail* piece = chosenRecipe();
    recipe->removeAllChildren();
    materialIds.clear();
    const std::string cost = piece ? std::to_string(piece->cost) : "";
    put(recipe.get(), captioned(Words[viewType].cost, cost, TextColor::Gold), CostPlace);
    if (!piece) return;

    // The icon is that of the result, while the request names the chosen piece, whose id is read
    // at the time of the tap.
    fillBox(recipe.get(), ResultPlace, {piece->itemId, piece->resultTypeId}, [this] {
        return GameAction::Action2011(chosenId(), 0, shownHero() ? shownHero()->heroId : 0, 1, pageType);
    });
    showMaterials(piece->needs);
    guideAt(this, Steps, Chosen, forgeButton.get());
}

void EquipForging::showMaterials(const std::vector<CNeedItemDetail>& needs) {
    for (const CNeedItemDetail& need : needs) {
        // The index grows only when an id is added, so a need without an icon leaves no gap: of A,
        // B and C with no icon for B, C lands in box 1. Needs beyond the last box are left out,
        // and materialIds holds just those shown.
        const int box = int(materialIds.size());
        GoodsIcon* icon = box < Materials.cellCount() ? GoodsIcon::create(need.typeId, Material) : nullptr;
        if (!icon) continue;
        put(recipe.get(), icon, Materials.placeOf(box));
        // The need comes first: with 3 needed and 2 owned this reads 3/2, in the colour TooFew.
        auto* count = CCLabelExt::create(strFormat("%d/%d", need.needNum, need.ownNum), "Arial", CountFont);
        count->setColor(need.ownNum < need.needNum ? TooFew : TextColor::White);
        shrinkToWidth(put(icon, count, {0, -CountDrop}), Materials.step.width);
        materialIds.push_back(need.typeId);
    }
}

Sent EquipForging::askForDetail(int itemId) { return GameAction::Action2011(itemId, 0, 1, 0, pageType); }

// --- what the player does

void EquipForging::forge() {
    // Kept with the request, since the choice may have changed by the time the answer comes.
    const int cost = chosenRecipe() ? chosenRecipe()->cost : 0;
    GameAction::Action1105(chosenId(), pageType).then(this, [this, cost](const StatusMessage& result) {
        forged(result, cost);
    });
}

void EquipForging::forged(const StatusMessage& result, int cost) {
    const bool isDone = result.status == 1;
    notify(resultText(isDone, result.message));
    const bool isGuided = guideAt(this, Steps, isDone ? Forged : Refused);
    if (!isDone) return;
    UIViewControll::updateMoney(-cost);
    // A reload ends in guideToPiece, which would draw the guide away from the close button it has
    // just been sent to.
    if (!isGuided) reload();
}

/** The server may offer to sell the materials; the page never asks for that. */
void EquipForging::cmdHandle(ByteArray* packet) {
    if (packet->tag != 1901) return;
    const auto offer = readReply<CountOffer>(*packet);
    CCAlertLayer* box = notify(offer.message);
    if (offer.status != 1) return;
    // Once buyMaterials has sent its request, a packet with status 1 is taken as the answer to it,
    // and the owned amounts are fetched anew.
    if (hasBought) {
        box->initSureBtn();
        reload();
        UIViewControll::updataAllData();
    } else if (offer.maxCount >= 1) {
        // Shared by the chooser, which writes it, and the handler, which reads it on confirmation;
        // both run after this method has returned.
        const auto count = std::make_shared<int>();
        addCountChooser(box, "H_SCARDNUM", offer, [count](int chosen) { *count = chosen; });
        box->initSureBtnAndCanBtn();
        box->setHandler(on(this, [this, count] { buyMaterials(*count); }));
        box->closeWith(this);
    }
}

void EquipForging::buyMaterials(int count) {
    if (materialIds.empty()) return;
    // Emptying the member keeps a second call from sending the purchase again; the next
    // showMaterials fills it. The request takes four ids, so materials 11 and 12 go out as 11, 12,
    // 0, 0.
    std::vector<int> ids = std::exchange(materialIds, {});
    ids.resize(4);
    hasBought = true;
    GameAction::Action1901(0, ids[0], ids[1], ids[2], ids[3], 1, count);
}
