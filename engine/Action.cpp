/*
 * Changes nodes over time through actions that the functions at the end build. Starting an action
 * stores its node and resets its state; each advance then hands it some seconds and gets back the
 * time left over, or a negative number while it isn't done. Tweens turn the time gone into a
 * progress from 0 to 1 and show that on the node. Groups pass their time down to their parts and
 * hand on what is left. As a call may stop or restart the action that it is part of, groups
 * compare their turn before and after advancing a part, and give up if it changed.
 */
#include "engine/Action.h"

#include "engine/Node.h"
#include "engine/Sprite.h"

#include <array>
#include <limits>

namespace engine {

void Action::start(Node* node) {
    target = node;
    // A restart counts as well: the target may be the same node as before, so only this number
    // tells the old run from the new one.
    ++turn;
}

void Action::stop() {
    target = nullptr;
    ++turn;
}

namespace {

/** Frame times don't add up exactly: what lacks no more than this ends now. */
constexpr float Tolerance = 0.0001f;

// --- over time ---------------------------------------------------------------

/** Leads from 0 to 1 over its time. */
class Tween : public Action {
public:
    explicit Tween(float seconds) : length(std::max(0.f, seconds)) {}
    float duration() const override { return length; }
    void start(Node* node) override {
        Action::start(node);
        elapsed = 0;
    }
    // With a length of 1 and 0.9 gone, 0.25 more shows 1 and gives back 0.15. A length of 0 is
    // done in the first call, before the division by it could happen.
    float advance(float seconds) override {
        elapsed += seconds;
        const float left = elapsed - length;
        const bool done = left >= -Tolerance;
        show(done ? 1 : elapsed / length);
        // Ending early within the tolerance leaves a small negative number, which callers would
        // take for unfinished; hence the floor of 0.
        return done ? std::max(0.f, left) : Unfinished;
    }

protected:
    virtual void show(float progress) = 0;

private:
    float length, elapsed = 0;
};

class Delay : public Tween {
    using Tween::Tween;
    void show(float) override {}
    Action* fresh() const override { return new Delay(duration()); }
};

using Value = std::array<float, 3>;

uint8_t byte(float value) { return uint8_t(std::lround(value)); }

// What of a node can be led from one value to another.

struct Place {
    static Value get(const Node& node) { return {node.position().x, node.position().y}; }
    static void set(Node& node, const Value& v) { node.setPosition(v[0], v[1]); }
};
struct Scale {
    static Value get(const Node& node) { return {node.scaleX(), node.scaleY()}; }
    static void set(Node& node, const Value& v) { node.setScale(v[0], v[1]); }
};
struct Rotation {
    static Value get(const Node& node) { return {node.rotation()}; }
    static void set(Node& node, const Value& v) { node.setRotation(v[0]); }
};
struct Opacity {
    static Value get(const Node& node) { return {float(node.opacity())}; }
    static void set(Node& node, const Value& v) { node.setOpacity(byte(v[0])); }
};
struct Tint {
    static Value of(Color color) { return {float(color.r), float(color.g), float(color.b)}; }
    static Value get(const Node& node) { return of(node.color()); }
    static void set(Node& node, const Value& v) { node.setColor({byte(v[0]), byte(v[1]), byte(v[2])}); }
};

/** A goal is a value, a way from where the node stands at the start, or a multiple of that. */
enum class Goal { value, way, multiple };

template <class Trait>
class Change : public Tween {
public:
    Change(float seconds, Goal goal, Value amount) : Tween(seconds), goal(goal), amount(amount) {}

