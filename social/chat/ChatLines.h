#pragma once

#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "social/chat/chatText.h"

/** The list of what has been said, the newest line at the bottom. */
class ChatLines : public Node, private CMTableViewDataSource {
public:
    static constexpr size_t Most = 50;

    /** `authorId` is who has written the line, and so owns what it links to. */
    using Tapped = std::function<void(const _CSringHTML& cell, int authorId)>;
    bool init(Size view, float textWidth, Tapped tapped);

    /** Shows the messages of the store. For somebody who reads further up, their line stays in its place. */
    void reload();
    void scrollToNewest() { table->scrollToFirstIndex(); }

private:
    float cellSizeForTable(CMTableView*, unsigned row) override;
    CMTableViewCell* tableCellAtIndex(CMTableView*, unsigned row) override;
    unsigned numberOfCellsInTableView(CMTableView*) override { return rows.size(); }
    void moveDownBy(int lines);

    struct Row {
        ChatLine line;
        int authorId;
    };
    std::vector<Row> rows;  // newest first
    int16_t shownTotal = 0; // of the store, when they were filled
    float textWidth = 0;
    Tapped tapped;
    Ref<CMTableView> table;
};
