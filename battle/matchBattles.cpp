#include "battle/matchBattles.h"

#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "battle/RowTable.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

constexpr float Gap = 4;

static void fillRow(const MatchBattle& battle, const MatchBattlesLook& look, Node* row) {
    const float y = look.rowHeight / 2;
    auto* button = textButton("S_CK", battle.watch);
    button->setScale(look.buttonScale);
    const float buttonWidth = button->contentSize().width * look.buttonScale;
    put(row, button, {look.size.width - Gap - buttonWidth / 2, y});

    auto* label = CCLabelExt::create(strFormat(CCLocalizedString("S_SLFANG"), battle.number, battle.winner),
                                     "Arial", look.fontSize);
    label->setColor(TextColor::Gold);
    label->setAnchor(0, 0.5f);
    put(row, shrinkToWidth(label, look.size.width - buttonWidth - 2 * Gap), {0, y});
}

Node* matchBattles(const std::vector<MatchBattle>& battles, const MatchBattlesLook& look) {
    auto* table = make<RowTable>(look.size, look.rowHeight);
    table->show(battles.size(),
                [battles, look](size_t index, Node* row) { fillRow(battles[index], look, row); });
    return table;
}
