/*
 * Keeps buttons in a strip or column with one marked as chosen, and drops a list of titles under
 * the chosen one. Adding, deleting, swapping or a new padding or layout ends in
 * resetMenuItemPosition, which sizes the content layer and places the buttons. A tap arrives in
 * tapped, which marks the button, closes the list and calls the selector. A picked row goes
 * through rowTapped to the chosen button's title and the list selector. The mark lives in the
 * buttons' states, while lastSelected remembers which choice was last reported or set by index.
 */
#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"

constexpr int ListTag = 100, ListenerTag = 101, RowPicture = 60169, RowPictureTag = 501;
constexpr int RowsInSight = 4;
constexpr float ListMargin = 12; // shows that a longer list goes on
constexpr Color RowColor{254, 254, 254};

// Counts bytes, not characters: 18 bytes give 0.8 and 19 give 0.7, so six Chinese characters of
// three bytes each are already written at 0.8.
float tabTitleScale(const std::string& title) {
    return title.size() > 18 ? 0.7f : title.size() > 16 ? 0.8f : title.size() > 14 ? 0.9f : 1;
}

bool CCScrollMenu::init(kCCScrollMenuLayoutType type, const Rect& frame, bool isLocked,
                        kCCScrollMenuVerticalType from) {
    // The base comes first because setLayoutType already sizes the content layer; it also reads
    // locked, and the layout reads fromTop, so both are set before it.
    CCScrollLayerExt::init(frame);
    locked = isLocked;
    fromTop = from == FromTop;
    setLayoutType(type);
    return true;
}

// --- buttons

void CCScrollMenu::addMenuItems(const std::vector<CCScrollButton*>& buttons) {
    for (CCScrollButton* button : buttons) {
        if (items.empty()) setItemSize(button->contentSize());
        button->setTag(getTagIndex());
        setTagIndex(getTagIndex() + 1);
        // The button's own handler only marks it; the selector is called from tapped and
        // setMenuItemSelected.
        button->setHandler(on(this, &CCScrollMenu::menuItemSelect));
        items.push_back(button);
        getContentLayer()->addChild(button);
    }
    resetMenuItemPosition();
    if (layout == Vertical && fromTop) showLowerEnd();
}

// The content's position is that of its upper edge, so a y equal to its height puts its lower edge
// at the bottom of the view.
void CCScrollMenu::showLowerEnd() {
    const Node* content = getContentLayer();
    setContentOffset({content->position().x, content->contentSize().height}, false);
}

bool CCScrollMenu::deleteMenuItem(int index) {
    CCScrollButton* button = getMenuItemAtIndex(index);
    if (!button) return false;
    const int tag = button->tag();
    button->removeFromParent();
    items.erase(items.begin() + index);
    // Closes the gap in the tags: when tag 1 of 0, 1, 2 goes, 2 becomes 1 and the next new button
    // gets 2.
    for (auto& item : items)
        if (item->tag() > tag) item->setTag(item->tag() - 1);
    setTagIndex(getTagIndex() - 1);
    resetMenuItemPosition();
    if (layout == Vertical) showLowerEnd();
    return true;
}

bool CCScrollMenu::swapMenuItem(int first, int second) {
    CCScrollButton *a = getMenuItemAtIndex(first), *b = getMenuItemAtIndex(second);
    if (!a || !b) return false;
    const int tag = a->tag();
    // Tags are exchanged along with the places, so each index keeps the tag it had.
    a->setTag(b->tag());
    b->setTag(tag);
    std::swap(items[first], items[second]);
    resetMenuItemPosition();
    return true;
}

CCScrollButton* CCScrollMenu::getMenuItemAtIndex(int index) const {
    return index >= 0 && index < int(items.size()) ? items[index].get() : nullptr;
}

// --- layout

void CCScrollMenu::setLayoutType(kCCScrollMenuLayoutType value) {
    layout = value;
    const bool scrolls = layout == Vertical && !locked;
    setLockHorizontal(true);
    setLockVertical(!scrolls);
    setShowsVerticalScrollIndicator(scrolls);
    resetMenuItemPosition();
}

void CCScrollMenu::setPadding(float value) {
    padding = value;
    resetMenuItemPosition();
}

// Measures first, then places, since a column from the top needs the whole height. Three buttons
// 40 high with padding 6 need 6 + 3 * 46 = 144; their middles lie at 26, 72 and 118 from the
// starting end. The content is never smaller than the menu.
void CCScrollMenu::resetMenuItemPosition() {
    const bool across = layout == Horizontal;
    const auto extent = [across](auto& item) {
        const Size size = item->box().size();
        return across ? size.width : size.height;
    };
    float end = padding;
    for (const auto& item : items) end += extent(item) + padding;
    Size content = contentSize();
    float& length = across ? content.width : content.height;
    length = std::max(length, end);
    setContentLayerSize(content);

    float cursor = padding;
    for (const auto& item : items) {
        const float middle = cursor + extent(item) / 2;
        if (across)
            item->setPosition(middle, content.height / 2);
        else
            item->setPosition(content.width / 2, fromTop ? content.height - middle : middle);
        cursor += extent(item) + padding;
    }
    setContentOffset({content.width / 2, getContentLayer()->position().y}, false);
}

// --- choosing

void CCScrollMenu::menuItemSelect(CCScrollButton* button) {
    // Leaves lastSelected alone, so a button marked only through here still calls the selector at
    // its first tap.
    setMenuItemsState(CCScrollButton::Normal);
    button->setState(CCScrollButton::Selected);
}

void CCScrollMenu::setMenuItemsState(int state) {
    for (const auto& item : items)
        if (!item->isDisabled()) item->setState(state);
}

