/*
 * Draws a map with its title and, below it, one page of cells out of stages, the list that a
 * derived page provides. showStages() chooses the page, clears the old pictures and lets
 * fillCell() ask cellOf() and isLocked() about each stage; a tap comes back through selectGoods()
 * to showDetail(). The shared target decides which cell the hand points at, so correctTarget() and
 * countAsLearnt() take effect on the cells at the next showStages(). enterRow() likewise only
 * notes the map, which showMap() then draws.
 */
#include "battle/adventures/StagePage.h"

#include "GameUIs/areas/endLesson.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/guide/TaskTab.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/adventures/challenges.h"
#include "core/requests/CommerceRequests.h"

constexpr float Middle = ModelView::PageSize.width / 2;
constexpr Point FirstCell{Middle - 120, 60}, CellStep{120, 0}, PictureShift{0, 3};
constexpr Point LockShift{-9, 12}; // the padlock lies in its picture's corner
constexpr float ArrowInset = 15;
constexpr Point MapPlace{Middle, 190}, TitlePlace{Middle, 240};
constexpr Size SelectionSize{120, 110}, PictureRoom{60, 56};
constexpr int MapZ = 1, PlateZ = 2, TitleZ = 3, CellZ = 5, SelectionZ = 4, ArrowPlateZ = 99, ArrowZ = 100,
              PictureZ = 10000;

constexpr int ArrowPicture = 60366, PressedArrowPicture = 60367, ArrowPlatePicture = 60369;
constexpr int TitlePlatePicture = 60190, SelectionPicture = 60371, LockPicture = 60368;
constexpr int FirstDigit = 60376, FirstStagePicture = 100;
constexpr float SlideTime = 0.1f;
constexpr Color RimColor{1, 1, 1};

_ItemBox::Button cellButton(const char* titleKey, bool enabled, std::function<void()> press) {
    return {CCLocalizedString(titleKey), enabled, std::move(press)};
}

bool StagePage::init() {
    ModelView::init();
    setContentSize(PageSize);
    // The cells are made once and stay hidden; turning pages only changes their content.
    for (int place = 0; place < StagesAPage; ++place) {
        cells[place] = put(this, ItemBoxLayer::ItemBoxWithFile(ItemBoxLayer::StageBackground),
                           FirstCell + CellStep * float(place), CellZ);
        cells[place]->setVisible(false);
    }
    previous = addArrow(-1);
    next = addArrow(1);
    selection =
        DecoratedBox::decoratedBoxWithFile(SelectionPicture, SelectionSize.width, SelectionSize.height);
    put(this, selection.get(), {}, SelectionZ)->setVisible(false);

    mapFrame = put(this, Node::create(), {}, MapZ);
    // A sliding map can pass the page's edge, and the clip cuts it off there.
    mapFrame->setClip(Rect({}, PageSize));
    titlePlate = put(this, getCCSpriteByID(TitlePlatePicture), {}, PlateZ);
    title = put(this, CCLabelExt::create("", "Arial", 14), {}, TitleZ);
    title->setOutline(RimColor);
    moveTitle(TitlePlace, TextColor::Gold);
    return true;
}

CCButton* StagePage::addArrow(int step) {
    const Point place{step < 0 ? ArrowInset : PageSize.width - ArrowInset, FirstCell.y};
    auto* arrow = CCButton::buttonWithFiles([this, step] { turn(step); }, ArrowPicture, PressedArrowPicture);
    put(this, getCCSpriteByID(ArrowPlatePicture), place, ArrowPlateZ);
    // One picture serves both arrows: step -1 gives a scale of 1, step 1 a scale of -1, which
    // mirrors it.
    put(this, arrow, place, ArrowZ)->setScale(float(-step), 1);
    // There is nothing to turn to until showStages() has looked at the list.
    arrow->setDisable(true);
    return arrow;
}

// --- the map

void StagePage::enterRow(const CPageInfo& row) {
    CPublicData& state = *CPublicData::instance();
    state.setAdentNum(0);
    state.setAdentId(row.pageRowId);
    state.setAdentMapId(row.pageRowId);
    state.setAdentMapLookface(row.pageExtra);
    state.setAdentMapName(row.title);
    // showMap() reads these two, so it has to be called after this for the new map to appear.
    setMapLookface(row.pageExtra);
    setMapName(row.title);
}

void StagePage::moveTitle(Point place, Color color) {
    titlePlate->setPosition(place);
    title->setPosition(place);
    title->setColor(color);
}

void StagePage::showMap(Slide slide) {
    title->setText(getMapName());
    // The member is emptied first, so that a map without a picture doesn't leave it pointing at
    // the old one.
    const Weak<Node> old = std::exchange(map, nullptr);
    if (hasPicture(getMpaLookface())) map = put(mapFrame.get(), getCCSpriteByID(getMpaLookface()), MapPlace);
    if (!old) return;
    // With no new picture there is nothing to slide in, so the old map goes at once.
    if (slide == Still || !map) return old->removeFromParent();
    // Half the old map's width. For a width of 300, FromLeft gives 150: the old map moves 150 to
    // the right, while the new one starts 150 to the left of MapPlace and ends on it. FromRight
    // turns the sign.
    const Point way{old->contentSize().width / (slide == FromLeft ? 2 : -2), 0};
    old->run(sequence({moveBy(SlideTime, way), removeSelf()}));
    map->setPosition(MapPlace - way);
    map->run(moveTo(SlideTime, MapPlace));
}

