#pragma once

#include "GameUIs/lists/Grid.h"
#include "GameUIs/lists/Picker.h"

struct CFriendDetailData;
struct CFriendListData;

/** The friend picker: five friends a page. A tap on one hands them over and closes it.
 *
 *      PopEmailFriLayer::create(on(this, &WriteEmailLayer::setFriendID));
 */
class PopEmailFriLayer : public Picker {
public:
    using Choose = std::function<void(int userId, const std::string& name)>;
    static PopEmailFriLayer* create(Choose choose) { return make<PopEmailFriLayer>(std::move(choose)); }
    bool init(Choose choose);

private:
    void showFriends(const CFriendListData& page);
    void fillRow(const CFriendDetailData& person, Node* row);

    Choose choose;
    Ref<SlotGrid> rows;
    Ref<Node> nobody;
};
