#pragma once

#include "data/NSObject.h"
#include "data/SimpleConfigRoot.h"

#include <string>

/// A one-line reminder of a rule.
class RemindTipConfig : public NSConfigObject {
public:
    void initializeByParameters(const Dictionary& parameters) override;
    /// The localised text.
    std::string desc() const; // Dormant.

private:
    std::string descKey;
};

class RemindTipConfigRoot : public SimpleConfigRoot<RemindTipConfig> {};
