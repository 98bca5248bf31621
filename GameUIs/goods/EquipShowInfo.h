#pragma once

#include "GameUIs/goods/TipsInfo.h"
#include "core/property.h"

struct CGoodsDetailInfo;

/** The tooltip: a panel in a corner that tells of goods or a skill, and fades. There is one at most. It takes
 *  no touch beside its buttons, and goes with the page that it was shown for.
 *
 *      showSkillTooltip(skill.id, skill.level, _TipsInfo::BottomRight);
 *      showShopTooltip(reward.goodsId);
 *      showGoodsTooltip(reply, _TipsInfo::BottomLeft, "M_A_ZBEI", on(this, &Souls::wear));
 *      EquipShowInfo::freeInstance(); // the list below it has changed
 *
 *  An id that its table lacks shows none. */
void showSkillTooltip(int skillId, int level, _TipsInfo::Place place = _TipsInfo::BottomLeft);
void showShopTooltip(int goodsTypeId, _TipsInfo::Place place = _TipsInfo::BottomLeft);
/** With a key it has a button, which leaves it open. */
void showGoodsTooltip(const CGoodsDetailInfo& goods, _TipsInfo::Place place = _TipsInfo::BottomLeft,
                      const std::string& buttonKey = "", std::function<void()> onPress = {});

struct EquipShowDelegate : virtual Trackable {
    /** 100 for the first button, 101 for the second, and so on. */
    virtual void EquipShowDele(int button) {}
};

/** The panel itself, for a tooltip of another make: `EquipShowInfo::instance()->equipShow(tips)`. */
class EquipShowInfo : public Node {
public:
    /** One that is fading comes back, and stays. */
    static EquipShowInfo* instance();
    static void freeInstance();
    bool init() override;

    /** In place of what it showed. A panel that would be higher than the screen shrinks. */
    void equipShow(const _TipsInfo& tips);
    void purge();

    PROPERTY(Weak<EquipShowDelegate>, Delegate)
    /** Hears the buttons of what is shown now; the next `equipShow` forgets it. */
    std::function<void()> onPress;

private:
    void addHead(const _TipsInfo& tips, float y);
    void addButtons(const std::array<std::string, 4>& titles);
    void btnCallBack(Node* button);
    void placeOn(Node* parent, const _TipsInfo& tips);
    void stopFading();

    static inline Weak<EquipShowInfo> current;
};
