/*
 * Builds the goods and skill tooltip and hangs it into a parent node. The show functions at the
 * end fill a _TipsInfo and pass it to equipShow, which stacks the text rows and small pictures
 * first, as their number gives the height, and then places head, body and buttons by that height.
 * One panel, remembered in `current`, is emptied and filled anew for each tooltip. It goes through
 * purge, be it by its timer, by freeInstance or by the events named in init. A pressed button
 * reaches onPress and the delegate through btnCallBack.
 */
#include "GameUIs/goods/EquipShowInfo.h"

#include "GameUIs/goods/tooltipTexts.h"
#include "GameUIs/messages/glassPanel.h"
#include "GameUIs/messages/stayAndFade.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/text/CCLocalizedString.h"

namespace {

constexpr int PanelZ = 29999, PanelTag = 49568; // over windows and their messages
constexpr int FirstButtonTag = 200, FirstButtonReport = 100;
constexpr float UsualSeconds = 5;

constexpr int SeparatorPicture = 60121;
constexpr float Width = 180, Margin = 10;
constexpr float HeadHeight = 35, HeadMiddle = 20; // from the top
constexpr float RowHeight = 15, ButtonRowHeight = 20;
constexpr int LeastRows = 9;

constexpr float PictureX = 30, RichTextX = 20, TitleX = 60, TitleFontSize = 14;
constexpr Size PictureSize{20, 20}, RichTextSize{145, 160};
constexpr float WrapWidth = 140;
constexpr Size SeparatorSize{140, 2};
constexpr Point SeparatorPlace{88, -8}; // from the top of its row

constexpr int ExtrasARow = 4, RowsOfExtras = 3;
constexpr Size ExtraSize{25, 25};
// Measured from the top of their block. The fifth picture starts the second row: x is 25 + 33 * 0
// = 25, y is -13 - 30 = -43.
constexpr Point FirstExtra{25, -13}, ExtraStep{33, -30};

// From the panel's bottom left: two places in the lower row, then two 25 higher.
constexpr Point ButtonPlaces[]{{45, 20}, {125, 20}, {45, 45}, {125, 45}}, LoneButtonPlace{85, 20};

Node* piecesOf(const _ColorLine& line) {
    // Needs at least one piece, which makes the label; the others are appended to it. addLine has
    // dealt with lines without pieces before it comes here.
    auto* label = CColorLabel::initColorLb(line.segments[0].text, line.segments[0].color);
    for (const _ColorLineInfo& piece : std::span(line.segments).subspan(1))
        if (!piece.text.empty()) label->setColorLabel(piece.text, piece.color);
    return shrinkToWidth(label, Width - 2 * Margin);
}

/** Hangs a line below `top`. The answer is the number of rows that it takes. */
int addLine(Node* body, const _ColorLine& line, float top) {
    if (line.segments.empty()) {
        put(body,
            DecoratedBox::decoratedBoxWithFile(SeparatorPicture, SeparatorSize.width, SeparatorSize.height),
            Point{0, top} + SeparatorPlace);
        return 1;
    }
    const _ColorLineInfo& first = line.segments[0];
    // A wrapped line shows its first piece alone. Its rows are rounded down and one is added, so a
    // text 40 high takes int(40 / 15) + 1 = 3.
    if (line.wrap) {
        auto* label = put(body, CCLabelExt::create(first.text, Size{WrapWidth, 0}), {Margin, top});
        label->setAnchor(0, 1);
        label->setColor(first.color);
        return int(label->contentSize().height / RowHeight) + 1;
    }
    // A ready node goes before the text, and counts as one row whatever its height.
    if (first.node)
        put(body, first.node.get(), {Margin, top - first.node->contentSize().height});
    else
        put(body, piecesOf(line), {Margin, top - RowHeight});
    return 1;
}

/** The same for the small pictures. */
int addExtras(Node* body, const std::vector<int32_t>& pictures, float top) {
    int drawn = 0;
    for (const int picture : pictures) {
        // Skipped pictures leave no gap, since places are counted by `drawn`.
        if (picture == 0 || !hasPicture(picture)) continue;
        const Point step{ExtraStep.x * (drawn % ExtrasARow), top + ExtraStep.y * (drawn / ExtrasARow)};
        put(body, getCCSpriteByID(picture, ExtraSize), FirstExtra + step);
        ++drawn;
    }
    // Rounded up to full rows of pictures, each worth three rows of text: four pictures take 3,
    // five take 6, none 0.
    return RowsOfExtras * ((int(pictures.size()) + ExtrasARow - 1) / ExtrasARow);
}

int buttonRows(const std::array<std::string, 4>& titles) {
    // Places are fixed, so a title in the upper pair needs both rows even when the lower pair is
    // empty.
    if (!titles[2].empty() || !titles[3].empty()) return 2;
    return titles[0].empty() && titles[1].empty() ? 0 : 1;
}

/** Opacity only reaches a node through parents that all hand it on. */
void fadeAsOne(Node* node) {
    node->setCascadesOpacity(true);
    for (const auto& child : node->children()) fadeAsOne(child.get());
}

} // namespace

