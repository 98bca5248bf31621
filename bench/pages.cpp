#include "bench/Benchmark.h"

#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "GameUIs/windows/WayBack.h"
#include "bench/DrawCalls.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "core/findBy.h"
#include "core/net/NetService.h"
#include "core/update/GameResManager.h"
#include "engine/Glyphs.h"
#include "sample/world/tables.h"

#include <map>
#include <span>
#include <thread>

constexpr int PageCount = 99, OtherPlayer = 901, FairArena = 1;
constexpr int Tries = 3, Slowest = 3;

static void open(int interfaceId) {
    USERID = OtherPlayer;
    FATypeID = FairArena;
    if (const CPageInfo* row = findBy(sample::tables::pages, &CPageInfo::interfaceId, interfaceId))
        make<ModelUI>(row->windowType, row->windowPage, interfaceId, true, row->title);
    else
        make<OtherUIModel>(std::vector<CPageInfo>{{.interfaceId = interfaceId}});
}

/** Hands out all answers, also those that they ask for. Returns the time without the waits for the server. */
static double hearAnswers() {
    NetService& net = *NetService::Instance();
    double time = 0;
    do {
        while (net.isTransferring()) std::this_thread::sleep_for(std::chrono::microseconds(200));
        time += milliseconds([] { Director::instance().step(); });
    } while (net.busy());
    return time;
}

static void closeAndForget() {
    CPublicData::instance()->setWindowsID(WindowId::None);
    ModelUIView::closeAllModelUI();
    for (int frame = 0; frame < 60; ++frame) hearAnswers();
    GameResManager::Instance()->clearCCBinDatas();
    FrameCache::instance().removeUnused();
    TextureCache::instance().removeUnused();
    Glyphs::instance().removeUnused();
}

void comparePages(const std::string& kind, SDL_Renderer* renderer) {
    const auto draw = [&] { drawFrame(renderer); };
    std::vector<double> cityFrames;
    std::map<int, std::vector<double>> tries; // by the page's id
    std::pair<size_t, int> fullest;           // draw calls, with the page's id
    // In rounds, so that a page's tries neither warm each other up nor meet the same disturbance.
    for (int round = 0; round < Tries; ++round)
        for (int id = 1; id <= PageCount; ++id) {
            closeAndForget();
            draw();
            cityFrames.push_back(milliseconds(draw));
            // Building the window counts too, though a player has that behind them when the answer comes.
            double time = milliseconds([&] { open(id); });
            time += hearAnswers();
            tries[id].push_back(time + milliseconds(draw));
            if (round == Tries - 1) fullest = std::max(fullest, {record(draw).size(), id});
        }
    std::vector<std::pair<double, int>> times;
    for (const auto& [id, ofPage] : tries) times.emplace_back(median(ofPage), id);
    std::ranges::sort(times, std::greater());
    for (const auto& [time, id] : std::span(times).first(Slowest))
        report("open-page-" + std::to_string(id) + "-" + kind, time, median(cityFrames));

    closeAndForget();
    open(fullest.second);
    for (int frame = 0; frame < 60; ++frame) hearAnswers();
    compareScene("fullest-page-" + std::to_string(fullest.second) + "-" + kind, renderer);
    closeAndForget();
}
