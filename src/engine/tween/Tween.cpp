#include "engine/tween/Tween.h"

#include "engine/tween/Tweens.h"

#include <algorithm>

Tween* Tween::setEase(Ease ease) {
    ease_ = ease;
    return this;
}

Tween* Tween::setTarget(Object* target) {
    target_ = target;
    hasTarget_ = target != nullptr;
    return this;
}

Tween* Tween::setId(std::string id) {
    id_ = std::move(id);
    return this;
}

Tween* Tween::setUpdate(TweenPass pass, bool unscaled) {
    pass_ = pass;
    unscaled_ = unscaled;
    return this;
}

Tween* Tween::onComplete(Callback<> callback) {
    onComplete_ = std::move(callback);
    return this;
}

void Tween::kill(bool complete) {
    while (complete && active_)
        advanceTo(nextCue());
    end();
}

void Tween::advanceTo(double time) {
    if (!active_)
        return;
    const bool finishes = time >= duration() - Instant;
    time_ = finishes ? duration() : time;
    show(time_);
    // A callback inside a sequence may have killed it, or made it longer.
    if (finishes && active_ && time_ >= duration()) {
        const Callback<> done = std::move(onComplete_);
        end();
        done();
    }
}

void Tween::end() {
    active_ = false;
    onComplete_ = nullptr;
    dropWork();
}

Sequence* Sequence::append(Tween* tween) {
    lastAppend_ = duration_;
    return place(lastAppend_, tween);
}

Sequence* Sequence::join(Tween* tween) {
    return place(lastAppend_, tween);
}

Sequence* Sequence::insert(float at, Tween* tween) {
    return place(at, tween);
}

Sequence* Sequence::appendInterval(float seconds) {
    lastAppend_ = duration_;
    duration_ += seconds > 0 ? seconds : 0;
    return this;
}

Sequence* Sequence::appendCallback(Callback<> callback) {
    return append(Tweens::delayedCall(0, std::move(callback)));
}

Sequence* Sequence::place(double start, Tween* tween) {
    if (!tween)
        return this;
    tween->nested_ = true;
    const auto later = std::ranges::upper_bound(steps_, start, {}, &Step::start);
    steps_.insert(later, {start, tween});
    duration_ = std::max(duration_, start + tween->duration());
    return this;
}

void Sequence::show(double time) {
    // A step's callback may kill the sequence, which empties the list.
    for (std::size_t index = 0; index < steps_.size() && steps_[index].start <= time + Instant; ++index)
        steps_[index].tween->advanceTo(std::max(time - steps_[index].start, 0.0) + Instant / 2);
}

double Sequence::nextCue() const {
    double cue = duration_;
    for (const Step& step : steps_)
        if (step.tween->isActive())
            cue = std::min(cue, step.start + step.tween->nextCue());
    return cue;
}

void Sequence::dropWork() {
    for (const Step& step : std::exchange(steps_, {}))
        step.tween->end();
}
