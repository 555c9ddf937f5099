#pragma once

#include "runs/AdventureEftConfig.h"

/// One way in which an option can turn out.
class AdventureSelectResultConfig : public NSConfigObject, public IWeightObject {
public:
    std::string desc;
    Refs<AdventureEftConfig> eftConfigs;

    void initializeByParameters(const Dictionary& parameters) override;
    int weight() const override { return _weight; }
    std::string getDesc() const;

private:
    int _weight = 1;
};

/// One option of an adventure: what it does at once, and its possible results.
class AdventureSelectConfig : public NSConfigObject {
public:
    std::string desc1;
    std::string desc2;
    Refs<AdventureEftConfig> eftConfigs;
    Refs<AdventureSelectResultConfig> resultList;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc1() const;
    std::string getDesc2() const;
};

/// A story met on the map, with options to choose between.
class AdventureConfig : public NSConfigObject {
public:
    std::string desc;
    int weight = 0;
    Refs<AdventureSelectConfig> selectList;

    void initializeByParameters(const Dictionary& parameters) override;
};
