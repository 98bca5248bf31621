/*
 * Keeps a list of clouds and birds whose places outlast the sprites that show them. Starting makes
 * sprites at the stored places and sends each along its way in an endless chain of moves; stopping
 * writes the current positions back. The list is filled only in the constructor, and the callbacks
 * rely on that.
 */
#include "world/scenes/WorldAnimaView.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/luck.h"
#include "core/net/DataStore.h"

constexpr int CloudCount = 15, CloudPictures = 8, FirstCloudPicture = 85, CloudOrder = 1820;
constexpr uint8_t CloudOpacity = 225;
constexpr float CloudStart = -250, CloudEnd = 1200, CloudHeight = 500;

constexpr int BirdPictures[] = {94, 95, 96, 97}, BirdOrder = 1800;
constexpr float WingBeat = 0.2f, BirdInset = 50;

/** From 0 up to `end`. */
static float random(float end) {
    constexpr int Steps = 10'000;
    return end * float(randomBelow(Steps)) / Steps;
}

WorldAnimaView* WorldAnimaView::instance() {
    struct Sky : DataStore<Sky> {
        WorldAnimaView view;
    };
    return &Sky::instance()->view;
}

WorldAnimaView::WorldAnimaView() {
    for (int i = 0; i < CloudCount; ++i) {
        // Speeds from 6 to just under 12 give crossings of 250 down to about 125 seconds.
        const float speed = 6 + random(6);
        fliers.push_back({.picture = FirstCloudPicture + i % CloudPictures,
                          .order = CloudOrder + i,
                          .start = CloudStart,
                          .end = CloudEnd,
                          .seconds = 1500 / speed,
                          .place = {random(900) - 200, random(CloudHeight)}});
    }
    const Size window = Director::instance().size();
    const float left = BirdInset, right = window.width - BirdInset;
    fliers.push_back({BirdPictures[0], BirdOrder, left, window.width + 18, 15, {left, window.height - 150}});
    fliers.push_back({BirdPictures[0], BirdOrder + 1, right, -18, 10, {right, 100}});
}

// Birds have orders 1800 and 1801, clouds 1820 to 1834, so a new flier must keep to its side of
// 1820.
bool WorldAnimaView::Flier::isBird() const { return order < CloudOrder; }

void WorldAnimaView::setAnimation(bool run, Node* cloudLayer, Node* birdLayer) {
    if (!cloudLayer) return;
    for (Flier& flier : fliers) {
        if (run && !flier.sprite) {
            launch(flier, flier.isBird() && birdLayer ? birdLayer : cloudLayer);
        } else if (!run && flier.sprite) {
            flier.place = flier.sprite->position();
            // Must come before the sprite is let go, since the callback at the end of a move uses
            // it.
            flier.sprite->stopAllActions();
            flier.sprite = nullptr;
        }
    }
}

void WorldAnimaView::launch(Flier& flier, Node* layer) {
    flier.sprite = getCCSpriteByID(flier.picture);
    flier.sprite->setPosition(flier.place);
    layer->addChild(flier.sprite.get(), flier.order, flier.order);
    if (flier.isBird()) {
        flier.sprite->setFlipX(flier.end > flier.start);
        std::vector<Ref<Frame>> frames;
        for (int picture : BirdPictures)
            frames.push_back(getCCSpriteFrame(FIT_STR(std::to_string(picture), "png")));
        flier.sprite->run(repeatForever(animate(WingBeat, frames)));
    } else {
        flier.sprite->setOpacity(CloudOpacity);
    }
    repeatAnimation(flier);
}

void WorldAnimaView::repeatAnimation(Flier& flier) {
    // Holds a reference into the vector, so adding or removing fliers while one is under way could
    // leave it dangling.
    const auto startAnew = [this, &flier] {
        flier.sprite->setPosition(flier.start, flier.isBird() ? flier.place.y : random(CloudHeight));
        repeatAnimation(flier);
    };
    const Point end{flier.end, flier.sprite->position().y};
    // The time is the same from any starting point: a cloud resumed at x 700 takes as long for 500
    // as it later does for the full 1450, so its first pass is slower.
    flier.sprite->run(sequence({moveTo(flier.seconds, end), call(startAnew)}));
}
