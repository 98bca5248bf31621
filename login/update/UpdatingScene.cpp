/*
 * Compares the game's resources with the server's list and then opens the welcome window. init
 * draws the scene and reads the local record, enter sends the request, and listArrived compares
 * the reply with the record. If nothing is wanted the scene goes on at once; otherwise the player
 * is asked about the download. A failed check waits for a touch. These ways all end in goOn.
 */
#include "login/update/UpdatingScene.h"

#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/data/HistoryData.h"
#include "core/requests/GameAction.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
#include "core/update/GameResManager.h"
#include "core/update/RVersionData.h"
#include "login/Backdrop.h"

constexpr const char* ClientVersion = "1.5.1";
constexpr const char* Checking = "正在检测更新...请稍后...";
constexpr const char* Question =
    "检测到更新资源(%s)，是否开启后台下载？\n（若您不是处于wifi环境，不推荐您开启该功能）";
constexpr Size QuestionSize{340, 160}; // each of its two lines stays whole
constexpr int QuestionTag = 1234;

constexpr Point NotePlace{240, 40}, EmblemPlace{120, 110};
constexpr float TextSize = 14, HeadingDepth = 30;
constexpr Color NoteOutline{30, 22, 16}, HeadingColor{255, 244, 214};
constexpr int HeadingPicture = 60242;
constexpr int EmblemPicture = 5, EmblemTag = 999;

// From 1048576 bytes on the size is given in megabytes with two decimals: 1572864 becomes "1.50M".
static std::string sizeText(int64_t bytes) {
    constexpr int Kilobyte = 1024, Megabyte = 1024 * Kilobyte;
    return bytes >= Megabyte ? strFormat("%.2fM", double(bytes) / Megabyte)
                             : strFormat("%dkb", bytes / Kilobyte);
}

static void addHeading(Node* screen) {
    const Size window = Director::instance().size();
    Sprite* plate = getCCSpriteByID(HeadingPicture);
    // Heights count from the bottom, so the plate's upper edge lies HeadingDepth below the
    // window's top.
    plate->setPosition(window.width / 2, window.height - HeadingDepth - plate->contentSize().height / 2);
    screen->addChild(plate, 1);
    Label* heading = Label::create(CCLocalizedString("UPDATE_TITLE"), "Arial", TextSize);
    heading->setColor(HeadingColor);
    heading->setPosition(plate->position());
    screen->addChild(heading, 1);
}

Scene* UpdatingScene::scene() {
    Scene* scene = Scene::create();
    scene->addChild(make<UpdatingScene>());
    return scene;
}

bool UpdatingScene::init() {
    ModelLayer::init();
    addBackdrop(this, Backdrop::dawn);
    addHeading(this);
    note = Label::create(Checking, "Arial", TextSize);
    note->setOutline(NoteOutline);
    note->setPosition(NotePlace);
    addChild(note.get(), 2);

    HistoryData::instance()->stopDownLoads(); // those of an earlier check
    // The record has to be read before the reply comes, since listArrived compares the two.
    RVersionData::forceInstance()->read();
    // Paired with LeaveNetCommand in goOn.
    IntoDealNetCommand();
    return true;
}

void UpdatingScene::enter() {
    ModelLayer::enter();
    GameAction::Action21000(0, 0, ClientVersion).then(this, &UpdatingScene::listArrived).orElse(this, [this] {
        checkFailed();
    });
}

void UpdatingScene::loadUI() {
    // The old emblem goes first, so that a repeated call does not stack a second one on it.
    removeChildByTag(EmblemTag);
    Sprite* emblem = getCCSpriteByID(EmblemPicture);
    emblem->setPosition(EmblemPlace);
    addChild(emblem, 2, EmblemTag);
}

// --- What the server answers

static void tellResourceManager(const ResourceList& list) {
    // Path and files are taken from the record and just the version from the reply, so compareWith
    // must have run before this.
    const RVersionData& record = *RVersionData::instance();
    GameResManager& manager = *GameResManager::Instance();
    // Without this, items of an earlier list would stay beside the new ones.
    manager.clearNetVersionItems();
    manager.setHttpPath(record.baseUrl);
    manager.setNetVersion(float(list.version));
    for (const auto& [name, file] : record.files)
        manager.setNetVersionItem(name, float(file.version), file.size);
}

void UpdatingScene::listArrived(ByteArray& packet) {
    const auto list = readReply<ResourceList>(packet);
    if (packet.ranPastEnd()) return checkFailed(); // what is cut off would be struck from the record
    const std::vector<RVersionDetail> wanted = RVersionData::instance()->compareWith(list);
    // The manager is told even if nothing is wanted, as the return comes after it.
    tellResourceManager(list);
    if (wanted.empty()) return goOn();

    // Counts the files that HistoryData still needs, which may be fewer than those wanted. The sum
    // has 64 bits, so large lists do not overflow it.
    int64_t bytes = 0;
    for (const RVersionDetail& file : wanted)
        if (HistoryData::instance()->isNeedDownLoad(file.name)) bytes += file.size;
    offerDownload(bytes);
}

void UpdatingScene::checkFailed() {
    // From here on clickEndAction lets a touch through; before that a touch does nothing.
    hasFailed = true;
    note->setText(CCLocalizedString("UPDATE_FAILED"));
}

// --- What the player does

void UpdatingScene::offerDownload(int64_t bytes) {
    note->setVisible(false);
    // Makes the handler for either button. Both keep the choice and go on, so a refusal does not
    // hold the player here.
    const auto answer = [this](bool yes) {
        return on(this, [this, yes] {
            HistoryData::instance()->setIsDownLoadOpen(yes);
            goOn();
        });
    };
    CCAlertLayer* alert = CCAlertLayer::alert(QuestionSize.width, QuestionSize.height);
    alert->setAlertLayer(CCLocalizedString("TIPS"), strFormat(Question, sizeText(bytes)));
    alert->setTag(QuestionTag);
    alert->initSureBtnAndCanBtn();
    alert->setHandler(answer(true), answer(false));
}

void UpdatingScene::clickEndAction(Point) {
    if (hasFailed) goOn();
}

void UpdatingScene::goOn() {
    // Cleared first, so that a second touch does not open the welcome window again.
    hasFailed = false;
    LeaveNetCommand();
    openWindow("welcome");
}
