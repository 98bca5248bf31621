/*
 * Builds the plate with the player's head, figures and bars, and keeps it in step with the shared
 * CMainSceneInfo. init makes each part once; updateData then lets one setter per figure read the
 * current values and change only its own part. The plus starts an exchange with the server:
 * askForStamina fetches an offer, setSitminaInfo shows it in a DynaMsgbox, dyMsgboxDelegate acts
 * on the chosen button, and staminaBought reports the outcome and closes the box.
 */
#include "world/hud/RoleHeaderView.h"

#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/messages/ResultNotice.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/requests/WorldRequests.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
#include "world/hud/CStaminaDesignInfo.h"
#include "world/hud/PopRoleInfoLayer.h"

constexpr int PlatePicture = 60283, ExpPicture = 60287, StaminaPicture = 60286, LevelPicture = 60240,
              VipPicture = 60259, VipDigitPictures = 60260, MailPicture = 60329, PlusPicture = 60358;
constexpr int FacePictures = 10000; // a look face is so much higher than its picture; this one has none

constexpr float PlateX = 10;
// On the plate, from its lower left.
constexpr Point ExpPlace{49, 28}, StaminaPlace{45, 19}, NamePlace{75, 7};
// On the plate, from its upper left.
constexpr Point HeadCorner{2, 4}, LevelPlace{5, 48}, VipPlace{11, 6}, VipDigitPlace{30, 8}, MailPlace{13, 70},
    PlusPlace{149, 36};
constexpr float VipDigitWidth = 5;
constexpr Size MailTouchArea{50, 50};

constexpr Color LevelColor{254, 254, 254}, NameColor{255, 252, 229};
constexpr float LeastShare = 0.01f; // of a bar; below it there is none
constexpr float BeatTime = 0.5f, BeatScale = 1.2f;

// Returning early for a player without a face leaves head empty, along with every other part but
// the plate. updateData tests head for just this reason, since its setters use those parts
// unchecked.
bool RoleHeaderView::init() {
    plate = getCCSpriteByID(PlatePicture);
    plate->setAnchor(0, 1);
    plate->setPosition(PlateX, Director::instance().size().height);
    addChild(plate.get());
    const CMainSceneInfo& player = *CMainSceneInfo::instance();
    if (player.lookFace == FacePictures) return true; // a player without a face has a bare plate

    head = addButton(player.lookFace - FacePictures, {}, [] { PopRoleInfoLayer::create(); });
    // HeadCorner names the picture's upper left corner, while a button is placed by its middle. So
    // half the picture's size is added, and that is known only once the button exists.
    head->setPosition(fromTop(HeadCorner + Rect({}, head->contentSize()).center()));
    // Noted here so that the updateData call below does not load the same face a second time.
    shownFace = player.lookFace;
    expBar = addPicture(ExpPicture, ExpPlace);
    staminaBar = addPicture(StaminaPicture, StaminaPlace);
    for (Sprite* bar : {expBar.get(), staminaBar.get()})
        bar->setAnchor(0, 0.5f); // it grows from its left end
    addPicture(LevelPicture, fromTop(LevelPlace));
    level = addLabel(fromTop(LevelPlace), LevelColor);
    level->setText(std::to_string(player.level)); // whatever it is; later changes have a limit
    name = addLabel(NamePlace, NameColor);
    addPicture(VipPicture, fromTop(VipPlace));
    // The digits get a node of their own, so that a new VIP level can clear them all without
    // touching the rest of the plate.
    vipDigits = Node::create();
    plate->addChild(vipDigits.get());
    mail = addButton(MailPicture, fromTop(MailPlace), [] { make<ModelUI>(2, MenuWindow::Mail); });
    mail->setContentSize(MailTouchArea);
    plus = addButton(PlusPicture, fromTop(PlusPlace), [this] { askForStamina(0); });
    updateData(player);
    return true;
}

Sprite* RoleHeaderView::addPicture(int picture, Point place) {
    Sprite* sprite = getCCSpriteByID(picture);
    sprite->setPosition(place);
    plate->addChild(sprite);
    return sprite;
}

CCButton* RoleHeaderView::addButton(int picture, Point place, std::function<void()> press) {
    auto* button = CCButton::buttonWithFiles(press, picture);
    button->setPosition(place);
    plate->addChild(button);
    return button;
}

CCLabelExt* RoleHeaderView::addLabel(Point place, Color color) {
    auto* label = CCLabelExt::create("");
    label->setColor(color);
    label->setOutline(Black);
    label->setPosition(place);
    plate->addChild(label, 1);
    return label;
}

// --- the player's figures

static void fillBar(Node& bar, int value, int full) {
    // The casts keep the fraction, which a division of whole numbers would lose: 30 of 120 gives
    // 0.25. More than full is cut to 1, so 150 of 120 does not run over the plate, and a full
    // value of 0 or less counts as an empty bar instead of being divided by.
    const float share = full > 0 ? std::min(float(value) / float(full), 1.f) : 0;
    // 1 of 200 is 0.005, less than LeastShare, so the bar is hidden. A negative value hides it
    // too.
    bar.setVisible(share >= LeastShare);
    bar.setScale(share, 1);
}

