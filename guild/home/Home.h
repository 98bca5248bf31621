#pragma once

/** Makes the home land and its pages known. */
void addHomeLand();
