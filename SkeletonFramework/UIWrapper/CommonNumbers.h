#pragma once

/** Pictures that return on many screens. Any other number has its name in the file that shows it. */
namespace PictureId {
constexpr int Coin = 60236, Crystal = 60237, Token = 52217; // gold, the premium currency, silver tokens
constexpr int Slot = 60198;                                 // an empty place for goods, a hero or a head
} // namespace PictureId

/** What a price is paid in, as the server numbers it. Other kinds have no price to show. */
namespace PriceKind {
enum { None = -1, Premium, Gold, Tokens = 4, Merit, Prestige, Honour };
}
