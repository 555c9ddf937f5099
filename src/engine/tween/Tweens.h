#pragma once

#include "engine/tween/Tween.h"

#include <functional>
#include <optional>

/// Makes and drives all tweens. The rules of a fight hang on their callbacks, so these hold: a tween runs whether
/// its node is active or not; it never completes inside the call that made it, even with no duration; and the
/// callbacks that fall due in one pass fire in the order of their due times, however long the step is.
class Tweens {
public:
    /// Drives a float, vector or colour from what `get` gives when the tween starts to `end`. Both functions may use
    /// `subject` freely, since neither is called once it is gone. It is also the tween's target.
    template <class T, class Get, class Set>
    static Tween* to(Object* subject, Get get, Set set, T end, float seconds) {
        return drive(subject, seconds, [get, set, end, start = std::optional<T>()](float share) mutable {
            if (!start)
                start = get();
            set(share == 1 ? end : T(*start * (1 - share) + end * share));
        });
    }

    /// Calls `show` with the eased share of the way, from 0 to 1, for as long as `subject` lives.
    static Tween* drive(Object* subject, float seconds, std::function<void(float)> show);
    static Sequence* sequence();
    static Tween* delayedCall(float seconds, Callback<> callback);

    /// The running tweens with this target. Those inside a sequence are reached only through their sequence.
    static Refs<Tween> tweensOf(const Object* target);
    static void kill(const Object* target, bool complete = false);
    /// Without completing any.
    static void killAll();

    /// Applies to every tween, unscaled ones too.
    static float timeScale();
    static void setTimeScale(float scale);

    static void update(TweenPass pass);
};