    // The start value is read here and not when the action is built, so a step in a sequence sets
    // out from where the step before it left the node.
    void start(Node* node) override {
        Tween::start(node);
        from = Trait::get(*node);
        for (size_t i = 0; i < from.size(); ++i) {
            // The order must match that of `Goal`, whose number picks the entry: from 100 with an
            // amount of 0.5, the goals are 0.5, 100.5 and 50.
            const float goals[] = {amount[i], from[i] + amount[i], from[i] * amount[i]};
            to[i] = goals[int(goal)];
        }
    }

protected:
    void show(float progress) override {
        Value now;
        for (size_t i = 0; i < now.size(); ++i) now[i] = std::lerp(from[i], to[i], progress);
        Trait::set(*target, now);
    }
    Action* fresh() const override { return new Change(duration(), goal, amount); }
    // A way changes its sign and a factor becomes its reciprocal, 2 turning into 0.5. Zero has no
    // reciprocal and stays, which also covers the unused places of the array. A fixed goal is
    // kept, as the value to go back to isn't known before a run.
    Action* back() const override {
        Value opposite = amount;
        for (float& value : opposite) {
            if (goal == Goal::way) value = -value;
            if (goal == Goal::multiple && value != 0) value = 1 / value;
        }
        return new Change(duration(), goal, opposite);
    }

private:
    const Goal goal;
    const Value amount;
    Value from{}, to{};
};

class FadeIn : public Change<Opacity> {
public:
    explicit FadeIn(float seconds) : Change(seconds, Goal::value, {255}) {}
    void start(Node* node) override {
        // Must come before the base reads the opacity as its starting value; the other way round
        // the fade would begin at whatever was there.
        node->setOpacity(0);
        Change::start(node);
    }

private:
    Action* fresh() const override { return new FadeIn(duration()); }
    Action* back() const override { return fadeOut(duration()); }
};

class FadeOut : public Change<Opacity> {
public:
    explicit FadeOut(float seconds) : Change(seconds, Goal::value, {0}) {}

private:
    Action* fresh() const override { return new FadeOut(duration()); }
    Action* back() const override { return new FadeIn(duration()); }
};

class Jump : public Tween {
public:
    Jump(float seconds, Goal goal, Point amount, float height, int jumps)
        : Tween(seconds), goal(goal), amount(amount), height(height), jumps(jumps) {}
    void start(Node* node) override {
        Tween::start(node);
        from = node->position();
        to = goal == Goal::value ? amount : from + amount;
    }
    float advance(float seconds) override {
        const bool there = from == to && (height == 0 || goal == Goal::value);
        return there ? seconds : Tween::advance(seconds);
    }

private:
    void show(float progress) override {
        // Each jump takes an equal share of the progress. With 2 jumps, 0.25 gives an arc of 0.5,
        // where 4 * 0.5 * 0.5 is 1 and the full height is reached; at 1 the remainder is 0, so the
        // node lands on its goal.
        const float arc = std::fmod(progress * jumps, 1.f);
        const float x = std::lerp(from.x, to.x, progress), y = std::lerp(from.y, to.y, progress);
        target->setPosition(x, y + height * 4 * arc * (1 - arc));
    }
    Action* fresh() const override { return new Jump(duration(), goal, amount, height, jumps); }
    Action* back() const override {
        return goal == Goal::way ? jumpBy(duration(), amount * -1, height, jumps) : fresh();
    }

    const Goal goal;
    const Point amount;
    const float height;
    const int jumps;
    Point from, to;
};

class Animate : public Tween {
public:
    Animate(float secondsPerFrame, std::vector<Ref<Frame>> frames, bool restore)
        : Tween(secondsPerFrame * frames.size()), interval(secondsPerFrame), frames(std::move(frames)),
          restore(restore) {}
    void start(Node* node) override {
        Tween::start(node);
        // On a node that is no sprite this is null: nothing is shown, but the time still passes.
        sprite = dynamic_cast<Sprite*>(node);
        before = sprite ? sprite->frame() : nullptr;
    }

private:
    void show(float progress) override {
        if (frames.empty() || !sprite) return;
        // With 4 frames, 0.3 gives frame 1; a progress of 1 would give 4, past the end, and is
        // held at 3.
        const size_t index = std::min<size_t>(progress * frames.size(), frames.size() - 1);
        sprite->setFrame(progress == 1 && restore ? before : frames[index]);
    }
    Action* fresh() const override { return new Animate(interval, frames, restore); }
    Action* back() const override { return new Animate(interval, {frames.rbegin(), frames.rend()}, restore); }

