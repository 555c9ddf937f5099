#pragma once

#include "engine/core/Object.h"

#include <optional>

/// What a trigger tells the effect it fires: usually nothing, else a number that scales the effect
/// (rows climbed, counter steps spent) or the thing that happened (a hit, a moved piece).
struct TriggerArgument {
    std::optional<float> number;
    Ref<Object> object;

    TriggerArgument() = default;
    TriggerArgument(std::nullptr_t) {}
    TriggerArgument(float value) : number(value) {}
    TriggerArgument(Object* subject) : object(subject) {}

    float factor() const { return number.value_or(1); }
};
