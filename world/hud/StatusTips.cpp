/*
 * Shows a small box with a status's name and details, which removes itself after a while. instance
 * replaces whatever tip is there, init builds the box and an empty name, and topShowDelay fills in
 * the texts, hangs the tip on a parent and starts the fade. The static current is shared by all
 * callers, so at most one tip is known at a time.
 */
#include "world/hud/StatusTips.h"

#include "GameUIs/messages/glassPanel.h"
#include "GameUIs/messages/stayAndFade.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/clockText.h"
#include "core/text/strFormat.h"

constexpr Size BoxSize{120, 120};
constexpr float TextWidth = 110;
// From the box's middle; details grow upwards.
constexpr Point TextPlace{0, 10}, DetailsPlace{0, -50};
constexpr Color DetailsColor{254, 254, 254};

// Every call discards the last tip, so the returned pointer must be kept for further calls on the
// same tip.
StatusTips* StatusTips::instance() {
    freeInstance();
    current = make<StatusTips>();
    return current.get();
}

void StatusTips::freeInstance() {
    // current is weak and may already be empty, because a tip that has faded removes itself.
    if (current) current->removeFromParent();
    current = nullptr;
}

bool StatusTips::init() {
    Layer::init();
    // Lets the fade of the layer reach the box and both labels.
    setCascadesOpacity(true);
    const Point middle = Rect({}, contentSize()).center();
    Node* box = glassPanel(BoxSize);
    box->setPosition(middle - Rect({}, BoxSize).center());
    addChild(box);
    nameLabel = CCLabelExt::create("", {TextWidth, 0}, Align::center);
    nameLabel->setPosition(middle + TextPlace);
    addChild(nameLabel.get(), 1);
    closeAt(PageEnds | SceneSwitches | LogOut, this, &StatusTips::freeInstance);
    return true;
}

// Both texts are built first and display picks among them; any value besides 0, 1 and 2, even a
// negative one, gives the time above the count.
static std::string details(int count, int secondsLeft, int display) {
    const std::string countText = strFormat(CCLocalizedString("T_A_LENGQUE"), count);
    const std::string timeText = strFormat(CCLocalizedString("T_A_SYCSHU"), clockText(secondsLeft));
    switch (display) {
    case 0:
        return "";
    case 1:
        return countText;
    case 2:
        return timeText;
    default:
        return timeText + "\n" + countText;
    }
}

void StatusTips::topShowDelay(Node* parent, float seconds, const std::string& text, int count,
                              int secondsLeft, int display) {
    nameLabel->setText(text);
    // Each call adds a label of its own and does not replace an earlier one, so a tip is meant to
    // be filled once.
    auto* below =
        CCLabelExt::create(details(count, secondsLeft, display), {TextWidth, 0}, Align::center, "Arial", 11);
    below->setColor(DetailsColor);
    below->setAnchor(0.5f, 0);
    below->setPosition(Rect({}, contentSize()).center() + DetailsPlace);
    addChild(below, 1);
    if (parent) parent->addChild(this, AreaZ::StatusTips);
    run(sequence({stayAndFade(seconds), removeSelf()}));
}
