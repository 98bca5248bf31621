/*
 * Hosts a talk with an NPC on top of any scene. open asks the server for the NPCs' tasks, greet
 * opens the dialog once they are in, and the dialog calls back through NpcScene for backgrounds
 * and fresh tasks. After a scene switch, arrive decides whether the talk goes on.
 */
#include "world/npc/NpcVisit.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "core/data/CGeneralSceneData.h"
#include "core/requests/WorldRequests.h"
#include "world/npc/PopNPCSayLayer.h"

static Sent askForNpcs() { return GameAction::Action5001(CPublicData::instance()->getCurId()); }

void NpcVisit::open(int npcId) {
    Scene* scene = Director::instance().runningScene();
    if (!scene) return;
    PopNPCSayLayer::freeInstance();
    if (current) current->removeFromParent();
    // One below the dialog, so that a backdrop shown here covers the area but not the dialog.
    NpcVisit* visit = put(scene, make<NpcVisit>(), {}, PopNPCSayLayer::Z - 1);
    current = visit;
    closeAt(SceneSwitches, visit, [visit] {
        PopNPCSayLayer::freeInstance();
        // Put off to a later frame, so that arrive does not run in the middle of the switch.
        visit->scheduleOnce(&NpcVisit::arrive, 0);
    });
    askForNpcs().then(visit, [visit, npcId](ByteArray& packet) { visit->greet(npcId, packet); });
}

void NpcVisit::greet(int npcId, ByteArray& packet) {
    const CGeneralSceneData& scene = *CGeneralSceneData::fillFrom(packet);
    if (scene.status != 1) return void(notify(resultText(false, scene.message)));
    PopNPCSayLayer* dialog = PopNPCSayLayer::instance();
    dialog->setNpcId(npcId, true);
    dialog->setFatherLayer(this);
}

/** Another area has been built. */
void NpcVisit::arrive(float) {
    const CPublicData& state = *CPublicData::instance();
    // TalkID is set only while a battle line's talk waits to be resumed. At 0 there is nothing to
    // return to and the visit ends; during the battle itself it just waits for the next switch.
    if (state.getTalkID() == 0) return removeFromParent();
    if (!state.getIsInBattle()) PopNPCSayLayer::getLastTalk(this, nullptr);
}

void NpcVisit::update5001() {
    askForNpcs().then(this, [](ByteArray& packet) { CGeneralSceneData::fillFrom(packet); });
}

void NpcVisit::reLoadBackGround(int picture) {
    if (backdrop) backdrop->removeFromParent();
    // OwnBackground, being -1, ends here: the backdrop is gone and the area shows again.
    if (picture <= 0) return;
    const Size window = Director::instance().size();
    backdrop = put(this, getCCSprite(FIT_STR(std::to_string(picture), "jpg")), Rect({}, window).center());
    const Size size = backdrop->contentSize();
    // The larger ratio covers the whole window, and 1 keeps small ratios from shrinking the
    // picture. For a window of 480 by 320, a picture of 400 by 160 gives 1.2 and 2, so it is
    // doubled.
    backdrop->setScale(std::max({1.f, window.width / size.width, window.height / size.height}));
}
