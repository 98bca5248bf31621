#pragma once

#include "GameUIs/lists/Picker.h"
#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "core/net/Sent.h"
#include "heroes/skills/records.h"

/** The window in which a hero's skill is upgraded or washed: what it is, what it can become, and the goods
 *  that this takes. Making one opens it; after a success it closes and calls `changed`. */
class GeneralLayer : public Picker, private CSelectMenuDelegate, private CMTableViewDataSource {
public:
    bool init(int heroId, const CpetSkillUpData& upgrade, std::function<void()> changed);
    bool init(int heroId, const CPetSkillClearData& wash, std::function<void()> changed);

private:
    void build(int skillId, const char* headingKey, const char* confirmKey, std::function<void()> changed);
    void showTarget(size_t index);
    void showNeeds(const std::vector<CPetSkillNeedItem>& needs);

    void btnSelected(CSelectMenu*, int index) override { showTarget(index); }
    unsigned numberOfCellsInTableView(CMTableView*) override { return unsigned(results.size()); }
    float cellSizeForTable(CMTableView*, unsigned) override;
    CMTableViewCell* tableCellAtIndex(CMTableView* table, unsigned index) override;

    std::function<Sent()> send;
    std::vector<CPetSkillNum> targets;
    int advanceId = 0; // of the chosen one
    std::vector<CPetSkillSelectList> results;
    Ref<Node> goods;
    Ref<CCButton> confirm;
};
