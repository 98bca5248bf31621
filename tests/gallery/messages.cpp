/*
 * Opens the message boxes of the toolkit, a button for each variant. A table pairs button titles
 * with functions that build a box, and the page lays its buttons out from that table. Boxes that
 * answer through a delegate share one reader, which puts the answer on the news line.
 */
#include "GameUIs/messages/DynaMsgbox.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "tests/gallery/Gallery.h"

namespace {

const std::string Poem =
    "春江潮水连海平，海上明月共潮生。滟滟随波千万里，何处春江无月明！江流宛转绕芳甸，月照花林皆似霰；空里流霜不觉飞，汀上白沙看不见。";

// Serves both kinds of box and lives as long as the program, so no box can outlast its delegate.
struct Reader : CCAlertDelegate, DynaMsgboxDelegate {
    void pressSure(CCAlertLayer* alert) override {
        // A text of 3 with the switch on gives "确定3，不再提示"; with it off the ending is left out.
        say("确定" + alert->getText() + (alert->getSwitchBtnState() ? "，不再提示" : ""));
    }
    void pressCancel(CCAlertLayer*) override { say("取消"); }
    void changeTextFiledText(CCAlertLayer* alert) override { say("改成" + alert->getText()); }
    // The context number tells apart boxes that share this delegate.
    void dyMsgboxDelegate(DynaMsgbox*, int context, int button) override {
        say(std::to_string(context) + "号的按钮" + std::to_string(button));
    }
} reader;

/** A box with two buttons and a field, as most of the game's questions for a text or a number are. */
CCAlertLayer* question(const std::string& title, const std::string& text) {
    auto* alert = CCAlertLayer::alert();
    alert->setAlertLayer(title, text);
    alert->initSureBtnAndCanBtn();
    alert->setDelegate(&reader);
    return alert;
}

// The lambdas capture nothing, which lets them convert to plain function pointers. A box is built
// at the press, not when the table is.
const std::vector<std::pair<const char*, void (*)()>> Boxes = {
    {"通知", [] { notify("背包已满，请先整理背包。"); }},
    {"长通知", [] { notify(Poem); }},
    {"更长", [] { notify(Poem + Poem + Poem)->initSureBtn(); }},
    {"很长", [] { notify(Poem + Poem + Poem + Poem + Poem)->initSureBtn(); }},
    {"介绍",
     [] {
         auto* alert = CCAlertLayer::alert();
         alert->createScrollLb("春江花月夜", Poem + Poem + Poem);
         alert->initSureBtn("关闭");
     }},
    {"提问",
     [] { ask("是否花费<vuk><1>20元宝<1/><2>254,200,10<2/><vuk/>刷新商店？", [] { say("刷新了"); }); }},
    {"不再问",
     [] {
         auto* alert = question("提示", "是否花费20元宝刷新商店？");
         alert->initSwitchBtn();
     }},
    {"名字",
     [] {
         auto* alert = question("提示", "确定要丢弃它吗？");
         alert->setItemName("青龙偃月刀", {160, 60, 255});
     }},
    {"文字", [] { question("添加好友", "")->setTextField("请输入对方昵称", false, 16, 0, {160, 25}); }},
    {"数量", [] { question("购买", "每个20元宝")->setTextField("请输入购买数量", true, 100, 1, {160, 25}); }},
    {"公告", [] { question("发布公告", "")->setInputText("请输入公告内容", 120); }},
    {"三个",
     [] {
         auto* box = DynaMsgbox::instance();
         // Puts up three buttons; the first of them is switched off afterwards, by its index 0.
         box->topShowString({"确定", "取消", "购买仙丹"}, "花费20元宝恢复50点体力\n今日剩余0次", 7,
                            "购买体力");
         box->setDelegate(&reader);
         box->setButtonState(0, false);
     }},
    {"飘字", [] { CCAlertLayer::showTips("获得银两1000"); }},
    {"长飘字", [] { CCAlertLayer::showTips(Poem); }},
};

} // namespace

static GalleryPage page("消息框", [](Node* page) {
    int place = 0;
    for (const auto& [title, open] : Boxes) {
        auto* button = textButton(title, open);
        // Fourteen buttons make a row at the bottom, y 25, and one at the top, y 295, with the
        // middle left free. Place 9 is at 172, 295.
        button->setPosition(40.f + 66 * (place % 7), 25.f + 270 * (place / 7));
        page->addChild(button);
        ++place;
    }
});
