/*
 * Draws the street of stalls page by page from the server's lists. Paging, the search by name and
 * the repeats all go through ask, while the search window hands its own answer straight to
 * initRisdentSprite. The scene enters itself in CPublicData as the model layer, which is how
 * onScreen finds it.
 */
#include "commerce/stalls/PersonalBusinessScene.h"

#include "GameUIs/windows/OtherUIModel.h"
#include "commerce/stalls/PersonalBusinessUIModel.h"
#include "commerce/stalls/StallReplies.h"
#include "core/data/CLookUserInfo.h"
#include "core/data/CPublicData.h"
#include "core/net/SecondLook.h"
#include "core/requests/CommerceRequests.h"

constexpr int LongestName = 15; // in bytes

PersonalBusinessScene* PersonalBusinessScene::onScreen() {
    auto* street = dynamic_cast<PersonalBusinessScene*>(CPublicData::instance()->getModelLayer().get());
    return street && street->isRunning() ? street : nullptr;
}

bool PersonalBusinessScene::init() {
    StreetLayer::init();
    CPublicData::instance()->setModelLayer(this);
    CPublicData::instance()->setIsSearch(false);
    addButton(Left, "PERSONAL_FLSS", OtherUIModel::showBussinessSearch);
    addSearch(Right, "P_S_QSRSPMC", LongestName,
              [this](const std::string& name) { ask(0, ByName, name, 0); });
    askForPage(0);
    return true;
}

void PersonalBusinessScene::unInit() {
    StreetLayer::unInit();
    CStallListData::freeInstance();
    CLookUserInfo::freeInstance();
}

void PersonalBusinessScene::ask(int page, SearchType type, const std::string& name, int goodsTypeId) {
    // An empty name asks for the whole street and does not count as a search: ByName with "" gives
    // false, ByName with "tea" gives true.
    const bool isFound = type == ByKind || !name.empty();
    GameAction::Action2705(PlaceCount, page, type, name, goodsTypeId)
        .then(this, [=, this](const CStallListData& list) {
            // The page is read when the repeat happens, so it asks for the one then on show.
            onSecondLook(this, [=, this] { ask(getPage(), type, name, goodsTypeId); });
            initRisdentSprite(list, isFound);
        });
}

void PersonalBusinessScene::initRisdentSprite(const CStallListData& list, bool isFound) {
    isNarrowed = isFound;
    clearPlaces(list.pageCount, list.pageIndex);
    int place = 0, signboard = 0;
    for (const CStallListDetail& stall : list.stalls) {
        // A negative picture repeats the signboard of the stall before it: 5, -1, 7 are drawn as
        // 5, 5, 7. At the head of the list it gives 0.
        if (stall.pictureId >= 0) signboard = stall.pictureId;
        addHouse(place++, stall.ownerId, stall.name, signboard);
    }
    initAddSprites();
}

void PersonalBusinessScene::onTap(const _ModelLayerSprite& stall) {
    make<PersonalBusinessUIModel>()->showOtherShop(stall.id);
}
