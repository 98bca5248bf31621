/*
 * Puts together the tabs of a window: two fixed pages, then one LogLayer for each kind of entry in
 * LogInfoData.
 */
#include "world/log/LogUIModel.h"

#include "GameUIs/windows/PageRegistry.h"
#include "core/data/LogInfoData.h"
#include "world/log/LogLayer.h"

constexpr int CombiningPage = 16, CombiningHelpPage = 17;

static const char* titleOf(int kind) {
    switch (kind) {
    case LogLayer::Places:
        return "M_R_XRZHI";
    case LogLayer::Functions:
        return "M_R_XRZHI1";
    case LogLayer::News:
        return "M_R_XRZHI2";
    default:
        return "";
    }
}

bool LogUIModel::init() {
    std::vector<Tab> tabs = {{"S_WPHC", pageMaker(CombiningPage)}, {"S_GSSM", pageMaker(CombiningHelpPage)}};
    int place = 0;
    // LogLayer wants the position in types, not typeId. Each maker keeps its own copy of place, so
    // the third tab makes type 0 and the fourth type 1.
    for (const LogInfoType& kind : LogInfoData::instance()->types)
        tabs.push_back({titleOf(kind.typeId), [type = place++] { return make<LogLayer>(type); }});
    return openWith(std::move(tabs));
}
