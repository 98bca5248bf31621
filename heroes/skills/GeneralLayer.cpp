/*
 * Builds one window for two actions on a hero's skill, upgrading and washing. Both forms of init
 * call build for the common parts and then store in send the request that the confirm button
 * makes. An upgrade shows one target at a time with its own goods, and a wash shows a sliding list
 * of possible results with one set of goods. The goods decide whether the confirm button can be
 * pressed. An answer with status 1 closes the window and then tells the caller.
 */
#include "heroes/skills/GeneralLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/messages/CTipsLayer.h"
#include "core/net/SecondLook.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/rows.h"
#include "heroes/skills/skillLooks.h"

constexpr Size WindowSize{284, 250};
constexpr Point WindowShift{70, -12}; // to the right, so that the heroes stay in sight
constexpr Point TitlePlace{142, 232}, NamePlace{62, 206}, SkillPlace{62, 168}, ArrowPlace{114, 168};
constexpr Point TargetNamePlace{205, 206}, TargetPlace{205, 168}, ChooserPlace{126, 200};
// The results are 134 wide and a cell takes 50, so between two and three are in sight and the rest
// are reached by sliding.
constexpr Rect Results{138, 136, 134, 64}, Needs{12, 10, 260, 120};
constexpr Point HeadingPlace{142, 117}, FirstNeed{59.5f, 80}, CountOffset{0, -32};
constexpr Point ConfirmPlace{97, 28}, ClosePlace{187, 28};
constexpr float SkillSize = 42, ResultStep = 50, NeedStep = 55, NeedSize = 40, BoxScale = 1.4f;
constexpr int MostNeeds = 4, TargetTag = 50;
constexpr int NeedsPicture = 60652, BoxPicture = 60192, ArrowPicture = 60155, DisabledPicture = 60196;
constexpr int UnknownSkill = 53094, UnknownGoods = 60160;
constexpr Color Short{255, 0, 0};

static CCLabelExt* write(Node* parent, const std::string& text, Point place, Color color, float size = 12) {
    auto* label = put(parent, CCLabelExt::create(text, "Arial", size), place);
    label->setColor(color);
    return label;
}

/** A tap tells what the skill does. */
static Node* tappableSkill(int skillId) {
    CItemSprite* icon = skillIcon(skillId, SkillSize, UnknownSkill);
    // The bare pointer to the icon can be held here because the tap area is the icon's own child.
    const auto tell = [icon, skillId] {
        const CSkillCfgDetail* row = skillRow(skillId);
        if (!row) return;
        DetailLines lines;
        lines.addDescribeLb(row->skillText, TextColor::Gold);
        showLinesPopup(row->skillName, icon->pictureId, lines, {.beside = icon});
    };
    icon->addChild(make<TapArea>(icon->contentSize(), tell));
    return icon;
}

bool GeneralLayer::init(int heroId, const CpetSkillUpData& upgrade, std::function<void()> changed) {
    // Has to come first: showTarget and showNeeds use the confirm button and the goods node that
    // build creates.
    build(upgrade.skillId, "C_P_SJSXU", "C_P_SJ", std::move(changed));
    // Reads advanceId through this when the button is pressed, so the request carries the target
    // chosen last.
    send = [this, heroId, id = upgrade.skillId] { return GameAction::Action8036(heroId, id, advanceId); };
    targets = upgrade.targets;
    // Nothing to upgrade to: the button is disabled by hand, since showNeeds, which otherwise
    // decides it, is not reached.
    if (targets.empty()) {
        write(this, CCLocalizedString("M_K_ZUIGAOJI"), TargetPlace, TextColor::White);
        confirm->setDisable(true);
        return true;
    }
    if (targets.size() == 1) {
        put(this, skillNameLabel(targets.front().skillId, 12), TargetNamePlace);
    } else {
        // The names keep the order of targets, because the menu's index goes straight to
        // showTarget.
        std::vector<std::string> names;
        for (const CPetSkillNum& target : targets) names.push_back(skillName(target.skillId));
        put(this, CSelectMenu::initCSelectMenu(names), ChooserPlace)->setDelegate(this);
    }
    showTarget(0);
    return true;
}

