#pragma once

#include "data/NSObject.h"

#include <string>

class CardAffixesData;
class CardBaseActConfig;
class SimpleCardAffixesData;

/// A named bundle of effects that a piece can carry: as an affix of its whole type, or as a mark of its own.
class CardAffixesConfig : public NSConfigObject, public IWeightObject {
public:
    std::string _name;
    std::string icon;
    std::string bg;
    int _weight = 0;
    Refs<CardBaseActConfig> actionConfigList;

    void initializeByParameters(const Dictionary& parameters) override;
    int weight() const override { return _weight; }

    std::string name() const;
    Ref<CardAffixesData> getAffixesData(int level = 1, const Dictionary& saved = nullptr);
    Ref<SimpleCardAffixesData> getSimpleAffixesData(int level = 1, const Dictionary& saved = nullptr); // Dormant.
};
