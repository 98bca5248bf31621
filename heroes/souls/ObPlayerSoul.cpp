/*
 * Shows two heroes side by side, one from each of two lists that arrive in a single reply. Both
 * sides are built empty with their pagers hidden; the reply fills each list and reloads its pager,
 * and the pager's turn handler is what draws a hero. Paging therefore works on the stored lists
 * and sends no request. Each side has its own icon kind, which keeps redrawing and touches apart.
 */
#include "heroes/souls/ObPlayerSoul.h"

#include "SkeletonFramework/UIWrapper/put.h"
#include "core/requests/HeroRequests.h"

constexpr float OtherX = 97.5f, OwnX = 327.5f, FigureY = 140, NameY = 45;
constexpr Rect OtherPager{45, 0, 110, 20}, OwnPager{280, 0, 110, 20};
constexpr int NameZ = 200, IconZ = 20000;

bool ObPlayerSoul::init() {
    if (!ModelView::init()) return false;
    setContentSize(PageSize);
    addSide(other, OtherX, OtherPager);
    addSide(own, OwnX, OwnPager);
    return true;
}

void ObPlayerSoul::addSide(Side& side, float x, const Rect& pager) {
    side.figure = SoulFigure(this, {x, FigureY});
    side.name = put(this, heroCaption(), {x, NameY}, NameZ);
    // The handler keeps a reference to the side, so the side must be a member that lives as long
    // as the page, not a local.
    const auto turn = [this, &side](int, int page) {
        showHero(side, page);
        return Sent(); // all of them have come already
    };
    side.pager = put(this, make<BarePager>(1, pager, turn), {});
    side.pager->setVisible(false);
}

void ObPlayerSoul::startGameAction() {
    ModelView::startGameAction();
    GameAction::Action1602(other.ownerId).then(this, [this](const CLookOthSoul& reply) {
        showHeroes(other, reply.other);
        showHeroes(own, reply.own);
    });
}

void ObPlayerSoul::showHeroes(Side& side, const std::vector<CLookOthPetSoul>& heroes) {
    side.heroes = heroes;
    side.pager->setVisible(true);
    side.pager->setPageCount(int(heroes.size()));
    side.pager->reload();
}

void ObPlayerSoul::showHero(Side& side, size_t index) {
    // Clears this side's icons alone; the other side has a different kind and stays as it is.
    removeAllSprite(side.kind);
    // An empty list ends here too: index 0 is not below size 0, so the caption is blanked and no
    // icon is drawn.
    if (index >= side.heroes.size()) return side.name->setText(" ");
    const CLookOthPetSoul& hero = side.heroes[index];
    side.name->setText(heroCaptionText(hero.name, hero.level));
    for (const CLookOthSoulEquip& soul : hero.souls) {
        const Node* slot = side.figure.slotAt(soul.slot);
        if (Sprite* icon = slot ? soulIcon(soul.pictureId) : nullptr)
            dragSprites.push_back(
                {std::to_string(soul.soulId), put(this, icon, slot->position(), IconZ), side.kind});
    }
}

void ObPlayerSoul::selectGoods() {
    const _ViewSprite& icon = *selectedSprite();
    // The kind of the touched icon tells whose soul it is, and the soul is looked up under that
    // owner's id.
    inspectSoul(this, std::stoi(icon.idText), (icon.kind == own.kind ? own : other).ownerId);
}
