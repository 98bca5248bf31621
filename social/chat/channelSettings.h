#pragma once

#include "engine/Object.h"

/** A box with a switch for each channel, in which the player chooses what to hear. It goes with `owner`. */
void channelConfigLayer(engine::Trackable* owner);
