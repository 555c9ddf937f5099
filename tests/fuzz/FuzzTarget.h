#pragma once

#include <memory>
#include <string>
#include <vector>

/// One kind of input that the game cannot trust, and the way it takes through the game. A target may log what it likes;
/// it fails by a crash, a hang, a sanitizer's report or an exception. Only one may exist at a time.
class FuzzTarget {
public:
    virtual ~FuzzTarget() = default;

    static std::vector<std::string> names();
    /// Throws for an unknown name.
    static std::unique_ptr<FuzzTarget> make(const std::string& name);

    /// Sound inputs, for damage to start from.
    virtual std::vector<std::string> samples() = 0;
    /// Takes an input all the way.
    virtual void feed(const std::string& input) = 0;
    /// What a search does with each of its many inputs. A target whose way is long seldom goes all of it.
    virtual void probe(const std::string& input) { feed(input); }
};
