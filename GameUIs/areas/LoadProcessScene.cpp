/*
 * Covers the screen while the server is asked about the next scene, and then hands over to
 * `MainSceneController`. `init` plans an end by timeout and sends the request; `answered` replaces
 * that plan with one of its own. Either way `endAfter` switches the scene, shows a notice if there
 * is one, and removes the cover.
 */
#include "GameUIs/areas/LoadProcessScene.h"

#include "GameUIs/areas/MainSceneController.h"
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CGeneralSceneData.h"
#include "core/data/CPublicData.h"
#include "core/luck.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/InterfaceTables.h"

constexpr const char *Background = "3000000", *Spinner = "9000006";
constexpr int TitlePicture = 60129, TipBarPicture = 60298;
constexpr Point TitleShift{0, 30}, TipShift{0, -85}; // from the middle
constexpr Size TipSize{340, 30};
constexpr float SpinnerHeight = 30, SpinnerTick = 0.1f;
constexpr float OneFrame = 1.f / 60, Patience = 30;

bool LoadProcessScene::init() {
    Layer::init();
    setTouch(TouchMode::single, TouchPriority::Transition);
    setTouchEnabled(true);
    addScenery();

    const int sceneId = CPublicData::instance()->getReplaceId();
    // Planned before the request goes out, so an answer replaces this plan and not the reverse.
    // Without a target the end comes after one frame; with one, 30 seconds without an answer count
    // as a yes.
    endAfter(sceneId == SceneId::None ? OneFrame : Patience, true);
    if (sceneId != SceneId::None) GameAction::Action5001(sceneId).then(this, &LoadProcessScene::answered);
    return true;
}

void LoadProcessScene::addScenery() {
    const Size window = contentSize();
    const Point middle = Rect({}, window).center();
    Sprite* background = put(this, getCCSprite(FIT_STR(Background, "jpg")), middle);
    const Size picture = background->contentSize();
    // Each axis has its own scale, so the picture fills the window even if it is distorted: 960
    // wide in a window of 480 gives 0.5.
    background->setScale(window.width / picture.width, window.height / picture.height);
    put(this, getCCSpriteByID(TitlePicture), middle + TitleShift);
    if (CCMPlayer* spinner = CCMPlayer::figure(Spinner))
        put(this, spinner, {middle.x, SpinnerHeight}, 1)->play(0, true, SpinnerTick);

    const std::vector<CHelpTipsDetail>& tips = CHelpTipsInfoData::instance()->helpTips;
    // An empty list would leave nothing to draw from, so bar and text are both left out.
    if (tips.empty()) return;
    const auto& [id, text] = tips[randomBelow(int(tips.size()))];
    put(this, getCCSpriteByID(TipBarPicture, {window.width, TipSize.height}), middle + TipShift);
    auto* tip = put(this, CCLabelExt::create(text, TipSize), middle + TipShift);
    tip->setAlign(Align::center, Label::VerticalAlign::center);
    tip->setColor(TextColor::Gold);
}

void LoadProcessScene::answered(ByteArray& packet) {
    const CGeneralSceneData& scene = *CGeneralSceneData::fillFrom(packet);
    // Status 1 goes on, 0 goes back with the server's message, and other values go back without a
    // word.
    endAfter(OneFrame, scene.status == 1, scene.status == 0 ? scene.message : "");
}

void LoadProcessScene::endAfter(float seconds, bool goesOn, const std::string& notice) {
    const auto end = [this, goesOn, notice] {
        // The notice comes after the switch, so `leaveArea` can't close it. Removal comes last, as
        // it may free this layer.
        MainSceneController::instance()->popLoadProcess(goesOn);
        if (!notice.empty()) notify(notice);
        removeFromParent();
    };
    // Drops the earlier plan; otherwise the timeout could switch the scene a second time.
    stopAllActions();
    run(sequence({delay(seconds), call(end)}));
}
