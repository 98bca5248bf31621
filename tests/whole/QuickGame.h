#pragma once

#include "tests/whole/WholeGame.h"

#include <set>

class ModelLayer;

/** From the environment: how long a test goes on, or with which seed. */
int numberIn(const char* variable, int otherwise);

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
    /** May change an answer on its way. A refusal's action is 0. */
    std::function<void(int action, std::string& answer, const sample::Outline&)> tamper;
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
    void drag(Point from, Point to, bool isCancelled = false);
    /** What to tap on a screen of the login: a server, or the account's first role. */
    static std::optional<Point> wayIn();
    /** From the first screen, for an account that has a role. */
    void enterCity();

private:
    std::string proxy; // the environment's
};
