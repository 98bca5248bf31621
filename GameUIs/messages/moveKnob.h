#pragma once

class CCAlertLayer;

/** Moves the knob of a box's slider, if it has one, to the number in its field. */
void moveKnob(CCAlertLayer& alert);
