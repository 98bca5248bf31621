/*
 * Fills the adventure popup: it asks 5003 for the areas, picks one, asks 5004 for its stages and
 * lays them out six to a page. Control runs from startGameAction through listScenes and goTo to
 * showPage and addCell; the side buttons come back in at goTo, the pager at showPage. `current`
 * changes as soon as the player steps on, while `area` and `shownAreaId` wait for the answer, so
 * for a while they may name different areas.
 */
#include "battle/adventures/AdentModel.h"

#include "GameUIs/goods/popups.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "battle/adventures/AreaPage.h"
#include "battle/adventures/PopAdventLayer.h"
#include "battle/adventures/RaidsSystem.h"
#include "battle/adventures/challenges.h"
#include "core/requests/BattleRequests.h"
#include "core/requests/WorldRequests.h"

constexpr float Middle = ModelView::PageSize.width / 2;
constexpr int Columns = 3, PageLength = 6;
constexpr Point FirstCell{Middle - 120, 199}, CellStep{120, -102}, PictureShift{0, -3};
constexpr Size CellSize{110, 100}, SceneButtonSize{80, 20}, PictureSize{42, 42};
constexpr Point NamePlace{Middle, 35};
constexpr float SceneButtonDistance = 115, ArrowDistance = 167; // from the name
constexpr Rect PagerFrame{Middle - 60, 5, 120, 20};
constexpr int ButtonZ = 100, PagerZ = 102, PictureZ = 10000;

constexpr int SceneButtonPicture = 60241, ArrowPicture = 60234, PagerPicture = 60155, StagePicture = 60359;
constexpr Color UnpassedColor{254, 30, 30}, RimColor{1, 1, 1};
constexpr int GuideReply = 1205;

bool AdentModel::init() {
    ModelView::init();
    setContentSize(PageSize);
    pager = CCPageIndicator::CCPageIndicatorWithConfigure(PagerFrame, true, 1, 1, PagerPicture);
    // The pager counts from 1 and showPage from 0.
    pager->onTurn([this](int page) { showPage(page - 1); });
    addChild(pager.get(), PagerZ);
    sceneButtons = {addSceneButton(-1), addSceneButton(1)};
    sceneName = put(this, CCLabelExt::create("", "Arial", 14), NamePlace);
    sceneName->setColor(TextColor::Green);
    cells = put(this, Node::create(), {});
    return true;
}

void AdentModel::startGameAction() {
    ModelView::startGameAction();
    GameAction::Action5003(getNpcId()).then(this, &AdentModel::listScenes);
}

AdentModel::SceneButton AdentModel::addSceneButton(int step) {
    // The step is added to `current` at the press, so the button needs no new function when the
    // area changes. It stays disabled until goTo has a list to step through.
    auto* button = CCButton::buttonWithFiles([this, step] { goTo(current + step); }, 0);
    button->setImageForState(getCCSpriteByID(SceneButtonPicture, SceneButtonSize), CCButton::Normal);
    button->setContentSize(SceneButtonSize);
    button->setDisable(true);
    put(this, button, NamePlace + Point{SceneButtonDistance * step, 0}, ButtonZ);
    Node* arrow = put(this, getCCSpriteByID(ArrowPicture), NamePlace + Point{ArrowDistance * step, 0});
    arrow->setScale(float(step), 1);
    return {step, button, arrow};
}

// --- the areas

void AdentModel::listScenes(const CAdventureSceneData& answer) {
    scenes = answer.scenes;
    // An area that the list lacks gives way to the first. An empty list shows nothing, and
    // lookAgain then asks for the list once more.
    const auto* chosen = findBy(scenes, &CAdventureDetail::sceneId, CPublicData::instance()->getAdentId());
    if (!scenes.empty()) goTo(chosen ? int(chosen - scenes.data()) : 0);
}

