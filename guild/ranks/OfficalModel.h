#pragma once

#include "GameUIs/windows/OtherUIModel.h"

/** The window of the ranks, with the government's shop under its second tab. */
class OfficalModel : public OtherUIModel {
public:
    bool init() override {
        constexpr int RanksPage = 46, ShopPage = 47, GovernmentShop = 5;
        return OtherUIModel::init(
            {{.title = "F_GZHI", .interfaceId = RanksPage},
             {.title = "F_GFSC", .interfaceId = ShopPage, .pageExtra = GovernmentShop}});
    }
};
