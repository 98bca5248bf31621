#pragma once

#include "core/game.h"

class CCButton;
struct StatusMessage;

/** The button that tidies a container, and then rests for a while. `answered` hears a refusal too. */
CCButton* arrangeButton(Node* page, int container, std::function<void(const StatusMessage&)> answered);
