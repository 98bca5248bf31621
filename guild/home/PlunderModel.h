#pragma once

#include "GameUIs/lists/PagedList.h"
#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CSwitchButton.h"
#include "guild/home/PageReplies.h"

/** The players whose home lands can be plundered. Choosing one leads there, where a tap on a plot begins the
 *  fight for it. */
class PlunderModel : public ModelView, public CSwitchButtonDelegate {
public:
    bool init() override;
    void startGameAction() override;

private:
    void showTargets(const CPlunderFamily& homes);
    void fillRow(const PlunderTarget& target, Node* row);

    void stateSwitch(Object*) override;
    void goTo(int ownerId);

    Ref<PagedList> list;
    Ref<CSwitchButton> filter;
};
