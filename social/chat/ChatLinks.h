#pragma once

#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "SkeletonFramework/UIWrapper/CStringHTMLCache.h"

struct StatusMessage;

/** What a tap into a chat line leads to: the popup of an item or a hero, a team, or the menu of a name.
 *  It lies on a chat view, and shows nothing while that is closed. */
class ChatLinks : public Node, private CSelectMenuDelegate {
public:
    /** `copyName` puts a name into the view's input. */
    bool init(bool goodsAsList, std::function<void(const std::string&)> copyName);

    void follow(const _CSringHTML& cell, int authorId);

private:
    void showHero(int heroId, int ownerId);
    void showItem(int itemId, int ownerId);
    void joinedTeam(const StatusMessage& result);
    void openNameMenu(const _CSringHTML& cell);
    void btnSelected(CSelectMenu*, int entry) override;
    void addTo(int relation);

    bool goodsAsList = false;
    std::function<void(const std::string&)> copyName;
    Ref<CSelectMenu> nameMenu;
    int userId = 0; // whom the menu is about
    std::string name;
};
