/*
 * Builds the guild's grounds from a backdrop and one hall that can be tapped, and leads a tap on
 * the hall to the player's guild.
 */
#include "guild/hall/GangScene.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/data/CMainSceneInfo.h"
#include "core/text/CCLocalizedString.h"
#include "guild/hall/GangUIModel.h"

constexpr int HallPicture = 59;
constexpr Point HallPlace{240, 144}; // so that its name stands below the world panel

bool GangScene::init() {
    AreaLayer::init();
    loadMotherSprite("2007800", "jpg");
    initGangSprite();
    return true;
}

void GangScene::initGangSprite() {
    Sprite* hall = getCCSpriteByID(HallPicture);
    hall->setPosition(HallPlace);
    addNamed({.sprite = hall}, CCLocalizedString("S_BPDT"), Above);
    initAddSprites();
}

void GangScene::onTap(const _ModelLayerSprite&) {
    // A `gangId` of 0 stands for no guild, and `openGuildWindow` then shows the list of guilds.
    if (CMainSceneInfo::instance()->gangId)
        make<GangUIModel>()->showOwnGang();
    else
        openGuildWindow();
}
