#pragma once

#include "GameUIs/windows/ModelUIView.h"
#include "commerce/rewards/AchievementModal.h"

/** The achievements in a window of their own, which an NPC opens. */
class AchievementUIModal : public ModelUIView {
public:
    bool init() { return openWith({{"C_CJ", AchievementModal::create}}); }
};
