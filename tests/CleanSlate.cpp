/*
 * Resets the game's singletons and globals after each test through a GoogleTest listener. The
 * listener is registered while this file's globals are initialized, before main starts the tests.
 * It calls wipeSlate, which a test may also call itself, and then drops the cached frames and
 * textures.
 */
#include "tests/CleanSlate.h"

#include "GameUIs/Registry.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/windows/ViewControl.h"
#include "core/data/SharedValues.h"
#include "core/files/CCXMLManage.h"
#include "core/net/DataStore.h"
#include "core/update/GameResManager.h"

#include <gtest/gtest.h>

void wipeSlate() {
    MainSceneController::purgeInstance();
    UIViewControll::endSession(); // a test of a page has a display without an area
    BeginnersGuide::freeInstance();
    ViewControl::freeInstance();
    freeAllDataStores();
    USERID = CityLv = 0;
    FATypeID = RECUITCARD = 0;
    strExtern.clear();
    CCAlertLayer::mIsShowSuitShow = CCAlertLayer::mIsShowEvolutionShow = CCAlertLayer::mIsShowRecuitShow =
        false;
    AnyRegistry::clearAll();
    GameResManager::Instance()->clearCCBinDatas();
    GameResManager::Instance()->clearNetVersionItems();
    CCXMLManage::destoryInstance();
    Files::instance().setSearchPath({});
}

namespace {

class CleanSlate : public testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override {
        wipeSlate();
        FrameCache::instance().removeAll(); // the next test may have other pictures of the same names
        TextureCache::instance().removeAll();
    }
};

// The listener list owns the object and deletes it. Append returns nothing, so the comma
// expression gives the constant a value and lets its initialization do the registering.
const bool listens = (testing::UnitTest::GetInstance()->listeners().Append(new CleanSlate), true);

} // namespace
