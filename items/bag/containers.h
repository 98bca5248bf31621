#pragma once

#include "GameUIs/goods/popups.h"

class CCButton;
class GoodsIcon;
struct StatusMessage;

/** What the bag and the warehouse do alike. */

/** As requests name them. */
enum ContainerId { InBag = 1, InWarehouse = 2 };

/** The button that tidies a container, and then rests for a while. `answered` hears a refusal too. */
CCButton* arrangeButton(Node* page, ContainerId container,
                        std::function<void(const StatusMessage&)> answered);

/** The popup of an icon's stack: under the name and the picture that the icon has. */
CDetailLayer* showStackPopup(CGoodsDetailInfo detail, const GoodsIcon& icon, PopupOptions options);
