/*
 * Lets the player choose a formation, place heroes on it, bring it into use and upgrade it.
 * `gameAction` sends request 1303 and then 1301, whose reply becomes `lineup`; showChooser and
 * reloadUI draw the page from that. `chosen` is an index into its formations, which `formation`
 * and `row` turn into the player's record and the table's row, and both can be null. After a move
 * or a change is answered the lineup is asked for again, so the page shows the server's state.
 * Along the way, moments are passed to the beginners' guide through `Steps`.
 */
#include "heroes/lineup/FightGernal.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/goods/CDetailLayer.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/WayBack.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CPetLookInfo.h"
#include "core/requests/BattleRequests.h"
#include "core/requests/HeroRequests.h"
#include "heroes/lineup/formations.h"

constexpr Point HintPlace{14, 245}, DescriptionPlace{186, 246}, UpgradePlace{320, 248},
    ChooserPlace{299, 240};
constexpr Point RatingPlace{212, 7}, EnablePlace{385, 15}, SubmitPlace{320, 15}, SkillsPlace{255, 15};
constexpr Point DividerPlace{180, 130}, PopupPlace{20, 0};
constexpr Size DividerSize{2, 200}, DescriptionBox{116, 0};
constexpr float HintWidth = 160, DescriptionFontSize = 10, UpgradeScale = 1.5f;
constexpr int DividerPicture = 60188, UpgradePicture = 60297;
constexpr Color DescriptionColor{0, 255, 0}, RatingColor{1, 254, 254};
constexpr int ChooserZ = 4, BoardZ = 5;

enum Moment {
    Offered,
    Explained,
    Upgraded,
    CanPlace,
    CannotPlace,
    Placed,
    NotPlaced,
    TwoStand,
    ThreeStand,
    Closed
};
constexpr int PlacingGuide = 14, SummoningGuide = 46;
const std::vector<int> UpgradeGuides = {13, 30};
// Each row ties guides and a moment to a step and to what is pointed at. One moment can mean
// different steps: CanPlace is step 2 in guide 14 and step 6 in guide 46. TwoStand has a row for
// guide 46 only, so two standing heroes are enough there, while guide 14 waits for three.
const GuideStep Steps[] = {
    {UpgradeGuides, Offered, 2, Guide::Control},
    {UpgradeGuides, Explained, 3, Guide::Control},
    {UpgradeGuides, Upgraded, 4, Guide::CloseButton, Guide::Report},
    {UpgradeGuides, Closed, 5, Guide::Handbook, Guide::Report | Guide::End},

    {{PlacingGuide}, CanPlace, 2, Guide::TwoControls},
    {{PlacingGuide}, CannotPlace, 2, Guide::Nothing, Guide::End},
    {{PlacingGuide}, Placed, 3, Guide::CloseButton, Guide::Report},
    {{PlacingGuide}, ThreeStand, 3, Guide::CloseButton, Guide::Report},
    {{PlacingGuide}, Closed, 4, Guide::Handbook, Guide::Report | Guide::End},

    {{PlacingGuide, SummoningGuide}, NotPlaced, Guide::SameStep, Guide::Nothing},

    {{SummoningGuide}, CanPlace, 6, Guide::TwoControls},
    {{SummoningGuide}, CannotPlace, 6, Guide::Nothing, Guide::End},
    {{SummoningGuide}, Placed, 7, Guide::CloseButton, Guide::Report},
    {{SummoningGuide}, TwoStand, 7, Guide::CloseButton, Guide::Report},
    {{SummoningGuide}, ThreeStand, 7, Guide::CloseButton, Guide::Report},
    {{SummoningGuide}, Closed, 8, Guide::Handbook, Guide::Report | Guide::End},
};

