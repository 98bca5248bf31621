/*
 * Plays a figure on a page under an invisible node that takes the touches and owns both callbacks.
 * The end of the animation and a page that no longer listens both lead to finish, which clears up
 * and calls the callback that fits.
 */
#include "GameUIs/windows/playEffect.h"

#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/net/listens.h"

namespace {

constexpr int OverThePage = 60000;

/** Lies over the whole page while its figure plays. */
struct Playing : Node, CCMPlayerDelegate {
    bool touchBegan(const Touch& touch) override { return isTouchedAt(touch.position); }
    void notifyCCMPlayerEndAnimation(CCMPlayer*, int) override { finish(then); }

    void finish(const std::function<void()>& next) {
        // Removing the node takes its parent away, so whichever end comes second stops here and no
        // callback runs twice.
        if (!parent()) return;
        if (figure) figure->removeFromParent();
        removeFromParent();
        if (next) next();
    }

    Weak<CCMPlayer> figure;
    std::function<void()> then, cutShort;
};

} // namespace

void playEffect(Node* page, const PageEffect& effect, std::function<void()> then,
                std::function<void()> cutShort) {
    auto* playing = put(page, make<Playing>(), {}, OverThePage);
    CCMPlayer* figure = CCMPlayer::figure(effect.name, playing);
    // A figure with 3 animations plays 0 to 2; for 3 it goes on at once. The callback is passed
    // directly, as the node doesn't hold it yet.
    if (!figure || effect.animation >= figure->getAnimationCount()) return playing->finish(then);

    playing->then = std::move(then);
    playing->cutShort = std::move(cutShort);
    playing->setContentSize(page->contentSize());
    playing->setTouch(Node::TouchMode::single, TouchPriority::Control);
    playing->setTouchEnabled(effect.holdsPage);
    // The pages of other windows change too.
    closeAt(PageChanges, playing, [playing, page = Weak<Node>(page)] {
        if (page && !listens(page.get())) playing->finish(playing->cutShort);
    });

    // The figure is a child of the page and not of the node, which is why finish removes it
    // separately.
    playing->figure = put(page, figure, effect.at.value_or(Rect({}, page->contentSize()).center()), effect.z);
    figure->play(effect.animation, false, effect.secondsATick);
}
