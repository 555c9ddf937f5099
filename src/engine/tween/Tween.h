#pragma once

#include "engine/core/Callback.h"
#include "engine/tween/Ease.h"

#include <string>

/// When in the frame a tween moves: after the updates, or after the late updates.
enum class TweenPass { Normal, Late };

/// Something that plays out over time and then calls back. `Tweens` makes them and owns them until they end. The
/// setters return the tween, for chaining. A tween ends silently when its target is destroyed or freed.
class Tween : public Object {
public:
    Tween* setEase(Ease ease);
    /// The object by which the tween is found and killed.
    Tween* setTarget(Object* target);
    Tween* setId(std::string id);
    Tween* setUpdate(TweenPass pass, bool unscaled = false);
    Tween* onComplete(Callback<> callback);

    Object* target() const { return _target; }
    const std::string& id() const { return _id; }
    virtual double duration() const = 0;
    /// Neither finished nor killed.
    bool isActive() const { return _active; }

    /// With `complete` the tween first jumps to its end, running the callbacks on the way.
    void kill(bool complete = false);

protected:
    /// Sums of durations are not exact, so moments this close count as the same.
    static constexpr double Instant = 1e-7;

    /// Shows the state at `time`, which never runs backwards.
    virtual void show(double time) = 0;
    /// The next moment at which a callback may run.
    virtual double nextCue() const { return duration(); }
    /// Lets go of everything captured.
    virtual void dropWork() = 0;

    Ease _ease = Ease::OutQuad;

private:
    friend class Sequence;
    friend class Tweens;

    void advanceTo(double time);
    void end();
    bool hasLostTarget() const { return _hasTarget && !isAlive(_target); }

    Handle<Object> _target;
    bool _hasTarget = false;
    std::string _id;
    TweenPass _pass = TweenPass::Normal;
    bool _unscaled = false;
    bool _active = true;
    bool _nested = false;
    double _time = 0;
    Callback<> _onComplete;
};

/// Tweens, pauses and callbacks on one time line. A tween that is added belongs to the sequence from then on.
class Sequence : public Tween {
public:
    /// After everything so far.
    Sequence* append(Tween* tween);
    /// Together with what was appended last.
    Sequence* join(Tween* tween);
    Sequence* insert(float at, Tween* tween);
    Sequence* appendInterval(float seconds);
    Sequence* appendCallback(Callback<> callback);

    double duration() const override { return _duration; }

private:
    struct Step {
        double start;
        Ref<Tween> tween;
    };

    void show(double time) override;
    double nextCue() const override;
    void dropWork() override;
    Sequence* place(double start, Tween* tween);

    std::vector<Step> _steps; // by start time
    double _duration = 0;
    double _lastAppend = 0;
};
