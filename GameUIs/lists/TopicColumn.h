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
 *  With an `Ask` the server cuts the pages, and each answer goes to `showTitles`.
 *
 *  It lies over a page of the usual size, at the same origin. */
class TopicColumn : public Paging {
public:
    /** `choose` gets the place of the chosen title among those that the column was last given. */
    bool init(std::function<void(int topic)> choose, Ask ask = nullptr);

    /** All titles. The player stays on the same page of them, and none is chosen. Leafing chooses the first
     *  title of the new page. */
    void setTitles(std::vector<std::string> titles);
    /** A page that the server has cut; none is chosen. */
    void showTitles(int pageCount, const std::vector<std::string>& titles);

    /** The first title of the page that the player is at. */
    void chooseFirst() { press(0); }
    /** Shows a title as the chosen one, on its page, without calling `choose`. Below 0: none. */
    void mark(int topic);

private:
    Node* makeCell(int place, bool isEmpty) override;
    void press(int place);
    void markPlace(int place);

    std::function<void(int)> choose;
    bool hasAllTitles = true;
};