// --- the cells

static Node* stagePicture(int value) {
    if (value >= FirstStagePicture) return fitInto(getCCSpriteByID(value), PictureRoom);
    Node* number = Node::create();
    number->setContentSize(PictureRoom); // a single digit would be hard to hit
    number->setAnchor(0.5f, 0.5f);
    // A negative value is drawn as 0, since its minus sign would yield a picture id that belongs
    // to no digit.
    const std::string digits = std::to_string(std::max(0, value));
    for (size_t i = 0; i < digits.size(); ++i) {
        Sprite* digit = getCCSpriteByID(FirstDigit + digits[i] - '0');
        // Spreads the digits evenly around the middle: two digits 20 wide are shifted by (0 - 0.5)
        // * 20 = -10 and (1 - 0.5) * 20 = 10, a single one by 0.
        const float shift = (i - (digits.size() - 1) / 2.f) * digit->contentSize().width;
        put(number, digit, Rect({}, PictureRoom).center() + Point{shift, 0});
    }
    return number;
}

void StagePage::showStages(int firstPage) {
    const size_t shown = page * StagesAPage;
    // To stay, the page's first stage must still exist and be open or unlocked. With three cells a
    // page, page 1 starts at index 3, so a list that has shrunk to 3 stages sends it to firstPage.
    const bool stays = isLookingAgain() && !dragSprites.empty() && shown < stages.size() &&
                       (isOpen(stages, shown) || !isLocked(shown));
    if (!stays) page = firstPage;
    // Has to follow the check above, which looks at the pictures still on show.
    removeAllSprite();
    selection->setVisible(false);
    // The old hand goes before the loop, because fillCell() may bring up a new one at the target.
    TaskTab::freeInstance();
    for (int place = 0; place < StagesAPage; ++place) {
        const size_t index = page * StagesAPage + place;
        cells[place]->setVisible(false);
        if (index < stages.size()) fillCell(place, index);
    }
    const auto enable = [](CCButton* arrow, bool on) {
        arrow->setDisable(!on);
        arrow->imageForState(CCButton::Normal)->setOpacity(on ? 255 : 80);
    };
    enable(previous.get(), page > 0);
    // With 7 stages and three cells a page, page 1 gives (1 + 1) * 3 = 6 < 7, so there is a next
    // page. Page 2 gives 9 and is the last, with one cell filled and two hidden.
    enable(next.get(), (page + 1) * StagesAPage < std::ssize(stages));
}

void StagePage::fillCell(int place, size_t index) {
    ItemBoxLayer* cell = cells[place].get();
    cell->reloadData(cellOf(index));
    Node* picture = isLocked(index) ? getCCSpriteByID(LockPicture) : stagePicture(stages[index].picture);
    // The picture is a child of the page and not of the cell, so its place is worked out from the
    // cell's position.
    put(this, picture, cell->position() + (isLocked(index) ? LockShift : PictureShift), PictureZ);
    // The position is the index in the whole list, not the place on the page; selectGoods() relies
    // on that.
    dragSprites.push_back({.sprite = picture, .position = int(index)});
    if (stages[index].id == target) pointAtTarget(cell);
}

void StagePage::pointAtTarget(ItemBoxLayer* cell) { TaskTab::instance()->setArrowByNode(cell->getButton(0)); }

void StagePage::correctTarget() {
    CPublicData& state = *CPublicData::instance();
    const int before = std::exchange(target, reachableTarget(stages, target));
    // A target that had to move means that the guide goes on after this stage. If it now is the
    // guide's own stage nothing more is to come, so that check stands last and wins.
    if (target != before) state.setGuideBattleNeedContinue(true);
    if (target == state.getGuidAdentData()) state.setGuideBattleNeedContinue(false);
}

void StagePage::countAsLearnt() {
    // With the target cleared, a later showStages() doesn't lead the hand back to the passed
    // stage. endGameAction() reads isLearnt.
    target = 0;
    isLearnt = true;
    GameAction::Action3102(currentGuideId());
    pointAtClosing(this);
}

// --- what the player does

void StagePage::endGameAction() {
    ModelView::endGameAction();
    const BeginnersGuide* guide = BeginnersGuide::find();
    if (isLearnt && guide && guide->mark()) pointAtReward(); // or the player has skipped the rest
}

void StagePage::turn(int step) {
    closeFloating(EmptyPlace);
    // No range check is made here: showStages() disables the arrow at either end of the list.
    showStages(page + step);
}

void StagePage::selectGoods() {
    const _ViewSprite& tapped = *selectedSprite();
    // When the page refuses the detail, the selection frame isn't moved or shown either.
    if (!showDetail(tapped.position, tapped.sprite.get())) return;
    // Turns the index in the list back into a place on the page: with three cells, index 7 is
    // place 7 % 3 = 1, the middle one.
    selection->setPosition(cells[tapped.position % StagesAPage]->position());
    selection->setVisible(true);
}
