/*
 * Turns a reward into a node in one of three ways, chosen by `RewardFor`. Tasks give text or a
 * plain picture in a slot, sign-in gives money and goods in a ring with a count and captions for
 * the rest, and activities take whatever isn't gold for goods. Pictures are nested from the
 * outside in: the ring holds the slot, and the slot holds the content, so the outermost node is
 * the one returned.
 */
#include "GameUIs/goods/rewardNode.h"

#include "GameUIs/goods/GoodsIcon.h"
#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/findBy.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

constexpr int SlotPicture = 60116, RingPicture = 60192;
constexpr Size Opening{27, 27};
constexpr float CountFont = 10, CountInset = 2;
constexpr Color RimColor{1, 1, 1};

namespace {
struct Wording {
    int type;
    const char* text; // with the amount
};
} // namespace

// Searched by type, so the order is free. A type that is missing here and has no branch of its own
// in `taskReward`, such as `Crystals`, shows nothing.
constexpr Wording TaskKeys[] = {
    {Reward::Gold, "T_GOLD"},
    {Reward::ReserveGold, "T_CHUBEI_GOLD"},
    {Reward::RoleExp, "T_MAN_JINGYAN"},
    {Reward::HeroExp, "T_PET_JINGYAN"},
    {Reward::OfficePoints, "M_L_GSJFEN"},
    {Reward::JianghuPoints, "M_L_JHJFEN"},
};
// The line break puts the caption over the number. `SkillOrTitle` is a caption with the amount
// here, while a task looks up a skill by `id`.
constexpr Wording SignInTexts[] = {
    {Reward::ReserveGold, "储备金\n%d"},    {Reward::RoleExp, "人物经验\n%d"},
    {Reward::HeroExp, "宠物经验\n%d"},      {Reward::SkillOrTitle, "奖励称号\n%d"},
    {Reward::OfficePoints, "官府积分\n%d"}, {Reward::JianghuPoints, "江湖积分\n%d"},
};

static Point middleOf(const Node* node) { return Rect({}, node->contentSize()).center(); }

static Node* slotWith(Node* content) {
    Node* slot = getCCSpriteByID(SlotPicture);
    put(slot, content, middleOf(slot));
    return slot;
}

static Node* ringWith(Node* content, const std::string& count, Color color) {
    Node* ring = getCCSpriteByID(RingPicture);
    // The slot lies at -1, behind the ring, so that the rim is drawn over the edge of the content.
    put(ring, slotWith(content), middleOf(ring), -1);
    const float width = ring->contentSize().width;
    auto* label = put(ring, CCLabelExt::create(count, "Arial", CountFont), {width - CountInset, 0});
    // Anchored at its lower right corner, the count grows to the left. In a ring 40 wide it ends
    // at 38 and is shrunk if it is wider than 36.
    label->setAnchor(1, 0);
    label->setColor(color);
    label->setOutline(RimColor);
    shrinkToWidth(label, width - 2 * CountInset);
    return ring;
}

static Node* money(int picture, int amount) {
    // An amount of 1 or less leaves the label empty, since a single picture says enough.
    return ringWith(getCCSpriteByID(picture), amount > 1 ? std::to_string(amount) : "", TextColor::Gold);
}

static Node* goods(const Reward& reward, Color countColor) {
    GoodsIcon* icon = GoodsIcon::create(reward.id, {.size = Opening.width});
    if (!icon) return nullptr;
    Node* ring = ringWith(icon, reward.amount > 1 ? "x" + std::to_string(reward.amount) : "", countColor);
    icon->setContentSize(ring->contentSize()); // a finger finds the ring too
    return ring;
}

static Node* taskReward(const Reward& reward) {
    // A task's goods come with their picture, so neither `id` nor `amount` is read for them.
    if (reward.type == Reward::Goods)
        return slotWith(fitInto(CItemSprite::itemSpriteWithID(reward.pictureId), Opening));
    if (reward.type == Reward::SkillOrTitle) {
        const CSkillCfgDetail* skill = skillRow(reward.id);
        return skill ? CCLabelExt::create(skill->skillName) : nullptr;
    }
    const Wording* key = findBy(TaskKeys, &Wording::type, reward.type);
    return key ? CCLabelExt::create(strFormat(CCLocalizedString(key->text), reward.amount)) : nullptr;
}

static Node* signInReward(const Reward& reward) {
    if (reward.type == Reward::Gold) return money(PictureId::Coin, reward.amount);
    if (reward.type == Reward::Crystals) return money(PictureId::Crystal, reward.amount);
    if (reward.type == Reward::Goods) return goods(reward, TextColor::Green);
    const Wording* wording = findBy(SignInTexts, &Wording::type, reward.type);
    if (!wording) return nullptr;
    auto* label = CCLabelExt::create(strFormat(wording->text, reward.amount));
    label->setAlign(Align::center);
    return label;
}

Node* rewardNode(const Reward& reward, RewardFor purpose) {
    if (purpose == RewardFor::Task) return taskReward(reward);
    if (purpose == RewardFor::SignIn) return signInReward(reward);
    // The type isn't looked at any further: anything but gold needs a goods id in `id`.
    return reward.type == Reward::Gold ? money(PictureId::Coin, reward.amount)
                                       : goods(reward, TextColor::Gold);
}
