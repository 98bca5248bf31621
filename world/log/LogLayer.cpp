/*
 * Lists the entries of one kind from LogInfoData, each with a picture, two lines and a button.
 * initLogData picks the kind by logType, drops functions the player's VIP level does not reach,
 * and has the list fill its rows through fillRow. A row's button leads to travel or openFunction,
 * both of which close the window before they go on.
 */
#include "world/log/LogLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/lists/PagedList.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/LogInfoData.h"

constexpr int RowZ = 100, UsualPicture = 60202;
constexpr Size PictureSize{32, 32};
constexpr Point PicturePlace{37.5f, 20}, TitlePlace{57.5f, 20}, TextPlace{57.5f, 5}, ButtonPlace{327.5f, 18};
constexpr float TextWidth = 240;
constexpr float TipTime = 10.5f;

namespace {
struct LogFunction {
    int number;
    int leastVip;
    void (*open)();
};
} // namespace

// Each row gives a function's number, the VIP level from which its entry is listed, and what opens
// it. A null opener keeps the entry in the list, but a press only brings the notice that it is not
// open yet.
constexpr LogFunction LogFunctions[] = {
    {1, 3, OtherUIModel::showStrenth},
    {2, 3, OtherUIModel::showEquip},
    {3, 4, OtherUIModel::showPetCard},
    {4, 4, OtherUIModel::showPetCombin},
    {5, 2, OtherUIModel::showHuntGod},
    {6, 1, OtherUIModel::showGoldTrade},
    {7, 0, OtherUIModel::showPetAdventure},
    {8, 0, OtherUIModel::showPetIdent},
    {9, 1, nullptr},
    {10, 1, OtherUIModel::showPack},
    {11, 8, OtherUIModel::showChargeDart},
};

// A number missing from the table is not held back. Number 11 asks for VIP level 8, so at level 3
// its entry is dropped.
static bool isAbovePlayer(const LogInfoDetail& entry) {
    const LogFunction* function = findBy(LogFunctions, &LogFunction::number, entry.value1);
    return function && function->leastVip > CMainSceneInfo::instance()->vipLevel;
}

bool LogLayer::init(int type) {
    ModelView::init();
    setContentSize(PageSize);
    logType = type;
    list = put(this, make<PagedList>(), {}, RowZ);
    return true;
}

void LogLayer::startGameAction() {
    ModelView::startGameAction();
    initLogData();
}

// Fills the list at once, so it needs the list that init makes.
void LogLayer::setLogType(int type) {
    logType = type;
    initLogData();
}

void LogLayer::initLogData() {
    const std::vector<LogInfoType>& types = LogInfoData::instance()->types;
    // The cast turns a negative logType into a huge number, so one test covers both ends; out of
    // range shows an empty list. The entries are copied, which lets the next line erase some while
    // LogInfoData keeps them for a later, higher VIP level.
    LogInfoType shown = size_t(logType) < types.size() ? types[logType] : LogInfoType();
    if (shown.typeId == Functions) std::erase_if(shown.details, isAbovePlayer);
    // Must follow the filter, so that the count matches the rows shown.
    showSupTipLabel(int(shown.details.size()));
    list->showAll(shown.details,
                  [this, kind = shown.typeId](const LogInfoDetail& entry, TableCellLayer* row) {
                      fillRow(kind, entry, row);
                  });
}

void LogLayer::fillRow(int kind, const LogInfoDetail& entry, TableCellLayer* row) {
    // An entry that names no picture gets the usual one; either is fitted into the same square.
    put(row, fitInto(getCCSpriteByID(entry.value2 != 0 ? entry.value2 : UsualPicture), PictureSize),
        PicturePlace);
    const auto write = [row](const std::string& text, Color color, Point place) {
        auto* label = put(row, shrinkToWidth(CCLabelExt::create(text), TextWidth), place);
        label->setAnchor(0, 0);
        label->setColor(color);
    };
    write(entry.text1, TextColor::Green, TitlePlace);
    write(entry.text2, TextColor::White, TextPlace);

    // value1 means a scene for places and a function's number for functions, so kind decides who
    // receives it.
    const auto press = [this, kind, value = entry.value1] {
        if (kind == Places) travel(value);
        if (kind == Functions) openFunction(value);
    };
    put(row, textButton(kind == Places ? "A_QWANG" : "A_KSHI", press), ButtonPlace, 1);
}

void LogLayer::travel(int sceneId) {
    MainSceneController& areas = *MainSceneController::instance();
    // The player is already there: a tip says so and the window stays open.
    if (sceneId == areas.getAreaId())
        return TipsWarnLayer::instance()->topShowDelay(nullptr, TipTime, CCLocalizedString("T_A_YZCJZHONG"));
    closeWindow();
    CPublicData::instance()->setReplaceId(sceneId);
    areas.replaceMainScene(sceneId, false);
}

void LogLayer::openFunction(int number) {
    // function points into the constant table and not into this layer, so it still holds after
    // closeWindow.
    const LogFunction* function = findBy(LogFunctions, &LogFunction::number, number);
    if (!function || !function->open) return void(notify(CCLocalizedString(NotOpenYet)));
    closeWindow();
    function->open();
}
