/*
 * Builds and runs the game's message boxes inside a modal frame, which holds this layer and the
 * visible parts as its children. A box starts as a notice with a timer; adding a button stops both
 * the timer and the closing by touch. Sure and cancel tell the delegate, then the handler, then
 * close the box. Typing, the slider and the plus and minus buttons all end in `notifyTextChanged`,
 * which moves the knob and tells the delegate. The free functions assemble the common boxes from
 * these steps.
 */
#include "GameUIs/messages/CCAlertLayer.h"

#include "GameUIs/messages/TipBar.h"
#include "GameUIs/messages/moveKnob.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/CSwitchButton.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/net/listens.h"
#include "core/text/CCLocalizedString.h"

constexpr float NoticeTime = 3;
constexpr const char *SureTitle = "A_QUEDING", *CancelTitle = "A_QUXIAO";

constexpr float TitleSize = 15, TextSize = 12;
constexpr float ItemNameDepth = 35, ScrollingTitleDepth = 15; // below the upper edge
constexpr Point ScrollingPlace{10, 33};
constexpr Size ScrollingMargins{20, 70};
constexpr float SideMargins = 40, TitleAndButtons = 90;

// The box grows for texts beyond these, by their height or a generous guess from their length.
constexpr float TextRoom = 105;
constexpr int BytesPerLine = 35, LinesOfText = 7, LineHeight = 15;
constexpr float HighestBox = 280;

constexpr float ButtonY = 20, ButtonMargin = 40;
constexpr Point SwitchPlace{-35, 35}; // from the middle of the lower edge

constexpr int FieldPicture = 60148, PlusPicture = 60297, MinusPicture = 60296;
constexpr Size LongField{200, 100}, LongFieldBox{230, 100};
constexpr float TextBesideField = 25; // how much lower the text stands
constexpr float SliderHeight = 10;    // above the field
constexpr int SliderEnd = 500;
constexpr int HighestNumber = 2'000'000'000; // whoever reads the field as a number is safe with it
constexpr float KeyboardRise = 80;

bool CCAlertLayer::init(Size size) {
    Layer::init();
    modal = frame(size, "", nullptr);
    modal->setDelegate(this);
    modal->setTouchEnabled(false); // the box itself takes what its parts leave
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    // `modal` is a weak reference: once shown, the screen holds the frame, and the frame holds
    // this layer as its child. Dismissing the frame thus ends both.
    modal->show();
    modal->addChild(this); // below all that is added later
    setDismissTime(NoticeTime);
    return true;
}

// --- the text

static CCLabelExtHTML* richText(const std::string& text, Size size, Align align, float fontSize,
                                Color color) {
    auto* label = CCLabelExtHTML::create(text, size, align, "Arial", fontSize, color);
    label->setAnchor(0.5f, 0.5f);
    label->setTouchEnabled(false); // a tap on a notice's text closes it too
    return label;
}

// In a box 300 wide the text wraps at 260. Growing comes before placing, since the body and the
// scrolling area are laid out by the height that results. A second call replaces the text, but the
// box does not shrink again.
void CCAlertLayer::setAlertLayer(const std::string& title, const std::string& text, Align align) {
    if (title.empty()) return;
    const float width = modal->contentSize().width - SideMargins;
    auto* body = richText(text, {width, 0}, align, TextSize, White);
    growFor(text, body->contentSize().height);
    setTitle(modal.get(), richText(title, {}, Align::left, TitleSize, White));
    // More than 280 - 90 = 190 does not fit even the highest box, so the finished label is dropped
    // for a scrolling one.
    if (body->contentSize().height > HighestBox - TitleAndButtons) return addScrollingText(text);
    modal->removeChildByTag(BodyTag);
    if (text.empty()) return;
    // The same shift that `setTextField` gives to a text already there, so text and field may come
    // in either order.
    const float drop = field() ? TextBesideField : 0;
    body->setPosition(Rect({}, modal->contentSize()).center() - Point{0, drop});
    modal->addChild(body, 1, BodyTag);
}

