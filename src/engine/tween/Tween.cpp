/*
 * Carries a tween from its present time to its end, and lets a sequence do the same for the tweens
 * inside it. advanceTo is the way forward for both: it stores the time, has show apply it, and on
 * reaching the duration ends the tween and then calls back. A sequence's show hands the steps that
 * have started their own local time.
 */
#include "engine/tween/Tween.h"

#include "engine/tween/Tweens.h"

#include <algorithm>

Tween* Tween::setEase(Ease ease) {
    _ease = ease;
    return this;
}

Tween* Tween::setTarget(Object* target) {
    _target = target;
    // Lets hasLostTarget tell a target that is gone from one that was not set.
    _hasTarget = target != nullptr;
    return this;
}

Tween* Tween::setId(std::string id) {
    _id = std::move(id);
    return this;
}

Tween* Tween::setUpdate(TweenPass pass, bool unscaled) {
    _pass = pass;
    _unscaled = unscaled;
    return this;
}

Tween* Tween::onComplete(Callback<> callback) {
    _onComplete = std::move(callback);
    return this;
}

void Tween::kill(bool complete) {
    // Goes from cue to cue, so the callbacks in a sequence run in order of time, and stops if one
    // of them kills it.
    while (complete && _active)
        advanceTo(nextCue());
    end();
}

void Tween::advanceTo(double time) {
    if (!_active)
        return;
    const bool finishes = time >= duration() - Instant;
    _time = finishes ? duration() : time;
    show(_time);
    // A callback inside a sequence may have killed it, or made it longer.
    if (finishes && _active && _time >= duration()) {
        // end clears the callback, so it is moved out first; when it runs, the tween is already
        // inactive.
        const Callback<> done = std::move(_onComplete);
        end();
        done();
    }
}

void Tween::end() {
    _active = false;
    _onComplete = nullptr;
    dropWork();
}

Sequence* Sequence::append(Tween* tween) {
    // Kept for join: steps of 2 and 1 seconds appended, then one joined, start at 0, 2 and 2.
    _lastAppend = _duration;
    return place(_lastAppend, tween);
}

Sequence* Sequence::join(Tween* tween) {
    return place(_lastAppend, tween);
}

Sequence* Sequence::insert(float at, Tween* tween) {
    return place(at, tween);
}

Sequence* Sequence::appendInterval(float seconds) {
    _lastAppend = _duration;
    _duration += seconds > 0 ? seconds : 0;
    return this;
}

Sequence* Sequence::appendCallback(Callback<> callback) {
    return append(Tweens::delayedCall(0, std::move(callback)));
}

Sequence* Sequence::place(double start, Tween* tween) {
    if (!tween)
        return this;
    tween->_nested = true;
    // Steps with equal starts keep the order in which they were added.
    const auto later = std::ranges::upper_bound(_steps, start, {}, &Step::start);
    _steps.insert(later, {start, tween});
    _duration = std::max(_duration, start + tween->duration());
    return this;
}

void Sequence::show(double time) {
    // A step's callback may kill the sequence, which empties the list.
    for (std::size_t index = 0; index < _steps.size() && _steps[index].start <= time + Instant; ++index)
        _steps[index].tween->advanceTo(std::max(time - _steps[index].start, 0.0) + Instant / 2);
}

double Sequence::nextCue() const {
    double cue = _duration;
    for (const Step& step : _steps)
        if (step.tween->isActive())
            cue = std::min(cue, step.start + step.tween->nextCue());
    return cue;
}

void Sequence::dropWork() {
    for (const Step& step : std::exchange(_steps, {}))
        step.tween->end();
}
