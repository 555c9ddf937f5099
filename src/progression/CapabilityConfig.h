#pragma once

#include "data/NSObject.h"
#include "progression/CapabilityType.h"

class CapabilityData;

/// A talent: a permanent upgrade bought with talent points, up to `repeatCount` times.
/// Its kinds are in CapabilityKinds.h.
class CapabilityConfig : public NSConfigObject {
public:
    /// The price of the first purchase.
    int cost = 0;
    /// The amount per purchase, or the id of the card group or relic.
    int value = 0;
    int repeatCount = 1;
    std::string url;
    CapabilityUnlockType unlockType = CapabilityUnlockType::List;
    /// It starts complete.
    bool complete = false;

    void initializeByParameters(const Dictionary& parameters) override;

    CapabilityType capabilityType() const { return _type; }
    /// A new record of the matching kind, fresh when nothing was saved.
    virtual Ref<CapabilityData> getData(const Dictionary& saved) = 0;
    /// The description after this many purchases.
    virtual std::string getDesc(int /*count*/) const { return {}; }
    /// The same, given what other talents of the kind add. It matters to a text that states the hero's total.
    virtual std::string getDescOnTopOf(int /*fromOthers*/, int count) const { return getDesc(count); }

private:
    CapabilityType _type = CapabilityType::None;
};

/// An entry of the module before its kind is known. It reads the entry again as a config of that kind.
class CapabilityTempConfig : public NSConfigObject {
public:
    Ref<CapabilityConfig> config;

    /// Throws for a type that is no kind of talent.
    void initializeByParameters(const Dictionary& parameters) override;
};

class CapabilityConfigRoot : public NSConfigObject {
public:
    OrderedMap<int, Ref<CapabilityConfig>> configs;
    Refs<CapabilityConfig> configList;

    void initializeByParameters(const Dictionary& parameters) override;
};