// Takes the larger of the measured height and a guess from the bytes, markup included. 300 bytes
// make 9 lines, 135 high; with 90 for title and buttons that needs 225, so a box of 200 grows to
// 225. Growth stops at 280, and a box that is already higher keeps its height.
void CCAlertLayer::growFor(const std::string& text, float height) {
    // Rounds up: 245 bytes are 7 lines, while 246 are 8 and make the box grow.
    const int lines = (int(text.size()) + BytesPerLine - 1) / BytesPerLine;
    if (height <= TextRoom && lines <= LinesOfText) return;
    const Size now = modal->contentSize();
    const float needed = std::max<float>(height, lines * LineHeight) + TitleAndButtons;
    resizeFrame(modal.get(), {now.width, std::max(now.height, std::min(needed, HighestBox))});
}

void CCAlertLayer::createScrollLb(const std::string& title, const std::string& text) {
    if (title.empty()) return;
    setBareTitle(CCLabelExt::create(title, "Arial", TitleSize), ScrollingTitleDepth);
    addScrollingText(text);
}

void CCAlertLayer::addScrollingText(const std::string& text) {
    const Size size = modal->contentSize();
    const Size area{size.width - ScrollingMargins.width, size.height - ScrollingMargins.height};
    auto* body = CScrollTextLabel::CScrollTextLabelWithFrame({ScrollingPlace, area});
    body->setContent(text, TextSize);
    modal->removeChildByTag(BodyTag);
    modal->addChild(body, 1, BodyTag);
}

void CCAlertLayer::setItemName(const std::string& text, Color color) {
    setBareTitle(richText(text, {}, Align::left, TitleSize, color), ItemNameDepth);
}

void CCAlertLayer::setBareTitle(Node* title, float depth) {
    setTitle(modal.get(), title);
    modal->removeChildByTag(FrameTag::Divider);
    title->setPosition(title->position().x, modal->contentSize().height - depth);
}

void CCAlertLayer::setBackGroundImage(int picture) {
    modal->removeChildByTag(FrameTag::Box);
    modal->removeChildByTag(FrameTag::Ornament);
    const Size size = modal->contentSize();
    auto* box = DecoratedBox::decoratedBoxWithFile(picture, size.width, size.height);
    box->setPosition(Rect({}, size).center());
    modal->addChild(box, -1, FrameTag::Box);
}

// --- buttons

/** `side` is -1 for the left, 0 for the middle and 1 for the right. */
void CCAlertLayer::addButton(int tag, const std::string& title, int side, void (CCAlertLayer::*press)()) {
    // A box with a button waits for an answer, so neither touch nor timer may close it. This also
    // holds when the button is there already, which then keeps its old title.
    setIsCanTouchd(false);
    setDismissTime(0);
    if (button(tag)) return;
    auto* added = textButton(title, on(this, press), TouchPriority::MessageButton);
    // In a box 300 wide, a button of 60 has its middle at 150 - 80 = 70 on the left and at 230 on
    // the right, which leaves 40 outside it.
    const float half = modal->contentSize().width / 2;
    const float aside = half - ButtonMargin - added->contentSize().width / 2;
    added->setPosition(half + float(side) * aside, ButtonY);
    modal->addChild(added, 1, tag);
}

static std::string orElse(const std::string& title, const char* standard) {
    return title.empty() ? standard : title;
}

void CCAlertLayer::initSureBtnAndCanBtn(const std::string& sure, const std::string& cancel) {
    addButton(SureTag, orElse(sure, SureTitle), -1, &CCAlertLayer::sureBtnClicked);
    addButton(CancelTag, orElse(cancel, CancelTitle), 1, &CCAlertLayer::cancelBtnClicked);
}

void CCAlertLayer::initSureBtn(const std::string& title) {
    addButton(SureTag, orElse(title, SureTitle), 0, &CCAlertLayer::sureBtnClicked);
}

void CCAlertLayer::initMidBtn(const std::string& title) {
    addButton(MidTag, orElse(title, SureTitle), 0, &CCAlertLayer::midBtnClicked);
}

void CCAlertLayer::setSureAndCancelTitle(const std::string& sure, const std::string& cancel) {
    if (getSureBtn() && !sure.empty()) getSureBtn()->setTitleForState(sure, CCButton::Normal);
    if (getCancelBtn() && !cancel.empty()) getCancelBtn()->setTitleForState(cancel, CCButton::Normal);
}

