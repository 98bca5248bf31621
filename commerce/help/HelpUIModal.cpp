/*
 * Opens five tabs and starts on the help or the sign-in, depending on the topic. If the guide is
 * at one of two steps, the matching tab gets the guide's mark, which goes when that tab is
 * pressed.
 */
#include "commerce/help/HelpUIModal.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/PageRegistry.h"
#include "commerce/help/ActivityView.h"
#include "commerce/help/HelpView.h"
#include "commerce/rewards/RewardModel.h"
#include "commerce/rewards/SignModel.h"

constexpr int HomeLandTopic = 52;
constexpr int VipPage = 27;
// Has to follow the order of the tabs in openWith, since both the selection and the guide's mark
// go by index.
enum TabIndex { HelpTab, VipTab, BulletinTab, SignTab, RewardsTab };

/** The tab that the guide points at while the server wants a feature explained. */
constexpr struct {
    int feature, step;
    TabIndex tab;
} Marks[] = {{8, 1, VipTab}, {11, 6, RewardsTab}};

bool HelpUIModal::init(int startTopic) {
    const bool opensOnHelp = startTopic == HomeLandTopic;
    openWith({{"C_J_BZJM", [startTopic] { return HelpView::create(HelpView::Topics, startTopic); }},
              {"C_J_VIPSM", pageMaker(VipPage)},
              {"C_J_HDJM", ActivityView::create},
              {"M_M_QD", SignModel::create},
              {"M_M_TSQD", RewardModel::create}},
             opensOnHelp);
    if (!opensOnHelp) getTabMenu()->setMenuItemSelected(SignTab, true);
    pointGuide();
    return true;
}

void HelpUIModal::pointGuide() {
    for (const auto& mark : Marks) {
        if (!BeginnersGuide::checkGuideIndex(mark.feature, mark.step)) continue;
        markedTab = getTabMenu()->getMenuItemAtIndex(mark.tab);
        BeginnersGuide::instance()->setMainNode(markedTab.get());
        BeginnersGuide::instance()->setRectByButton(markedTab.get());
    }
}

void HelpUIModal::btnEvent(CCScrollButton* tab) {
    if (markedTab == tab) BeginnersGuide::removeFlagAndArrow();
    // Forgotten at the first press of whichever tab, so a later one no longer touches the guide.
    markedTab = nullptr;
    ModelUIView::btnEvent(tab);
}
