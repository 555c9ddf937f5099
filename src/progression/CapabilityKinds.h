#pragma once

#include "progression/CapabilityData.h"

class TripData;

/// The thirteen kinds of talent. Most only raise the run parameter of their kind, and differ in their
/// descriptions; the others unlock something.

/// A talent that adds its value to a run parameter with each purchase.
class ParameterCapabilityData : public CapabilityData {
public:
    std::string selectDesc() const override;
    void completeAction(EducationData* mainData) override;
    void resetParameterByChapterDataRoot(EducationData* mainData) override;

protected:
    /// What all talents of this kind have added together.
    int totalOfKind(EducationData* mainData) const;
};

class AddTripCureCapabilityData : public ParameterCapabilityData {};
class InitCoinCapabilityData : public ParameterCapabilityData {};
class AddMaxHealthByBossCapabilityData : public ParameterCapabilityData {};
class CureByBattleCapabilityData : public ParameterCapabilityData {};
class AddEliteHurtRateCapabilityData : public ParameterCapabilityData {};
class RandomCardCountCapabilityData : public ParameterCapabilityData {};
class AddSelectCardRareRateCapabilityData : public ParameterCapabilityData {};

class AddHealthCapabilityData : public ParameterCapabilityData {
public:
    void completeAction(EducationData* mainData) override;
    void resetParameterByChapterDataRoot(EducationData* mainData) override;
};

class UnlockCardGroupCapabilityData : public CapabilityData {
public:
    void completeAction(EducationData* mainData) override;
    void resetParameterByChapterDataRoot(EducationData* mainData) override;

protected:
    bool isGoalMet() const override;
};

class UnlockCardsCapabilityData : public CapabilityData {
public:
    const std::vector<int>& cards() const;
    void completeAction(EducationData* mainData) override;

protected:
    bool isGoalMet() const override;
};

class AddRelicCapabilityData : public CapabilityData {
public:
    void completeAction(EducationData* mainData) override;

protected:
    bool isGoalMet() const override;
};

/// A run reads the purchase count itself and opens that many cells.
class AddLatticeCapabilityData : public CapabilityData {
protected:
    bool isGoalMet() const override;
};

class UnlockTripCapabilityData : public CapabilityData {
public:
    const std::string& trip() const;
    /// A trip of the unlocked type, for display; null when the type has no config.
    TripData* tempTripData();
    void completeAction(EducationData* mainData) override;

private:
    Ref<TripData> _tempTripData;
};

/// The config of the talent kind whose record is Data.
template <class Data>
class CapabilityConfigOf : public CapabilityConfig {
public:
    Ref<CapabilityData> getData(const Dictionary& saved) override { return SavedRecord::makeRecord<Data>(saved, this); }
};

class UnlockCardGroupCapabilityConfig : public CapabilityConfigOf<UnlockCardGroupCapabilityData> {};
class AddRelicCapabilityConfig : public CapabilityConfigOf<AddRelicCapabilityData> {};

class UnlockCardsCapabilityConfig : public CapabilityConfigOf<UnlockCardsCapabilityData> {
public:
    std::vector<int> cards;
    /// The card group that the next run will deal, to show the new pieces off.
    int targetGroup = 0;

    void initializeByParameters(const Dictionary& parameters) override;
};

class UnlockTripCapabilityConfig : public CapabilityConfigOf<UnlockTripCapabilityData> {
public:
    std::string trip;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int count) const override;
};

class AddHealthCapabilityConfig : public CapabilityConfigOf<AddHealthCapabilityData> {
public:
    std::string getDesc(int count) const override { return getDescOnTopOf(0, count); }
    std::string getDescOnTopOf(int fromOthers, int count) const override;
};

class AddLatticeCapabilityConfig : public CapabilityConfigOf<AddLatticeCapabilityData> {
public:
    std::string getDesc(int count) const override;
};

class AddTripCureCapabilityConfig : public CapabilityConfigOf<AddTripCureCapabilityData> {
public:
    std::string getDesc(int count) const override;
};

class InitCoinCapabilityConfig : public CapabilityConfigOf<InitCoinCapabilityData> {
public:
    std::string getDesc(int count) const override;
};

class AddMaxHealthByBossCapabilityConfig : public CapabilityConfigOf<AddMaxHealthByBossCapabilityData> {
public:
    std::string getDesc(int count) const override;
};

class CureByBattleCapabilityConfig : public CapabilityConfigOf<CureByBattleCapabilityData> {
public:
    std::string getDesc(int count) const override;
};

class AddEliteHurtRateCapabilityConfig : public CapabilityConfigOf<AddEliteHurtRateCapabilityData> {
public:
    std::string getDesc(int count) const override;
};

class RandomCardCountCapabilityConfig : public CapabilityConfigOf<RandomCardCountCapabilityData> {
public:
    std::string getDesc(int count) const override { return getDescOnTopOf(0, count); }
    std::string getDescOnTopOf(int fromOthers, int count) const override;
};

class AddSelectCardRareRateCapabilityConfig : public CapabilityConfigOf<AddSelectCardRareRateCapabilityData> {
public:
    std::string getDesc(int count) const override;
};
