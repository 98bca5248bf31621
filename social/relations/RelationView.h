#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/PagedList.h"
#include "core/data/CFriendListData.h"

struct Relation;

/** People whom the player knows: the friends, or those on the blacklist. They are added by name, removed
 * after a question, and looked at with a tap on the portrait. Friends get letters, too. */
class RelationView : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

protected:
    explicit RelationView(const Relation& relation) : relation(relation) {}

private:
    void showPeople(const CFriendListData& people);
    void fillRow(const CFriendDetailData& person, TableCellLayer* row);
    void added(const StatusMessage& result);
    void removed(const StatusMessage& result);

    void add();
    void remove(const CFriendDetailData& person);
    void writeTo(const std::string& name);
    void selectGoods() override;

    const Relation& relation;
    Ref<PagedList> list;
};

class FriendSysLayer : public RelationView {
public:
    FriendSysLayer();
};

class BlackRelationView : public RelationView {
public:
    BlackRelationView();
};
