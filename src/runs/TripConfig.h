#pragma once

#include "data/NSObject.h"

class ChapterData;
class Sprite;
class TripData;

/// One kind of map node: how it looks, how likely it is, and when it may appear in a run.
class TripConfig : public NSConfigObject, public IWeightObject {
public:
    static constexpr const char* BattleType = "Battle";
    static constexpr const char* StartType = "Start";
    static constexpr int StartTrip = 0;
    /// The node that raises the level cap, and after how many bosses an endless map offers it.
    static constexpr int AddCardMaxLevelTrip = 7;
    static constexpr int AddCardMaxLevelTripGap = 6;

    /// The word that names the kind's config class and its trip object.
    std::string type;
    std::string _name;
    /// The lowest record level at which the kind may be added.
    int unlockLv = -1;
    std::string url;

    /// Reads a config of the class that the entry's "type" names. Throws when there is none.
    static Ref<TripConfig> make(const Value& key, const Dictionary& parameters);

    void initializeByParameters(const Dictionary& parameters) override;
    int weight() const override { return _weight; }

    bool isBattle() const { return type == BattleType; }
    bool isStart() const { return type == StartType; }
    std::string name() const;
    Sprite* icon() const;
    virtual std::string selectDesc() const;

    /// A node of this kind, from its saved form or fresh.
    virtual Ref<TripData> getTrigData(const Dictionary& saved = nullptr);
    virtual bool checkCanAddData(const ChapterData* run) const;

protected:
    /// A kind with an icon of its own ignores the configured one.
    TripConfig(std::string ownIcon, std::string descKey);

private:
    std::string _ownIcon;
    std::string _descKey;
    int _weight = 1;
};
