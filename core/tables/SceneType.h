#pragma once

/** The kinds of places in the scene table (9005). */
namespace SceneType {
constexpr int HeroCity = 0, City = 2, Residents = 3, Escort = 5, Stalls = 6;
/** These are windows over the world map, not areas. */
constexpr int Adventures = 1, Tower = 7;
} // namespace SceneType
