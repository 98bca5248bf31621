/*
 * Draws a book button with up to three lines of text on its cover and a glow over it. init creates
 * all parts once, and showGuidAnimate arranges them from nextGuideLevel and the player's level, at
 * first and at each update.
 */
#include "world/hud/TaskGuidTab.h"

#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

constexpr int BookPicture = 60700, GlowingPicture = 60701;
constexpr Point BookPlace{40, 110}; // from the screen's upper left
constexpr uint8_t GlowOpacity = 100;
constexpr float GlowTime = 0.3f;
constexpr Color TitleColor{254, 200, 10}, LevelColor{254, 254, 1}, FeatureColor{50, 200, 50};
// The cover, right of its spine.
constexpr Point CoverMiddle{2.5f, 0.5f}, LineStep{0, 15};
constexpr float CoverWidth = 44;

bool TaskGuidTab::init() {
    book = CCButton::buttonWithFiles(btnCallback, BookPicture, GlowingPicture);
    book->setPosition(BookPlace.x, Director::instance().size().height - BookPlace.y);
    addChild(book.get());

    const auto frame = [](int picture) { return getCCSpriteFrame(FIT_STR(std::to_string(picture), "png")); };
    // A second, faint copy of the book lies over the button and flips between its two pictures.
    // Hiding this copy stops the glow from showing while the button below stays usable.
    glow = getCCSpriteByID(BookPicture);
    glow->setPosition(book->position());
    glow->setOpacity(GlowOpacity);
    glow->run(repeatForever(animate(GlowTime, {frame(BookPicture), frame(GlowingPicture)})));
    addChild(glow.get());

    const auto addLabel = [this](const std::string& text, Color color, float size) {
        auto* label = CCLabelExt::create(text, "Arial", size);
        // All three lines start at the middle of the cover. level stays there, and showGuidAnimate
        // places the other two by it.
        label->setPosition(book->position() + CoverMiddle);
        label->setColor(color);
        label->setOutline(Black);
        addChild(label);
        return label;
    };
    title = addLabel(CCLocalizedString("GUIDE_BOOK"), TitleColor, 12);
    level = addLabel("", LevelColor, 12);
    feature = addLabel("", FeatureColor, 10);
    showGuidAnimate();
    return true;
}

void TaskGuidTab::btnCallback() { openWindow("handbook"); }

void TaskGuidTab::showGuidAnimate() {
    const CMainSceneInfo& player = *CMainSceneInfo::instance();
    const int next = player.nextGuideLevel;
    // Glow and text differ in their tests: a negative level would glow, yet show the title alone.
    glow->setVisible(next != 0);
    // With a feature ahead, title, level and feature stand 15 apart from top to bottom. Without
    // one the title takes the middle by itself.
    title->setPosition(next > 0 ? level->position() + LineStep : level->position());
    feature->setPosition(level->position() - LineStep);
    level->setVisible(next > 0);
    feature->setVisible(next > 0);
    // For a feature at level 10, a player of level 9 gets the first text and one of level 10 the
    // second.
    const char* key = player.level < next ? "GUIDE_KAIQILV" : "GUIDE_YKLV";
    level->setText(strFormat(CCLocalizedString(key), next));
    feature->setText(player.keptText2);
    // Comes last, since the width to fit depends on the texts just set.
    for (Node* line : {title.get(), level.get(), feature.get()}) shrinkToWidth(line, CoverWidth);
}
