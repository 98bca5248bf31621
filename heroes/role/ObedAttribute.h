#pragma once

#include "GameUIs/windows/ModelView.h"
#include "heroes/role/RoleSheet.h"

/** The attributes of the player who is looked at (`CLookUserInfo`). One can befriend them and write to them. */
class ObedAttribute : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void befriend();
    void write();

    int userId = 0;
    std::string name;
    Ref<RoleSheet> sheet;
};
