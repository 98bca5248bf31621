#pragma once

#include "core/game.h"
#include "core/net/ByteArray.h"

/** Whoever wants to hear all of the server's answers, whoever has asked for them. For the answers to its own
 *  requests a screen needs none of this (core/net/Sent.h).
 *
 *  The newest handler hears a packet first. All read the same packet, and its position stays where the last
 *  one has left it: a reader of a reply first goes to the start of its payload, as `readReply` does. */
class CmdHandleDelegate : virtual public Trackable {
public:
    /** Start and end listening. Screens that also have stores to empty override them. */
    virtual void IntoDealNetCommand();
    virtual void LeaveNetCommand();

    /** An answer; `packet->tag` is the action id, and every handler hears it. */
    virtual void cmdHandle(ByteArray* packet) {}
    /** The role's data (1005) that have come later than the answer to a newer request. */
    virtual void overtaken(ByteArray* packet) {}
    /** Comes to every handler before the first one gets the packet. */
    virtual void beforHandle(int tag) {}
    /** A message of the server (tag 0) or a failed transfer (tag -1). Not 0 keeps it from older handlers. */
    virtual int notifyResponseState(ByteArray* packet) { return 0; }

    bool isRegistered() const { return registered == true; }
    /** It has listened, and doesn't now. */
    bool hasLeft() const { return registered == false; }

private:
    friend class NetService;
    std::optional<bool> registered;
};
