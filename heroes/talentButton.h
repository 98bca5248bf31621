#pragma once

class CCButton;

/** Strength, agility, physique, intelligence, life and speed, in the order of the replies. */
constexpr int TalentCount = 6;

/** The medal of one of them, 40 x 40. A press tells what the talent is good for. */
CCButton* talentButton(int talent);
