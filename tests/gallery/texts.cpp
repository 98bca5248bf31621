/*
 * Shows text nodes at work on three gallery pages: labels and an input field with marked-up text,
 * two scrolling areas with the same poem, and labels that count down. The pages share one reader
 * as the delegate, which turns touched pieces, the end of writing and the end of a countdown into
 * calls of say. Marked-up pieces are wrapped in vuk tags, with the text in tag 1 and properties in
 * the numbered tags after it.
 */
#include "SkeletonFramework/UIWrapper/CCHtmlFieldExt.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/text/strFormat.h"
#include "tests/gallery/Gallery.h"

constexpr Color Gold{254, 200, 10};

namespace {

// One object with static lifetime serves all the pages, since the nodes get only its address and
// live on after the function that builds the page has returned.
struct Reader : CCLabelExtHTMLDelegate, CCTimerLabelDelegate {
    void ccLabelExtHTMLTouchedEnded(CCLabelExtHTML*, const _CSringHTML& cell) override {
        say(strFormat("点了%s，%d，%s", cell.text, cell.tag, cell.payload));
    }
    void ccLabelExtHTMLIniteEnd(CCLabelExtHTML*) override { say("写完了"); }
    void timerEnd(CCTimerLabel*) override { say("时间到"); }
} reader;

void add(Node* page, Node* node, Point place) {
    node->setPosition(place);
    page->addChild(node);
}

} // namespace

static GalleryPage markup("富文本", [](Node* page) {
    // Pieces with a colour, size or font of their own alternate with plain text, so one line has
    // to hold words of different heights.
    auto* chat = CCLabelExtHTML::create(
        "<vuk><1>【云中鹤】<1/><2>125,254,125<2/><6>1<6/><vuk/>:我刚得到了"
        "<vuk><1>[青龙偃月刀]<1/><2>254,100,100<2/><6>2<6/><7>3001<7/><4>1<4/><vuk/>，攻击+1280，"
        "<vuk><1>Lv.35<1/><2>200,120,254<2/><vuk/>以上可用<vuk><1>60209<1/><8>1<8/><vuk/>。\n"
        "<vuk><1>大字<1/><5>20<5/><2>254,200,10<2/><vuk/>与<vuk><1>楷书<1/><3>linxin.TTF<3/><5>16<5/><vuk/>"
        "也能混在一起, English words too.<vuk><1>60215<1/><8>1<8/><vuk/>",
        {220, 0}, Align::left);
    chat->setDelegate(&reader);
    add(page, chat, {10, 200});

    add(page, CCLabelExtHTML::create("居中的\n两行文字", {100, 0}, Align::center, "Arial", 12, Gold),
        {240, 270});
    add(page, CCLabelExtHTML::create("靠右的\n两行文字", {100, 0}, Align::right, "Arial", 12, Gold),
        {360, 270});

    // The string is split into cells first because the shadow is set cell by cell. The loop needs
    // its reference: without it only copies would get the flag.
    auto rimmed = CStringHTMLCache::shareStringHTMLCache()->creatLabelExtHTML("描边的文字");
    for (_CSringHTML& cell : rimmed) cell.shadow = true;
    add(page, CCLabelExtHTML::create(rimmed, {}, Align::left, "Arial", 16, Gold), {260, 220});
    Sprite* seal = getCCSpriteByID(60215);
    // The stroke isn't placed here, so the seal gets its position before setStroke is handed it.
    // The stroke is then added ahead of the seal, to lie beneath it.
    seal->setPosition(420, 230);
    page->addChild(CCLabelExtHTML::setStroke(seal, 3, Gold));
    page->addChild(seal);

    auto* typed = CCLabelExtHTML::create("打字机把提示一个字一个字地写出来。", {150, 0}, Align::left, "Arial",
                                         13, White, true);
    typed->setDelegate(&reader);
    add(page, typed, {260, 200});

    auto* field =
        CCHtmlFieldExt::CCHtmlFieldExtWithConfigure({10, 100, 250, 18}, "Arial", 12, "", Align::left);
    field->setBackgroundNode(DecoratedBox::decoratedBoxWithFile(60428, 260, 26));
    field->createDelButton(60347, 0, "删 除");
    field->setTextNumLimited(250);
    field->setTextFieldString("看这个<vuk><1>[宝剑]<1/><2>254,100,100<2/><4>1<4/><vuk/>");
    page->addChild(field);
});

static GalleryPage scrolling("长文本", [](Node* page) {
    std::string poem;
    for (const char* line :
         {"君不见，黄河之水天上来，奔流到海不复回。", "君不见，高堂明镜悲白发，朝如青丝暮成雪。",
          "人生得意须尽欢，莫使金樽空对月。", "天生我材必有用，千金散尽还复来。"})
        poem += strFormat("<vuk><1>◆<1/><2>254,200,10<2/><vuk/>%s\n", line);
    const auto addArea = [page](float x) {
        // The coloured layer has the size and place of the area and is added before it, so it lies
        // behind and shows where the area ends.
        add(page, ColorLayer::create({30, 45, 35}, 255, {180, 80}), {x, 150});
        auto* area = CScrollTextLabel::CScrollTextLabelWithFrame({x, 150, 180, 80});
        area->setHtmlDelegate(&reader);
        page->addChild(area);
        return area;
    };
    addArea(40)->setContent(poem, 14);
    addArea(260)->setHtmlContent(poem + "<vuk><1>[将进酒]<1/><4>1<4/><6>9<6/><vuk/>");
});

static GalleryPage countdowns("倒计时", [](Node* page) {
    TimerManager::Instance()->startSchedule();
    auto* price = CColorLabel::initColorLb("价格：", White, "Arial", 14);
    price->setColorLabel("1280", Gold, "Arial", 14);
    price->setColorLabel(" 金币", Orange, "Arial", 14);
    price->setShowBlackBack(true);
    add(page, price, {30, 250});

    const auto addCountdown = [page](int id, float seconds, Point place) {
        auto* countdown = CCTimerLabel::initTimerLabel(id, seconds);
        countdown->setNeedDay(true);
        // The delegate is set before the timer starts, so that no end goes unheard.
        countdown->setDelegate(&reader);
        add(page, countdown, place);
        countdown->startTimer();
        return countdown;
    };
    // Two seconds run out while one looks on, which brings timerEnd about.
    addCountdown(1, 2, {100, 200});
    // 90061 is 86400 + 3600 + 60 + 1: a day, an hour, a minute and a second, so no part of the
    // display is zero.
    auto* long_ = addCountdown(2, 90061, {100, 150});
    long_->setNeedClockSpAndBtn(true, false);
    long_->serDescribeLb("冷却时间", Gold);
});
