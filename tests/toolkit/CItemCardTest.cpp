/*
 * Builds hero cards from the sample tables and checks the pictures, numbers and stars on them
 * after each setter. The card's parts are children with fixed tags, through which shown(), shows()
 * and the opacity checks reach them. Some setters take effect at once and others with the next
 * frame, so it matters where a test lets frames pass.
 */
#include "GameUIs/goods/CItemCard.h"
#include "GameUIs/goods/CNumSprite.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "sample/world/tables.h"
#include "tests/toolkit/ServerStage.h"

namespace {

constexpr int Portrait = 100001, CardFrame = 100002, Quality = 9300, Hp = 5060, Sp = 1562, Level = 9400,
              Proficiency = 9600, Evolution = 9500;

class CItemCardTest : public ServerStage {
protected:
    void SetUp() override {
        ServerStage::SetUp();
        // The tables have to be there before heroCard() looks up a number; an unknown one gives
        // null.
        sample::tables::load();
        card = heroCard(107);
        scene->addChild(card);
    }
    std::string shown(int tag) const { return card->childByTag(tag)->shownText(); }
    static bool shows(const Node* node, int picture) {
        // Compares textures, not the area cut from them.
        return dynamic_cast<const Sprite&>(*node).frame()->texture() ==
               getCCSpriteByID(picture)->frame()->texture();
    }

    Ref<CItemCard> card;
};

TEST_F(CItemCardTest, FrameTellsTheLevel) {
    // The level is held between 1 and 5 and counts from 30000: 3 gives 30002, and 7 gives the same
    // as 5.
    for (const auto& [level, frame] : {std::pair{0, 30000}, {1, 30000}, {3, 30002}, {5, 30004}, {7, 30004}})
        EXPECT_TRUE(shows(CItemCard::itemCardWithID(20101, level)->childByTag(CardFrame), frame)) << level;
    EXPECT_TRUE(shows(card->childByTag(CardFrame), 30003));
    EXPECT_EQ(heroCard(999999), nullptr);

    card->setEvolutionLv(2);
    card->setBossCard();
    card->setEvolutionLv(3);
    EXPECT_TRUE(shows(card->childByTag(CardFrame), 30005));
    EXPECT_TRUE(shows(card->childByTag(Evolution), 30025));
    for (const int missing : {0, 999999}) {
        card->setQualityLv(30009, 1);
        EXPECT_TRUE(card->childByTag(Quality));
        // A picture that doesn't exist must take the earlier one away, not leave it standing.
        card->setQualityLv(missing, 1);
        EXPECT_FALSE(card->childByTag(Quality)) << missing;
    }
}

TEST_F(CItemCardTest, EveryHalfThatIsBegunIsAStar) {
    // Doubled, rounded up and held between 0 and 5: "1.2" gives 2.4 and so 3 stars, "3" gives 6
    // and so 5. Text that is no number gives 0. Each star is one child, so the count also shows
    // that old stars are gone.
    const size_t others = card->children().size();
    for (const auto& [text, stars] : {std::pair{"2.5", 5},
                                      {"1.2", 3},
                                      {"3", 5},
                                      {"1", 2},
                                      {"0", 0},
                                      {"0.1", 1},
                                      {"", 0},
                                      {"-1", 0},
                                      {"1e99", 5},
                                      {"nan", 0}}) {
        card->setStarLv(text);
        EXPECT_EQ(card->gtStarLv(), stars) << text;
        EXPECT_EQ(card->children().size(), others + stars) << text;
    }
}

TEST_F(CItemCardTest, HpAndSpChangeAFrameLaterAndNothingGoesBelowZero) {
    const auto set = [&](int value) {
        card->setHp(value), card->setSp(value, 1), card->setHeroLv(value, 1);
        card->setProficiency(value), card->setEvolutionLv(value);
    };
    const auto all = [&] {
        return shown(Hp) + shown(Sp) + shown(Level) + shown(Proficiency) + shown(Evolution);
    };
    set(7);
    const size_t pieces = card->children().size();
    EXPECT_EQ(all(), "77777");
    set(-12);
    // In the order of all(), Hp and Sp still show 7, while the other three have changed at once.
    EXPECT_EQ(all(), "77000");
    frames(1);
    EXPECT_EQ(all(), "00000");
    set(5), set(0);
    // The 5 was never shown. If returning to the shown 0 were taken for no change, the waiting 5
    // would appear now.
    frames(1);
    EXPECT_EQ(all(), "00000") << "back to what is shown, within a frame";
    EXPECT_EQ(card->children().size(), pieces);
}

TEST_F(CItemCardTest, DigitsFollowTheirCaption) {
    auto* number = CNumSprite::spriteWithFile("30031@2x.png", CNumSprite::digitSheet());
    number->setSpriteNum(987654);
    number->setSpriteNum(1203);
    // One caption and four digits: the six digits set before have left nothing behind.
    ASSERT_EQ(number->children().size(), 5u);
    EXPECT_EQ(number->contentSize(), Size(16 + 4 * 7, 9));
    // Digit 0 is picture 9000016 and the others follow it, so 1203 reads 17, 18, 16, 19. The first
    // digit starts at 9 + 7 = 16, where the caption ends.
    for (int i = 0; const char* name : {"9000017", "9000018", "9000016", "9000019"}) {
        const auto& digit = dynamic_cast<Sprite&>(*number->children()[++i]);
        EXPECT_EQ(digit.frame(), FrameCache::instance().frame(FIT_STR(name, "png")));
        EXPECT_EQ(digit.box().x, 9 + 7 * i);
    }
}

TEST_F(CItemCardTest, PulseEndsAndFadeSparesTheProficiency) {
    const auto opacity = [&](int tag) { return card->childByTag(tag)->opacity(); };
    card->setHp(1);
    card->setProficiency(1);
    card->showFightGraySprite(true);
    frames(130);
    EXPECT_EQ(opacity(Portrait), 0);
    card->showFightGraySprite(false);
    frames(60);
    EXPECT_EQ(opacity(Portrait), 255);

    card->showFightGraySprite(true);
    // The pulse is still running here, and the fade has to win over it.
    card->runCardAction(1);
    frames(150); // where the pulse would be back
    for (const int tag : {Portrait, CardFrame, Hp}) EXPECT_EQ(opacity(tag), 0) << tag;
    EXPECT_EQ(opacity(Proficiency), 255);
}

} // namespace
