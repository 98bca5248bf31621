#pragma once

#include "core/net/wire.h"
#include "engine/Object.h"

#include <memory>

/** How a request leaves. */
enum class Delivery {
    Once,      // whatever happens, as a purchase that has arrived would be paid again
    Repeatable // over the connection that is open, and once more if the server closes that just then
};

/** Whether screens only look again what there is (core/net/SecondLook.h). What is asked meanwhile, or in answer to
 *  that, belongs to the same look. */
enum class Look {
    None,
    Brief,    // the player waits, but not for long, as the line may take everything and never answer
    Thorough, // as long as for any answer: else a line that is only slow would hold all deeds back for ever
    Unnoticed // the player doesn't wait
};
inline Look currentLook = Look::None;
struct LookScope {
    explicit LookScope(Look look) : before(std::exchange(currentLook, look)) {}
    LookScope(const LookScope&) = delete;
    ~LookScope() { currentLook = before; }
    const Look before;
};
/** For a page that keeps then what it would begin anew otherwise. */
inline bool isLookingAgain() { return currentLook != Look::None; }

/** A request on its way. Whoever has sent it names the function that gets the answer to this very request:
 *
 *      GameAction::Action4003(userId, 0).then(this, &RelationView::removed);
 *      GameAction::Action2011(…).then(this, [this, place](const CItemDetail& detail) { … })
 *                               .orElse(this, [this] { … });
 *
 *  The function's argument says which record the reply is read into. It may also be the `ByteArray&` itself,
 * or missing. Nothing is called once the owner has died, nor while it is a screen that has stopped listening
 *  (`LeaveNetCommand`), as a page has whose tab isn't chosen.
 *
 *  The owner's newest question counts. When it has asked the same action for something else since, or already
 *  has the answer to a later question, the old answer comes too late, and the function isn't called.
 *
 *  Afterwards the answer goes to every `CmdHandleDelegate`, unread. */
class Sent {
public:
    /** Of a request that hasn't left: nothing ever comes of it. */
    Sent() = default;
    static Sent leaving(Pairs request);
    /** Of one that never leaves, as screens have to look again first: only `orElse` hears of it. */
    static Sent keptBack(Pairs request);

    template <class Owner, class Base, class Record>
    Sent then(Owner* owner, void (Base::*method)(Record)) const {
        return whenAnswered(owner,
                            [owner, method](ByteArray& packet) { (owner->*method)(read<Record>(packet)); });
    }
    template <class Function>
    Sent then(engine::Trackable* owner, Function function) const {
        return whenAnswered(owner, [function](ByteArray& packet) mutable {
            if constexpr (std::is_invocable_v<Function>)
                function();
            else
                function(read<decltype(argumentOf(&Function::operator()))>(packet));
        });
    }
    enum class Failure {
        Refused, // a message has come in place of the answer
        Lost,    // nothing has, or another action's
        KeptBack // the request itself has never left
    };
    /** For when the answer doesn't come. Telling the player is the application's part. */
    Sent orElse(engine::Trackable* owner, std::function<void(Failure)> function) const;
    Sent orElse(engine::Trackable* owner, std::function<void()> function) const;

    /** What the player hears of when the answer doesn't come; each includes those before it. */
    enum class Tells { Nothing, Refusals, Failures, EmptyAnswers };
    Sent telling(Tells most) const;
    bool tells(Tells what) const { return what <= (wishes ? wishes->most : Tells::Failures); }
    /** The player has to wait for the answer. */
    Sent keepWaiting() const { return telling(Tells::EmptyAnswers); }
    bool isAwaited() const { return tells(Tells::EmptyAnswers); }

    /** It changes nothing on the server: if its answer is lost, what stands on the screen is still right. But what
     *  is asked in answer to a deed shows what has come of that, and counts as a part of it. */
    Sent asQuestion() const;
    static inline bool isDeedBeingAnswered = false;
    /** Anything but a question. */
    bool isDeed() const { return wishes && !wishes->isQuestion; }
    /** The look that it is a part of. */
    Look look() const { return wishes ? wishes->look : Look::None; }

    /** Whether this request has left before the other one. */
    bool isOlderThan(const Sent& other) const;
    /** The network's part: the packet has come. */
    void answer(const ByteArray& packet) const;

private:
    template <class Argument>
    struct Wish {
        engine::Weak<engine::Trackable> owner;
        std::function<void(Argument)> call;
    };
    struct Wishes {
        int number = 0; // a later request has a higher one
        Pairs request;
        Look look = Look::None;
        Tells most = Tells::Failures;
        bool isQuestion = false, isKeptBack = false;
        std::vector<Wish<ByteArray&>> answered;
        std::vector<Wish<Failure>> failed;
    };
    Sent whenAnswered(engine::Trackable* owner, std::function<void(ByteArray&)> call) const;

    template <class Function, class Result, class Argument>
    static Argument argumentOf(Result (Function::*)(Argument) const);
    template <class Argument>
    static decltype(auto) read(ByteArray& packet) {
        using Record = std::remove_cvref_t<Argument>;
        static_assert(wire::isRecord<Record>,
                      "An answer goes to a function that takes a record with a wire() "
                      "line, the ByteArray& itself, or nothing.");
        if constexpr (std::is_same_v<Argument, ByteArray&>)
            return (packet);
        else
            return readReply<Record>(packet);
    }

    std::shared_ptr<Wishes> wishes;
};
