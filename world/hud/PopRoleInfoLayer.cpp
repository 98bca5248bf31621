/*
 * Draws a card with a title, five rows about the player and a button to close it, and shows itself
 * at the end of init. The values are turned into text once, so an open card doesn't follow later
 * changes.
 */
#include "world/hud/PopRoleInfoLayer.h"

#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/data/CMainSceneInfo.h"
#include "core/text/CCLocalizedString.h"

constexpr Size CardSize{250, 200};
constexpr int BoxPicture = 60703;
constexpr Color KeyColor{254, 254, 50}, ValueColor{254, 254, 254};
// From the upper left.
constexpr Point TitlePlace{125, 25}, RowPlace{45, 50};
constexpr float RowHeight = 20;
// Used as it stands, so it counts from the lower left, unlike the two places above.
constexpr Point ClosePlace{125, 30};

// Gives 30/100 for 30 of 100; nothing is divided, so a full value of 0 does no harm.
static std::string share(int value, int full) { return std::to_string(value) + "/" + std::to_string(full); }

bool PopRoleInfoLayer::init() {
    CCModalLayer::init(CardSize);
    auto* box = DecoratedBox::decoratedBoxWithFile(BoxPicture, CardSize.width, CardSize.height);
    box->setPosition(Rect({}, CardSize).center());
    addChild(box);
    auto* title = CCLabelExt::create(CCLocalizedString("M_USER"), "linxin.TTF", 14);
    title->setPosition(TitlePlace.x, CardSize.height - TitlePlace.y);
    addChild(title);

    const CMainSceneInfo& player = *CMainSceneInfo::instance();
    const std::pair<const char*, std::string> rows[] = {
        {"M_NICHENG", player.roleName},
        {"M_USERNUM", player.passportId},
        {"M_USERLV", std::to_string(player.level)},
        {"M_JINGYAN", share(player.exp, player.expNext)},
        {"M_TILI", share(player.strength, player.strengthMax)},
    };
    // The rows stand at y 150, 130, 110, 90 and 70, which leaves the close button at 30 clear. A
    // sixth row would come to 50.
    Point place{RowPlace.x, CardSize.height - RowPlace.y};
    for (const auto& [key, value] : rows) {
        auto* row = CColorLabel::initColorLb(CCLocalizedString(key), KeyColor);
        row->setColorLabel(value, ValueColor);
        // Anchored at the left, so that all captions begin at x 45 whatever their length.
        row->setAnchor(0, 0.5f);
        row->setPosition(place);
        addChild(row);
        place.y -= RowHeight;
    }
    auto* close = textButton("M_BTNCLOSE", on(this, &PopRoleInfoLayer::closeLayer));
    close->setPosition(ClosePlace);
    addChild(close);
    // Comes last, when the card has all its parts.
    show();
    return true;
}
