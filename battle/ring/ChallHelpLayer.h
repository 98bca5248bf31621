#pragma once

#include "GameUIs/windows/ModelView.h"

/** The rules of the rings, as the server's table of texts has them. */
class ChallHelpLayer : public ModelView {
public:
    bool init() override;
};
