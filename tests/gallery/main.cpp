#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "host/Host.h"
#include "tests/gallery/Gallery.h"

// The widgets of the toolkit, a page each. The first page lists the others; Back returns to it.

static std::vector<GalleryPage>& pages() {
    static std::vector<GalleryPage> all;
    return all;
}

GalleryPage::GalleryPage(std::string name, std::function<void(Node* page)> build)
    : name(std::move(name)), build(std::move(build)) {
    pages().push_back(*this);
}

static Weak<Label> news;

void say(const std::string& text) {
    if (news) news->setText(text);
}

namespace {

void open(const std::function<void(Node*)>& build);

void list(Node* page) {
    std::ranges::sort(pages(), {}, &GalleryPage::name);
    int place = 0;
    for (const GalleryPage& each : pages()) {
        auto* button = CCButton::buttonWithFiles([&each] { open(each.build); }, 60190);
        button->setTitleForState(each.name, CCButton::Normal);
        button->setPosition(70.f + 113 * (place % 4), 290.f - 32 * (place / 4));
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
    news = Label::create("");
    news->setPosition(240, 10);
    page->addChild(news.get(), 1);
    Director::instance().replaceScene(scene);
    build(page);
}

void start(const Options&) {
    Files& files = Files::instance();
    for (const std::string& folder : std::vector(files.searchPath()))
        files.addSearchFolder(folder + "/iphone");
    open(list);
}

} // namespace

int main(int argc, char** argv) { return runHost(argc, argv, {.start = start}); }
