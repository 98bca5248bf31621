/*
 * Draws each registered page into a picture of its own. A static GalleryPage adds itself to the
 * list before main, and the test then builds, steps, draws and saves them one by one.
 */
#include "tests/toolkit/gallery/Gallery.h"

#include "engine/MemoryScreen.h"

#include <filesystem>
#include <gtest/gtest.h>

// A local static exists from its first use, so pages can register from other files whatever order
// their statics are built in.
static std::vector<GalleryPage>& pages() {
    static std::vector<GalleryPage> all;
    return all;
}

GalleryPage::GalleryPage(std::string name, std::function<void(Node* page)> build)
    : name(std::move(name)), build(std::move(build)) {
    pages().push_back(*this);
}

TEST(Gallery, ShowsEveryPage) {
    Files::instance().setSearchPath({"assets", ART "/iphone"});
    std::filesystem::create_directories(ART "/../gallery");
    MemoryScreen screen;
    for (const GalleryPage& page : pages()) {
        auto* scene = Scene::create();
        scene->addChild(ColorLayer::create({60, 90, 70}));
        Director::instance().replaceScene(scene);
        Director::instance().step();
        page.build(scene);
        Director::instance().step();
        screen.draw();
        EXPECT_TRUE(screen.save(ART "/../gallery/" + page.name + ".png"));
    }
    Director::instance().end();
    Files::instance().setSearchPath({});
}
