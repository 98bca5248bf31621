/*
 * Builds a popup with a section for each channel and turns what the player types into requests for
 * binding, unbinding or a new password. init makes the window, puts this node into it and adds the
 * sections from the top down. The purpose set there decides the layout, the fields and the request
 * behind each button. A section first asks for a code and then confirms with it; each request goes
 * straight to the listener, which deals with the answer.
 */
#include "login/accounts/BindingPopup.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "core/requests/LoginRequests.h"

constexpr Size OneSection{440, 270}, TwoSections{440, 350}, ButtonSize{80, 25};
constexpr float TwoSectionsScale = 0.82f; // so they fit into the screen, with crest and cross
constexpr float TopMargin = 40, SectionStep = 150, KeyboardRise = 60;
constexpr Point AccountPlace{20, -14}; // from the top of the first section
constexpr Point PasswordHint{220, 50};
constexpr float RuleDepth = 158;
constexpr Color HintColor{200, 190, 170};
constexpr int PhoneDigits = 11, AddressLength = 30, CodeLength = 10, PasswordLength = 16;
constexpr int DoType = 1;

namespace {
/** Where the parts of a section lie, counted from its top. */
struct Layout {
    float captionLeft;
    Rect address, code, password, repeat;
    Point askButton, confirmButton;
};
} // namespace

// Names no password or repeat, since these rows exist only for a new password, where addSection
// takes the other layout.
constexpr Layout BindingLayout = {.captionLeft = 80,
                                  .address = {160, -30, 200, 25},
                                  .code = {160, -130, 200, 25},
                                  .askButton = {210, -82},
                                  .confirmButton = {210, -182}};
constexpr Layout PasswordLayout = {.captionLeft = 20,
                                   .address = {120, -50, 200, 25},
                                   .code = {120, -80, 150, 25},
                                   .password = {120, -110, 150, 25},
                                   .repeat = {120, -140, 150, 25},
                                   .askButton = {370, -38},
                                   .confirmButton = {370, -128}};

const char* bindingTitle(Channel channel, bool unbinds) {
    if (channel == Phone) return unbinds ? "S_SJJB" : "S_BDSJ";
    return unbinds ? "S_YXJB" : "S_BDYX";
}

Node* accountLine() { return captioned("S_MHAO", CMainSceneInfo::instance()->passportId, TextColor::Gold); }

bool BindingPopup::init(Purpose wanted, const std::vector<Channel>& channels, Bindings bindings,
                        Listener listener) {
    purpose = wanted;
    onSent = std::move(listener);
    const bool hasTwo = channels.size() > 1;
    const Size size = hasTwo ? TwoSections : OneSection;
    // Outside NewPassword the title comes from the first channel, so the list must not be empty:
    // front() on an empty vector is undefined.
    window =
        frame(size, purpose == NewPassword ? "S_MMZH" : bindingTitle(channels.front(), purpose == Unbind));
    window->addChild(this, 1);
    liftWithKeyboard(window.get(), KeyboardRise);

    // Heights count up from the bottom. A single section starts at 270 - 40 = 230; of two, the
    // first starts at 350 - 40 = 310 and the second at 310 - 150 = 160.
    const float top = size.height - TopMargin;
    if (purpose == NewPassword) put(this, accountLine(), AccountPlace + Point{0, top});
    for (size_t i = 0; i < channels.size(); ++i)
        addSection(channels[i], bindings[channels[i]], top - SectionStep * float(i));
    if (hasTwo) {
        // The rule lies at 310 - 158 = 152, between the lowest field of the first section, which
        // ends at 310 - 140 = 170, and the highest of the second, which reaches up to 160 - 50 +
        // 25 = 135.
        put(this, DecoratedBox::decoratedBoxWithFile(60121, 400, 2), {size.width / 2, top - RuleDepth});
        window->setScale(TwoSectionsScale);
    } else if (purpose == NewPassword) {
        // At a height of 50 there is room only below a single section, whose lowest field ends at
        // 230 - 140 = 90. With two, the second section's password field begins at 160 - 110 = 50.
        put(this, CCLabelExt::create(CCLocalizedString("S_XMMSM")), PasswordHint)->setColor(HintColor);
    }
    window->show();
    return true;
}

// --- A section

