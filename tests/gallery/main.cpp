/*
 * Runs the gallery: pages register themselves during static initialisation, and the host's start
 * call brings up a sample server, logs in and opens the list. Every change of page goes through
 * one function, which makes a new scene with a fresh news line and then builds the page on it.
 */
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "app/Game.h"
#include "core/GameApplication.h"
#include "core/net/NetService.h"
#include "host/ThisGame.h"
#include "sample/server/Server.h"
#include "sample/world/players.h"
#include "sample/world/tables.h"
#include "tests/gallery/Gallery.h"

// The widgets of the toolkit, a page each. The first page lists the others; Back returns to it.

static std::vector<GalleryPage>& pages() {
    // A local static is made at first use, so pages in other sources can register whatever the
    // order of static initialisation.
    static std::vector<GalleryPage> all;
    return all;
}

GalleryPage::GalleryPage(std::string name, std::function<void(Node* page)> build)
    : name(std::move(name)), build(std::move(build)) {
    // Stores a copy; later changes to the object itself would not reach the list.
    pages().push_back(*this);
}

static Weak<Label> news;

void say(const std::string& text) {
    // The label goes away with its scene, and a text that arrives without one is dropped.
    if (news) news->setText(text);
}

namespace {

void open(const std::function<void(Node*)>& build);

void list(Node* page) {
    std::ranges::sort(pages(), {}, &GalleryPage::name);
    int place = 0;
    for (const GalleryPage& each : pages()) {
        // The handler refers to the entry in the registry, so no page may be added once buttons
        // exist. The entry outlives the button, whose scene is replaced while its handler runs.
        auto* button = CCButton::buttonWithFiles([&each] { open(each.build); }, 60190);
        button->setTitleForState(each.name, CCButton::Normal);
        // Four to a row: place 5 is at 183, 277.
        button->setPosition(70.f + 113 * (place % 4), 304.f - 27 * (place / 4));
        page->addChild(button);
        ++place;
    }
}

class Page : public ColorLayer {
public:
    bool init() override {
        setColor({60, 90, 70});
        setKeysEnabled(true);
        return ColorLayer::init();
    }
    void backPressed() override { open(list); }
};

/** A scene of its own, so that nothing a page has put on the last one stays. */
void open(const std::function<void(Node*)>& build) {
    Scene* scene = Scene::create();
    auto* page = make<Page>();
    scene->addChild(page);
    // Set before build runs, so that a page can already say something while it is being built.
    news = Label::create("");
    news->setPosition(240, 10);
    page->addChild(news.get(), 1);
    Director::instance().replaceScene(scene);
    build(page);
}

void logIn(const sample::Server& server) {
    setUpGame();
    GameApplication::getGameApplication().IntoDealNetCommand();
    NetService::Instance()->startSchedule();
    NetService::Instance()->setServerURL(server.address("game"));
    sample::tables::load();
    *CMainSceneInfo::instance() = sample::enter("one").main;
}

void start(const sample::Server& server) {
    Files& files = Files::instance();
    // Loops over a copy, since the body adds to the search path.
    for (const std::string& folder : std::vector(files.searchPath()))
        files.addSearchFolder(folder + "/iphone");
    logIn(server);
    open(list);
}

} // namespace

int main(int argc, char** argv) {
    std::optional<sample::Server> server;
    HostedGame game = thisGame();
    game.start = [&](const Options&) { start(server.emplace()); };
    // Dereferences the server, so it must not be called before start has made it.
    game.sent = [&](const Pairs& pairs) { return server->sent(pairs); };
    return runHost(argc, argv, game);
}
