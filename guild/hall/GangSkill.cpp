/*
 * Shows the guild's skills as icons, tells about the chosen one and takes donations for it. A
 * reply is kept whole in `data`, from which the board, the details and the three donation columns
 * are drawn, so choosing another icon or turning a page needs no new request. `chosen` outlives a
 * reply: after a donation `reload` fetches new figures and the same skill is shown again. All
 * three kinds of donation end in `donate`, where they differ in whether a question comes first.
 */
#include "guild/hall/GangSkill.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/QuantityBox.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/GuildRequests.h"
#include "core/tables/rows.h"
#include "guild/hall/rows.h"

// Has to equal the cells of an `IconBoard` page, two columns of three rows; otherwise turning a
// page would choose a skill that is not the first on it.
constexpr size_t SkillsOnAPage = 6;
// On the right panel.
constexpr Point PicturePlace{40, 186}, NamePlace{83, 198}, LevelPlace{83, 178}, ExperiencePlace{83, 158};
constexpr float PictureHeight = 60, FactRoom = 155;
constexpr Rect DescriptionArea{8, 72, 228, 75};
// A column for each kind of donation.
constexpr float FirstColumn = 42, ColumnStep = 80, ColumnRoom = 76;
constexpr float ButtonY = 54, CostY = 30, CountY = 13;
constexpr int HighestLimitShown = 99; // of donations in crystals

namespace {
/** The switch of the question about crystals. It holds for the role that has ticked it. */
struct PremiumQuestion : DataStore<PremiumQuestion> {
    // A role without an entry gets one with false on first access, so it is asked until it ticks
    // the switch.
    std::map<int, bool> isSpared;
};
} // namespace

static std::string nameOfGoods(int goodsId) {
    const CShopGoodsDetail* row = goodsRow(goodsId);
    return row ? row->goodsName : "";
}

/** "3/5" behind a caption, which may be empty. */
static CColorLabel* fraction(const char* captionKey, int part, int whole) {
    // The label is built in two pieces because the parts differ in colour: for 3 of 5, "3/" is
    // white and "5" green.
    auto* label = captioned(captionKey, strFormat("%d/", part), TextColor::White);
    label->setColorLabel(std::to_string(whole), TextColor::Green);
    return label;
}

static CColorLabel* amount(int sum, Color color, const char* currencyKey) {
    auto* label = CColorLabel::initColorLb(std::to_string(sum), color);
    label->setColorLabel(CCLocalizedString(currencyKey), TextColor::White);
    return label;
}

bool GangSkill::init() {
    ModelView::init();
    setContentSize(PageSize);
    board = put(this, make<IconBoard>(IconBoard::ManyPages, on(this, &GangSkill::choose)), {});
    board->onTurn(on(this, &GangSkill::chooseFirstOnPage));
    // Cleared and filled anew with each choice, so whatever belongs to one skill has to be put in
    // here and not on the page.
    detail = put(this, Node::create(), IconBoard::DetailOrigin, 2);
    return true;
}

void GangSkill::startGameAction() {
    ModelView::startGameAction();
    reload();
}

// --- what the server answers

void GangSkill::reload() { GameAction::Action2817().then(this, &GangSkill::showSkills); }

void GangSkill::showSkills(const CGangSkillData& reply) {
    data = reply;
    std::vector<IconBoard::Icon> icons;
    for (const CGangSkillDetail& skill : data.skills)
        icons.push_back(
            {skill.skillId, skill.picture, skill.name + strFormat("(Lv%d)", skill.level), TextColor::Green});
    board->showIcons(icons);
    // Before the first choice `chosen` is empty and matches no skill, so the first on the page is
    // taken. The same happens if the chosen skill is missing from the new reply.
    if (findBy(data.skills, &CGangSkillDetail::skillId, chosen))
        choose(*chosen);
    else
        chooseFirstOnPage();
}

void GangSkill::chooseFirstOnPage() {
    // Pages count from 0: on page 2 the first index is 12, which exists if there are at least 13
    // skills. Past the end the details are cleared, and the donation buttons go with them.
    const size_t first = board->getPage() * SkillsOnAPage;
    if (first < data.skills.size())
        choose(data.skills[first].skillId);
    else
        detail->removeAllChildren();
}

void GangSkill::choose(int skillId) {
    const CGangSkillDetail* skill = findBy(data.skills, &CGangSkillDetail::skillId, skillId);
    // An unknown id leaves the former choice and its details as they are.
    if (!skill) return;
    chosen = skillId;
    board->choose(skillId);
    detail->removeAllChildren();
    showSkillDetail(*skill);
    showDonations();
}

