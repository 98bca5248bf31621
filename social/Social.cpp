#include "social/Social.h"

#include "GameUIs/PageRegistry.h"
#include "GameUIs/Windows.h"
#include "social/RelationUIModel.h"

void addSocial() {
    addPages({
        {22, make<FriendSysLayer>},
        {23, make<BlackRelationView>},
    });
    windows["relations"] = [](int) { make<RelationUIModel>(); };
}
