#pragma once

#include "GameUIs/Page.h"

/** What shall grow on a free plot: materials, or a hero's experience? It is open as soon as it is made. */
class GainsModel : public ModelView {
public:
    bool init() override;
    void setPlace(int row) { place = row; }

private:
    void goOn();

    int place = 0;
};
