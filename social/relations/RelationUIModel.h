#pragma once

#include "GameUIs/windows/ModelUIView.h"
#include "social/relations/RelationView.h"

/** The friends and the blacklist in a window of their own, which the window of another player brings back. */
class RelationUIModel : public ModelUIView {
public:
    bool init() {
        return openWith({{"M_H_HYOU", make<FriendSysLayer>}, {"M_H_HMDAND", make<BlackRelationView>}});
    }
};
