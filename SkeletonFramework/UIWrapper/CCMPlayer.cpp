/*
 * Plays animations cut from shared picture files. An animation is a range of steps, a step names a
 * frame and its delay, and a frame lists placements of clips and collision boxes. `updateFrames`
 * moves from step to step, and `setFrame` has `drawClips` build the picture: the player itself
 * shows the first clip and reused child sprites show the others. The listener is told along the
 * way and may change a clip before it is drawn.
 */
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/sineTables.h"
#include "core/update/GameResManager.h"

/** Every program that plays figures can read their files from the start. */
[[maybe_unused]] static const bool ready = [] {
    initTables();
    GameResManager::Instance()->reader = CCBinData::getCCBinDataByFileName;
    return true;
}();

/** Null when there is no such entry: files and callers may name any. */
template <class T>
static const T* entry(const std::vector<T>& all, int index) {
    return index >= 0 && index < std::ssize(all) ? &all[index] : nullptr;
}

// --- making and selecting ----------------------------------------------------

CCMPlayer* CCMPlayer::CCMPlayerWithConfigure(Data data, Names imageNames, CCMPlayerDelegate* delegate) {
    auto* player = make<CCMPlayer>();
    player->data = std::move(data);
    player->imageNames = std::move(imageNames);
    player->listener = delegate;
    player->setCascadesOpacity(true); // its pieces fade as one
    return player;
}

CCMPlayer* CCMPlayer::figure(const std::string& name, CCMPlayerDelegate* delegate) {
    auto data = GameResManager::Instance()->animation(name);
    if (!data) return nullptr;
    // With three images the names come from `name`, `name-1` and `name-2`; a placement's image
    // number picks from them.
    Names images{FIT_STR(name, "pvr.ccz")};
    for (int image = 1; image < data->images; ++image) // each is loaded when a frame needs it
        images.push_back(FIT_STR(name + "-" + std::to_string(image), "pvr.ccz"));
    return CCMPlayerWithConfigure(std::move(data), std::move(images), delegate);
}

CCMPlayer::~CCMPlayer() {
    if (!getRemoveUsed()) return;
    for (const auto& [image, texture] : textures) removeTexture(imageNames[image]);
}

void CCMPlayer::setImagesNameArray(Names names) {
    // Textures are kept by their place in this list, so they have to go with the old names.
    imageNames = std::move(names);
    textures.clear();
}

void CCMPlayer::play(int animation, bool loops, float secondsATick) {
    setLoopOffset(loops ? 0 : -1);
    setUpdateElapsed(secondsATick);
    setAnimation(animation);
    startAnimation();
}

void CCMPlayer::setAnimation(int value) {
    animation = value;
    const auto* range = data ? entry(data->animations, animation) : nullptr;
    // Both ends count: 4 to 9 makes 6 steps. This must be set before `setFrame`, whose drawing
    // goes through `currentStep`, which turns down steps beyond it.
    frameCount = range ? std::max(0, range->last - range->first + 1) : 0;
    setFrame(0);
    if (listener) listener->notifyCCMPlayerStartAnimation(this, animation);
    if (listener) listener->notifyCCMPlayerAnimationChange(this, step, animation);
}

void CCMPlayer::setFrame(int value) {
    step = value;
    delayCount = 0;
    drawClips();
}

void CCMPlayer::setFaceTo(int value) {
    face = value;
    drawClips();
}

// --- time --------------------------------------------------------------------

void CCMPlayer::startAnimation() {
    if (playing) stopAnimation();
    playing = true;
    schedule(&CCMPlayer::updateFrames);
}

void CCMPlayer::stopAnimation() {
    playing = false;
    unschedule(&CCMPlayer::updateFrames);
}

void CCMPlayer::updateFrames(float seconds) {
    elapsed += seconds;
    if (elapsed < getUpdateElapsed()) return;
    // The rest is kept, so the pace holds on average: with ticks of 0.1 and frames of 0.04 the
    // third frame ticks and leaves 0.02. A long frame still makes one tick, and later frames catch
    // up.
    elapsed -= getUpdateElapsed();

    const auto* now = currentStep();
    if (now && delayCount < now->delay) {
        ++delayCount;
        return;
    }
    const bool last = step >= frameCount - 1;
    // The step and the timer stay as they are, so the end is told at each further tick until the
    // animation is changed or stopped.
    if (last && getLoopOffset() < 0) {
        if (listener) listener->notifyCCMPlayerEndAnimation(this, animation);
        return;
    }
    if (frameCount == 0) return;
    setFrame(last ? getLoopOffset() : step + 1);
    if (const auto* next = currentStep(); next && listener)
        listener->updateCCMPlayerPos(this, face == 1 ? -next->dx : next->dx,
                                     face == 2 ? -next->dy : next->dy);
    if (listener) listener->notifyCCMPlayerAnimationChange(this, step, animation);
    // The tick that brings a step counts as its first: a delay of 3 keeps it for three ticks, 0 or
    // 1 for one.
    ++delayCount;
}

const CCBinData::Step* CCMPlayer::currentStep() const {
    if (!data || step < 0 || step >= frameCount) return nullptr;
    const auto* range = entry(data->animations, animation);
    return range ? entry(data->steps, range->first + step) : nullptr;
}

