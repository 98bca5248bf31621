/*
 * Builds a button that sends a request for one container. When the answer's status is 1 it plays a
 * sound and stays disabled for `ArrangeRest`.
 */
#include "GameUIs/goods/arrangeButton.h"

#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/data/StatusMessage.h"
#include "core/requests/ItemRequests.h"

constexpr int ArrangeSound = 10;
constexpr float ArrangeRest = 5;

static void rest(CCButton* button) {
    SoundController::Instance()->playEfSound(ArrangeSound);
    button->setDisable(true);
    button->schedule("arranged", ArrangeRest, [button](float) { button->setDisable(false); }, 1);
}

CCButton* arrangeButton(Node* page, int container, std::function<void(const StatusMessage&)> answered) {
    return textButton("M_A_ZHENGLI", [=](CCButton* button) {
        GameAction::Action2003(container).then(page, [=](const StatusMessage& result) {
            // Any other status leaves the button usable. `answered` runs in both cases, after the
            // rest has begun.
            if (result.status == 1) rest(button);
            answered(result);
        });
    });
}
