#pragma once

#include "core/net/Sent.h"
#include "core/net/Transfer.h"

#include <condition_variable>
#include <mutex>
#include <optional>
#include <string>
#include <thread>

/** A worker: one thread that fetches one URL after another and waits in between. */
class NetworkOperation {
public:
    enum Status { Idle, Busy, Done, Stopping, Failed };
    /** Milliseconds for a whole transfer, and for its connection. */
    static inline long totalTimeout = 60000, connectTimeout = 30000;
    /** In place of the first, where the player shouldn't wait for long. */
    static inline long briefTimeout = 10000;
    /** Bytes. A longer answer is a failed transfer. */
    static constexpr size_t LongestAnswer = 16 << 20;
    /** For tests that must be quick and repeat themselves: gives a URL's body at once, in place of the
     *  network. Without a body the transfer has failed. */
    static inline std::function<std::optional<std::string>(const std::string& url)> shortcut;
    /** Seconds of game time until what the shortcut has just given arrives. */
    static inline double shortcutDelay = 0;

    NetworkOperation();
    ~NetworkOperation();

    /** Starts the next transfer; `request` is what its answer will say that it answers. `timeout` counts for its
     *  connection, too. */
    void start(std::string url, Pairs request, Delivery delivery, long timeout);
    /** Breaks off what is under way and waits for the thread's end. */
    void stop();

    Status getStatus() const;
    std::string getUrl() const;
    /** How the transfer has ended (a libcurl code), and the body received. */
    int getResult() const;
    /** 0 if the server hasn't begun to answer. */
    long getHttpStatus() const;
    std::string getResponse() const;
    const Pairs& getRequest() const { return request; }
    /** The answer has been taken: ready for the next URL. */
    void rest();

    Sent sender; // who waits for the answer; the main thread's

private:
    void execute();
    struct Outcome {
        int result = 0;
        long httpStatus = 0;
        std::string body;
    };
    Outcome transfer(const std::string& target, Delivery how, long limit);

    Pairs request; // the main thread's
    mutable std::mutex lock;
    std::condition_variable wake;
    Status status = Idle;
    std::string url;
    Delivery delivery = Delivery::Once;
    long timeout = totalTimeout;
    Outcome outcome;
    std::optional<double> arrival; // of a shortcut's answer that is late
    Transfer
        connection; // the worker's own; made with it, so that `stop` can interrupt a wait for the network
    std::thread thread;
};
