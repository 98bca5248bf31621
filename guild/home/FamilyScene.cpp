/*
 * Shows a home land and turns taps on its plots into requests. `Action2917` asks for a home, and
 * its answer sets the owner in `CPublicData`, fills `ManorSysData` and has `initFamilySprite` draw
 * everything anew from there. `reload` repeats the last question, after a countdown as well as
 * after helping or speeding up. Whether a tap plants, speeds up, helps or plunders depends on that
 * owner and on the visit type.
 */
#include "guild/home/FamilyScene.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/startBattle.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/windows/ViewControl.h"
#include "core/net/SecondLook.h"
#include "core/requests/GuildRequests.h"
#include "guild/home/GainsModel.h"
#include "guild/home/HomeLandView.h"
#include "guild/home/LandReplies.h"
#include "guild/home/ManorSysData.h"

constexpr Point Places[] = {{190, 282}, {319, 353}, {448, 416}, {311, 210}, {441, 280},
                            {568, 346}, {437, 136}, {563, 205}, {691, 282}};
constexpr int PlaceCount = std::size(Places);
constexpr float PlaceScale = 0.55f;
constexpr float PlaceDrop = 20; // or the loudspeaker would hide the top plot

constexpr int MissingPicture = 100, FirstKindPicture = 101, Kinds = 3;
constexpr uint8_t MissingOpacity = 110; // the meadow shows through
constexpr int SeedPicture = 117, MarkerPicture = 60006;
constexpr Point SeedShift{0, 30}, Bounce{0, 10};
constexpr float MarkerDip = 5, BounceTime = 0.7f;
constexpr int CountdownId = 12345;
constexpr int PlotOrder = 14, FieldsZ = 1, SignsZ = 7000, PanelZ = 2;

constexpr int16_t PlotWait = 1; // what request 2912 ends

// Brings a place to the scale of the scene and lowers it. Place 0 at {190, 282} comes to {104.5,
// 135.1}: 190 * 0.55, and 282 * 0.55 - 20.
static Point middleOf(int place) {
    return {Places[place].x * PlaceScale, Places[place].y * PlaceScale - PlaceDrop};
}

FamilyScene* FamilyScene::onScreen() {
    return dynamic_cast<FamilyScene*>(MainSceneController::instance()->getArea());
}

bool FamilyScene::init() {
    AreaLayer::init();
    dragEnabled = false;
    CPublicData& state = *CPublicData::instance();
    // Where nobody is set as the owner, the scene opens at the player's own home.
    if (!state.getCurUserId()) state.setCurUserId(CMainSceneInfo::instance()->userId);
    // `reload` sends these two, so they must be set before it is called below.
    askedOwner = state.getCurUserId();
    askedType = state.getVisitType();
    state.setModelLayer(this);
    ViewControl::instance()->setModelLayer(this);

    loadMotherSprite("2005400", "jpg");
    fields = put(background.get(), Node::create(), {}, FieldsZ);
    signs = put(background.get(), Node::create(), {}, SignsZ);
    putFixed(HomeLandView::instance(this), {}, PanelZ);
    reload();
    onSecondLook(this, [this] { reload(); });
    return true;
}

void FamilyScene::unInit() {
    AreaLayer::unInit();
    // This view was made for this scene by `instance(this)`, so it ends with it.
    HomeLandView::freeInstance();
}

static int ownerOnShow() { return CPublicData::instance()->getCurUserId(); }

bool FamilyScene::isOwnHome() const { return ownerOnShow() == CMainSceneInfo::instance()->userId; }

Sent FamilyScene::Action2917(int ownerId, int type) {
    // Set before the answer comes, so that a `reload` in between asks for the new home and does
    // not lead back to the old one.
    askedOwner = ownerId;
    askedType = type;
    const auto show = [this, ownerId, type](ByteArray& home) {
        // An earlier request may have failed since, and have reset these.
        askedOwner = ownerId;
        askedType = type;
        CPublicData::instance()->setCurUserId(ownerId);
        CPublicData::instance()->setVisitType(type);
        // The data has to be in before the next line, since `initFamilySprite` draws from
        // `ManorSysData`.
        ManorSysData::fillFrom(home);
        initFamilySprite();
        HomeLandView::instance(this)->refreshUI();
    };
    // After a failure the next `reload` shall ask for the home still on show. If the player is at
    // 7's and the way to 9 fails, `askedOwner` is 7 again.
    const auto stay = [this] {
        askedOwner = ownerOnShow();
        askedType = CPublicData::instance()->getVisitType();
    };
    return GameAction::Action2917(ownerId).then(this, show).orElse(this, stay);
}

// --- the plots