    const float interval;
    const std::vector<Ref<Frame>> frames;
    const bool restore;
    Sprite* sprite = nullptr;
    Ref<Frame> before;
};

// --- at once -----------------------------------------------------------------

class Call : public Action {
public:
    explicit Call(std::function<void(Node*)> function) : function(std::move(function)) {}
    // Takes no time, so all of it goes on to what follows. The value returned is the argument,
    // whatever the function has done to this action meanwhile.
    float advance(float seconds) override {
        function(target);
        return seconds;
    }

private:
    Action* fresh() const override { return new Call(function); }
    const std::function<void(Node*)> function;
};

// --- made of others ----------------------------------------------------------

class Group : public Action {
public:
    explicit Group(std::vector<Ref<Action>> parts) : parts(std::move(parts)) {}
    void stop() override {
        Action::stop();
        // The stop goes down the tree, so that a group nested in this one also finds its turn
        // changed if a call inside it ended the whole.
        for (auto& part : parts) part->stop();
    }

protected:
    std::vector<Ref<Action>> copies() const {
        std::vector<Ref<Action>> result;
        for (auto& part : parts) result.push_back(part->copy());
        return result;
    }
    std::vector<Ref<Action>> waysBack() const {
        std::vector<Ref<Action>> result;
        for (auto& part : parts) result.push_back(part->reversed());
        return result;
    }
    std::vector<Ref<Action>> parts;
};

class Sequence : public Group {
public:
    using Group::Group;
    float duration() const override {
        float sum = 0;
        for (auto& part : parts) sum += part->duration();
        return sum;
    }
    void start(Node* node) override {
        Group::start(node);
        step = 0;
        if (!parts.empty()) parts[0]->start(node);
    }
    // With a delay of 0.5, a call and a delay of 1, an advance by 0.7 ends the first with 0.2
    // over, makes the call, and spends the 0.2 on the last. A step starts only when the one before
    // is done. An empty sequence gives back all its time.
    float advance(float seconds) override {
        const unsigned own = turn;
        while (step < parts.size()) {
            seconds = parts[step]->advance(seconds);
            // If this run was ended from within, `step` may belong to a new run and must not be
            // moved.
            if (seconds < 0 || turn != own) return Unfinished;
            if (++step < parts.size()) parts[step]->start(target);
        }
        return seconds;
    }

private:
    Action* fresh() const override { return new Sequence(copies()); }
    Action* back() const override {
        auto steps = waysBack();
        std::ranges::reverse(steps);
        return new Sequence(std::move(steps));
    }
    size_t step = 0;
};

class Together : public Group {
public:
    using Group::Group;
    float duration() const override {
        float longest = 0;
        for (auto& part : parts) longest = std::max(longest, part->duration());
        return longest;
    }
    void start(Node* node) override {
        Group::start(node);
        for (auto& part : parts) part->start(node);
    }
    // The result is the time left by the part that ends last. With parts of 0.5 and 1 and two
    // advances by 0.6, the first part ends with 0.1 over while the other goes on; the second
    // advance ends the other with 0.2 over, and 0.2 is given back.
    float advance(float seconds) override {
        const unsigned own = turn;
        float least = seconds;
        bool done = true;
        for (auto& part : parts) {
            if (!part->isRunning()) continue;
            const float left = part->advance(seconds);
            if (turn != own) return Unfinished;
            if (left < 0) {
                done = false;
            } else {
                // Stopping marks the part as done, so that later advances skip it rather than run
                // it past its end.
                part->stop();
                least = std::min(least, left);
            }
        }
        return done ? least : Unfinished;
    }

private:
    Action* fresh() const override { return new Together(copies()); }
    Action* back() const override { return new Together(waysBack()); }
};

class Repeat : public Group {
public:
    static constexpr int Forever = -1;
    Repeat(Action* action, int times) : Group({action}), times(times) {}
    float duration() const override {
        return times == Forever ? std::numeric_limits<float>::infinity() : parts[0]->duration() * times;
    }
    void start(Node* node) override {
        Group::start(node);
        roundsLeft = times;
        startRound();
    }
    // One advance may hold several rounds: 1 second over rounds of 0.3 finishes three and leaves
    // 0.1 for the fourth. `Forever` is below zero and isn't counted down, so the loop then ends
    // only by a return.
    float advance(float seconds) override {
        const unsigned own = turn;
        while (roundsLeft != 0) {
            const float before = seconds;
            // A round begun in an earlier advance may need just a sliver now, yet it did take
            // time; so only a round that lies wholly within this advance can count as taking none.
            const bool whole = std::exchange(untouched, false);
            seconds = parts[0]->advance(seconds);
            if (seconds < 0 || turn != own) return Unfinished;
            if (times != Forever) --roundsLeft;
            startRound();
            const bool tookNoTime = whole && before - seconds < Tolerance;
            if (times == Forever && tookNoTime) return Unfinished; // or it would never come to an end
        }
        return seconds;
    }

private:
    void startRound() {
        untouched = true;
        if (roundsLeft != 0) parts[0]->start(target);
    }
    Action* fresh() const override { return new Repeat(parts[0]->copy(), times); }
    Action* back() const override { return new Repeat(parts[0]->reversed(), times); }

