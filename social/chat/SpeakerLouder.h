#pragma once

#include "GameUIs/areas/DisplayPiece.h"

class RunningLine;

/** The loudspeaker: shouts run along the top of the screen beside a pulsing horn, the latest first and each
 *  of them once. A pass goes on in the next area. */
class SpeakerLouder : public DisplayPiece {
public:
    bool init() override;
    void leave() override;

    void startSpeaker() override;
    void stopSpeaker();
    /** Whether all shouts have been shown. */
    bool getIsEnd() const;

private:
    void initClip();
    void repeatSpeak();
    void loudRepeat(float);

    Ref<Node> bar, horn;
    RunningLine* line = nullptr;
};
