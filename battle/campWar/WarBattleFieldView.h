#pragma once

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"

class RowTable;
struct CampBattleField;

/** The battlefield: a window over that of the camp war, with the war's battles to watch. */
class WarBattleFieldView : public CCModalLayer {
public:
    static WarBattleFieldView* initWarBattleFieldView(const std::string& campId) {
        return make<WarBattleFieldView>(campId);
    }
    bool init(const std::string& campId);

private:
    void gameAction();
    void showBattles(const CampBattleField& field);

    std::string campId;
    Weak<RowTable> table;
};
