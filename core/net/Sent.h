#pragma once

#include "core/net/wire.h"
#include "engine/Object.h"

#include <memory>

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
 *  Afterwards the answer goes to every `CmdHandleDelegate`, unread. */
class Sent {
public:
    /** Of a request that hasn't left: nothing ever comes of it. */
    Sent() = default;
    static Sent leaving();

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
    /** For when the transfer fails, or a message or nothing comes in place of the answer. Telling the player
     * is the application's part. */
    Sent orElse(engine::Trackable* owner, std::function<void()> function) const;

    /** The player has to wait for the answer, under the wait layer. */
    void keepWaiting() const;
    bool isAwaited() const { return wishes && wishes->isAwaited; }

    /** The network's part: the packet has come. */
    void answer(const ByteArray& packet) const;

private:
    struct Wish {
        engine::Weak<engine::Trackable> owner;
        std::function<void(ByteArray&)> call;
    };
    struct Wishes {
        std::vector<Wish> answered, failed;
        bool isAwaited = false;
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
