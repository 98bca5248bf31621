#include "GameUIs/areas/reportTry.h"

#include "GameUIs/areas/MainSceneController.h"
#include "core/data/CPublicData.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/InterfaceTables.h"

void reportTry(int guideId) {
    // The controller outlives the caller's page, but not a log-out.
    GameAction::Action3103(guideId).then(MainSceneController::instance(), [guideId](ByteArray& packet) {
        if (guideId >= FirstGuideId) CPublicData::instance()->setGuideStatus(packet.read_char());
    });
}
