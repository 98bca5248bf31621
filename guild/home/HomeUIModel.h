#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** The home land's pages in the registry. */
namespace HomePage {
constexpr int Buildings = 59, WareHouse = 60, Market = 61, Pills = 62, Plunder = 63;
constexpr int Planting = 64, HeroPlanting = 65;
constexpr int Events = 1100; // no row of the server's table names it
} // namespace HomePage

/** The window of the home land: one tab, with one of its pages. */
class HomeUIModel : public ModelUIView {
public:
    static void showEvents() { open("J_Y_EVENT", HomePage::Events); }
    static void showPlunderList() { open("J_Y_PLUNDER", HomePage::Plunder); }
    static void showMakeView() { open("J_Y_MAKE", HomePage::Pills); }
    static void showWareHouse() { open("J_Y_WARE", HomePage::WareHouse); }
    static void showBuilded() { open("J_Y_BUILD", HomePage::Buildings); }
    static void showSaleMetar() { open("J_Y_MMARKET", HomePage::Market); }

    /** What the player chooses for a plot; not the numbers of `SeedType`. */
    enum PlotKind { ForMaterial = 0, ForHero = 1 };
    static void showPlant(int place, int kind);

    bool init() { return true; } // it is built when its title is known

private:
    static void open(const char* title, int interfaceId);
};