// `takesSure` may refuse the press. Delegate and handler run before the closing, so they can still
// read the field and the switch.
void CCAlertLayer::sureBtnClicked() {
    if (!takesSure()) return;
    if (getDelegate()) getDelegate()->pressSure(this);
    onSure(this);
    close();
}

void CCAlertLayer::cancelBtnClicked() {
    if (getDelegate()) getDelegate()->pressCancel(this);
    onCancel(this);
    close();
}

// Neither closes the box nor calls a handler; a delegate that wants the box gone sees to it, as
// `DynaMsgbox` does with a timer.
void CCAlertLayer::midBtnClicked() {
    if (getDelegate()) getDelegate()->pressMid(this);
}

void CCAlertLayer::initSwitchBtn(const std::string& text) {
    auto* added = CSwitchButton::initSwitchButton(text.empty() ? CCLocalizedString("ALLTIPS") : text);
    added->setIsSelect(false);
    added->setPosition(Point{modal->contentSize().width / 2, 0} + SwitchPlace);
    modal->addChild(added, 1, SwitchTag);
}

bool CCAlertLayer::getSwitchBtnState() const {
    const auto* button = modal->childByTag<CSwitchButton>(SwitchTag);
    return button && button->getIsSelect();
}

// --- a field to write in

void CCAlertLayer::addField(const Rect& area, const std::string& placeholder, Align align, Size box,
                            int limit) {
    auto* added = CCTextFieldExt::CCTextFieldExtWithConfigure(area, "Arial", TextSize, placeholder, align);
    added->setBackgroundNode(DecoratedBox::decoratedBoxWithFile(FieldPicture, box.width, box.height));
    added->setTextNumLimited(limit);
    added->setTextFieldDelegate(this);
    modal->addChild(added, 1, FieldTag);
}

void CCAlertLayer::setInputText(const std::string& placeholder, int limit) {
    const Point middle = Rect({}, modal->contentSize()).center();
    const Point corner{middle.x - LongField.width / 2, middle.y - LongField.height / 2};
    addField({corner, LongField}, placeholder, Align::left, LongFieldBox, limit);
}

// The field is centred across, with its lower edge `yOffset` below the middle: 60 puts that edge
// at 40 in a box 200 high. An `initialNumber` of 0 means no number to begin with and no plus or
// minus; the slider then starts at 1.
void CCAlertLayer::setTextField(const std::string& placeholder, bool numeric, int limit, int initialNumber,
                                Size size, float yOffset) {
    const Point middle = Rect({}, modal->contentSize()).center();
    const Rect area({middle.x - size.width / 2, middle.y - yOffset}, size);
    addField(area, placeholder, Align::center, size, limit);
    if (Node* body = modal->childByTag(BodyTag))
        body->setPosition(body->position() - Point{0, TextBesideField});
    // `limit` also caps the bytes in `addField`. Below 1 the slider ends at 500.
    const int highest = limit < 1 ? SliderEnd : std::min(limit, HighestNumber);
    if (initialNumber) {
        setText(std::to_string(initialNumber));
        addNumberButton(PlusTag, PlusPicture, 1, highest);
        addNumberButton(MinusTag, MinusPicture, -1, highest);
    }
    if (!numeric) return;
    field()->setIsDigitalOnly(true);
    field()->setMaxNum(HighestNumber);
    addSlider(initialNumber ? initialNumber : 1, highest);
}

// `step` is both the change and the side: 1 stands right of the field, -1 left of it. The field
// must be there first, as its box is measured.
void CCAlertLayer::addNumberButton(int tag, int picture, int step, int highest) {
    const auto press = [this, step, highest] {
        // An empty field reads as 0, so plus gives 1. The number is cut while still a long long,
        // as 999999999999 would not fit an int; at 2,000,000,000 one more still fits.
        const int number = int(std::min<long long>(std::atoll(getText().c_str()), HighestNumber));
        // Plus stops at `highest` and minus at 0.
        if (step > 0 ? number < highest : number > 0) showNumber(number + step);
    };
    auto* added = CCButton::buttonWithFiles(on(this, press), picture, 0, 0, TouchPriority::MessageButton);
    const Rect area = field()->box();
    const float aside = (area.width + added->contentSize().width) / 2;
    added->setPosition(area.center() + Point{float(step) * aside, 0});
    modal->addChild(added, 1, tag);
}

