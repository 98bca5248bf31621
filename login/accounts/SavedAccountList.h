#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "login/accounts/SavedAccounts.h"

/** The saved accounts above the account field, each with a cross that deletes it. A choice closes the list,
 *  and so does a touch beside it. */
class SavedAccountList : public CCModalLayer, public ListViewDelegate {
public:
    using Listener = std::function<void(const PSPDetail&)>;
    bool init(Listener onChosen, Listener onDeleted);

    int rowCount(ListView*) override { return int(accounts.size()); }
    Node* rowNode(ListView*, int row) override;
    void rowTapped(ListView*, int row) override;
    void touchEnded(const Touch&) override { dimiss(); }

private:
    void build();
    void deletePsport(const PSPDetail& saved);

    Listener chosen, deleted;
    std::vector<PSPDetail> accounts;
    Weak<Node> panel;
};