std::span<const CCBinData::Placement> CCMPlayer::placements() const {
    const auto* now = currentStep();
    const auto* frame = now ? entry(data->frames, now->frame) : nullptr;
    return frame ? std::span(*frame) : std::span<const CCBinData::Placement>();
}

// --- pictures ----------------------------------------------------------------

void CCMPlayer::drawClips() {
    for (Sprite* piece : pieces) piece->setVisible(false);
    drawn = 0;
    // The bounds start at the origin, so it is always inside: a lone clip from 10 to 30 gives a
    // width of 30 before scaling.
    upperLeft = lowerRight = {};
    if (listener) listener->notifyCCMPlayerWillPlaySprite(this, step, animation);
    const Data kept = data; // a listener may bring other data meanwhile
    for (const auto& placement : placements())
        if (!placement.isHidden()) drawClip(placement);
    frameSize = {(lowerRight.x - upperLeft.x) * scaleX(), (lowerRight.y - upperLeft.y) * scaleY()};
    if (listener) listener->notifyCCMPlayerDidPlaySprite(this, step, animation);
}

void CCMPlayer::drawClip(const CCBinData::Placement& placement) {
    const auto* clip = entry(data->clips, placement.clip);
    if (!clip) return;
    Rect part(clip->x, clip->y, clip->width, clip->height);
    const Size size = part.size();
    // A clip from 10 to 40 lies from -40 to -10 when mirrored.
    const float x = face == 1 ? -size.width - placement.x : placement.x;
    const float y = face == 2 ? -size.height - placement.y : placement.y;

    short image = short(placement.image());
    // The listener works on a copy of the part, which counts only if it returns true. An empty
    // part leaves the clip out, while `size` keeps the clip's own measure for the placing.
    if (Rect other = part; listener && listener->notifyCCMPlayerWillPlayClip(this, image, other,
                                                                             placement.clip, step, animation))
        part = {std::trunc(other.x), std::trunc(other.y), std::trunc(other.width), std::trunc(other.height)};
    Texture* texture = picture(image);
    if (!texture || part.isEmpty()) return;

    Sprite* sprite = drawn == 0 ? this : piece(drawn - 1);
    sprite->setFrame(Frame::create(texture, part));
    // The player's position is left to its owner, so its own picture is placed by the anchor: 40
    // by 50 at -20, -50 gives 0.5, 0, the middle of the lower edge. The other pieces are placed
    // from `anchorOffset`, so the anchor has to be set first.
    if (sprite == this)
        setAnchor(-x / part.width, (y + part.height) / part.height);
    else
        sprite->setPosition(anchorOffset() + Point{x + size.width / 2, -(y + size.height / 2)});
    // Mirroring a mirrored piece the same way undoes it.
    const int flip = placement.flip() == face ? 0 : placement.flip() | face;
    // A placement with flip 1 in a player facing 2 gives 3, which is both ways.
    sprite->setFlipX(flip & 1);
    sprite->setFlipY(flip & 2);
    sprite->setVisible(true);

    ++drawn;
    upperLeft = {std::min(upperLeft.x, x), std::min(upperLeft.y, y)};
    lowerRight = {std::max(lowerRight.x, x + size.width), std::max(lowerRight.y, y + size.height)};
    if (listener) listener->notifyCCMPlayerDidPlayClipSprite(this, sprite, placement.clip, step, animation);
}

Texture* CCMPlayer::picture(int image) {
    if (!entry(imageNames, image)) return nullptr;
    // A picture that wasn't found is remembered too and not asked for again.
    const auto [place, isNew] = textures.try_emplace(image);
    if (isNew) place->second = TextureCache::instance().texture(imageNames[image]);
    return place->second;
}

Sprite* CCMPlayer::piece(size_t number) {
    if (number == pieces.size()) addChild(pieces.emplace_back(Sprite::create()));
    return pieces[number];
}

// --- collisions --------------------------------------------------------------

int CCMPlayer::getNumberOfCollisionRect() const {
    return int(std::ranges::count_if(placements(), &CCBinData::Placement::isCollision));
}

std::optional<CCMPlayer::Corners> CCMPlayer::getCollisionRect(int n) const {
    for (const auto& placement : placements()) {
        if (!placement.isCollision() || n-- != 0) continue;
        const auto* size = entry(data->collisions, placement.clip);
        if (!size) return {};
        const float w = size->width, h = size->height;
        const float x = face == 1 ? -w - placement.x : placement.x;
        const float y = face == 2 ? -h - placement.y : placement.y;
        // Scaling keeps the box's middle and lower edge: 40 by 60 from -20, -60 at half size spans
        // -10 to 10 and 30 down to 0.
        const float left = x + w * (1 - scaleX()) / 2, right = left + w * scaleX();
        const float top = -y - h * (1 - scaleY()), bottom = top - h * scaleY();

        Corners corners{{{left, top}, {right, top}, {right, bottom}, {left, bottom}}};
        // Whole degrees, shifted to 1 through 719 so that the index isn't negative: -90 becomes
        // 270.
        const unsigned turn = unsigned(int(rotation()) % 360 + 360);
        const float sine = table_sin(turn), cosine = table_cos(turn);
        for (Point& c : corners)
            c = Point{c.x * cosine + c.y * sine, -c.x * sine + c.y * cosine} + position();
        return corners;
    }
    return {};
}
