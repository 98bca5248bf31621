#pragma once

#include "GameUIs/messages/ReplyFunction.h"
#include "core/net/Sent.h"

class CCAlertLayer;

/** Ask, then do. What costs something is sent twice: to hear the server's question, and after the
 *  player's yes to do it.
 *
 *      exchange(this, GameAction::Action2007, [this] { reload(); });
 *
 *      const auto sell = [id](int phase) { return GameAction::Action2005(id, phase); };
 *      exchange(this, sell, &Bag::sold, {.asksWith = 1});
 *
 *  The request gets the value that asks or does. It captures copies, so that a yes repeats what was asked
 *  about. The next function is called when it is done. Its argument names the reply's record, any with a
 *  `status` and a `message`; without an argument that is `StatusMessage`, or what `exchange<Record>(…)` names.
 *
 *  The exchange shows the question, the server's words for a result and those for a refusal, and has the
 *  display refreshed when it is done: the page does none of this. The application tells of a lost answer.
 *
 *  An owner has one exchange at a time, so a second tap meanwhile starts nothing. Nothing is pending after
 *  a no, a refusal or a lost answer. When the owner closes or is hidden its question goes, and none of its
 *  functions is called any more; what has been paid by then is still told. */
class Exchange {
public:
    /** What a reply means. */
    enum Verdict { Question, Done, Refused };
    /** How the server's message is shown. An empty one never is. */
    enum Telling { InBox, AsTip, NotAtAll };

    /** What differs between actions. Name them in this order. */
    struct Options {
        /** 0 or 1; the other one does. */
        int asksWith = 0;
        /** Any status but 0 agrees, not only 1. */
        bool anyStatus = false;
        /** Of the question; a key. */
        const char* title = "TIPS";
        /** What a question without words means. As `Refused`, nothing is seen. */
        Verdict emptyQuestion = Question;
        /** Gives the question a switch, and keeps how it stood at the yes. While this flag is set, an
         *  exchange starts at the doing. The flag must outlive the page. */
        bool* dontAskAgain = nullptr;
        Telling result = InBox, refusal = InBox;

        /** For a reply that tells its phase itself. `usual` is what status and phase would mean:
         *  `[](const Record& reply, Exchange::Verdict usual) { return reply.isDone ? … : usual; }` */
        ReplyFunction<Verdict, Verdict> judge;
        /** The question is open: `[](const Record&, CCAlertLayer* box)`, or the box alone. To put more
         *  into it, or to point the guide at its sure button. */
        ReplyFunction<void, CCAlertLayer*> onQuestion;
        /** In either phase: `[](const Record&)`, or without it. For a refusal that brings an offer, turn
         *  `refusal` off and call `offerToBuy` or `offerRecharge`. */
        ReplyFunction<void> onRefusal;
        /** Comes between the yes and the doing, which waits until `proceed` is called, if ever. */
        std::function<void(std::function<void()> proceed)> afterYes;
    };

    using Request = std::function<Sent(int phase)>;
    using Reader = StatusMessage (*)(ByteArray&);
    /** For `exchange`. */
    static void start(engine::Trackable* owner, Request request, Reader read, ReplyFunction<void> onDone,
                      Options options);

    template <class Record>
    static StatusMessage read(ByteArray& packet) {
        const auto record = readReply<Record>(packet);
        return {uint8_t(record.status), record.message};
    }
};

template <class Reply = void, class Function>
void exchange(engine::Trackable* owner, Exchange::Request request, Function onDone,
              Exchange::Options options = {}) {
    using Record = std::conditional_t<std::is_void_v<Reply>, RecordOf<Function>, Reply>;
    Exchange::start(owner, std::move(request), Exchange::read<Record>, std::move(onDone), std::move(options));
}

template <class Owner, class Base, class... Record>
void exchange(Owner* owner, Exchange::Request request, void (Base::*onDone)(Record...),
              Exchange::Options options = {}) {
    exchange(owner, std::move(request), engine::on(owner, onDone), std::move(options));
}
