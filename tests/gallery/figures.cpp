/*
 * Shows animated figures with captions on a gallery page: an archer in three facings, a hero whose
 * picture changes, a spinner, a cart played four ways and a gift that opens once. Two delegates at
 * namespace scope outlive the players that call them.
 */
#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/update/GameResManager.h"
#include "tests/gallery/Gallery.h"

namespace {

void add(Node* page, CCMPlayer* figure, Point place, const std::string& caption) {
    figure->setPosition(place);
    page->addChild(figure);
    auto* label = CCLabelExt::create(caption);
    // Captions stand on two fixed lines, 140 for the upper figures and 30 for the lower, whatever
    // the exact height of the figure.
    label->setPosition(place.x, place.y > 100 ? 140 : 30);
    page->addChild(label);
}

/** Shows another hero with every round. */
struct Changing : CCMPlayerDelegate {
    short hero = 0;
    void notifyCCMPlayerWillPlaySprite(CCMPlayer*, int frame, int) override {
        // Flips between 0 and 1 at the start of a round. The count starts at 0, so the first flip
        // gives picture 1.
        if (frame == 0) hero = short(1 - hero);
    }
    bool notifyCCMPlayerWillPlayClip(CCMPlayer*, short& image, Rect&, int, int, int) override {
        // Gives every clip of the figure the same picture, an index into the two files passed when
        // the hero is made.
        image = hero;
        return false;
    }
} changing;

struct Opening : CCMPlayerDelegate {
    void notifyCCMPlayerEndAnimation(CCMPlayer* player, int) override {
        player->stopAnimation();
        say("打开了");
    }
} opening;

} // namespace

static GalleryPage page("动画", [](Node* page) {
    const char* facings[] = {"原样", "左右翻转", "上下翻转"};
    for (int face = 0; face < 3; ++face) {
        auto* archer = CCMPlayer::figure("21400");
        archer->setFaceTo(face);
        archer->play(0, true, 0.085f);
        // The upside-down archer is placed 150 higher than the others, yet its caption stays in
        // line with theirs.
        add(page, archer, {60.f + 110 * face, face == 2 ? 305.f : 155.f}, facings[face]);
    }
    auto* hero = CCMPlayer::CCMPlayerWithConfigure(GameResManager::Instance()->animation("20101"),
                                                   {FIT_STR("20101", "pvr.ccz"), FIT_STR("20108", "pvr.ccz")},
                                                   &changing);
    hero->play(0, true, 0.085f);
    add(page, hero, {400, 155}, "换图");

    auto* spinner = CCMPlayer::figure("9000006");
    spinner->play(0, true, 0.1f);
    add(page, spinner, {50, 80}, "等待");
    for (int way = 0; way < 4; ++way) {
        auto* cart = CCMPlayer::figure("9000007");
        cart->play(way, true, 0.05f);
        add(page, cart, {120.f + 65 * way, 80}, "镖车" + std::to_string(way));
    }
    auto* gift = CCMPlayer::figure("9000008", &opening);
    // Does not loop, so the end is reached and `opening` can stop the player and report.
    gift->play(0, false, 0.085f);
    add(page, gift, {415, 80}, "礼包");
});