void AdentModel::goTo(int index) {
    current = index;
    sceneName->setText(scenes[current].name);
    for (const auto& [step, button, arrow] : sceneButtons) {
        // At either end the clamp gives back `current` itself: with three areas and `current` 0,
        // the left button gets 0 and not -1. That equality then disables the button and hides its
        // arrow.
        const int neighbour = std::clamp(current + step, 0, int(scenes.size()) - 1);
        button->setDisable(false);
        button->setTitleForState(scenes[neighbour].name, CCButton::Normal);
        button->setDisable(neighbour == current);
        arrow->setVisible(neighbour != current);
    }
    const int areaId = scenes[current].sceneId;
    GameAction::Action5004(areaId).then(this, [this, areaId](const CAdventMaskData& answer) {
        // An answer for an area that the player has already left is dropped, or its stages would
        // stand under another area's name.
        if (areaId != scenes[current].sceneId) return;
        area = answer;
        shownAreaId = areaId;
        const int count = int(area.stages.size());
        pager->setVisible(count > PageLength);
        // Rounds up: 13 stages make (13 + 5) / 6 = 3 pages. No stages would make 0, so the pager
        // keeps at least one.
        pager->setMaxPage(std::max(1, (count + PageLength - 1) / PageLength));
        const int page = isLookingAgain() ? std::min(pager->getCurPage(), pager->getMaxPage()) : 1;
        pager->setCurPage(page, false);
        showPage(page - 1);
    });
}

// --- the stages

void AdentModel::showPage(int page) {
    closeFloating(EmptyPlace);
    // The pictures hang on the page itself, so clearing `cells` wouldn't take them away.
    removeAllSprite();
    cells->removeAllChildren();
    const size_t first = page * PageLength, end = std::min(area.stages.size(), first + PageLength);
    // The first cell is judged by the whole list, because the stages before it may be on earlier
    // pages. From there the flag is carried along: if the first is open and `passed` reads 1, 0,
    // 0, the second is open too and the third is closed.
    bool open = first < end && isOpen(stagesOf(area), first);
    for (size_t index = first; index < end; ++index) {
        addCell(index, open);
        open = open && area.stages[index].passed == 1;
    }
}

void AdentModel::addCell(size_t index, bool isOpen) {
    const CAdventMaskDetail& stage = area.stages[index];
    const int slot = int(index % PageLength), id = stage.stageId;
    const bool passed = stage.passed == 1;
    // Both buttons use `shownAreaId` and not the area at `current`, since the stage ids belong to
    // the list on show.
    const auto challenge = [this, id, passed] {
        challengeStage(this, shownAreaId, id, {.skip = passed, .then = &PopAdventLayer::freeInstance});
    };
    const auto sweep = [this, id] {
        PopAdventLayer::setInstance(false);
        RaidsSystem::open(shownAreaId, id);
    };
    const Point place = FirstCell + Point{CellStep.x * (slot % Columns), CellStep.y * (slot / Columns)};
    put(cells.get(), ItemBoxLayer::ItemBoxWithFile(ItemBoxLayer::NoBackground, CellSize), place)
        ->reloadData({.nameLine = {.text = CCLocalizedString(passed ? "M_O_YTGUO" : "M_O_WTGUO"),
                                   .color = passed ? TextColor::Green : UnpassedColor},
                      .extraLine = {.text = stage.name, .color = TextColor::Gold},
                      .buttons = {cellButton("M_O_TZHAN", isOpen, challenge),
                                  cellButton("M_O_SDANG", isOpen && passed, sweep)}});

    Node* picture = put(this, getCCSpriteByID(StagePicture, PictureSize), place + PictureShift, PictureZ);
    dragSprites.push_back({.sprite = picture, .position = id});
    auto* number = CCLabelExt::create(std::to_string(slot), "Arial", 18);
    number->setColor(TextColor::Gold);
    number->setOutline(RimColor);
    // A child takes on its parent's scale; the inverse keeps the number the same size however far
    // the picture is shrunk.
    number->setScale(1 / picture->scale());
    put(picture, number, Rect({}, picture->contentSize()).center());
}

void AdentModel::selectGoods() {
    showStagePopup(area, selectedSprite()->position, {.beside = selectedSprite()->sprite.get()});
}

void AdentModel::cmdHandle(ByteArray* packet) {
    if (packet->tag != GuideReply) return;
    if (const auto result = readReply<StatusMessage>(*packet); result.status == 0)
        notify(resultText(false, result.message));
    else
        BeginnersGuide::setGuideIndex(0);
}