    const int times;
    int roundsLeft = 0;
    bool untouched = true; // the round at hand has had no time yet
};

/** Bends the time of another action. */
class Ease : public Group {
public:
    Ease(Action* action, float power) : Group({action}), power(power) {}
    float duration() const override { return parts[0]->duration(); }
    void start(Node* node) override {
        Group::start(node);
        elapsed = bent = 0;
        parts[0]->start(node);
    }
    // The part gets the growth of the bent time since the last advance, not the bent time itself.
    // With a length of 2, a power of 3 and 1 second gone, the bent time is 2 * 0.125 = 0.25.
    float advance(float seconds) override {
        const unsigned own = turn;
        const float length = duration();
        elapsed += seconds;
        const float left = elapsed - length;
        const bool done = left >= -Tolerance;
        // The tolerance on top makes up for rounding in the summed differences, so that the part
        // reaches its end too.
        const float now = done ? length + Tolerance : length * std::pow(elapsed / length, power);
        // The part may end before the easing does and must not be advanced again then. If the turn
        // changed, stopping it could cut off a new run.
        if (parts[0]->isRunning() && parts[0]->advance(now - std::exchange(bent, now)) >= 0 && turn == own)
            parts[0]->stop();
        return done && turn == own ? std::max(0.f, left) : Unfinished;
    }

private:
    Action* fresh() const override { return new Ease(parts[0]->copy(), power); }
    Action* back() const override { return new Ease(parts[0]->reversed(), 1 / power); }
    const float power;
    float elapsed = 0, bent = 0;
};

} // namespace

Action* moveTo(float seconds, Point p) { return new Change<Place>(seconds, Goal::value, {p.x, p.y}); }
Action* moveBy(float seconds, Point way) { return new Change<Place>(seconds, Goal::way, {way.x, way.y}); }
Action* jumpTo(float seconds, Point position, float height, int jumps) {
    return new Jump(seconds, Goal::value, position, height, jumps);
}
Action* jumpBy(float seconds, Point way, float height, int jumps) {
    return new Jump(seconds, Goal::way, way, height, jumps);
}
Action* scaleTo(float seconds, float scale) { return scaleTo(seconds, scale, scale); }
Action* scaleTo(float seconds, float x, float y) { return new Change<Scale>(seconds, Goal::value, {x, y}); }
Action* scaleBy(float seconds, float factor) {
    return new Change<Scale>(seconds, Goal::multiple, {factor, factor});
}
Action* rotateTo(float seconds, float degrees) {
    return new Change<Rotation>(seconds, Goal::value, {degrees});
}
Action* rotateBy(float seconds, float degrees) { return new Change<Rotation>(seconds, Goal::way, {degrees}); }
Action* fadeIn(float seconds) { return new FadeIn(seconds); }
Action* fadeOut(float seconds) { return new FadeOut(seconds); }
Action* fadeTo(float seconds, uint8_t opacity) {
    return new Change<Opacity>(seconds, Goal::value, {float(opacity)});
}
Action* tintTo(float seconds, Color color) { return new Change<Tint>(seconds, Goal::value, Tint::of(color)); }
Action* animate(float secondsPerFrame, std::vector<Ref<Frame>> frames, bool restore) {
    return new Animate(secondsPerFrame, std::move(frames), restore);
}

Action* delay(float seconds) { return new Delay(seconds); }
Action* call(std::function<void()> function) {
    return new Call([function = std::move(function)](Node*) { function(); });
}
Action* callWithNode(std::function<void(Node*)> function) { return new Call(std::move(function)); }
Action* show() {
    return new Call([](Node* node) { node->setVisible(true); });
}
Action* hide() {
    return new Call([](Node* node) { node->setVisible(false); });
}
Action* removeSelf() {
    return new Call([](Node* node) { node->removeFromParent(); });
}

Action* sequence(std::vector<Ref<Action>> steps) { return new Sequence(std::move(steps)); }
Action* together(std::vector<Ref<Action>> parts) { return new Together(std::move(parts)); }
// Negative counts become 0; otherwise -1 would mean forever.
Action* repeat(Action* action, int times) { return new Repeat(action, std::max(0, times)); }
Action* repeatForever(Action* action) { return new Repeat(action, Repeat::Forever); }

// With a rate of 3, half the time covers about 0.79 of the way here, and 0.125 with `easeIn`.
Action* easeOut(Action* action, float rate) { return new Ease(action, 1 / rate); }
Action* easeIn(Action* action, float rate) { return new Ease(action, rate); }

} // namespace engine