void GangSkill::showSkillDetail(const CGangSkillDetail& skill) {
    put(detail.get(), emblemOf(skill.picture, PictureHeight), PicturePlace);
    putFact(detail.get(), "", skill.name, TextColor::Gold, NamePlace, FactRoom);
    putFact(detail.get(), "", strFormat(CCLocalizedString("W_A_DJI"), skill.level), TextColor::White,
            LevelPlace, FactRoom);
    // Without a next threshold the bar of experience is shown as full: 120 with 0 needed gives
    // "120/120".
    const int needed = skill.experienceNeeded < 1 ? skill.experience : skill.experienceNeeded;
    put(detail.get(), shrinkToWidth(fraction("M_P_JYAN", skill.experience, needed), FactRoom),
        ExperiencePlace);
    auto* description = CScrollTextLabel::CScrollTextLabelWithFrame(DescriptionArea);
    description->setContent(skill.description);
    detail->addChild(description);
}

void GangSkill::showDonations() {
    // Each column has a button, a cost and a count. The last count is null when the limit is above
    // `HighestLimitShown`: 99 still gives "0/99", 100 gives no line.
    const struct {
        const char* title;
        std::function<void()> press;
        Node *cost, *count;
    } columns[] = {
        {"B_P_JXJB", [this] { donate(Donation::Gold); }, amount(data.gold, TextColor::Gold, "PERSONAL_JINBI"),
         fraction("B_P_JRCSHU", data.ofGold.count, data.ofGold.limit)},
        {"B_P_JXWP", [this] { askForItems(); },
         captioned("B_P_JX", nameOfGoods(data.goodsId), TextColor::Green),
         fraction("", data.ofItems.count, data.ofItems.limit)},
        {"B_P_JXJGB", [this] { donate(Donation::Premium); },
         amount(data.premium, TextColor::Green, "PERSONAL_DAIBI"),
         data.ofPremium.limit <= HighestLimitShown ? fraction("", data.ofPremium.count, data.ofPremium.limit)
                                                   : nullptr},
    };
    // The columns stand at x 42, 122 and 202. A line has 76 of the 80 between them, so long texts
    // shrink before they touch.
    float x = FirstColumn;
    for (const auto& [title, press, cost, count] : columns) {
        put(detail.get(), textButton(title, press), {x, ButtonY});
        for (const auto& [line, y] : {std::pair{cost, CostY}, {count, CountY}})
            if (line) put(detail.get(), shrinkToWidth(line, ColumnRoom), {x, y})->setAnchor(0.5f, 0.5f);
        x += ColumnStep;
    }
}

// --- what the player does

void GangSkill::askForItems() {
    // The name is a temporary string, which lives until this whole expression ends; its `c_str()`
    // must not be kept beyond that.
    const std::string held =
        strFormat(CCLocalizedString("B_P_BBZWPSL"), nameOfGoods(data.goodsId).c_str(), data.itemsHeld);
    askQuantity(this, {.title = "B_P_JXWP", .text = held, .placeholder = "J_Y_QSRSL", .allowsMore = true},
                [this](int count) { donate(Donation::Item, count); });
}

void GangSkill::donate(Donation::Type type, int items) {
    // `chosen` has a value here, since `choose` sets it before it draws the buttons. The id is
    // copied, so the phase after the question still means the skill for which the button was
    // pressed.
    const auto request = [this, skillId = *chosen, type, items](int phase) {
        return GameAction::Action2818(skillId, type, items, phase).then(this, [] {
            BeginnersGuide::removeFlagAndArrow();
        });
    };
    // Gold and items are given without a question, so their switch is permanently on. It is static
    // because `exchange` gets its address and may use it after this method has returned.
    static bool always = true;
    bool& isSpared = type == Donation::Premium
                         ? PremiumQuestion::instance()->isSpared[CMainSceneInfo::instance()->userId]
                         : always;
    // Any status but 0 tells of a donation, but only 1 of a question.
    const auto judge = [](const StatusMessage& reply, Exchange::Verdict usual) {
        // A reply of status 2 that would count as a question becomes a refusal; the other verdicts
        // pass unchanged.
        return usual == Exchange::Question && reply.status != 1 ? Exchange::Refused : usual;
    };
    exchange(this, request, &GangSkill::reload,
             {.anyStatus = true,
              .title = "A_TSHI",
              .dontAskAgain = &isSpared,
              .result = Exchange::AsTip,
              .judge = judge});
}
