/*
 * Opens the role's windows by naming their tabs and the makers of their pages. When the beginner's
 * guide has reached the lineup or the skills, the first window points it at that tab, and a press
 * on a tab takes the pointer away.
 */
#include "heroes/role/roleWindows.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/PageRegistry.h"
#include "heroes/role/ObedAttribute.h"
#include "heroes/role/PlayerScore.h"

// Tabs count from 0, while the numbers given to pageMaker below count from 1.
constexpr int LineupTab = 1, SkillsTab = 4;
constexpr int LineupGuide = 8, SkillsGuide = 11; // as the main scene's data names them

bool PlayerUIModel::init() {
    openWith({{"M_M_RWSXING", pageMaker(1)},
              {"M_M_BZHEN", pageMaker(2)},
              {"M_M_SJZF", pageMaker(3)},
              {"M_M_RWPF", make<PlayerScore>},
              {"M_M_JNENG", pageMaker(5)}});
    // Comes after openWith, which sets up the tabs that pointAt looks up.
    if (BeginnersGuide::checkGuideIndex(LineupGuide, 1)) pointAt(LineupTab);
    if (BeginnersGuide::checkGuideIndex(SkillsGuide, 6)) pointAt(SkillsTab);
    return true;
}

void PlayerUIModel::pointAt(int tab) {
    Node* button = getTabMenu()->getMenuItemAtIndex(tab);
    BeginnersGuide::instance()->setMainNode(button);
    BeginnersGuide::instance()->setRectByNode(button);
}

void PlayerUIModel::btnEvent(CCScrollButton* tab) {
    BeginnersGuide::removeFlagAndArrow();
    ModelUIView::btnEvent(tab);
}

bool ObedAttributeWindow::init() { return openWith({{"M_M_RWSXING", make<ObedAttribute>}}); }
