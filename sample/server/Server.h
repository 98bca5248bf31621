#pragma once

#include "sample/server/Answer.h"

#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>

namespace httplib {
class Server;
struct Request;
struct Response;
} // namespace httplib

namespace sample {

/** What a test does to the answers of an action. */
struct Mishap {
    /** Seconds before it is sent. */
    double delay = 0;
    /** The connection closes before the body. */
    bool drop = false;
    /** Only so many bytes are sent, as though they were all; -1: all. */
    int cut = -1;
    /** Bytes behind every record of a list, for clients to skip. */
    int tail = 0;
    /** These bytes are sent in place of the answer, such as an error page. */
    std::string body;
};

/** All of the game's servers in one, on this machine only: a path each for the central, the game, the chat,
 *  the second login and the pay server. It checks signatures and passwords as they would.
 *
 *  "/sent?ActionId=1005&Key=value" tells other programs what `sent` does: "yes" or "no". */
class Server {
public:
    /** Set by a game that runs the server inside of itself: then the world ends with the game, and the names in
     *  the server list say so. */
    static inline bool endsWithTheGame = false;

    /** Can be asked at once, and all players begin anew. Port 0 takes any free one. */
    explicit Server(int port = 0);
    ~Server();
    /** Nobody can reach it over the network any more. */
    void stop();
    /** False when the port is taken. */
    bool isRunning() const { return port != 0; }

    std::string host() const { return "127.0.0.1:" + std::to_string(port); }
    std::string address(const std::string& server = "central") const {
        return "http://" + host() + "/" + server + "?";
    }

    /** Whether there was a request with all these pairs since the last one that was found. The action's key
     *  counts in either spelling, and "server" is the server asked. */
    bool sent(const Pairs& pairs);
    /** The last request, for a closer look. */
    Request latest();
    /** From now on; action 0 stands for all that have none of their own. */
    void mishap(int action, Mishap mishap);
    /** The answer to "/game?ActionId=…" without the network, with no mishap and no note for `sent`. */
    std::string answerAtOnce(const std::string& target, Outline& outline);

private:
    void answer(const httplib::Request& request, httplib::Response& response);
    Request read(const std::string& target) const;

    std::unique_ptr<httplib::Server> http;
    std::thread thread;
    int port = 0;

    std::mutex lock; // one answer at a time: the world is plain data
    std::condition_variable stopped;
    bool isStopping = false;
    std::deque<Request> log;
    std::map<int, Mishap> mishaps;
};

} // namespace sample
