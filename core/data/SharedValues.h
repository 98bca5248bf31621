#pragma once

#include <string>

/** Small things that one screen leaves for the next. */

/** Whose details the player windows show. */
inline int USERID = 0;
/** To whom the next letter goes. */
inline std::string strExtern;
/** The level of the building from which the player travels. */
inline int CityLv = 0;
/** The fair arena for which the lineup window is open. */
inline int FATypeID = 0;
/** The goods id of the card that the last summons brought; the guide looks for it in the bag. */
inline int RECUITCARD = 0;
