/*
 * Builds the window about another player from five pages and, when it closes, brings back the
 * window it was opened from. Each page gets a factory bound to the user id. The two closing
 * callbacks share the window id in the client state: the first reads it to find what to reopen,
 * the second clears it.
 */
#include "heroes/observing/ObPlayerUIModel.h"

#include "GameUIs/windows/WayBack.h"
#include "heroes/detail/HeroDetailView.h"
#include "heroes/observing/ObservedPlayer.h"
#include "heroes/skills/PetInfoSkill.h"
#include "heroes/skills/PlayerSkill.h"
#include "heroes/souls/ObPlayerSoul.h"

/** By the id that they leave in the client state. */
constexpr std::pair<int, const char*> Openers[] = {{WindowId::Friends, "relations"},
                                                   {WindowId::Ranking, "ranking"}};

template <class Page>
static auto pageAbout(int userId) {
    // The id is set before the page is handed over, because ObservedPlayer, for one, sends it with
    // its first request.
    return [userId] {
        Page* page = make<Page>();
        page->setLookUserID(userId);
        return page;
    };
}

bool ObPlayerUIModel::init(int userId) {
    return openWith({
        {"M_M_CKZB", pageAbout<ObservedPlayer>(userId)},
        {"M_M_CKYS", pageAbout<ObPlayerSoul>(userId)},
        {"M_M_CKCW", pageAbout<ObPetInfoLayer>(userId)},
        {"M_C_CWJNENG", pageAbout<PetInfoSkill>(userId)},
        {"M_K_RWJNENG", pageAbout<PlayerSkill>(userId)},
    });
}

void ObPlayerUIModel::notifyCCModalLayerWillDimiss(CCModalLayer* layer) {
    UIViewControll::updataAllData();
    ModelUIView::notifyCCModalLayerWillDimiss(layer);
    for (const auto& [id, window] : Openers)
        if (id == CPublicData::instance()->getWindowsID()) return openWindow(window);
}

void ObPlayerUIModel::notifyCCModalLayerDidDimiss(CCModalLayer* layer) {
    ModelUIView::notifyCCModalLayerDidDimiss(layer);
    // Clearing the id any earlier would leave notifyCCModalLayerWillDimiss() nothing to match with
    // Openers.
    CPublicData::instance()->setWindowsID(WindowId::None);
}
