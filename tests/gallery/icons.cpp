/*
 * Draws a table of item sprites, five rows by six columns, a row for each entry of the two id
 * lists. The first three columns vary the frame style of one piece of goods, and the others show a
 * card, a skill and a shine.
 */
#include "GameUIs/goods/CItemSprite.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/tables/rows.h"
#include "tests/gallery/Gallery.h"

/** From white to orange. */
constexpr int Goods[] = {40001, 40008, 40067, 40006, 40004};
// Read in step with Goods, so both lists need five entries, and each id needs a row in its table
// because the lookups are dereferenced.
constexpr int Skills[] = {1201, 1101, 1102, 1513, 1502};

static GalleryPage page("图标", [](Node* page) {
    for (int row = 0; row < 5; ++row) {
        const auto add = [&](int column, int picture) {
            auto* icon =
                put(page, CItemSprite::itemSpriteWithID(picture), {45.f + 78 * column, 286.f - 58 * row});
            icon->setScale(0.7f);
            return icon;
        };
        const CShopGoodsDetail& goods = *goodsRow(Goods[row]);
        for (const int style : {CItemSprite::GlowAndFrame, CItemSprite::GlowingFrame, CItemSprite::Border}) {
            // The style also picks the column, one less than its value.
            CItemSprite* icon = add(style - 1, goods.goodsIcon);
            icon->setEquipBackGroud(goods.goodsId, style);
            icon->setShowShopTips(goods.goodsId);
        }
        add(3, 40051 + row % 2)->setCardPictureBYLE(60096 + row);

        const CSkillCfgDetail& skill = *skillRow(Skills[row]);
        CItemSprite* icon = add(4, skill.skillValues[2]);
        icon->setBoxTypeBySkillID(skill.skillId);
        icon->setIsCantouch(true);
        icon->setHandler([name = skill.skillName] { say(name); });

        icon = add(5, goods.goodsIcon);
        icon->setScale(1);
        // Runs from -1 in the first row to 3 in the last; it is set at full scale, before the icon
        // shrinks again.
        icon->setBGShineAnimation(row - 1);
        icon->setScale(0.7f);
    }
});