// The slider counts in floats, and `didMoveSlider` drops the fraction: 3.9 shows as 3.
void CCAlertLayer::addSlider(int least, int most) {
    auto* slider = CCSlider::sliderWithSpriteFile(60487, 60488, 60489);
    slider->setMinValue(float(least));
    slider->setMaxValue(float(most));
    slider->setDelegate(this);
    slider->setAnchorsPosition(true);
    const Rect area = field()->box();
    slider->setPosition(area.center().x, area.top() + SliderHeight);
    modal->addChild(slider, 10000);
}

void CCAlertLayer::showNumber(int number) {
    setText(std::to_string(number));
    notifyTextChanged(field());
}

void CCAlertLayer::notifyTextChanged(CCTextFieldExt*) {
    moveKnob(*this);
    if (getDelegate()) getDelegate()->changeTextFiledText(this);
}

void CCAlertLayer::setText(const std::string& text) {
    if (field()) field()->setTextFieldString(text);
}

std::string CCAlertLayer::getText() const { return field() ? field()->getTextFieldString() : ""; }

void CCAlertLayer::notifyKeyboardWillShow(CCTextFieldExt*, const KeyboardInfo&) {
    // Adding `raised` gives the room above the box at its resting place, so a repeated event comes
    // to the same result. On a screen 320 high with the upper edge at 260 the room is 60; once
    // raised by 60, it is 0 + 60 again.
    const float room = Director::instance().size().height - modal->box().top() + raised;
    raise(std::clamp(room, 0.f, KeyboardRise)); // the title stays on the screen
}

// Moves by the difference, so a repeated height changes nothing and 0 brings the box back down.
void CCAlertLayer::raise(float height) {
    modal->setPosition(modal->position() + Point{0, height - raised});
    raised = height;
}

// --- closing

bool CCAlertLayer::touchBegan(const Touch&) {
    if (getIsCanTouchd()) close();
    return true;
}

void CCAlertLayer::closeWith(Trackable* owner) {
    // Interval 0 asks on each frame. The owner is held weakly, so the box does not keep it alive.
    schedule("owner", 0, [this, owner = Weak(owner)](float) {
        if (!listens(owner.get())) close();
    });
}

void CCAlertLayer::setDismissTime(float seconds) {
    // A new time replaces the old one instead of running beside it.
    unschedule("dismiss");
    if (seconds > 0) schedule("dismiss", seconds, [this](float) { close(); }, 1);
}

// --- what is wanted most

CCAlertLayer* notify(const std::string& text) {
    auto* alert = CCAlertLayer::alert();
    alert->setAlertLayer(CCLocalizedString("TIPS"), text);
    return alert;
}

CCAlertLayer* ask(const std::string& text, Handler<CCAlertLayer> onYes) {
    auto* alert = notify(text);
    // Adding the buttons stops the three seconds that `notify` leaves running.
    alert->initSureBtnAndCanBtn();
    alert->setHandler(std::move(onYes));
    return alert;
}

CCAlertLayer* askForText(const std::string& title, const std::string& placeholder, int limit,
                         std::function<void(const std::string&)> onText) {
    constexpr Size FieldSize{160, 25};
    auto* alert = CCAlertLayer::alert();
    alert->setAlertLayer(title, "");
    alert->setTextField(placeholder, false, limit, 0, FieldSize);
    alert->initSureBtnAndCanBtn();
    // Runs before the box closes, so the field can still be read; an empty text is passed on too.
    alert->setHandler([onText](CCAlertLayer* alert) { onText(alert->getText()); });
    return alert;
}

void CCAlertLayer::showTips(const std::string& text) {
    Scene* scene = Director::instance().runningScene();
    if (!scene || text.empty()) return; // many replies may come without words
    const Size screen = Director::instance().size();
    Node* tip = tipBar(text);
    tip->setPosition(Rect({}, screen).center());
    // On a screen 480 high it climbs from 240 to 320. Tips in quick succession overlap, unlike
    // those of `CTipsLayer`, which wait their turn.
    tip->run(sequence({moveTo(1.5f, {screen.width / 2, screen.height * 2 / 3}), fadeOut(1), removeSelf()}));
    scene->addChild(tip, SceneZ::Tip);
}
