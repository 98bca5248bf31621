#include "core/JavaBridge.h"
#include "login/settings/GameConfig.h"
#include "tests/gallery/Gallery.h"

static GalleryPage page("系统设置", [](Node* page) {
    // Set before the button exists, and still in place after the page is left.
    javaCall = [](const char* method, const char*, const auto&) {
        say(method);
        return std::nullopt;
    };
    auto* button = CCButton::buttonWithFiles([] { GameConfig::initGameConfig(); }, 60328);
    button->setPosition(450, 30);
    page->addChild(button);
});
