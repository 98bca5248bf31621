#include "commerce/Commerce.h"

#include "GameUIs/messages/PayEvents.h"
#include "GameUIs/windows/Windows.h"

void addCommerce() {
    addWindows({
        {"recharge", [](int) { PayEvents::payClick(); }},
    });
}
