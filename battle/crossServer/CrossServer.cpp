/*
 * Makes the contest reachable in two ways: as pages numbered 31 to 34, and as four tabs of the
 * window opened by the name "crossServer".
 */
#include "battle/crossServer/CrossServer.h"

#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "battle/crossServer/BattleFieldLayer.h"
#include "battle/crossServer/ServerPKLyaer.h"

// Returns a maker, not a page, so a table is built for its area only when the maker is called.
static std::function<ModelView*()> tableOf(int area) {
    return [area] { return make<BattleFieldLayer>(area); };
}

/** The same pages under tabs of their own. */
struct ServerPKModal : ModelUIView {
    bool init() override {
        return openWith({{"S_KFZ", ServerPKLyaer::create},
                         {"S_BF", tableOf(0)},
                         {"S_XB", tableOf(1)},
                         {"S_SB", tableOf(2)}});
    }
};

void addCrossServer() {
    addPages({{31, ServerPKLyaer::create}, {32, tableOf(0)}, {33, tableOf(1)}, {34, tableOf(2)}});
    addWindows({{"crossServer", [](int) { make<ServerPKModal>(); }}});
}
