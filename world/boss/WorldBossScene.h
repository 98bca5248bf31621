#pragma once

#include "GameUIs/areas/AreaLayer.h"
#include "GameUIs/messages/Polling.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "world/boss/DamageBoard.h"

struct BossEvent;
struct CWBossCfgDetail;

/** The floating rock on which everybody fights the bosses: those of the world or, in an area of its own, those of the
 *  guild. A tap on one attacks it. Who has fallen waits, or pays to revive or to attack at once. */
class WorldBossScene : public AreaLayer, public CCTimerLabelDelegate {
public:
    WorldBossScene();
    bool init() override;
    void unInit() override;

    _ModelLayerSprite clickSpriteForLayer(Point point) override;

protected:
    void onTap(const _ModelLayerSprite& boss) override;

private:
    void initStage();
    void initControls();
    CCButton* addButton(int picture, const char* caption, Color color, Point place,
                        Handler<CCButton> pressed);

    void initWorldUI(const CWBossData& fight);
    Node* addBoss(const CWBossDetail& boss, const CWBossCfgDetail& row, bool isTarget);
    void showTarget(const CWBossDetail& boss, const Node& frame);
    void showCoolDown(int seconds);
    void attacked(const BossAttack& attack);

    Sent askForState(bool quietly);
    void refreshBtn() { polling.ask(); }
    void timerEnd(CCTimerLabel*) override;
    void payToAttack();
    void reLifebtn();
    void powerUp(int kind);

    const BossEvent& event;
    Polling polling{this, [this](bool quietly) { return askForState(quietly); }};
    int targetId = 0;
    Ref<Sprite> stage;
    Weak<Node> marker, lifeBar;
    Ref<DamageBoard> board;
    Ref<CCTimerLabel> countdown;
    Ref<CCButton> payButton, reviveButton;
};
