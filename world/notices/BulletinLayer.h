#pragma once

#include "GameUIs/lists/TopicColumn.h"
#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "world/notices/CBulletinData.h"

/** The notices of the game: their titles, and beside them the text of the chosen one. */
class BulletinLayer : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void showTitles(const CBulletinData& answer);
    void showNotice(int number);

    std::vector<CBulletinDetail> notices;
    Ref<TopicColumn> titles;
    Ref<CScrollTextLabel> text;
};
