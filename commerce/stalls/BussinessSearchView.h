#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"

struct CBussinessSearchBig;
struct CBussinessSearchSmall;

/** Finds the stalls that sell a kind of goods. Three columns lead to the kind; the fourth has the stalls, and
 *  opens them. */
class BussinessSearchView : public ModelView {
public:
    bool init() override;
    /** Shows what the last search has found. */
    void loadBussiness();

private:
    enum Column { Categories, SubCategories, Kinds, Results, ColumnCount };
    /** In place of what the column had. `chosen` gets a button's index. */
    void fill(Column column, const std::vector<CCScrollButton*>& buttons, std::function<void(int)> chosen);
    template <class Row, class Chosen>
    void list(Column column, const std::vector<Row>& rows, std::string Row::* name, Chosen chosen);

    void reloadMenu2(const CBussinessSearchBig& category);
    void reloadMenu3(const CBussinessSearchSmall& subCategory);
    void searchCallBack();
    void clickEvent(int ownerId);

    std::array<Weak<CCScrollMenu>, ColumnCount> menus;
    std::optional<int> kind; // outlasts the choice of another category
};
