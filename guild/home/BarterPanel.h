#pragma once

#include "GameUIs/lists/PagedList.h"
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "guild/home/PageReplies.h"

/** The consignments of the material market, by what they offer and what they ask. The player touches one and
 *  buys it. It lies over the market's page, at the same origin. */
class BarterPanel : public Node, public CSelectMenuDelegate {
public:
    bool init() override;
    /** At the page that was shown last. */
    void reload() { list->reload(); }
    void removeRows();

    /** The row at a point of the page, or none. */
    void chooseAt(Point place);
    void chooseNone() { chooseRow({}); }

private:
    void showConsignments(const MaterialSaleData& page);
    void chooseRow(std::optional<size_t> row);
    void btnSelected(CSelectMenu* chooser, int index) override;
    void buy();

    int offeredFilter = AnyMaterial, askedFilter = AnyMaterial;
    MaterialSaleData shown;
    std::optional<size_t> chosen;

    Ref<PagedList> list;
    Weak<CSelectMenu> offeredChooser;
    Weak<Node> highlight, nothing;
};