EquipShowInfo* EquipShowInfo::instance() {
    // A new panel has no parent yet; equipShow gives it one.
    if (!current) current = make<EquipShowInfo>();
    current->stopFading();
    return current.get();
}

void EquipShowInfo::freeInstance() {
    if (current) current->purge();
}

bool EquipShowInfo::init() {
    closeAt(PageHides | PageEnds | PageLeaves | EmptyPlace | SceneSwitches | LogOut, this,
            on(this, &EquipShowInfo::purge));
    return true;
}

void EquipShowInfo::purge() {
    removeFromParent();
    // A panel that is no longer the current one must not make the class forget its successor.
    if (current == this) current = nullptr;
}

void EquipShowInfo::stopFading() {
    // The running sequence ends in purge, so it has to stop too; resetting the opacity alone would
    // let the panel vanish later.
    stopAllActions();
    setOpacity(255);
}

void EquipShowInfo::equipShow(const _TipsInfo& tips) {
    stopFading();
    removeAllChildren();
    onPress = nullptr;

    Node* body = Node::create(); // hangs from its origin, as its height is known only at the end
    int rows = 0;
    // Rows already used give the next top: after three of them it is -45.
    for (const _ColorLine& line : tips.lines) rows += addLine(body, line, -RowHeight * rows);
    rows += addExtras(body, tips.extraPictures, -RowHeight * rows);
    // Few rows still fill the space of nine. Three rows and one button give 35 + 15 * 9 + 20 + 10
    // = 200.
    const float height = HeadHeight + RowHeight * std::max(rows, LeastRows) +
                         ButtonRowHeight * buttonRows(tips.buttonTitles) + Margin;
    setContentSize({Width, height});
    // Shrinks but does not enlarge: 400 on a screen 320 high gives 0.8. Size and scale are set
    // before placeOn, which reckons with the panel's box.
    setScale(std::min(1.f, Director::instance().size().height / height));

    put(this, glassPanel({Width, height}), {});
    addHead(tips, height - HeadMiddle);
    put(this, body, {0, height - HeadHeight});
    addButtons(tips.buttonTitles);
    // Comes after all the children are added, since the walk reaches only those that exist by now.
    fadeAsOne(this);

    // Without a parent of its own the tooltip goes to the running scene.
    if (Node* parent = tips.parent ? tips.parent : Director::instance().runningScene()) placeOn(parent, tips);
    // With 0 or less there is no timer, and the panel stays until something else calls purge.
    if (tips.autoHideSeconds > 0)
        run(sequence({stayAndFade(tips.autoHideSeconds), call(on(this, &EquipShowInfo::purge))}));
}

