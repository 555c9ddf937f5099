/*
 * Declares the concrete triggers as thin subclasses of CardBaseConditionActConfig. A kind without
 * filters or wording is an empty class, so its C++ type is all that sets it apart from the base.
 * The others add public filter fields, filled by initializeByParameters, and override the
 * shortDesc and replaceKey hooks that the base's public getDesc overloads call.
 */
#pragma once

#include "pieces/CardBaseConditionActConfig.h"
#include "pieces/TagType.h"

/// The fifteen kinds of trigger, with the filters each reads from its "condition" object.
/// What they listen to in a fight is in board/CardActConditionObjects.h.

class CardConditionActConfig_None final : public CardBaseConditionActConfig {};
class CardConditionActConfig_Order final : public CardBaseConditionActConfig {};
class CardConditionActConfig_Start final : public CardBaseConditionActConfig {};
class CardConditionActConfig_CardMove final : public CardBaseConditionActConfig {};

// The override is private, so the phrase is reached through the base's getDesc and not by calling
// shortDesc on this class.
class CardConditionActConfig_Buff final : public CardBaseConditionActConfig {
    std::string shortDesc() const override;
};

class CardConditionActConfig_BeKill final : public CardBaseConditionActConfig {
    std::string shortDesc() const override;
};

class CardConditionActConfig_SelfMerge final : public CardBaseConditionActConfig {
    std::string shortDesc() const override;
};

class CardConditionActConfig_Kill final : public CardBaseConditionActConfig {
public:
    // Stays none when the condition has no "tag".
    TagType tag = TagType::none;

    void initializeByParameters(const Dictionary& parameters) override;

private:
    std::string shortDesc() const override;
};

// Its flag has no effect on the wording: shortDesc gives the same phrase whether it is set or not.
class CardConditionActConfig_Merge final : public CardBaseConditionActConfig {
public:
    bool triggerByStart = false;

    void initializeByParameters(const Dictionary& parameters) override;

private:
    std::string shortDesc() const override;
};

/// Counts hits on the enemy and fires on every `count`-th.
class HitCountConditionConfig : public CardBaseConditionActConfig {
public:
    bool triggerBySelf = false;
    // Below 2 the short phrase drops the number, but "{count}" in an effect's text is still filled
    // with it.
    int count = 1;

    void initializeByParameters(const Dictionary& parameters) override;

private:
    std::string shortDesc() const override;
    std::string replaceKey(std::string text) const override;
};

// Both hit kinds inherit the same fields, reading and wording; code that must tell them apart has
// to go by class or by `type`.
class CardConditionActConfig_TargetHurt final : public HitCountConditionConfig {};
class CardConditionActConfig_TargetPrepareHurt final : public HitCountConditionConfig {};

/// Waits for the death of a piece that carries the `target` tag.
class VictimConditionConfig : public CardBaseConditionActConfig {
public:
    // Its display name fills "{killTarget}" in the effect's text.
    TagType target = TagType::none;

    void initializeByParameters(const Dictionary& parameters) override;

private:
    std::string replaceKey(std::string text) const override;
};

// Adds no short phrase, so the base's empty one applies, unlike the sibling below, which names the
// tag.
class CardConditionActConfig_TargetDeath final : public VictimConditionConfig {};

class CardConditionActConfig_KillTarget final : public VictimConditionConfig {
    std::string shortDesc() const override;
};

// Gives no short phrase; its count and tag reach the player only through "{count}" and
// "{targetCard}" in the effect's text.
class CardConditionActConfig_CostTargetValue final : public CardBaseConditionActConfig {
public:
    int count = 0;
    TagType targetCard = TagType::none;

    void initializeByParameters(const Dictionary& parameters) override;

private:
    std::string replaceKey(std::string text) const override;
};

// Neither text hook is overridden, so the movement filter never shows up in the wording.
class CardConditionActConfig_Move final : public CardBaseConditionActConfig {
public:
    enum class MoveType { None = 0, Up = 1 };

    MoveType moveType = MoveType::None;

    void initializeByParameters(const Dictionary& parameters) override;
};

// Repeats the enumerators by name, so a new one must be added both here and in the enum.
ENUM_NAMES(CardConditionActConfig_Move::MoveType, None, Up)
