#pragma once

#include "core/game.h"

#include <span>

/** A page's part in the beginners' guide is a table: which guide does what at which of the page's moments.
 *
 *      enum Moment { Listed, Chosen, Forged, Refused, Closed };
 *      const GuideStep Steps[] = {
 *          {{16}, Listed, 2, Guide::Control},
 *          {{47}, Listed, 5, Guide::Control},
 *          {{16, 47}, Chosen, Guide::NextStep, Guide::Control},
 *          {{16, 47}, Forged, Guide::NextStep, Guide::CloseButton, Guide::Report},
 *          {{16, 47}, Refused, Guide::SameStep, Guide::Nothing, Guide::Report | Guide::End},
 *          {{16, 47}, Closed, Guide::NextStep, Guide::Handbook, Guide::End},
 *      };
 *
 *  The page names each moment as it comes, whether a guide runs or not:
 *
 *      guideAt(this, Steps, Listed, firstIcon);
 *      guideAt(this, Steps, isDone ? Forged : Refused);
 *
 *  A mark steps aside while a message box covers its control. */
namespace Guide {

/** In place of a guide's index: the handbook tracks a building's upgrade, which needs no guide to run. */
constexpr int TrackedBuilding = -1;

constexpr int NextStep = -1, SameStep = -2;

/** What is marked, in place of the last mark. When it isn't there, nothing is: nobody stays locked in. */
enum Target {
    Nothing,
    SameMark,
    Control,       // the one that the page names
    TwoControls,   // both shine, and the first can be touched or dragged to the second
    CloseButton,   // of the window that the page stands in
    BrightControl, // this and the next are the same in a screen that stays bright: there is something to see
    BrightCloseButton,
    Handbook,     // on the display, where the reward waits
    TappingHand,  // on the page's control; this mark and the next leave all others free
    BeatingFrame, // around the page's control
};

enum Deed : unsigned {
    Report = 1,      // tells the server that the lesson is learnt
    ReportTry = 2,   // the same for one that the server judges, such as a battle or an upgrade
    End = 4,         // the guide stops running
    EndTracking = 8, // and the handbook stops following its task
    Unmark = 16,     // it runs on, but what it has marked isn't marked again until a page opens anew
};

} // namespace Guide

struct GuideStep {
    std::vector<int> guides; // by their index in `CPublicData`
    int moment;
    int step; // chooses the tip in table 9047
    Guide::Target target;
    unsigned deeds = 0;
};

/** Carries out the first row for this moment whose guide runs. False when there is none. Of two controls the
 *  player may take any other that lies in `reach` in place of the first. */
bool guideAt(Node* page, std::span<const GuideStep> steps, int moment, Node* control = nullptr,
             Node* secondControl = nullptr, Node* reach = nullptr);

/** Whether one of these guides runs, for what a page does otherwise meanwhile. */
bool isGuiding(const std::vector<int>& guides);

/** Of the window that the page stands in; null without one. */
Node* closeButtonAround(Node* page);
