#pragma once

#include "tests/whole/WholeGame.h"

#include <set>

class ModelLayer;

/** The whole game in long frames, without the network and the machine's clock: it is quick, and does the
 *  same in every run. A frame that never ends stops the program, with a trace of where it hangs. */
class QuickGame : public WholeGame {
protected:
    static constexpr float LongFrame = 0.2f;

    QuickGame();
    ~QuickGame() override;

    /** What becomes of an answer. The server has done what it was asked in any case. */
    struct Fate {
        double delay = 0; // seconds of game time
        enum { Arrives, Fails, ComesEmpty } end = Arrives;
    };
    std::function<Fate()> fateOfAnswer = [] { return Fate(); };
    std::set<int> actionsAnswered;

    /** All players of the sample server begin anew, always at the same hour. */
    static void renewWorld(int hoursLater = 0);
    /** Null on the screens of the login. */
    static ModelLayer* area();

    /** The screens of the login take the place of the game's. */
    static bool isOutsideTheGame(const Destination& destination);

    void frame(float seconds = LongFrame);
    void pass(float seconds);
    /** Until all answers are handed out, and no scene is on its way. */
    void settle();
    void tap(Point place);
    /** From the first screen, for an account with one role. */
    void enterCity();

    /** Those on the screen, or half of the time goes into reading them again after every change of area. */
    void keepPictures();
    std::map<const Texture*, Ref<Texture>> keptPictures;
};
