#pragma once

#include "GameUIs/windows/ModelView.h"

struct COfficialInfoDetail;

/** The ranks of the government and of the jianghu, side by side: the player exchanges points for one, looks
 *  at their points, and collects the reward for what they hold. */
class PopOfficalLayer : public ModelView {
public:
    bool init() override;

    struct Column;

private:
    void addColumn(const Column& column);
    void buy(const COfficialInfoDetail& rank, const char* questionKey);
    void collect();
};