void CCScrollMenu::setMenuItemSelected(int index, bool notify) {
    CCScrollButton* button = getMenuItemAtIndex(index);
    if (!button) return;
    closeList();
    menuItemSelect(button);
    // A repeated choice returns here even with notify set, unless CanClickRepeat is on.
    if (lastSelected == button && !getCanClickRepeat()) return;
    lastSelected = button;
    if (notify) getSelector()(button);
}

int CCScrollMenu::getMenuItemSelected() const {
    const auto found = std::ranges::find(items, CCScrollButton::Selected, &CCScrollButton::getState);
    return found == items.end() ? -1 : int(found - items.begin());
}

void CCScrollMenu::tapped(const Touch& touch) {
    const auto hit = std::ranges::find_if(
        items, [&](auto& item) { return !item->isDisabled() && item->isTouchedAt(touch.position); });
    if (hit == items.end()) return;
    CCScrollButton* button = *hit;
    // Both are read before the lines below change them. A second tap on the chosen button with the
    // list open only closes it; with the list closed it calls the selector again if CanClickRepeat
    // is on.
    const bool again = lastSelected == button, closes = getIsShowList();
    menuItemSelect(button);
    lastSelected = button;
    closeList();
    if (again && (closes || !getCanClickRepeat())) return;
    if (!getSelector()) return;
    getSelector()(button);
    Notifications::instance().post("BUTTON_CLICK");
}

void CCScrollMenu::resetSelectMenuItemTitle(const std::string& text, int index) {
    CCScrollButton* button = index == -1 ? getMenuSelectedItem() : getMenuItemAtIndex(index);
    if (!button) return;
    menuItemSelect(button);
    // An empty text still chooses the button but keeps its title.
    if (text.empty()) return;
    button->setTitle(text);
    button->setTitleScale(tabTitleScale(text));
}

// --- the list

namespace {

/** Hears of every touch on the screen, and takes none. */
class TouchListener : public Node {
public:
    bool init(std::function<void(Point)> listener) {
        heard = std::move(listener);
        setTouch(TouchMode::single, TouchPriority::MessageButton, false);
        setTouchEnabled(true);
        return true;
    }
    bool touchBegan(const Touch& touch) override { return heard(touch.position), false; }

private:
    std::function<void(Point)> heard;
};

} // namespace

void CCScrollMenu::addItemListView(const std::vector<std::string>& texts) {
    // An open list goes first, so there is one at most; empty texts do no more than close it.
    closeList();
    if (texts.empty()) return;
    listTexts = texts;
    const Size row = getItemSize();
    const int inSight = std::min<int>(texts.size(), RowsInSight);
    // Six texts with buttons of 80 by 30 give a list of 4 * 80 + 12 = 332 by 30; two texts give
    // 172.
    const Size size{row.width * inSight + ListMargin, row.height};
    list = ListView::create(size, this, ListView::Direction::horizontal);

    Node* button = getMenuSelectedItem();
    Point corner = button ? ownPoint(button->windowPoint({})) : Point{};
    // The last tabs of a window would drop theirs beyond its edge.
    const float edge = parent()->contentSize().width - position().x;
    // The edge is the parent's right side seen from the menu, which therefore needs a parent by
    // now. With a parent 320 wide and the menu at x 10 it is 310, so a list 172 wide starts at 138
    // at most.
    corner.x = std::min(corner.x, edge - size.width);
    list->setPosition(corner - Point{0, size.height});
    addChild(list.get(), 22, ListTag);
    // It covers the head of the page, so it goes when the player turns to that.
    const auto closeBeside = [this](Point place) {
        // Touches on the menu itself are left to tapped, which must still find the list open to
        // tell closing from choosing again.
        if (list && !list->isTouchedAt(place) && !isTouchedAt(place)) closeList();
    };
    addChild(make<TouchListener>(closeBeside), 0, ListenerTag);
}

// May be called with no list open. The picked row is kept, so the next list reports it until
// another is picked.
void CCScrollMenu::closeList() {
    if (list) list->removeFromParent();
    list = nullptr;
    if (Node* listener = childByTag(ListenerTag)) listener->removeFromParent();
}

Node* CCScrollMenu::rowNode(ListView*, int row) {
    Node* cell = Node::create();
    cell->setContentSize(getItemSize());
    const Point center = Rect({}, getItemSize()).center();
    Sprite* picture = getCCSpriteByID(RowPicture);
    picture->setPosition(center);
    cell->addChild(picture, 0, RowPictureTag);
    auto* text = CCLabelExt::create(listTexts[row], "Arial", 11);
    text->setPosition(center);
    text->setColor(RowColor);
    // The same scale that the text gets once it is the tab's title.
    text->setScale(tabTitleScale(listTexts[row]));
    cell->addChild(text, 1);
    return cell;
}

void CCScrollMenu::rowTapped(ListView*, int row) {
    // Stored before the selector runs, and the list closes only after it, because
    // getListItemSelected answers -1 once the list is gone. A list that the selector opens is
    // closed here too.
    pickedRow = row;
    resetSelectMenuItemTitle(listTexts[row], -1);
    CCScrollButton* button = getMenuSelectedItem();
    if (button && getListSelector()) {
        getListSelector()(button);
        Notifications::instance().post("BUTTON_CLICK");
    }
    closeList();
}

void CCScrollMenu::touchMoved(const Touch& touch) {
    // The list hangs on the menu, not on the content layer, so it wouldn't follow a dragged
    // column. A move by (10, 12) is 15.6 points and keeps it; (12, 12) is 17 and closes it.
    if ((touch.position - touch.start).length() > DragStart) closeList();
    CCScrollLayerExt::touchMoved(touch);
}
