#pragma once

#include "data/NSObject.h"

#include <string>

class CardBaseActConfig;

/// Describes what fires an effect: an event, every how many rounds, and with what chance.
/// The kinds are in CardConditionActConfigs.h.
class CardBaseConditionActConfig : public NSConfigObject {
public:
    std::string type;
    int value = 0;
    /// The chance to fire, from 0 to 1.
    float rate = 1;
    /// Rounds between firings; anything below 2 means every time.
    int triggerRound = -1;

    /// Makes the kind that the object's "type" names. Throws when the object is malformed.
    static Ref<CardBaseConditionActConfig> build(const Dictionary& parameters);

    void initializeByParameters(const Dictionary& parameters) override;

    /// Fills the trigger's placeholders in an effect's text.
    std::string getDesc(const std::string& text) const;
    /// The round text, the kind's short text and the chance text in one line.
    std::string getDesc(const CardBaseActConfig* effect) const; // Dormant.
    /// The kind's short text.
    std::string getDesc() const { return shortDesc(); }                 // Dormant.
    std::string getGapRoundDesc(const CardBaseActConfig* effect) const; // Dormant.
    std::string getRateDesc() const;                                    // Dormant.

protected:
    virtual std::string shortDesc() const { return {}; }
    virtual std::string replaceKey(std::string text) const { return text; }
};
