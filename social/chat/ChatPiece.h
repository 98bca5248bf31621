#pragma once

#include "GameUIs/areas/DisplayPiece.h"
#include "social/chat/LageSpeakLayer.h"
#include "social/chat/SpeakLayer.h"

/** The chat as a part of the display. Its bubble leads from the collapsed strip to the open one, on to the
 *  window, and back. */
class ChatPiece : public DisplayPiece {
public:
    bool init() override;
    void setVisible(bool on) override;
    void startSpeaker() override { strip->startSpeaker(); }
    void leave() override;

private:
    void switchEvent();
    void collapse();

    Ref<SpeakLayer> strip;
    Ref<LageSpeakLayer> window; // beside this piece, since it has to cover all others
};
