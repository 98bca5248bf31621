#pragma once

#include "sample/server/Outline.h"
#include "sample/world/dice.h"

/** A true answer, damaged: fields changed to edge values, lists emptied or blown up, cut short, random, a web page or nothing.
 *  Now and then it comes out as it was. */
std::string damaged(std::string answer, const sample::Outline& outline, sample::Dice& dice);