void EquipShowInfo::addHead(const _TipsInfo& tips, float y) {
    // Goods whose picture is missing have its stand-in, as in the bag.
    if (tips.pictureId > 0 && (tips.kind != _TipsInfo::Skill || hasPicture(tips.pictureId)))
        put(this, getCCSpriteByID(tips.pictureId, PictureSize), {PictureX, y});
    // Hangs down from the middle of the head by its top left corner, while the title is centred on
    // that height.
    if (!tips.htmlText.empty())
        put(this, CCLabelExtHTML::create(tips.htmlText, RichTextSize, Align::left), {RichTextX, y})
            ->setAnchor(0, 1);
    if (!tips.title.text.empty()) {
        auto* title = put(this, CCLabelExt::create(tips.title.text, "Arial", TitleFontSize), {TitleX, y});
        title->setAnchor(0, 0.5f);
        title->setColor(tips.title.color);
        shrinkToWidth(title, Width - TitleX - Margin);
    }
}

void EquipShowInfo::addButtons(const std::array<std::string, 4>& titles) {
    for (int i = 0; i < std::ssize(titles); ++i) {
        if (titles[i].empty()) continue;
        auto* button = CCButton::buttonWithFiles(on(this, &EquipShowInfo::btnCallBack), 60193, 60191, 60196);
        button->setTitleForState(titles[i], CCButton::Normal);
        // A first button without a second stands in the middle at 85 instead of 45. The others
        // keep their places even when alone. The tag carries the index to btnCallBack.
        put(this, button, i == 0 && titles[1].empty() ? LoneButtonPlace : ButtonPlaces[i], 1,
            FirstButtonTag + i);
    }
}

void EquipShowInfo::btnCallBack(Node* button) {
    if (const auto pressed = onPress) pressed(); // a copy: it may show the next tooltip
    // The second button has tag 201 and is reported as 201 - 200 + 100 = 101. The delegate hears
    // of it as well as onPress, not instead.
    if (auto listener = getDelegate())
        listener->EquipShowDele(button->tag() - FirstButtonTag + FirstButtonReport);
}

void EquipShowInfo::placeOn(Node* parent, const _TipsInfo& tips) {
    const Size room = parent->contentSize();
    const float right = room.width - box().width, top = room.height - box().height;
    // Indexed by positionMode: bottom left, top left, top right, bottom right, middle. In a parent
    // 480 wide, an unscaled panel 180 wide has its right place at 300.
    const Point places[]{{0, 0}, {0, top}, {right, top}, {right, 0}, {room.width / 2, room.height / 2}};
    // An explicit position counts only with both coordinates above 0. If the mode is out of range
    // too, the panel keeps the position it has.
    if (tips.position.x > 0 && tips.position.y > 0)
        setPosition(tips.position);
    else if (tips.positionMode >= 0 && tips.positionMode < std::ssize(places))
        setPosition(places[tips.positionMode]);
    // When the panel already hangs in this parent, it is only moved.
    if (parent != this->parent()) parent->addChild(this, PanelZ, PanelTag);
}

// --- what pages call

static void show(_TipsInfo& tips, _TipsInfo::Place place, std::function<void()> onPress = {}) {
    // Nothing to tell also closes the tooltip that is still open, so that it does not seem to
    // belong to the new choice.
    if (tips.lines.empty()) return EquipShowInfo::freeInstance();
    tips.positionMode = place;
    tips.autoHideSeconds = UsualSeconds;
    EquipShowInfo* panel = EquipShowInfo::instance();
    panel->equipShow(tips);
    // Must follow equipShow, which clears onPress along with the old content.
    panel->onPress = std::move(onPress);
}

void showSkillTooltip(int skillId, int level, _TipsInfo::Place place) {
    _TipsInfo tips;
    readSkillData(skillId, level, tips);
    show(tips, place);
}

void showShopTooltip(int goodsTypeId, _TipsInfo::Place place) {
    _TipsInfo tips;
    readShopData(goodsTypeId, tips);
    show(tips, place);
}

void showGoodsTooltip(const CGoodsDetailInfo& goods, _TipsInfo::Place place, const std::string& buttonKey,
                      std::function<void()> onPress) {
    _TipsInfo tips;
    readGoodsInfo(goods, tips);
    // The title takes the first slot; with the second empty, the button is centred.
    if (!buttonKey.empty()) tips.buttonTitles[0] = CCLocalizedString(buttonKey);
    show(tips, place, std::move(onPress));
}
