#pragma once

#include "GameUIs/lists/Paging.h"

/** The column at the left of pages with much to read: up to five titles, of which one is chosen, and pages to
 * leaf through when there are more. The chosen topic stands to its right.
 *
 *      topics = make<TopicColumn>(on(this, &BulletinLayer::showNotice));
 *      addChild(topics.get(), 1);
 *      topics->setTitles({"公告", "活动"});
 *      topics->chooseFirst();
 *
 *  It lies over a page of the usual size, at the same origin. */
class TopicColumn : public Paging {
public:
    /** `choose` gets the place of the chosen title among all. */
    bool init(std::function<void(int topic)> choose);

    /** The player stays on the same page of titles, and none is chosen. */
    void setTitles(std::vector<std::string> titles);
    /** The first title of the page that the player is at. */
    void chooseFirst() { press(0); }

private:
    Node* makeCell(int place, bool isEmpty) override;
    void press(int place);

    std::function<void(int)> choose;
};
