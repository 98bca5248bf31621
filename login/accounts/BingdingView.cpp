/*
 * Shows a row for each channel with its binding, and opens the popup that changes it. The page is
 * built without data; startGameAction asks for the bindings, and the reply fills the rows and
 * decides whether the password button shows. Requests from the popup arrive in await, which asks
 * for the bindings again after a success, so the rows follow what the server tells and not what
 * the player typed.
 */
#include "login/accounts/BingdingView.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/windows/ModelUIView.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "core/requests/LoginRequests.h"

constexpr Point AccountPlace{20, 230}, PasswordPlace{374, 236}, RulePlace{212, 125};
constexpr float RowMiddles[] = {166, 86}; // by channel
constexpr float RewardX = 48, RewardRise = 6, TextLeft = 100, ButtonX = 374;
constexpr Size TextSize{240, 50};
constexpr int Z = 3;

namespace {
struct BindingWindow : ModelUIView {
    bool init() { return openWith({{"S_ZHBD", make<BingdingView>}}); }
};
} // namespace

void BingdingView::open() { make<BindingWindow>(); }

bool BingdingView::init() {
    ModelView::init();
    setContentSize(PageSize);
    initInfoLayer();
    return true;
}

void BingdingView::initInfoLayer() {
    put(this, accountLine(), AccountPlace, Z);
    passwordButton = put(this, textButton("S_MMZH", on(this, &BingdingView::initPswLayer)), PasswordPlace, Z);
    // Stays hidden until a reply tells of a bound channel, because a new password needs a code
    // sent to one.
    passwordButton->setVisible(false);
    for (const Channel channel : {Phone, Email}) {
        // Phone is 0 and Email is 1, so the order in the enum decides which row and which height a
        // channel gets.
        Row& row = rows[channel];
        row.text = put(this, CCLabelExt::create("", TextSize), {TextLeft, RowMiddles[channel]}, Z);
        row.text->setAnchor(0, 0.5f);
        row.text->setAlign(Align::left, Label::VerticalAlign::center);
        // Captures only the channel; whether to bind or unbind is read from bindings at the press,
        // so the handler stays right when the title changes.
        const auto change = on(this, [this, channel] { initBingdingLayer(channel); });
        row.button =
            put(this, textButton(bindingTitle(channel, false), change), {ButtonX, RowMiddles[channel]}, Z);
    }
    put(this, DecoratedBox::decoratedBoxWithFile(60121, 410, 2), RulePlace, Z);
}

// --- What the server answers

void BingdingView::startGameAction() {
    ModelView::startGameAction();
    askForBindings();
}

void BingdingView::askForBindings() { GameAction::Action3601().then(this, &BingdingView::reloadInfoLayer); }

void BingdingView::reloadInfoLayer(Bindings told) {
    // Has to run before bindings is overwritten, as it compares the old state with the new one.
    for (const Channel channel : popupChannels) // its deed is done, even if the answer was lost
        if (told[channel].isBound != bindings[channel].isBound) close();
    bindings = told;
    passwordButton->setVisible(bindings.phone.isBound || bindings.email.isBound);
    for (const Channel channel : {Phone, Email}) {
        const Binding& binding = bindings[channel];
        Row& row = rows[channel];
        row.text->setText(binding.text);
        row.button->setTitleForState(CCLocalizedString(bindingTitle(channel, binding.isBound)),
                                     CCButton::Normal);
        // Each reply brings its own icon, so the previous one goes first; otherwise they would
        // pile up in the same place.
        if (row.reward) row.reward->removeFromParent();
        if (auto* icon = GoodsIcon::create(binding.rewardGoodsId, {.named = true}))
            row.reward = put(this, icon, {RewardX, RowMiddles[channel] + RewardRise}, Z);
    }
}

void BingdingView::await(Sent request, bool confirms) {
    // Remembers the popup that sent the request, as another may be open when the answer comes.
    // Being weak, the reference doesn't keep a closed one alive.
    request.then(this, [this, confirms, asking = popup](const StatusMessage& answer) {
        if (!answer.message.empty()) notify(answer.message);
        if (answer.status != 1) return;
        if (confirms && asking) asking->close();
        askForBindings();
    });
}

// --- What the player does

void BingdingView::initBingdingLayer(Channel channel) {
    openPopup(bindings[channel].isBound ? BindingPopup::Unbind : BindingPopup::Bind, {channel});
}

void BingdingView::initPswLayer() {
    std::vector<Channel> bound;
    for (const Channel channel : {Phone, Email})
        if (bindings[channel].isBound) bound.push_back(channel);
    if (!bound.empty()) openPopup(BindingPopup::NewPassword, bound);
}

void BingdingView::openPopup(BindingPopup::Purpose purpose, const std::vector<Channel>& channels) {
    // Runs before popup is overwritten, since close can reach the earlier popup only through that
    // member.
    close();
    popupChannels = channels;
    popup = make<BindingPopup>(purpose, channels, bindings, on(this, &BingdingView::await));
    closeAt(PageHides | PageEnds | LogOut, popup.get(), on(this, &BingdingView::close));
}

void BingdingView::close() {
    if (popup) popup->close();
    // Cleared at once, so that a further close finds nothing to do.
    popup = nullptr;
}
