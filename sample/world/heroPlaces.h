#pragma once

namespace sample {

/** `player.part<HeroPlaces>()`: for so many heroes `buy` finds room. */
struct HeroPlaces {
    int count = 20;
};

} // namespace sample
