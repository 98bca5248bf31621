/*
 * Shows the role's rating as a heading and a grid of scored boxes. Each start of the page sends
 * request 1401, and its reply is turned into a list of items that the grid hands one by one to the
 * code that fills a box. A tap on a box that has a request type sends request 1402 and opens a
 * popup beside the tapped icon. Nothing of the reply is kept in the page: the boxes' handlers
 * carry what the popup needs.
 */
#include "heroes/role/PlayerScore.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/CItemSprite.h"
#include "GameUIs/goods/popups.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/HeroRequests.h"

constexpr GridLayout Boxes{.first = {89, 180},
                           .step = {128, 110},
                           .pager = {152, 3, 120, 15},
                           .picture = 60171,
                           .showsEmptyCells = false};
constexpr Point HeadingPlace{212, 243}, NamePlace{0, 40}, IconPlace{0, 3}, ScorePlace{0, -38};
constexpr Size IconSize{48, 48};
constexpr int PlainLook = 11130, LookPictureOffset = 30;
constexpr int LevelType = 1;

struct PlayerScore::Item {
    const char* name;
    int picture, score;
    int type = 0; // of request 1402; 0: there is no more to tell
    const char* title = nullptr;
};

// The picture's number is the face's plus 30, so face 5 would look for picture 35; if there is no
// such picture, PlainLook stands in.
static int lookPicture() {
    const int picture = CMainSceneInfo::instance()->lookFace + LookPictureOffset;
    return hasPicture(picture) ? picture : PlainLook;
}

bool PlayerScore::init() {
    ModelView::init();
    heading = put(this, CCLabelExt::create("", "Arial", 15), HeadingPlace);
    heading->setColor(TextColor::Gold);
    grid = put(this, make<SlotGrid>(Boxes), {});
    return true;
}

void PlayerScore::startGameAction() {
    ModelView::startGameAction();
    GameAction::Action1401().then(this, &PlayerScore::showScores);
}

void PlayerScore::showScores(const CScoreInfoData& reply) {
    heading->setText(strFormat(CCLocalizedString("R_M_JSZPF"), reply.total, reply.verdict));
    // The order here is the order on the page, not that of the reply. For the first six the index
    // into scores must stay one less than the type: type 4 reads scores[3].
    const std::vector<Item> items = {{"R_M_ZBQH", 50104, reply.scores[3], 4, "R_M_RZBQH"},
                                     {"R_M_YSDJ", 51201, reply.scores[4], 5, "R_M_RYSDJ"},
                                     {"R_M_YSPZ", 51202, reply.scores[5], 6, "R_M_RYSPZ"},
                                     {"R_M_DJ", lookPicture(), reply.scores[0], LevelType, "R_M_RLV"},
                                     {"R_M_ZBPZ", 50209, reply.scores[1], 2, "R_M_RZB"},
                                     {"R_M_ZBXDDJ", 50506, reply.scores[2], 3, "R_M_RZBDJ"},
                                     {"R_M_XWDFEN", 52237, reply.furtherScores[0]},
                                     {"R_M_PYDFEN", 60359, reply.furtherScores[1]},
                                     {"R_M_TZDFEN", 52269, reply.furtherScores[2]}};
    grid->showAll(items, [this](const Item& item, Node* box) { fill(item, box); });
}

void PlayerScore::fill(const Item& item, Node* box) {
    put(box, CCLabelExt::create(CCLocalizedString(item.name)), NamePlace);
    put(box, CCLabelExt::create(strFormat(CCLocalizedString("R_M_DF"), item.score)), ScorePlace)
        ->setColor(TextColor::Green);
    auto* icon = put(box, fitInto(CItemSprite::itemSpriteWithID(item.picture), IconSize), IconPlace);
    // True only for items with a request type. The last three have neither type nor title, and
    // explain needs both.
    icon->setIsCantouch(item.type != 0);
    // The item is captured by value, because a tap comes long after the list in showScores is
    // gone.
    icon->setHandler([this, item](CItemSprite* tapped) { explain(item, tapped); });
}

void PlayerScore::explain(const Item& item, Node* icon) {
    GameAction::Action1402(item.type).then(
        this, [item, icon = Weak<Node>(icon)](const CScoreRoleData& reply) {
            // The reply may come after the grid has dropped this box, and the popup needs the icon
            // to place itself.
            if (!icon) return;
            DetailLines lines;
            for (const auto& [name, picture, value] : reply.rows)
                lines.addLabelWithIcon(
                    picture, strFormat(CCLocalizedString(item.type == LevelType ? "R_M_DJDF" : "R_M_DETAIL"),
                                       name, value));
            // The closing line repeats the score from reply 1401; it is not summed from the rows
            // above it.
            lines.addLabel(strFormat(CCLocalizedString("R_M_GXZF"), item.score), TextColor::Gold);
            showLinesPopup(CCLocalizedString(item.title), 0, lines, {.beside = icon.get(), .list = true});
        });
}
