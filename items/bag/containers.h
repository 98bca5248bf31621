#pragma once

#include "core/game.h"

class CCButton;
struct StatusMessage;

/** What the bag and the warehouse do alike. */

/** As requests name them. */
enum ContainerId { InBag = 1, InWarehouse = 2 };

/** The button that tidies a container, and then rests for a while. `answered` hears a refusal too. */
CCButton* arrangeButton(Node* page, ContainerId container,
                        std::function<void(const StatusMessage&)> answered);
