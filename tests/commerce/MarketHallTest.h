#pragma once

#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

/** The veteran of account "one", whose display asks for their money after a purchase. */
class MarketHallTest : public GameTest {
protected:
    MarketHallTest() {
        sample::tables::load();
        UIViewControll::instance();
        play("settle");
    }
    /** Since the last time that anything was found. */
    bool sent(int action) { return server.sent({{"ActionId", std::to_string(action)}}); }

    sample::Player& me = enter("one");
};
