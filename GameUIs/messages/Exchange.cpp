/*
 * Runs a request in two steps. The first reply gets a verdict, which leads to a question box, to
 * the result or to the refusal, and a yes sends the request again with the other phase value.
 * `start` makes one course and sends it; from there `send`, `answered`, `askPlayer` and `agreed`
 * pass it on through callbacks. Those for the reply, the yes and `proceed` own the course, while
 * the list of courses holds weak pointers and serves to find what an owner has under way.
 */
#include "GameUIs/messages/Exchange.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/messages/refreshDisplay.h"
#include "core/net/listens.h"
#include "core/text/CCLocalizedString.h"

namespace {

/** An exchange under way. It belongs to whatever it waits for: its request, its question or `proceed`. */
struct Course : Trackable, std::enable_shared_from_this<Course> {
    enum Phase { Asking, Doing };
    void send(Phase phase);
    void answered(ByteArray& packet, Phase phase);
    bool onlyAsks(Phase phase) const;
    Exchange::Verdict judge(ByteArray& packet, const StatusMessage& reply, Phase phase) const;
    void askPlayer(ByteArray& packet, const std::string& text);
    void agreed(const CCAlertLayer& box);

    bool isWanted() const { return listens(owner.get()); }
    bool isWaiting() const { return isUnanswered || question; }

    Weak<Trackable> owner;
    Exchange::Request request;
    Exchange::Reader read = nullptr;
    ReplyFunction<void> onDone;
    Exchange::Options options;

    bool isUnanswered = false;
    Weak<CCAlertLayer> question;
};

std::vector<Weak<Course>> courses;

void tell(Exchange::Telling how, const std::string& message) {
    if (message.empty()) return;
    if (how == Exchange::InBox) notify(message);
    if (how == Exchange::AsTip) CCAlertLayer::showTips(message);
}

void Course::send(Phase phase) {
    isUnanswered = true;
    // The other value of 0 and 1: with `asksWith` = 1, asking sends 1 and doing sends 0.
    const Sent sent = request(phase == Asking ? options.asksWith : 1 - options.asksWith);
    if (onlyAsks(phase)) sent.asQuestion();
    // The reply's handler owns the course while it waits. A failure clears the flag, so that the
    // owner can start again.
    sent.then(this, [self = shared_from_this(), phase](ByteArray& packet) { self->answered(packet, phase); })
        .orElse(this, [this] { isUnanswered = false; });
}

/** Where the reply tells its phase itself, the server may do it without a question. */
bool Course::onlyAsks(Phase phase) const {
    // If an agreeing reply without words counts as `Done`, the first request may already act, so
    // it isn't marked as a question either.
    return phase == Asking && !options.judge && options.emptyQuestion != Exchange::Done;
}

void Course::answered(ByteArray& packet, Phase phase) {
    isUnanswered = false;
    // A reply to the asking is dropped once the owner has stopped listening. One to the doing goes
    // on, so that its message is shown and the display refreshed.
    if (phase == Asking && !isWanted()) return;
    const StatusMessage reply = read(packet);
    switch (judge(packet, reply, phase)) {
    case Exchange::Question:
        if (isWanted()) askPlayer(packet, reply.message);
        break;
    case Exchange::Done:
        tell(options.result, reply.message);
        refreshDisplay();
        if (isWanted()) onDone(packet);
        break;
    case Exchange::Refused:
        tell(options.refusal, reply.message);
        if (isWanted() && options.onRefusal) options.onRefusal(packet);
    }
}

Exchange::Verdict Course::judge(ByteArray& packet, const StatusMessage& reply, Phase phase) const {
    const bool agrees = options.anyStatus ? reply.status != 0 : reply.status == 1;
    // Status 2 is refused unless `anyStatus` is set. Status 1 without a message gives
    // `emptyQuestion` while asking, but `Done` while doing, where the message doesn't count.
    const Exchange::Verdict usual = !agrees                 ? Exchange::Refused
                                    : phase == Doing        ? Exchange::Done
                                    : reply.message.empty() ? options.emptyQuestion
                                                            : Exchange::Question;
    return options.judge && isWanted() ? options.judge(packet, usual) : usual;
}

void Course::askPlayer(ByteArray& packet, const std::string& text) {
    auto* box = CCAlertLayer::alert();
    box->setAlertLayer(CCLocalizedString(options.title), text);
    box->initSureBtnAndCanBtn();
    if (options.dontAskAgain) box->initSwitchBtn(CCLocalizedString("A_XCBZTX"));
    box->setHandler([self = shared_from_this()](CCAlertLayer* box) { self->agreed(*box); });
    box->closeWith(owner.get());
    question = box;
    if (options.onQuestion) options.onQuestion(packet, box);
}

void Course::agreed(const CCAlertLayer& box) {
    // The first yes clears `question`, so a second call of the handler ends here.
    if (!question) return;
    question = nullptr;
    // Stored before `afterYes`, so the choice is kept even if the doing never follows.
    if (options.dontAskAgain) *options.dontAskAgain = box.getSwitchBtnState();
    // Copies of `proceed` share the one flag, so however often they are called, the request is
    // sent once.
    const auto proceed = [self = shared_from_this(), once = std::make_shared<bool>(true)] {
        if (std::exchange(*once, false) && self->isWanted()) self->send(Doing);
    };
    options.afterYes ? options.afterYes(proceed) : proceed();
}

} // namespace

void Exchange::start(Trackable* owner, Request request, Reader read, ReplyFunction<void> onDone,
                     Options options) {
    std::erase(courses, nullptr);
    for (const Weak<Course>& other : courses)
        if (other->owner == owner && other->isWaiting()) return;

    // A shared pointer must own the course before `send`, which calls `shared_from_this`.
    const auto course = std::make_shared<Course>();
    course->owner = owner;
    course->request = std::move(request);
    course->read = read;
    course->onDone = std::move(onDone);
    course->options = std::move(options);
    courses.push_back(course.get());
    const bool* isSpared = course->options.dontAskAgain;
    course->send(isSpared && *isSpared ? Course::Doing : Course::Asking);
}
