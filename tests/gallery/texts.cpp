#include "SkeletonFramework/UIWrapper/CCHtmlFieldExt.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "tests/gallery/Gallery.h"

constexpr Color Gold{254, 200, 10};

/** Rich text as chat lines, as a typewriter and in a field; below, pieces with a rim and countdowns. */
static GalleryPage page("富文本", [](Node* page) {
    const auto place = [page](Node* node, float x, float y) {
        node->setPosition(x, y);
        page->addChild(node);
    };
    auto* chat = CCLabelExtHTML::create(
        "<vuk><1>【云中鹤】<1/><2>125,254,125<2/><6>1<6/><vuk/>:我刚得到了"
        "<vuk><1>[青龙偃月刀]<1/><2>254,100,100<2/><4>1<4/><6>2<6/><7>3001<7/><vuk/>,攻击 +1280,"
        "<vuk><1>Lv.35<1/><2>200,120,254<2/><vuk/> 以上可用"
        "<vuk><1>60209<1/><8>1<8/><vuk/>。\n"
        "<vuk><1>大字<1/><5>20<5/><2>254,200,10<2/><vuk/>与<vuk><1>楷书<1/><3>linxin.TTF<3/><5>16<5/><vuk/>"
        "也能混在一起, then English words, too. 60238:<vuk><1>60238<1/><8>1<8/><vuk/>",
        {220, 0}, Align::left);
    place(chat, 10, 215);
    place(CCLabelExtHTML::create("居中的\n两行文字", {100, 0}, Align::center, "Arial", 12, Gold), 240, 270);
    place(CCLabelExtHTML::create("靠右的\n两行文字", {100, 0}, Align::right, "Arial", 12, Gold), 350, 270);

    auto rimmed = CStringHTMLCache::shareStringHTMLCache()->creatLabelExtHTML("描边的富文本");
    for (auto& cell : rimmed) cell.shadow = true;
    place(CCLabelExtHTML::create(rimmed, {}, Align::left, "Arial", 16, Gold), 250, 230);

    Sprite* face = getCCSpriteByID(60215);
    face->setPosition(400, 235);
    page->addChild(CCLabelExtHTML::setStroke(face, 3, Gold));
    page->addChild(face);

    auto* typed = CCLabelExtHTML::create("打字机把提示一个字一个字地写出来,这里停在半路上。", {150, 0},
                                         Align::left, "Arial", 13, White, true);
    place(typed, 10, 210);

    auto* field =
        CCHtmlFieldExt::CCHtmlFieldExtWithConfigure({10, 110, 200, 18}, "Arial", 12, "", Align::left);
    field->setBackgroundNode(DecoratedBox::decoratedBoxWithFile(60428, 210, 26));
    field->createDelButton(60347, 0, "删 除");
    field->setTextFieldString("看这个<vuk><1>[宝剑]<1/><2>254,100,100<2/><4>1<4/><vuk/>");
    page->addChild(field);

    auto* price = CColorLabel::initColorLb("价格:", White, "Arial", 14);
    price->setColorLabel("1280", Gold, "Arial", 14);
    price->setColorLabel(" 金币", White, "Arial", 14);
    price->setShowBlackBack(true);
    place(price, 10, 70);

    auto* countdown = CCTimerLabel::initTimerLabel(1, 90061);
    countdown->setNeedDay(true);
    countdown->setNeedClockSpAndBtn(true, false);
    countdown->serDescribeLb("冷却时间", Gold);
    place(countdown, 100, 30);
    countdown->startTimer();
});
