#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/TopicColumn.h"
#include "commerce/help/records.h"

/** The help: its topics in a column, and beside it the article of the chosen one. Below the article stand its
 *  entries, six at a time, with links that take the player to where each is found. */
class HelpView : public ModelView {
public:
    /** Which topics the server lists. */
    enum HelpType { Topics = 0, Combining = 7 };

    /** A start topic above 0 is shown in place of the first, once. */
    static HelpView* create(HelpType type = Topics, int startTopic = -1) {
        return make<HelpView>(type, startTopic);
    }
    bool init(HelpType type, int startTopic);
    void startGameAction() override;
    void lookAgain() override { // no deed changes what the player reads
        if (article->children().empty()) startGameAction();
    }

private:
    void showTopics(const CHelpInfoData& answer);
    void askForArticle(int topicId);
    void showArticle(const CHelpGetData& answer);
    void showEntries(int page);
    Node* link(int sceneId);

    void skipMap(int sceneId);

    int startTopic = -1;
    std::vector<CHelpInfoDetail> topics;
    std::vector<CHelpGetDetail> entries;

    Ref<TopicColumn> column;
    Ref<Node> article; // with its entries and their pager
    Weak<Node> entryRows;
};