bool FightGernal::init(LineupType type, int arena) {
    ModelView::init();
    // Set before the rest, as the fair arena's buttons below and showDescription depend on the
    // type.
    lineupType = type;
    fairArenaType = arena;
    put(this, shrinkToWidth(CCLabelExt::create(CCLocalizedString("M_J_BZHENTS")), HintWidth), HintPlace)
        ->setAnchor(0, 0.5f);
    put(this, DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height),
        DividerPlace);
    description = put(this, CCLabelExt::create("", DescriptionBox, Align::left, "Arial", DescriptionFontSize),
                      DescriptionPlace);
    description->setAnchor(0, 0.5f);
    description->setColor(DescriptionColor);
    upgradeButton = put(
        this, CCButton::buttonWithFiles(on(this, &FightGernal::showFormation), UpgradePicture), UpgradePlace);
    upgradeButton->setScale(UpgradeScale);
    board = put(this, make<LineupBoard>(on(this, &FightGernal::move), on(this, &FightGernal::showCard)), {},
                BoardZ);

    enableButton = put(this, textButton("M_O_QY", [this] { change(EnableFormation); }), EnablePlace);
    // reloadUI disables the button while the chosen formation is in use, and this is the title it
    // then bears.
    enableButton->setTitleForState(CCLocalizedString("M_O_QYZ"), CCButton::Disabled);
    if (lineupType == FairArena) {
        put(this, textButton("M_P_TB", on(this, &FightGernal::submit)), SubmitPlace);
        put(this, textButton("M_M_JNENG", [] { leaveFor(2, MenuWindow::FairSkills, WindowId::None); }),
            SkillsPlace);
    }
    // Leaves the text empty and the upgrade button hidden until a reply brings a formation.
    showDescription(nullptr);
    return true;
}

void FightGernal::startGameAction() {
    ModelView::startGameAction();
    if (selectMenu) selectMenu->removeFromParent();
    // Without a menu, showLineup takes the next reply for the first one and offers the guide's
    // upgrade step again. `chosen` is kept, so the player comes back to the same formation.
    selectMenu = nullptr;
    gameAction();
}

void FightGernal::endGameAction() {
    ModelView::endGameAction();
    guideAt(this, Steps, Closed);
}

const CMatrixPlayInfo* FightGernal::formation() const {
    // The index can outlast the list it was taken from, and it is 0 even for an empty list, hence
    // the check of the size. The pointer holds only until the next reply overwrites `lineup`.
    return chosen && *chosen < lineup.formations.size() ? &lineup.formations[*chosen] : nullptr;
}

const CMatrixInfoDetail* FightGernal::row() const {
    // Null without a formation, and also when the table has no row for its id; showChooser lists
    // such a formation as "?".
    return formation() ? formationRow(formation()->formationId) : nullptr;
}

// --- what the server answers

void FightGernal::gameAction() {
    // Used for both outcomes: the lineup follows an answered 1303 and also a lost one. After any
    // other failure the page keeps what it shows.
    const auto ask = [this] { askForLineup(); };
    GameAction::Action1303(lineupType, fairArenaType)
        .then(this, ask)
        .orElse(this, [ask](Sent::Failure failure) {
            if (failure == Sent::Failure::Lost) ask(); // another refusal would only be told twice
        });
}

void FightGernal::askForLineup() {
    GameAction::Action1301(lineupType, fairArenaType)
        .then(this, &FightGernal::showLineup)
        .orElse(this, [this] { reloadUI(); });
}

void FightGernal::showLineup(const CMatrixSysData& reply) {
    // Has to be read before showChooser, which creates the menu.
    const bool isFirst = !selectMenu;
    lineup = reply;
    // Only the first reply picks a formation: the one in use, or else the first. If the third is
    // in use, the pointer difference gives 2. Later replies leave the player's choice alone.
    if (!chosen) {
        const CMatrixPlayInfo* inUse = findBy(lineup.formations, &CMatrixPlayInfo::isInUse, 1);
        chosen = inUse ? inUse - lineup.formations.data() : 0;
    }
    showChooser();
    reloadUI();
    // Follows reloadUI, which decides whether the upgrade button is visible.
    if (isFirst && upgradeButton->isVisible()) guideAt(this, Steps, Offered, upgradeButton);
    guideOnwards();
}

void FightGernal::showChooser() {
    std::vector<std::string> titles;
    for (const CMatrixPlayInfo& each : lineup.formations) {
        const CMatrixInfoDetail* row = formationRow(each.formationId);
        // An unknown formation still gets a title. Skipping it would shift the later ones, and
        // btnSelected uses the menu's position as the index into `lineup.formations`.
        titles.push_back(row ? strFormat(CCLocalizedString("M_B_NAMELV"), row->matrixName, row->matrixValue1)
                             : "?");
    }
    if (selectMenu) selectMenu->removeFromParent();
    selectMenu = put(this, CSelectMenu::initCSelectMenu(titles), ChooserPlace, ChooserZ);
    selectMenu->setTitle("M_B_XZZF");
    selectMenu->setTitileByIndex(int(chosen.value_or(0)));
    selectMenu->setDelegate(this);
}

