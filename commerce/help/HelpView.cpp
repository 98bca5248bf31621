/*
 * Turns two kinds of reply into a help page. startGameAction reloads the column, which asks for a
 * page of topics; showTopics fills it and has one article asked for, and showArticle lays out the
 * text with its entries below. The entries stay in memory, so their pager turns without asking the
 * server. A link on an entry closes the window and leads to its scene, through the world map if
 * that is an adventure.
 */
#include "commerce/help/HelpView.h"

#include "GameUIs/areas/MainSceneController.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "commerce/rewards/parts.h"
#include "core/requests/CommerceRequests.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/SceneType.h"
#include "core/tables/WorldTables.h"
#include "core/tables/rows.h"

// The article and its entries share this room. The entries get what they need, and the text scrolls.
constexpr Rect ArticleRoom{142, 32, 274, 218};
constexpr float TextPadding = 6, TextGap = 4;
constexpr int EntriesPerPage = 6;
constexpr float EntryHeight = 24, NameInset = 3;
constexpr int LinePicture = 60165;
constexpr Rect EntryPagerPlace{220, 10, 120, 20};
constexpr int PagerPicture = 60155;

constexpr int LinkPicture = 60257, PressedLinkPicture = 60190, ArrowPicture = 60234;
constexpr Size LinkSize{64, EntryHeight};
constexpr float LinksRoom = 3 * LinkSize.width, LinkNameRoom = 46;
constexpr Point LinkNameEnd{48, 12}, ArrowPlace{56, 12};

bool HelpView::init(HelpType type, int firstTopic) {
    ModelView::init();
    setContentSize(PageSize);
    startTopic = firstTopic;
    const auto ask = [this, type](int size, int page) {
        return GameAction::Action2601(size, page, type).then(this, &HelpView::showTopics);
    };
    const auto choose = [this](int place) { askForArticle(topics.at(place).topicId); };
    column = put(this, make<TopicColumn>(choose, ask), {});
    article = put(this, make<Node>(), {});
    return true;
}

void HelpView::startGameAction() {
    ModelView::startGameAction();
    column->reload();
}

// --- what the server answers

void HelpView::showTopics(const CHelpInfoData& answer) {
    topics = answer.topics;
    std::vector<std::string> names;
    for (const CHelpInfoDetail& topic : topics) names.push_back(topic.name);
    column->showTitles(answer.pageCount, names);
    if (topics.empty()) return;
    // The start topic is spent before its article is asked for, so later pages and reloads open on
    // their first topic. An empty page returns above and leaves it unspent.
    startTopic > 0 ? askForArticle(std::exchange(startTopic, -1)) : column->chooseFirst();
}

void HelpView::askForArticle(int topicId) {
    GameAction::Action2602(topicId).then(this, &HelpView::showArticle);
}

void HelpView::showArticle(const CHelpGetData& answer) {
    entries = answer.entries;
    // Takes the old rows and pager along, since they are children of the article too.
    article->removeAllChildren();

    const int count = int(entries.size());
    // The rows of one page are taken off first, six at most: with 8 entries the text may use 218 -
    // 4 - 144 = 70.
    const float room = ArticleRoom.height - TextGap - EntryHeight * float(std::min(count, EntriesPerPage));
    auto* text = CScrollTextLabel::CScrollTextLabelWithFrame(
        {ArticleRoom.x, ArticleRoom.top() - room, ArticleRoom.width, room});
    text->setContent(answer.markup);
    article->addChild(text);
    const float height = std::min(room, text->getMainLabel()->contentSize().height + TextPadding);
    text->setTouchEnabled(height == room); // the entries move up into what a short text leaves free
    // A text of 40 takes 46 with its padding, so the rows begin at 250 - 46 - 4 = 200.
    entryRows = put(article.get(), make<Node>(), {0, ArticleRoom.top() - height - TextGap});
    showEntries(0);

    // Rounds up: 13 entries make 3 pages, 12 make 2, and none make 0, which needs no pager either.
    const int pages = (count + EntriesPerPage - 1) / EntriesPerPage;
    if (pages < 2) return;
    auto* pager =
        CCPageIndicator::CCPageIndicatorWithConfigure(EntryPagerPlace, true, pages, 1, PagerPicture);
    // The pager counts from 1, showEntries from 0.
    pager->onTurn([this](int number) { showEntries(number - 1); });
    article->addChild(pager);
}

void HelpView::showEntries(int page) {
    entryRows->removeAllChildren();
    // The last page may be short: page 1 of 8 entries runs from 6 up to 8.
    const int first = page * EntriesPerPage, end = std::min(first + EntriesPerPage, int(entries.size()));
    for (int index = first; index < end; ++index) {
        const float top = -EntryHeight * float(index - first), middle = top - EntryHeight / 2;
        put(entryRows.get(), getCCSpriteByID(LinePicture, {ArticleRoom.width, 1}),
            {ArticleRoom.center().x, top});

        std::vector<Node*> links; // the first at the right
        for (const CHelpAssinDetail& place : entries[index].places)
            if (Node* button = link(place.sceneId)) links.insert(links.begin(), button);
        // Placed before the name, which gets what the links leave: if their box begins at 288,
        // that is 288 - 145 = 143.
        Node* line = put(entryRows.get(), sideBySide(links, LinksRoom), {ArticleRoom.right(), middle});
        line->setAnchor(1, 0.5f);

        const float left = ArticleRoom.x + NameInset;
        auto* name = put(entryRows.get(), CCLabelExt::create(entries[index].name), {left, middle});
        shrinkToWidth(name, line->box().x - left)->setAnchor(0, 0.5f);
    }
}

/** Null for a place without a name. */
Node* HelpView::link(int sceneId) {
    const CSmallSceneDetail* scene = sceneRow(sceneId);
    if (!scene || scene->sceneName.empty()) return nullptr;
    auto* button = CCButton::buttonWithFiles([this, sceneId] { skipMap(sceneId); }, LinkPicture);
    button->setImageForState(getCCSpriteByID(PressedLinkPicture, LinkSize), CCButton::Selected);
    auto* name = put(button, CCLabelExt::create(scene->sceneName), LinkNameEnd, 2);
    name->setColor(TextColor::Green);
    shrinkToWidth(name, LinkNameRoom)->setAnchor(1, 0.5f);
    put(button, getCCSpriteByID(ArrowPicture), ArrowPlace, 2);
    return button;
}

// --- what the player does

void HelpView::skipMap(int sceneId) {
    CPublicData& state = *CPublicData::instance();
    MainSceneController& areas = *MainSceneController::instance();
    // The player is already there, so only a hint shows and the window stays open.
    if (sceneId == areas.getAreaId()) {
        notify(CCLocalizedString("A_DQCJTS"));
        return;
    }
    const CSmallSceneDetail* scene = sceneRow(sceneId);
    // From here on the code uses its locals and the singletons, no member of this view, which may
    // go with the window.
    closeWindow();
    // A scene without a table row is entered directly, like one that is no adventure.
    if (!scene || scene->sceneType != SceneType::Adventures) {
        state.setReplaceId(sceneId);
        return areas.replaceMainScene(sceneId, false);
    }
    // The world map opens an adventure area: as the player arrives, or when it hears of the area's maps.
    state.setAdentMapId(sceneId);
    state.setAdentId(sceneId);
    if (areas.getAreaId() != SceneId::WorldMap) {
        state.setIsTasking(true);
        return areas.replaceMainScene(SceneId::WorldMap, false);
    }
    if (ModelLayer* map = areas.getArea()) map->setCutSceneID(sceneId);
    GameAction::Action5003(sceneId);
}
