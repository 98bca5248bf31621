#pragma once

#include "GameUIs/lists/BarePager.h"
#include "heroes/role/records.h"

/** The window in which the player wears one of the role's titles, or none. It shows two to a page. */
class Designation : public Node {
public:
    /** `listed` hears of every page that comes, and so of every change. */
    static void open(std::function<void()> listed);
    bool init(std::function<void()> listed);

private:
    void showTitles(const CTitleInfoData& reply);
    void addRow(int index, const std::string& name, const CTitleInfoDetail& title);
    void wear(int skillId);

    std::function<void()> listed;
    Ref<BarePager> pager;
    Ref<Node> rows;
};
