/*
 * Builds the small pieces that several training pages share: a clipped progress bar, a portrait
 * looked up by kind, and a stage's localized name.
 */
#include "heroes/training/parts.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/findBy.h"
#include "core/tables/InterfaceTables.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"

constexpr int TroughPicture = 60469, FillPicture = 60470;
constexpr float BarHeight = 19, TroughRim = 2;

Node* filledBar(float width, float share) {
    Node* bar = Node::create();
    bar->addChild(getCCSpriteByID(TroughPicture, {width + 2 * TroughRim, BarHeight}));
    Node* filled = put(bar, Node::create(), {});
    // Clips the full-width picture instead of scaling it, so its pattern isn't squeezed. A width
    // of 200 and a share of 0.25 leave -100 to -50 uncovered.
    filled->setClip(Rect{-width / 2, -BarHeight / 2, width * std::clamp(share, 0.f, 1.f), BarHeight});
    filled->addChild(getCCSpriteByID(FillPicture, {width, BarHeight - 2 * TroughRim}));
    return bar;
}

float shareOf(int64_t part, int64_t whole) { return float(part) / float(whole ? whole : 1); }

Sprite* portraitOf(int kindId) {
    const CPetResInfoDetail* row = heroRow(kindId);
    return row ? getCCSpriteByID(row->heroValue2) : Sprite::create();
}

std::string stageName(int stage) {
    // A stage other than 2 or 3 gets the last text.
    return CCLocalizedString(stage == 2 ? "M_J_LVWMEI" : stage == 3 ? "M_J_LVJZHI" : "M_J_LVPTONG");
}
