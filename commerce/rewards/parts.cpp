#include "commerce/rewards/parts.h"

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/findBy.h"
#include "core/text/CCLocalizedString.h"

constexpr int PanelPicture = 60197, PlatePicture = 52238;

std::vector<SignRewardNumDetail> rewardsOf(RewardGroup::Id group) {
    const auto* row =
        findBy(SignRewardTypeInfo::instance()->rewardDays, &SignRewardNumData::rewardDay, group);
    return row ? row->rewards : std::vector<SignRewardNumDetail>();
}

Node* rewardNode(const SignRewardNumDetail& reward, RewardFor purpose) {
    return rewardNode(Reward{reward.kind, reward.amount, reward.goodsId}, purpose);
}

Node* thinPanel(Size size) {
    return NineSlice::create(getCCSpriteFrame(FIT_STR(std::to_string(PanelPicture), "png")), size);
}

Node* headingPlate(const std::string& key) {
    Node* plate = getCCSpriteByID(PlatePicture);
    put(plate, CCLabelExt::create(CCLocalizedString(key)), Rect({}, plate->contentSize()).center());
    return plate;
}

Node* sideBySide(const std::vector<Node*>& nodes, float width) {
    auto* line = make<Node>();
    float end = 0;
    for (Node* node : nodes) {
        const float own = node->contentSize().width;
        put(line, node, {end + own / 2, 0});
        end += own;
    }
    line->setContentSize({end, 0});
    line->setAnchor(0.5f, 0.5f);
    return shrinkToWidth(line, width);
}
