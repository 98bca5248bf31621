/*
 * Shows the saved accounts in a panel as high as its rows need, and hands a tapped or deleted one
 * to the two listeners. It works on its own copy of the shared list, taken by each `build`, so a
 * row's index holds until the next one. A deletion changes the file first, then tells the
 * listener, then builds the panel again, or closes it when nothing is left.
 */
#include "login/accounts/SavedAccountList.h"

#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"

constexpr Rect Room{181, 182, 155, 100};
constexpr Size RowSize{150, 26}, DeleteArea{28, 26};
constexpr float Margin = 3, NameLeft = 6, NameWidth = 112, DeleteX = 135;
constexpr int FramePicture = 60271, DeletePicture = 60205;

bool SavedAccountList::init(Listener onChosen, Listener onDeleted) {
    CCModalLayer::init({});
    chosen = std::move(onChosen);
    deleted = std::move(onDeleted);
    build();
    return true;
}

void SavedAccountList::build() {
    if (panel) panel->removeFromParent();
    accounts = LoginPsPData::instance()->accounts;
    // Three accounts make 3 * 26 + 2 * 3 = 84; from four on the height stays at 100.
    const Size size{Room.width, std::min(Room.height, RowSize.height * float(accounts.size()) + 2 * Margin)};
    panel = put(this, Node::create(), Room.origin());
    put(panel.get(), DecoratedBox::decoratedBoxWithFile(FramePicture, size.width, size.height),
        Rect({}, size).center());
    put(panel.get(), ListView::create({RowSize.width, size.height - 2 * Margin}, this), {Margin, Margin});
}

Node* SavedAccountList::rowNode(ListView*, int index) {
    const PSPDetail& saved = accounts[index];
    Node* row = Node::create();
    row->setContentSize(RowSize);
    auto* name = shrinkToWidth(CCLabelExt::create(saved.passport, "Arial", 15), NameWidth);
    put(row, name, {NameLeft, RowSize.height / 2})->setAnchor(0, 0.5f);
    // The handler keeps a copy, because `build` replaces the vector into which `saved` refers.
    auto* cross = CCButton::buttonWithFiles(on(this, [this, saved] { deletePsport(saved); }), DeletePicture);
    put(row, cross, {DeleteX, RowSize.height / 2})->setContentSize(DeleteArea);
    return row;
}

void SavedAccountList::rowTapped(ListView*, int row) {
    chosen(accounts[row]);
    dimiss();
}

void SavedAccountList::deletePsport(const PSPDetail& saved) {
    LoginPsPData::remove(saved.passport);
    deleted(saved);
    LoginPsPData::instance()->accounts.empty() ? dimiss() : build();
}
