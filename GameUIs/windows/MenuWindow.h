#pragma once

/** The windows that buttons and pages open, by their numbers in the server's page table (9042):
 *
 *      make<ModelUI>(2, MenuWindow::Mail);
 */
namespace MenuWindow {
constexpr int Bag = 2, Heroes = 4, Boards = 5, Combining = 6, Friends = 7, Help = 10, CrossServer = 11;
constexpr int Player = 12; // another one: `USERID`
constexpr int Letter = 13; // to `strExtern`
constexpr int Escort = 19, Mail = 20, Hunt = 23, Home = 24, Lineup = 25, Tower = 26, Vip = 27;
constexpr int AllGuilds = 28, OwnGuild = 29;
constexpr int FairArenas = 30, FairLineup = 31, FairSkills = 32;
} // namespace MenuWindow
