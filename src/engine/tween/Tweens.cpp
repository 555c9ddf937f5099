/*
 * Holds the running tweens and moves them once per pass. New tweens go on one shared list, from
 * which update first clears those that have ended or joined a sequence. It then measures how far
 * the tweens of this pass will go, stops them at their cues in order of due time so that callbacks
 * fire in that order, and last brings them to the end of their stride.
 */
#include "engine/tween/Tweens.h"

#include "engine/core/Lists.h"
#include "engine/scene/Time.h"

#include <queue>

namespace {
class ValueTween : public Tween {
public:
    ValueTween(Object* subject, float seconds, std::function<void(float)> write)
        : _subject(subject), _seconds(seconds > 0 ? seconds : 0), _write(std::move(write)) {}

    double duration() const override { return _seconds; }

private:
    void show(double time) override {
        // delayedCall gives neither subject nor function and relies on this check to skip the
        // write. A tween without length shows its end, which also avoids a division by zero.
        if (isAlive(_subject))
            _write(eased(_ease, _seconds > 0 ? static_cast<float>(time / _seconds) : 1));
    }

    // The write may be what killed the tween, so it is kept until the tween is freed.
    void dropWork() override { _subject = nullptr; }

    Handle<Object> _subject;
    double _seconds;
    std::function<void(float)> _write;
};

/// One tween's way through one pass.
struct TweenStride {
    Tween* tween;
    // The tween's own time when the pass begins. It stays fixed while cues move the tween, since
    // shares are counted from it.
    double from;
    double length;
};

float tweenTimeScale = 1;

Refs<Tween>& runningTweens() {
    static Refs<Tween> tweens;
    return tweens;
}

template <class T>
T* startTween(const Ref<T>& tween) {
    runningTweens().push_back(tween);
    return tween;
}
} // namespace

Tween* Tweens::drive(Object* subject, float seconds, std::function<void(float)> show) {
    return startTween(create<ValueTween>(subject, seconds, std::move(show)))->setTarget(subject);
}

Sequence* Tweens::sequence() {
    return startTween(create<Sequence>());
}

Tween* Tweens::delayedCall(float seconds, Callback<> callback) {
    return drive(nullptr, seconds, nullptr)->onComplete(std::move(callback));
}

Refs<Tween> Tweens::tweensOf(const Object* target) {
    return filtered(runningTweens(),
                    [&](Tween* each) { return target && each->target() == target && each->_active && !each->_nested; });
}

void Tweens::kill(const Object* target, bool complete) {
    // Walks a list of its own, so callbacks run on completion may start or end other tweens
    // meanwhile.
    for (Tween* tween : tweensOf(target))
        tween->kill(complete);
}

void Tweens::killAll() {
    for (Tween* tween : std::exchange(runningTweens(), {}))
        tween->kill();
}

float Tweens::timeScale() {
    return tweenTimeScale;
}

void Tweens::setTimeScale(float scale) {
    tweenTimeScale = scale;
}

void Tweens::update(TweenPass pass) {
    auto& tweens = runningTweens();
    std::erase_if(tweens, [](Tween* each) { return !each->_active || each->_nested; });

    // Tweens that callbacks make during the pass have no stride: they first move in the next one.
    std::vector<TweenStride> strides;
    for (Tween* tween : tweens) {
        const double seconds = tween->_unscaled ? Time::unscaledDeltaTime() : Time::deltaTime();
        if (tween->_pass == pass)
            strides.push_back({tween, tween->_time, seconds * tweenTimeScale});
    }

    // Each entry is the share of the pass at which a tween next needs attention; ties go to the older tween.
    using Due = std::pair<double, std::size_t>;
    std::priority_queue<Due, std::vector<Due>, std::greater<>> dues;
    const auto enqueue = [&](std::size_t index) {
        const TweenStride& stride = strides[index];
        // With `from` at 0.4, a length of 0.2 and a cue at 0.5, the wait is 0.1 and the share 0.5.
        // Shares let scaled and unscaled tweens be put in one order.
        const double wait = stride.tween->nextCue() - stride.from;
        if (stride.tween->_active && wait <= stride.length + Tween::Instant)
            dues.emplace(stride.length > 0 ? wait / stride.length : 0, index);
    };
    const auto advance = [](Tween* tween, double time) {
        // Ending the tween first makes advanceTo return at once, so no completion callback runs
        // for a lost target.
        if (tween->hasLostTarget())
            tween->kill();
        tween->advanceTo(time);
    };

    for (std::size_t index = 0; index < strides.size(); ++index)
        enqueue(index);
    while (!dues.empty()) {
        const std::size_t index = dues.top().second;
        dues.pop();
        advance(strides[index].tween, strides[index].tween->nextCue());
        // A sequence can have several cues in one stride, so it is queued again until the next one
        // lies beyond the stride.
        enqueue(index);
    }
    for (const TweenStride& stride : strides)
        advance(stride.tween, stride.from + stride.length);
}