static CCButton* wideButton(const char* key, Handler<CCButton> handler) {
    CCButton* button = CCButton::buttonWithFiles(std::move(handler), 0);
    for (const auto& [picture, state] : {std::pair(60193, CCButton::Normal), {60191, CCButton::Selected}})
        button->setImageForState(
            DecoratedBox::decoratedBoxWithFile(picture, ButtonSize.width, ButtonSize.height), state);
    button->setContentSize(ButtonSize);
    button->setTitleForState(CCLocalizedString(key), CCButton::Normal);
    return button;
}

void BindingPopup::addSection(Channel channel, const Binding& binding, float top) {
    const Layout& layout = purpose == NewPassword ? PasswordLayout : BindingLayout;
    // The layouts give offsets from the section's top, and this origin turns them into places in
    // the popup: an address at -30 under a top of 230 lies at 200.
    const Point origin{0, top};
    const auto addRow = [&](const char* caption, const Rect& place, const FieldRules& rules) {
        const Rect box{place.origin() + origin, place.size()};
        addCaption(this, caption, layout.captionLeft, box);
        return addInputField(this, box, rules, this);
    };

    Section section{channel};
    section.address = channel == Phone ? addRow("S_SJHM", layout.address, {.limit = PhoneDigits})
                                       : addRow("S_YXZH", layout.address, {.limit = AddressLength});
    section.address->setIsDigitalOnly(channel == Phone);
    // Only binding takes a new address. Otherwise the field shows the one from the server's reply,
    // and askForCode reads it back from there.
    section.address->setIsEditable(purpose == Bind);
    if (purpose != Bind) section.address->setTextFieldString(binding.address);
    section.code = addRow("S_SRYZM", layout.code, {.limit = CodeLength});
    if (purpose == NewPassword) {
        const FieldRules secret{.limit = PasswordLength, .isPassword = true};
        section.password = addRow("S_XMM", layout.password, secret);
        section.repeat = addRow("S_ZCSRXMM", layout.repeat, secret);
    } else {
        addHints(channel, top);
    }

    const char* title = purpose == NewPassword ? "BUTTON_SURE" : bindingTitle(channel, purpose == Unbind);
    // The handlers copy the section, as the local one ends with this method. They are made after
    // the last field is set, because a copy taken earlier would lack the fields added later.
    put(this, wideButton("S_HQYZM", on(this, [this, section] { askForCode(section); })),
        layout.askButton + origin);
    put(this, wideButton(title, on(this, [this, section] { confirm(section); })),
        layout.confirmButton + origin);
}

void BindingPopup::addHints(Channel channel, float top) {
    const auto addBelow = [&](const Rect& field, const char* key) {
        auto* hint = CCLabelExt::create(CCLocalizedString(key), Size{field.width, 0});
        // Anchored at its upper left corner, the hint hangs from its place and grows downwards
        // with its text.
        hint->setAnchor(0, 1);
        // Starts 2 below the field's lower edge: for the address, 230 - 30 - 2 = 198.
        put(this, hint, field.origin() + Point{0, top - 2})->setColor(HintColor);
    };
    addBelow(BindingLayout.address, channel == Phone ? "S_SJBDSM" : "S_YXBDSM");
    addBelow(BindingLayout.code, "S_YZMSM");
}

// --- What the player does

void BindingPopup::askForCode(const Section& section) {
    hideKeyboard();
    const std::string address = section.address->getTextFieldString();
    if (purpose == NewPassword)
        return onSent(GameAction::Action3606(section.channel, address, DoType), false);
    if (address.empty()) return;
    // Both requests take the same arguments, so the purpose only has to pick the function.
    const auto ask = purpose == Bind ? GameAction::Action3602 : GameAction::Action3604;
    onSent(ask(section.channel, address, DoType), false);
}

void BindingPopup::confirm(const Section& section) {
    hideKeyboard();
    const std::string code = section.code->getTextFieldString();
    if (code.empty()) return;
    if (purpose != NewPassword) {
        const auto change = purpose == Bind ? GameAction::Action3603 : GameAction::Action3605;
        // Here true marks the request that finishes the job, so that the listener can close the
        // popup when it succeeds.
        return onSent(change(section.channel, code, DoType), true);
    }
    const std::string password = section.password->getTextFieldString();
    const std::string repeated = section.repeat->getTextFieldString();
    // An empty field ends the attempt silently, while two different passwords bring a notice.
    // Either way nothing is sent and the popup stays open with what was typed.
    if (password.empty() || repeated.empty()) return;
    if (password != repeated) return void(notify(CCLocalizedString("D_Z_MMBXTONG")));
    onSent(GameAction::Action3607(section.channel, code, DoType, password), true);
}
