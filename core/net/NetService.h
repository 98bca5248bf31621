#pragma once

#include "core/net/CmdHandleDelegate.h"
#include "core/net/SecondLook.h"

#include <mutex>
#include <optional>

class NetworkOperation;

/** Sends requests to the server and hands its answers out, one a frame.
 *
 *  Transfers run on threads of their own; handlers hear of them on the main thread only. */
class NetService : virtual public Trackable {
public:
    static NetService* Instance();
    /** Breaks off what is under way. */
    static void purgeInstance();
    ~NetService() override;

    /** With the session id, and as it is. Without an address they go to the server URL of this moment. */
    Sent sendSidAction(Pairs request, Delivery delivery = Delivery::Once);
    Sent sendAction(Pairs request, Delivery delivery = Delivery::Once);
    Sent sendAction(Pairs request, Delivery delivery, const std::string& address);
    /** It never leaves: the sender hears so in the next frame, and the player gets no notice. */
    Sent keepBack(Pairs request);
    /** Whether a transfer is under way or an answer waits to be handed out. */
    bool busy();
    /** Whether a transfer is under way. */
    bool isTransferring() const;
    /** Whether the player waits for an answer. */
    bool isAwaited() { return isOnItsWay(&Sent::isAwaited); }

    SecondLook secondLook;

    /** Goes to the central server of a line (0 telecom, 1 unicom) in the local or the open network, as the
     *  setting "NetState" says when the caller doesn't. */
    void selectLine(int line, std::optional<bool> local = {});
    /** The same for line 0, and the address for payments. */
    void readConfigure();
    /** From now on this address stands for every central server. */
    static void setCentralServer(const std::string& url);

    void setServerURL(const std::string& url) { serverURL = url; }
    const std::string& getServerURL() const { return serverURL; }
    void setPayURL(const std::string& url) { payURL = url; }
    const std::string& getPayURL() const { return payURL; }
    void setSessionID(const std::string& id) { sessionID = id; }
    const std::string& getSessionID() const { return sessionID; }

    /** Takes effect with the next packet, but a removed handler hears nothing more at once. */
    void addDelegate(CmdHandleDelegate* handler);
    void removeDelegate(CmdHandleDelegate* handler);
    void removeAllDelegates();
    /** Nobody listens any more, and what is under way comes to nothing. */
    void endSession();

    void startSchedule();
    void stopSchedule();
    /** One frame: takes in finished transfers, then hands out the oldest packet. */
    void handleLoop(float seconds);

    /** Queues a copy, from any thread. */
    void pushCmd(const ByteArray* packet, Sent sender = {});
    std::unique_ptr<ByteArray> popCmd() { return pop().packet; }
    void clearCmdVector();
    int cmdVectorSize();

private:
    struct CmdHandler {
        Weak<CmdHandleDelegate> handler;
        bool add;
    };
    struct Arrival {
        std::unique_ptr<ByteArray> packet;
        Sent sender;
    };
    using Handlers = std::vector<Weak<CmdHandleDelegate>>;

    NetService();
    bool isOnItsWay(const std::function<bool(const Sent&)>& isIt);
    void updateOperations();
    Arrival pop();
    void handleCommand();
    void updateDelegates(ByteArray* packet, const Sent& sender);
    void handleRemoveDelegates();
    template <class Call>
    void callEach(Call call);

    std::string serverURL, payURL, sessionID;
    std::vector<std::unique_ptr<NetworkOperation>> operations; // those under way in the order of their start
    Handlers handlers;                                         // oldest first
    Handlers removed;                                          // since the current packet came
    std::vector<CmdHandler> changes;
    std::mutex queueLock;
    std::vector<Arrival> queue;
    Sent latestRoleData; // the newest request for them that has been answered
};