void FamilyScene::initFamilySprite() {
    release();
    removeAllSprite();
    // Fields and signs are built again with each answer. Without this the old ones, countdowns
    // included, would pile up under the new.
    fields->removeAllChildren();
    signs->removeAllChildren();

    const std::vector<ManorSysDetail>& plots = ManorSysData::instance()->plots;
    // `row` is the index in the answer and `place` the spot on the meadow, and they may differ. A
    // plot whose place is outside `Places` is skipped.
    for (int row = 0; row < std::ssize(plots); ++row)
        if (plots[row].place >= 0 && plots[row].place < PlaceCount) addPlot(plots[row], row);
    // Places that no plot of the answer takes get the faint picture. With plots at 0 and 1 only,
    // these are the other seven.
    for (int place = 0; place < PlaceCount; ++place)
        if (!findBy(plots, &ManorSysDetail::place, place))
            addField(MissingPicture, place)->setOpacity(MissingOpacity);
    initAddSprites();
}

Sprite* FamilyScene::addField(int picture, int place) {
    const Point middle = middleOf(place);
    // The lower a plot lies, the greater its depth and the later it is drawn. On a background 400
    // high, place 0 gets 264 and place 6, further down, 345.
    const int depth = int(background->contentSize().height - middle.y); // plants hide the field behind them
    return put(fields.get(), getCCSpriteByID(picture), middle, depth);
}

void FamilyScene::addPlot(const ManorSysDetail& plot, int row) {
    // Kinds 0 to 2 have the pictures 101 to 103. Any other kind gets no field, but its seed is
    // still put up and can be tapped.
    if (plot.kind >= 0 && plot.kind < Kinds) addField(FirstKindPicture + plot.kind, plot.place);

    Sprite* seed = getCCSpriteByID(SeedPicture);
    seed->setPosition(middleOf(plot.place) + SeedShift);
    // The tag is the row in `plots`, not the place on the meadow. `onTap` reads it back and hands
    // it to the requests under the name `place`.
    seed->setTag(row);
    // The state travels as the sprite's `id`, where `onTap` looks for `Free`.
    addSceneSkipSprite({.sprite = seed, .id = plot.state, .layerOrder = PlotOrder}, Above);

    const Point half{0, seed->contentSize().height / 2};
    if (plot.harvestsItself == 1) {
        auto* label = put(seed, CCLabelExt::create(CCLocalizedString("S_ZDSHZ")),
                          Rect({}, seed->contentSize()).center());
        label->setColor(TextColor::Gold);
        label->setOutline(Black);
    }
    // With no seconds left a countdown would still run for its extra second and then reload, again
    // and again for as long as the answer stayed the same.
    if (plot.state == ManorSysDetail::Growing && plot.seconds > 0)
        addCountdown(plot.seconds, seed->position() - half);
    if (plot.state == ManorSysDetail::Free) {
        // From the seed's middle up to its top edge, then 5 down, so that the marker overlaps the
        // seed a little.
        const Point top = seed->position() + half - Point{0, MarkerDip};
        Action* rise = moveBy(BounceTime, Bounce);
        put(signs.get(), getCCSpriteByID(MarkerPicture), top)
            ->run(repeatForever(sequence({rise, rise->reversed()})));
    }
}

void FamilyScene::addCountdown(int seconds, Point place) {
    // A second more, so that the server has harvested when it is asked.
    auto* countdown = CCTimerLabel::initTimerLabel(CountdownId, float(seconds) + 1);
    countdown->setAnchor(0.5f, 0);
    countdown->setDelegate(this);
    put(signs.get(), countdown, place, 1)->startTimer();
}

void FamilyScene::timerEnd(CCTimerLabel* countdown) {
    countdown->setVisible(false);
    reload();
}

// --- what the player does

void FamilyScene::onTap(const _ModelLayerSprite& plot) {
    const int place = plot.sprite->tag();
    // At home every state but `Free` leads to `speedUp`, not just `Growing`.
    if (isOwnHome())
        plot.id == ManorSysDetail::Free ? showGains(place) : speedUp(place);
    else if (CPublicData::instance()->getVisitType() == Plunder)
        plunder(place);
    else if (CPublicData::instance()->getVisitType() == Visit)
        help(place);
}

// The window opens while it is being made, and the row is set right after. That is early enough,
// as it is read only when the player confirms.
void FamilyScene::showGains(int place) { make<GainsModel>()->setPlace(place); }

void FamilyScene::speedUp(int place) {
    const auto request = [place](int phase) { return GameAction::Action2912(PlotWait, phase, place); };
    exchange(this, request, &FamilyScene::reload, {.title = "A_TSHI"});
}

void FamilyScene::help(int place) {
    // The owner is taken at the tap, so all phases mean the same home. Mind the order: 2907 wants
    // the place first, 2909 the owner.
    const auto request = [place, owner = ownerOnShow()](int phase) {
        return GameAction::Action2907(place, owner, phase);
    };
    exchange(this, request, &FamilyScene::reload);
}

void FamilyScene::plunder(int place) {
    const auto request = [place, owner = ownerOnShow()](int phase) {
        return GameAction::Action2909(owner, place, phase);
    };
    // A successful plunder leads into its battle, so the home is not reloaded here.
    exchange(this, request, [](const PlunderResult& result) { startBattle({result.battleId}); },
             {.result = Exchange::NotAtAll});
}
