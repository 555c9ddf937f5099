#pragma once

#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "pieces/CardBaseActConfig.h"

/// The state of one effect on one piece: how many rounds it has waited since it last fired.
class CardActionData : public UnitSimpleData<CardBaseActConfig> {
public:
    int currentRound = 0;
    Event<> onRoundChangeAction;

    void reloadDataByConfig(CardBaseActConfig* actConfig) override;
    void reloadDataByData(const Dictionary& parameters, CardBaseActConfig* actConfig) override;
    Dictionary toCache() override;

    /// The trigger's interval, which the counter never passes.
    int triggerRound() const;
    /// False, with nothing changed, once the counter has reached the interval.
    bool addRound(int value);
    void clearRound();
    /// The effect has fired: start counting again.
    void triggerAct() { currentRound = 0; }
};

/// An effect as a run record keeps it: without its counter.
class SimpleCardActionData : public UnitSimpleData<CardBaseActConfig> {
public:
    void reloadDataByData(const Dictionary& parameters, CardBaseActConfig* actConfig) override;
};

/// Equal effects that a piece's description shows as one line.
struct CardActionCountData {
    explicit CardActionCountData(CardActionData* first) : cardActionData(first) {}

    Ref<CardActionData> cardActionData;
    int count = 0;

    void addCount() { ++count; }
};

/// One state for each config, paired by position with the owner's saved "actionDataList".
template <class Data>
Refs<Data> loadActionDataList(const Refs<CardBaseActConfig>& configs, const Dictionary& owner) {
    const List saved = owner.at("actionDataList").list();
    Refs<Data> actions;
    for (size_t i = 0; i < configs.size(); ++i)
        actions.push_back(SavedRecord::makeRecord<Data>(saved.at(i).dictionary(), configs[i].get()));
    return actions;
}
