/*
 * Shows a column of titles with the text of the chosen notice beside it. The first start asks the
 * server, showTitles keeps the answer and fills the column, and each choice comes back to
 * showNotice as a number.
 */
#include "world/notices/BulletinLayer.h"

#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/requests/WorldRequests.h"
#include "core/text/CCLocalizedString.h"

constexpr Point HeadingPlace{212.5f, 240};
constexpr float HeadingSize = 14;
constexpr Rect TextPlace{135, 10, 275, 220};

bool BulletinLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, CCLabelExt::create(CCLocalizedString("W_M_GGAO"), "Arial", HeadingSize), HeadingPlace, 1)
        ->setColor(TextColor::Gold);
    titles = put(this, make<TopicColumn>(on(this, &BulletinLayer::showNotice)), {}, 1);
    text = CScrollTextLabel::CScrollTextLabelWithFrame(TextPlace);
    addChild(text, 1);
    return true;
}

void BulletinLayer::startGameAction() {
    ModelView::startGameAction();
    // Who comes back from another tab reads on where they were.
    if (notices.empty()) GameAction::Action5009().then(this, &BulletinLayer::showTitles);
}

void BulletinLayer::showTitles(const CBulletinData& answer) {
    // Kept as a copy, since showNotice needs the contents long after the answer is gone. The
    // titles below are taken in the same order, so a title's number is also its notice's index.
    notices = answer.notices;
    std::vector<std::string> list;
    for (const CBulletinDetail& notice : notices) list.push_back(notice.title);
    titles->setTitles(std::move(list));
    titles->chooseFirst();
}

// at throws for a number outside the list, so the column must hold exactly the titles of notices.
void BulletinLayer::showNotice(int number) { text->setContent(notices.at(number).content); }
