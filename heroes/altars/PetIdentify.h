#pragma once

#include "heroes/altars/AltarPage.h"

class CCMPlayer;
struct IdentifyResult;

/** Identification: a second hero is given up to reveal more of the first one's potential. */
class PetIdentify : public AltarPage {
public:
    bool init() override;
    void endGameAction() override;

private:
    Sent askForList(int pageSize, int page) override;
    Sent offer(int firstId, int secondId) override;
    void identified(const IdentifyResult& result);
    void mergeFailed() override;
    void stopGlowing();

    void identify();
    bool inEquipGoods() override;

    Weak<CCMPlayer> glow; // while the answer is under way
};
