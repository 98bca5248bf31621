/*
 * Keeps a list of the open tabbed windows and switches the pages inside each one. A press of a tab
 * reaches `btnEvent`, which has `turnTo` hide the page on show and find or make the next one, and
 * then starts that page if it has changed. Pages stay children of their window while hidden, so
 * the tag decides whether one is made or found again: 100 plus the tab's place for fixed tabs, the
 * interface id in `showPage`.
 */
#include "GameUIs/windows/ModelUIView.h"

#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/ViewControl.h"
#include "GameUIs/windows/Windows.h"
#include "core/data/CPublicData.h"
#include "core/text/CCLocalizedString.h"

constexpr Size WindowSize{435, 292};
constexpr int TabPicture = 60169, ChosenTabPicture = 60170;
constexpr float TabPadding = 5;
// Pages and the strip are found by tag among the same children, so no page may have the tag 1000.
constexpr int PageZ = 100, StripZ = 101, StripTag = 1000, FirstPageTag = 100;
constexpr Point PagePlace{5, 5};
constexpr Color ExcuseColor{255, 10, 10};

// --- all that are open

static std::vector<ModelUIView*> opened; // the oldest first

static void noteModal() { CPublicData::instance()->setIsModalShow(!opened.empty()); }

ModelUIView::ModelUIView() {
    opened.push_back(this);
    noteModal();
}

ModelUIView::~ModelUIView() { unregister(); }

void ModelUIView::unregister() {
    // Both the dismissal and the destructor come here; the second finds nothing to erase and
    // leaves the flag alone.
    if (std::erase(opened, this)) noteModal();
}

ModelUIView* ModelUIView::getModelUIViewByID(int id) {
    for (ModelUIView* window : opened)
        if (window->getModelID() == id) return window;
    return nullptr;
}

void ModelUIView::closeModelUIByModelID(int id) {
    if (ModelUIView* window = getModelUIViewByID(id)) window->dimiss();
}

// The copy holds weak pointers: a window destroyed by an earlier dismissal is skipped, and one
// opened meanwhile is not in the copy and is left alone.
void ModelUIView::closeAllModelUI() {
    // One that closes may take others along, or open another.
    for (const Weak<ModelUIView>& window : std::vector<Weak<ModelUIView>>(opened.begin(), opened.end()))
        if (window) window->dimiss();
}

// --- opening and closing

bool ModelUIView::openWith(std::vector<Tab> list, bool starts) {
    tabs = std::move(list);
    std::vector<std::string> titles;
    for (const Tab& tab : tabs) titles.push_back(CCLocalizedString(tab.title));
    initWithTitles(titles);
    show();
    // The list needs at least one tab, since `at(0)` throws on an empty one.
    ModelView* first = turnTo(FirstPageTag, tabs.at(0).create);
    if (first && starts) first->startGameAction();
    tabMenu->setMenuItemSelected(0, false);
    return true;
}

void ModelUIView::initWithTitles(const std::vector<std::string>& titles, const Rect& strip) {
    if (tabMenu) return;
    CCModalLayer::init(WindowSize);
    initBgImageAndCloseButton();
    setDelegate(this);
    ViewControl::instance()->setModelLayer(this);

    tabMenu = CCScrollMenu::CCScrollMenuWithFrame(CCScrollMenu::Horizontal, strip);
    tabMenu->setSelector(on(this, &ModelUIView::btnEvent));
    for (const std::string& title : titles) {
        auto* tab = CCScrollButton::buttonWithFiles({}, TabPicture, ChosenTabPicture);
        tab->setTitle(title);
        tab->setTitleScale(tabTitleScale(title));
        tabMenu->addMenuItems({tab});
    }
    tabMenu->setPadding(TabPadding);
    addChild(tabMenu.get(), StripZ, StripTag);
}

void ModelUIView::notifyCCModalLayerWillDimiss(CCModalLayer*) {
    // Runs over a copy, so a page may add or remove nodes while it ends. Hidden pages are told
    // too.
    for (const Ref<Node>& child : std::vector(children().begin(), children().end()))
        if (auto* each = dynamic_cast<ModelView*>(child.get())) each->endGameAction();
}

void ModelUIView::notifyCCModalLayerDidDimiss(CCModalLayer*) { unregister(); }

// --- pages

void ModelUIView::btnEvent(CCScrollButton* tab) {
    const size_t index = tab->tag();
    if (index >= tabs.size()) return;
    const Weak<ModelView> before = page;
    ModelView* next = turnTo(FirstPageTag + tab->tag(), tabs[index].create);
    if (next && before != next) next->startGameAction();
}

ModelView* ModelUIView::turnTo(int tag, const std::function<ModelView*()>& create) {
    ModelView* next = childByTag<ModelView>(tag);
    if (next && page == next) return next;
    if (page) page->hideGameAction();
    if (!next && create) {
        next = create();
        if (next) {
            next->setPosition(PagePlace);
            addChild(next, PageZ, tag);
        }
    }
    // Null is kept as well, so going back from a tab without a page counts as a change and starts
    // the old page again.
    page = next;
    showExcuse(!next);
    return next;
}

void ModelUIView::showPage(const CPageInfo& row) {
    const PageEntry* entry = findPage(row.interfaceId);
    // Must be read before `turnTo`, which adds the page under this tag.
    const bool isNew = !childByTag(row.interfaceId);
    const Weak<ModelView> before = page;
    ModelView* next = turnTo(row.interfaceId, entry ? entry->create : nullptr);
    if (!next) return;
    // A new page with a `start` gets its row there. Shown again later, it gets only
    // `startGameAction`, unless `startsAnew` asks for the row every time.
    if (entry->start && (isNew || entry->startsAnew))
        entry->start(*next, row);
    else if (before != next)
        next->startGameAction();
}

void ModelUIView::showExcuse(bool on) {
    if (excuse) excuse->removeFromParent();
    if (!on) return;
    auto* text = CCLabelExt::create(CCLocalizedString(NotOpenYet), "Arial", 14);
    text->setColor(ExcuseColor);
    text->setPosition(Rect({}, contentSize()).center());
    addChild(text, PageZ);
    excuse = text;
}
