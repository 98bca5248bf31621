/*
 * Shows the stored chat messages as a scrolling table. `reload` turns the store into rows, newest
 * first, and then either follows the newest line or keeps the reader's place; the table asks back
 * for heights and cells by row. A tap goes from the label to its cell, which adds the author and
 * passes it on.
 */
#include "social/chat/ChatLines.h"

#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "core/data/CChatMsgInfo.h"
#include "core/data/CMainSceneInfo.h"

constexpr int FontSize = 12;
constexpr float ReadingUp = 20; // scrolled further, the player is reading older lines

namespace {

/** It knows its own author: the store may have moved on by the time of a tap. */
struct LineCell : CMTableViewCell, CCLabelExtHTMLDelegate {
    void ccLabelExtHTMLTouchedEnded(CCLabelExtHTML*, const _CSringHTML& cell) override {
        tapped(cell, authorId);
    }
    ChatLines::Tapped tapped;
    int authorId = 0;
};

} // namespace

bool ChatLines::init(Size view, float width, Tapped onTap) {
    textWidth = width;
    tapped = std::move(onTap);
    table = CMTableView::create(this, view);
    addChild(table);
    return true;
}

void ChatLines::reload() {
    const CChatMsgInfo& store = *CChatMsgInfo::instance();
    const std::vector<CChatMsgDetail>& messages = store.messages;
    // The cast keeps the difference right when the 16-bit count wraps: from 32767 to -32766 is 3
    // new lines.
    const int added = int16_t(store.total - std::exchange(shownTotal, store.total));
    rows.clear();
    for (auto message = messages.rbegin(); message != messages.rend() && rows.size() < Most; ++message) {
        // An own copy of a private line names its receiver as the sender, so the author is the
        // player.
        const int authorId =
            message->kind == OwnCopy ? CMainSceneInfo::instance()->userId : message->senderId;
        rows.push_back({renderLine(*message), authorId});
    }
    // Further up means a more negative offset: -15 still follows the newest line, -40 counts as
    // reading.
    const bool isReading = table->offset().y < -ReadingUp;
    table->reloadData();
    isReading ? moveDownBy(added) : scrollToNewest();
    CStringHTMLCache::shareStringHTMLCache()->removeUnuseTexture();
}

/** New lines push the older ones up. */
void ChatLines::moveDownBy(int lines) {
    // New lines are the first rows, so their heights are what the old ones have moved by. Three
    // lines of 15 take an offset of -40 to -85.
    float height = 0;
    for (int row = 0; row < lines; ++row) height += table->getHeightOfIndex(row);
    table->setOffset(table->inRange(table->offset() - Point{0, height}));
}

float ChatLines::cellSizeForTable(CMTableView*, unsigned row) {
    // Measured with the same font, size and width as the label in `tableCellAtIndex`; if they
    // differed, rows would overlap or gape.
    return CStringHTMLCache::shareStringHTMLCache()->getVectorHeightByWidth(rows[row].line.cells, "Arial",
                                                                            FontSize, textWidth);
}

CMTableViewCell* ChatLines::tableCellAtIndex(CMTableView*, unsigned row) {
    const auto& [line, authorId] = rows[row];
    auto* cell = make<LineCell>();
    cell->tapped = tapped;
    cell->authorId = authorId;
    auto* label =
        CCLabelExtHTML::create(line.cells, {textWidth, 0}, Align::left, "Arial", FontSize, line.color);
    label->setDelegate(cell);
    cell->addChild(label);
    cell->setContentSize(label->contentSize());
    return cell;
}