void FightGernal::reloadUI() {
    // With no formation the button stays enabled, but `change` then ignores the press.
    enableButton->setDisable(formation() && formation()->isInUse == 1);
    if (rating) rating->removeFromParent();
    if (formation() && lineupType == Normal) {
        auto* label = CColorLabel::initColorLb(CCLocalizedString("S_QYZZFPF"), TextColor::Gold);
        label->setColorLabel(std::to_string(lineup.rating), RatingColor);
        rating = put(this, label, RatingPlace);
    }
    showDescription(row());
    // A row implies a formation, so the placements can be read without another check. Otherwise
    // the board is emptied.
    if (row())
        board->show(lineup.heroes, formation()->placements, row()->matrixValue6);
    else
        board->show({}, {}, 0);
}

void FightGernal::showDescription(const CMatrixInfoDetail* row) {
    description->setText(row ? row->matrixText : "");
    upgradeButton->setVisible(row && lineupType == Normal);
}

void FightGernal::guideOnwards() {
    const CMatrixPlayInfo* inUse = findBy(lineup.formations, &CMatrixPlayInfo::isInUse, 1);
    // Counts the formation in use, which need not be the one chosen in the menu.
    const size_t standing = inUse ? inUse->placements.size() : 0;
    // Two heroes give TwoStand, three or more ThreeStand, one neither. The |= keeps `hasPlaced`
    // set once it is true, whatever later replies bring.
    if (standing > 1) hasPlaced |= guideAt(this, Steps, standing > 2 ? ThreeStand : TwoStand);
    if (hasPlaced) return;
    Node *hero = board->firstFreeHero(), *place = board->firstFreePlace();
    // If either a free hero or a free place is lacking, CannotPlace ends the guide, as there is
    // nothing to point at.
    guideAt(this, Steps, hero && place ? CanPlace : CannotPlace, hero, place, board->listArea());
}

// --- what the player does

void FightGernal::btnSelected(CSelectMenu*, int index) {
    chosen = index;
    reloadUI();
}

void FightGernal::move(const LineupBoard::Unit& unit) {
    // The place is copied because `unit` is only a reference and the answer comes later.
    const auto answered = [this, place = unit.place](const StatusMessage& result) {
        hasPlaced = true;
        showResult(result.status == 1, result.message);
        // Asked for after a refusal too, so that the board returns to what the server holds.
        askForLineup();
        // Taking a hero off the board has no place and is no moment for the guide.
        if (place != LineupBoard::NoPlace) guideAt(this, Steps, result.status == 1 ? Placed : NotPlaced);
    };
    // The formation is not checked here. This relies on reloadUI, which gives the board no heroes
    // to move when there is no row.
    GameAction::Action1304(formation()->formationId, unit.unitType, unit.petId, unit.place, lineupType,
                           fairArenaType)
        .then(this, answered)
        .orElse(this, [this] { reloadUI(); });
}

void FightGernal::showCard(const LineupBoard::Unit& unit) {
    // A card would hide the place that the guide wants the hero on.
    const bool isLearning = !hasPlaced && isGuiding({PlacingGuide, SummoningGuide});
    if (isLearning || unit.unitType != CMatrixSysDetail::Hero) return;
    GameAction::Action8025(unit.petId, 0).then(this, [this, place = unit.place](const CPetLookInfo& hero) {
        showHeroPopup(hero, {.page = this, .left = place != LineupBoard::NoPlace});
    });
}

void FightGernal::showFormation() {
    // The button is hidden without a row, but the popup needs one, so it is checked again before
    // the pointer is followed.
    if (!row()) return;
    const auto upgrade = [this] { change(UpgradeFormation); };
    CDetailLayer* popup = showFormationPopup(
        *row(), "S_DQYSZGJ", {.page = this, .at = PopupPlace, .buttons = {{"M_J_SJI", upgrade}}});
    guideAt(this, Steps, Explained, popup->buttonAt(0));
}

void FightGernal::change(FormationDeed deed) {
    if (!formation()) return;
    GameAction::Action1302(formation()->formationId, deed, lineupType, fairArenaType)
        .then(this, [this, deed](const StatusMessage& result) {
            showResult(result.status == 1, result.message);
            // Runs after a refusal as well, and before the guide is told, so the lineup is asked
            // for whatever the answer.
            gameAction();
            // Enabling a formation ends here. Only a successful upgrade also renews the data
            // elsewhere and moves the guide on.
            if (result.status != 1 || deed != UpgradeFormation) return;
            UIViewControll::updataAllData();
            guideAt(this, Steps, Upgraded);
        });
}

void FightGernal::submit() {
    // The answer is only told to the player. Nothing on the page changes with it, so no lineup is
    // asked for.
    GameAction::Action1817(fairArenaType).then(this, [](const StatusMessage& result) {
        notify(result.message);
    });
}
