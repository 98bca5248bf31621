#pragma once

#include "engine/Geometry.h"

#include <string>

/** How the numbers in the records of goods and skills are said and coloured, in popups, tooltips and lists.
 *  The words come localised; a number that has none gives an empty text. */

/** By the quality of equipment, 0 to 9, or by the picture of its frame. */
engine::Color getColor(int grade);
/** By the quality of a soul, 1 to 7. */
engine::Color getSOColor(int grade);
/** By the grade of a soul's extra line, 0 to 5. */
engine::Color getSXColor(int grade);

/** What a line of a soul raises, 1 to 21. */
std::string getSmallAttr(int number);
/** Where equipment is worn, 1 to 9. */
std::string slotWord(int part);
std::string weaponWord(int subKind);
/** The quality of equipment, 0 to 9. */
std::string gradeWord(int quality);
/** 1 to 7 */
std::string soulQualityWord(int quality);
/** 1 to 4; 0 is the word for all sects. */
std::string sectWord(int sect);
/** 1 to 3 for a skill's first kind; its second kind counts on from there. */
std::string skillKindWord(int kind);
/** What players read of a skill's text: from its first double quote to its last, with both. */
std::string quotedPart(const std::string& text);

/** What the items of one category are for. All are text keys, null where there is no such line. */
struct ItemCategory {
    const char* name;
    const char* amount = nullptr; // the caption of the item's effect value
    const char* tip = nullptr;    // the tooltip's line,
    bool tipHasAmount = false;    // which may be the caption of the effect value
};
/** By an item's `subType`, 1 to 39; else null. */
const ItemCategory* itemCategory(int subType);
