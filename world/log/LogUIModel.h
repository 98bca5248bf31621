#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** The window that reply 9200 opens: combining, the questions of the help, and a tab for each kind of entry. */
class LogUIModel : public ModelUIView {
public:
    bool init() override;
};
