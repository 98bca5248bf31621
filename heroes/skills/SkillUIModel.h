#pragma once

#include "GameUIs/windows/ModelUIView.h"
#include "heroes/skills/PetInfoSkill.h"
#include "heroes/skills/PlayerSkill.h"

/** The skills of the role and of the heroes in one window, without the server's table. */
struct SkillUIModel : ModelUIView {
    bool init() {
        return openWith({{"M_K_RWJNENG", PlayerSkill::create}, {"M_K_CWJNENG", PetInfoSkill::create}});
    }
};
