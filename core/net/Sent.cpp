/*
 * Keeps what the senders of a request want done with its answer, and calls it when the answer or
 * its loss arrives. Copies of a Sent share one Wishes, so functions can be added along a chain of
 * calls. The list of questions remembers, for each owner and action, what was asked last, and
 * answer uses it to drop replies that come too late.
 */
#include "core/net/Sent.h"

#include "core/net/listens.h"

namespace {

/** What somebody has asked of an action. */
struct Question {
    Weak<Trackable> owner;
    int action;
    int newest = 0; // its number
    Pairs request;  // and values
    int answered = 0;

    // If 5 and 7 ask for different values, 5 is dropped even when it comes first. With equal
    // values it is dropped only after 7. An equal number passes, so several functions can hang on
    // one request.
    bool isOutdated(int number, const Pairs& values) const {
        return number < answered || (number < newest && values != request);
    }
};
std::vector<Question> questions;

// The reference holds only until the next call, which may add or remove entries.
Question& questionOf(Trackable* owner, int action) {
    const auto isIt = [&](const Question& each) { return each.owner == owner && each.action == action; };
    const auto known = std::ranges::find_if(questions, isIt);
    if (known != questions.end()) return *known;
    std::erase_if(questions, [](const Question& each) { return !each.owner; });
    return questions.emplace_back(owner, action);
}

} // namespace

Sent Sent::leaving(Pairs request) {
    static int number = 0;
    Sent sent;
    sent.wishes = std::make_shared<Wishes>(++number, std::move(request), currentLook);
    return sent;
}

Sent Sent::keptBack(Pairs request) {
    const Sent sent = leaving(std::move(request)).telling(Tells::Nothing);
    sent.wishes->isKeptBack = true;
    return sent;
}

Sent Sent::whenAnswered(Trackable* owner, std::function<void(ByteArray&)> call) const {
    if (!wishes) return *this;
    wishes->answered.push_back({owner, std::move(call)});
    Question& question = questionOf(owner, actionOf(wishes->request));
    question.newest = wishes->number;
    question.request = wishes->request;
    return *this;
}

Sent Sent::orElse(Trackable* owner, std::function<void(Failure)> function) const {
    if (wishes) wishes->failed.push_back({owner, std::move(function)});
    return *this;
}

Sent Sent::orElse(Trackable* owner, std::function<void()> function) const {
    return orElse(owner, [function](Failure) { function(); });
}

Sent Sent::telling(Tells most) const {
    if (wishes) wishes->most = most;
    return *this;
}

Sent Sent::asQuestion() const {
    if (wishes) wishes->isQuestion = !isDeedBeingAnswered;
    return *this;
}

bool Sent::isOlderThan(const Sent& other) const {
    return wishes && other.wishes && wishes->number < other.wishes->number;
}

void Sent::answer(const ByteArray& packet) const {
    if (!wishes) return;
    // Copied and cleared first, so a second answer calls nothing, and the functions may add wishes
    // meanwhile.
    const Wishes all = *wishes;
    wishes->answered.clear();
    wishes->failed.clear();
    const int action = actionOf(all.request);
    if (packet.tag != action) {
        const Failure failure = packet.tag == 0  ? Failure::Refused
                                : all.isKeptBack ? Failure::KeptBack
                                                 : Failure::Lost;
        for (const auto& [owner, call] : all.failed)
            if (listens(owner.get())) call(failure);
        return;
    }
    for (const auto& [owner, call] : all.answered) {
        if (!listens(owner.get())) continue;
        Question& question = questionOf(owner.get(), action);
        if (question.isOutdated(all.number, all.request)) continue;
        // Set before the call, since the function may ask something new and so move the questions.
        question.answered = all.number;
        ByteArray copy = packet; // so that everybody finds it unread
        copy.toPayload();
        call(copy);
    }
}
