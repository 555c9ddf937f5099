#pragma once

#include "runs/WindowTripObject.h"

class CardAffixesConfig;
class CardData;
class CardDataSelectUI;

/// The trips that work on the hero's pieces.

class TripObject_Upgrade : public WindowTripObject {
public:
    using WindowTripObject::WindowTripObject;
    void start() override;
};

class TripObject_IronSmith : public WindowTripObject {
public:
    using WindowTripObject::WindowTripObject;
    void start() override;
    void stop() override;
};

class TripObject_Affixes : public WindowTripObject {
public:
    Refs<CardAffixesConfig> cardAffixesConfigList;
    /// One fresh piece of each type that the hero owns.
    Refs<CardData> cardDataList;

    using WindowTripObject::WindowTripObject;
    void start() override;
};

/// Shows what the hero's pieces could become. The choice changes nothing.
/// Dormant: no map that the player can enter has this stop.
class TripObject_Evolve : public SkippableTripObject {
public:
    using SkippableTripObject::SkippableTripObject;
    void start() override;
};

/// Dormant: pieces lose no health in a run, so no map offers this stop.
class TripObject_CureCard : public SkippableTripObject {
public:
    using SkippableTripObject::SkippableTripObject;
    void start() override;
    void tryTriggerAuto() override { finish(); }
};

/// A list of pieces in which a click asks for a confirmation.
class PieceListTripObject : public SkippableTripObject {
public:
    Ref<CardDataSelectUI> selectUI;

    using SkippableTripObject::SkippableTripObject;
    void start() override;

protected:
    /// A text key.
    virtual std::string title() const = 0;
    virtual void refreshView() = 0;
    virtual void offer(CardData* card) = 0;
};

/// The first piece goes for nothing; each further one costs more.
/// Dormant: no map that the player can enter has this stop.
class TripObject_Delete : public PieceListTripObject {
public:
    int deleteCount = 0;

    using PieceListTripObject::PieceListTripObject;
    int cost() const;

protected:
    std::string title() const override { return "选择棋子删除"; }
    void refreshView() override;
    void offer(CardData* card) override;

private:
    void deleteCard(CardData* card);
};

class TripObject_Merge : public PieceListTripObject {
public:
    using PieceListTripObject::PieceListTripObject;

protected:
    std::string title() const override { return "选择棋子来合成。"; }
    void refreshView() override;
    void offer(CardData* card) override;
};

/// Dormant: the Pawnshop pays only what the bag does, so no map offers this stop.
class TripObject_Sell : public PieceListTripObject {
public:
    using PieceListTripObject::PieceListTripObject;

protected:
    std::string title() const override { return "出售棋子"; }
    void refreshView() override;
    void offer(CardData* card) override;
};
