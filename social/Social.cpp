#include "social/Social.h"

#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "social/relations/RelationUIModel.h"

void addSocial() {
    addPages({
        {22, make<FriendSysLayer>},
        {23, make<BlackRelationView>},
    });
    addWindows({
        {"relations", [](int) { make<RelationUIModel>(); }},
    });
}
