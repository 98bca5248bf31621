#pragma once

#include "GameUIs/lists/TopicColumn.h"
#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"

/** The notices of the game: their titles, and beside them the text of the chosen one. */
class BulletinLayer : public ModelView {
public:
    bool init() override;
    void cmdHandle(ByteArray* packet) override;

private:
    void showNotice(int number);
    Ref<TopicColumn> titles;
    Ref<CScrollTextLabel> text;
};
