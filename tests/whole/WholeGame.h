#pragma once

#include "tests/GameTest.h"

class CCModalLayer;

/** A page, an area or a named window. */
struct Destination {
    /** "page-22", "window-settings", "area-2014": fit for the name of a file. */
    std::string name;
    /** From the own city. What it asks of the server is on its way when this returns. */
    std::function<void()> open;
};

/** By their names. Who keeps them saves a third of the time, which else goes into loading them again after every
 *  change of area. */
std::map<std::string, Ref<Texture>> allPictures();

/** For tests that go all over the game and know no page's layout:
 *
 *      logIn();
 *      for (const Destination& destination : destinations()) {
 *          visit(destination);
 *          backToCity();
 *      }
 */
class WholeGame : public GameTest {
protected:
    /** The role of account "one", in a guild and of a level to which no page is locked. */
    static sample::Player& veteran();
    /** From the first screen into the veteran's city. */
    void logIn();
    /** All that the registries hold; they are filled once the game has started. */
    static std::vector<Destination> destinations();
    /** Opens it, and waits for its answers and for the transition to a battle. */
    void visit(const Destination& destination);

    /** From the lowest to the topmost, alerts too. */
    static std::vector<Ref<CCModalLayer>> windows();
    /** All of them, in a way that no player has. */
    static void closeWindows();
    /** Likewise, and builds the own city anew. */
    static void jumpToCity();
    /** The same, and waits for the city's answers. From a screen of the login it logs in again. */
    void backToCity();

    /** Those on the screen, or half of the time goes into reading them again after every change of area. */
    void keepPictures();
    std::map<const Texture*, Ref<Frame>> keptPictures; // a frame keeps its whole sheet
};
