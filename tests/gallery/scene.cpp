/*
 * Builds a small city map with four buildings that can be pressed. The page first sets the scene,
 * the level and the building tables, then makes the layer, whose init loads the ground and adds
 * the buildings. A press is remembered when it begins and reported when it ends.
 */
#include "GameUIs/areas/ModelLayer.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/data/CBuildLevelData.h"
#include "core/data/CPublicData.h"
#include "core/tables/InterfaceTables.h"
#include "core/tables/WorldTables.h"
#include "tests/gallery/Gallery.h"

namespace {

class City : public ModelLayer {
public:
    bool init() override {
        ModelLayer::init();
        dragEnabled = true;
        // Comes before the buildings, because placing them reads the background's height.
        loadMotherSprite("2001001", "jpg");
        build(5001, "铁匠铺", 13001, 180, 330);
        build(5003, "英雄馆", 13003, 460, 260);
        build(5006, "驿站", 13006, 740, 380);
        build(5007, "钱庄", 13001, 250, 420);
        initAddSprites();
        reSetSpriteNameAndLevel();
        return true;
    }
    // Replaces the last record even when nothing is hit; the missing sprite then means empty
    // ground.
    void clickBeginAction(Point point) override { pressed = clickSpriteForLayer(point); }
    void clickEndAction(Point point) override {
        if (!pressed.sprite) return say("空地");
        // The cast relies on build having put a label there.
        const std::string name = static_cast<Label*>(pressed.nameLabel.get())->text();
        say(pressed.unlocked ? name : name + std::to_string(pressed.unlockLevel) + "级开放");
    }
    // Left empty, so Back does nothing in this layer.
    void backPressed() override {}

private:
    void build(int id, const std::string& name, int picture, int x, int y) {
        _ModelLayerSprite record{
            .sprite = getCCSpriteByID(picture), .id = id, .layerOrder = 8, .isBuilding = true};
        // Map coordinates are converted with the height of the ground.
        record.sprite->setPosition(mapPosition(x, y, background->contentSize().height));
        record.namePlate = getCCSpriteByID(60291);
        record.nameLabel = CCLabelExt::create(name, {100, 15}, Align::center, "Arial", 10);
        record.nameLabel->setAnchor(0, 0);
        record.nameLabel->setColor({1, 1, 1});
        addSceneSkipSprite(record, Centre);
    }
    _ModelLayerSprite pressed;
};

} // namespace

static GalleryPage page("场景", [](Node* page) {
    CPublicData::instance()->setCurId(2014);
    CMainSceneInfo::instance()->mainSceneId = 2014;
    CMainSceneInfo::instance()->level = 4;
    // Asks for 5 where the level above is 4, one short, so 5003 can show the locked case.
    CButtonCfgData::instance()->buttons = {{5003, 5}};
    CBuildLevelData::instance()->builds = {{5001, 12}, {5003, 1}, {5006, 3}, {5007, 4}};
    page->addChild(make<City>());
});