bool GeneralLayer::init(int heroId, const CPetSkillClearData& wash, std::function<void()> changed) {
    build(wash.skillId, "C_P_XLSXU", "T_Z_XL", std::move(changed));
    send = [heroId, id = wash.skillId] { return GameAction::Action8038(heroId, id); };
    // Stored before the table is made, as the table asks this window for the number of cells and
    // their skills.
    results = wash.results;
    write(this, CCLocalizedString("C_P_XLYL"), TargetNamePlace, TextColor::White);
    auto* list = put(this, CMTableView::create(this, Results.size()), Results.origin());
    list->setDirection(CMTableView::Direction::horizontal);
    list->reloadData();
    showNeeds(wash.needs);
    return true;
}

void GeneralLayer::build(int skillId, const char* headingKey, const char* confirmKey,
                         std::function<void()> changed) {
    write(this, CCLocalizedString("M_C_CWJNENG"), TitlePlace, TextColor::White, 14);
    put(this, skillNameLabel(skillId, 12), NamePlace);
    put(this, tappableSkill(skillId), SkillPlace);
    put(this, getCCSpriteByID(ArrowPicture), ArrowPlace)->setRotation(180);

    put(this, getCCSpriteByID(NeedsPicture, Needs.size()), Needs.center());
    write(this, CCLocalizedString(headingKey), HeadingPlace, TextColor::Gold);
    // The boxes are drawn once and stay even when fewer goods are needed; the goods lie in a node
    // of their own, which showNeeds can empty.
    for (int i = 0; i < MostNeeds; ++i)
        put(this, getCCSpriteByID(BoxPicture), FirstNeed + Point{NeedStep * float(i), 0})->setScale(BoxScale);
    goods = put(this, Node::create(), {});

    const auto answered = [this, changed = std::move(changed)](const StatusMessage& result) {
        if (!result.message.empty()) CTipsLayer::initTipsLayer(result.message);
        // Any other status leaves the window open with the server's message, so the player can try
        // again.
        if (result.status != 1) return;
        close();
        changed();
    };
    // send is still empty while build runs and is set by init afterwards, so it must be looked up
    // at the press and not copied here.
    const auto press = [this, answered] { send().then(this, answered); };
    confirm = put(this, textButton(confirmKey, on(this, press)), ConfirmPlace);
    confirm->setImageForState(getCCSpriteByID(DisabledPicture), CCButton::Disabled);
    put(this, textButton("M_X_GBI", on(this, &Picker::close)), ClosePlace);
    onSecondLook(this, [this] { close(); }); // the hero may have another skill by now

    // The lines below move and change the parent, so they have to follow open.
    open(WindowSize, "");
    parent()->setPosition(parent()->position() + WindowShift);
    parent()->childByTag(FrameTag::Ornament)->setVisible(false); // it would lie on the tabs
}

void GeneralLayer::showTarget(size_t index) {
    const CPetSkillNum& target = targets.at(index);
    // Kept for send, which names the target by this id and not by its place in the menu.
    advanceId = target.advanceId;
    // Takes away the icon of the target shown before; the tag is how it is found.
    removeChildByTag(TargetTag);
    put(this, tappableSkill(target.skillId), TargetPlace, 0, TargetTag);
    showNeeds(target.needs);
}

void GeneralLayer::showNeeds(const std::vector<CPetSkillNeedItem>& needs) {
    const auto isShort = [](const CPetSkillNeedItem& need) { return need.owned < need.needed; };
    // The button counts each need in the list, though only the first four are drawn. Having 5 of 5
    // is enough, 4 of 5 is not, and an empty list leaves the button enabled.
    confirm->setDisable(std::ranges::any_of(needs, isShort));
    goods->removeAllChildren();
    for (int i = 0; i < std::min(MostNeeds, int(needs.size())); ++i) {
        const CPetSkillNeedItem& need = needs[i];
        // The same sum as for the boxes in build, so each icon falls on its box: the third lies at
        // x 169.5.
        const Point place = FirstNeed + Point{NeedStep * float(i), 0};
        Node* icon = GoodsIcon::create(need.goodsId, {.size = NeedSize});
        put(goods, icon ? icon : getCCSpriteByID(UnknownGoods), place);
        write(goods, strFormat("%d/%d", need.owned, need.needed), place + CountOffset,
              isShort(need) ? Short : TextColor::White, 10);
    }
}

float GeneralLayer::cellSizeForTable(CMTableView*, unsigned) { return ResultStep; }

CMTableViewCell* GeneralLayer::tableCellAtIndex(CMTableView* table, unsigned index) {
    CMTableViewCell* cell = table->emptyCell();
    // The middle of a cell 50 wide and 64 high, which is {25, 32}.
    put(cell, tappableSkill(results[index].skillId), {ResultStep / 2, Results.size().height / 2});
    return cell;
}