// The argument is not used: every setter reads CMainSceneInfo itself, so the new values must be in
// there before this is called.
void RoleHeaderView::updateData(const CMainSceneInfo&) {
    if (!head) return;
    setLevelForHead();
    setVipLevelForHead();
    setExpessForHead();
    setStrenthForHead();
    setRoleName();
    setRoleHead();
    setEmailStatus();
}

void RoleHeaderView::setLevelForHead() {
    const int now = CMainSceneInfo::instance()->level;
    // A level outside 0 to 999 leaves the last text standing.
    if (now >= 0 && now < 1000) level->setText(std::to_string(now));
}

void RoleHeaderView::setVipLevelForHead() {
    // Comes before the range check below, so that the plus follows the VIP level even where the
    // digits are left as they were.
    setSitminaStatus();
    const int now = CMainSceneInfo::instance()->vipLevel;
    if (now < 0 || now > 99) return;
    vipDigits->removeAllChildren();
    Point place = fromTop(VipDigitPlace);
    for (const char digit : std::to_string(now)) {
        // The ten digit pictures follow one another. Level 12 takes 60261 and 60262, the second
        // placed 5 to the right of the first.
        Sprite* picture = getCCSpriteByID(VipDigitPictures + digit - '0');
        picture->setPosition(place);
        vipDigits->addChild(picture);
        place.x += VipDigitWidth;
    }
}

// A VIP level of 0 still shows the plus; only a negative one hides it.
void RoleHeaderView::setSitminaStatus() { plus->setVisible(CMainSceneInfo::instance()->vipLevel >= 0); }

void RoleHeaderView::setExpessForHead() {
    fillBar(*expBar, CMainSceneInfo::instance()->exp, CMainSceneInfo::instance()->expNext);
}

void RoleHeaderView::setStrenthForHead() {
    fillBar(*staminaBar, CMainSceneInfo::instance()->strength, CMainSceneInfo::instance()->strengthMax);
}

void RoleHeaderView::setRoleName() { name->setText(CMainSceneInfo::instance()->roleName); }

void RoleHeaderView::setRoleHead() {
    const int lookFace = CMainSceneInfo::instance()->lookFace;
    // The faceless value is skipped as well, since it would ask for picture 0; the last face then
    // stays.
    if (lookFace == shownFace || lookFace == FacePictures) return;
    shownFace = lookFace;
    head->setImageForState(getCCSpriteByID(lookFace - FacePictures), CCButton::Normal);
}

void RoleHeaderView::setEmailStatus() {
    // The picture beats and not the button around it, so the button's own scale stays as it is.
    // Every half second the scale changes between 1 and 1.2.
    Node* letter = mail->imageForState(CCButton::Normal);
    if (CMainSceneInfo::instance()->unreadMail > 0)
        return schedule("mail", BeatTime,
                        [letter](float) { letter->setScale(letter->scale() == 1 ? BeatScale : 1); });
    unschedule("mail");
    letter->setScale(1); // it may have been read at its largest
}

// --- stamina

void RoleHeaderView::askForStamina(int mode) {
    GameAction::Action3201(mode).then(this, &RoleHeaderView::setSitminaInfo);
}

// The box closes whether or not the purchase went through; only the notice tells the two apart.
void RoleHeaderView::staminaBought(const StaminaPurchase& purchase) {
    showResult(purchase.isDone, purchase.message);
    UIViewControll::updataAllData();
    closeSitminaInfo();
}

// Modes 0 and 1 each have a sentence with price, currency and amount. With another mode the box
// tells only how many purchases remain.
void RoleHeaderView::setSitminaInfo(const CStaminaDesignInfo& offer) {
    std::vector<std::string> buttons = {"A_QUEDING", "A_QUXIAO"};
    // The order in this list is what dyMsgboxDelegate goes by: 0 confirms, 1 cancels, and this
    // one, if there, is 2. It is left out of the offer for mode 1, which is the one it leads to.
    if (offer.extraButton && offer.mode == 0) buttons.push_back("A_GMSXIAN");
    std::string text;
    if (offer.mode == 0 || offer.mode == 1)
        text = strFormat(CCLocalizedString(offer.mode == 0 ? "T_A_HFJMJSTLI" : "T_A_HFJMJSTLI1"), offer.price,
                         CCLocalizedString(offer.currencyKind ? "M_P_JBI" : "M_P_MBI"), offer.amount);
    text += "\n" + strFormat(CCLocalizedString("T_A_SYSYCSHU"), offer.remaining);

    // The third button's offer arrives while the first box may still be open, so that one is
    // dropped before a new one is asked for.
    DynaMsgbox::freeInstance();
    DynaMsgbox* box = DynaMsgbox::instance();
    box->topShowString(buttons, text, offer.mode, "购买体力");
    box->setDelegate(this);
    // Button 0 is the one that buys; its state is false once no purchases remain.
    box->setButtonState(0, offer.remaining != 0);
}

void RoleHeaderView::dyMsgboxDelegate(DynaMsgbox*, int mode, int button) {
    if (button == 0)
        GameAction::Action3202(mode).then(this, &RoleHeaderView::staminaBought);
    else if (button == 1)
        closeSitminaInfo();
    else
        askForStamina(1); // its answer opens the box anew
}
