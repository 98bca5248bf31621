#pragma once

#include "GameUIs/areas/GuideSteps.h"

/** The guide to inlays. It leads through the inlay page, and the page of suit stones can end it. */
namespace InlayGuide {

constexpr int Index = 18;
enum Moment { Listed, Chosen, Asked, Done, StonesWanted, StonesListed, NoStones, Refused, ClosedWhenDone };

inline const GuideStep Steps[] = {
    {{Index}, Listed, 2, Guide::Control},
    {{Index}, Chosen, 3, Guide::Control},
    {{Index}, Asked, 4, Guide::Control},
    {{Index}, Done, 5, Guide::CloseButton},
    {{Index}, StonesWanted, Guide::SameStep, Guide::Nothing, Guide::Report},
    {{Index}, StonesListed, Guide::SameStep, Guide::Nothing},
    {{Index}, NoStones, Guide::SameStep, Guide::Nothing, Guide::End},
    {{Index}, Refused, Guide::SameStep, Guide::Nothing, Guide::Report | Guide::End},
    {{Index}, ClosedWhenDone, 6, Guide::Handbook, Guide::Report | Guide::End},
};

} // namespace InlayGuide
