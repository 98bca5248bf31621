#pragma once

#include "GameUIs/windows/ModelView.h"

/** The rules of the hunt for souls. */
class HuntGodIntro : public ModelView {
public:
    static HuntGodIntro* create() { return make<HuntGodIntro>(); }
    bool init() override;

    /** Shows another row of the table of texts; nothing, if there is no such row. */
    void initIntroLabel(int textId);

private:
    Weak<Label> text;
};
