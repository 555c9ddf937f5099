#pragma once

#include "foundation/BaseObject.h"

class AbilityUnitActiveData;
class BattleObject;
class ChapterData;
class NpcDialogData;
class TripConfig;
class TripData;

/// Runs one entered node of the map until it is done. The run's controller makes it, updates it every frame
/// and stops it once `isOver` is set.
class TripBaseObject : public BaseObject {
public:
    Handle<BattleObject> battleObject;
    Ref<TripData> tripData;
    bool isOver = false;
    /// What the node's character has to say; may be null.
    Ref<NpcDialogData> npcDialogData;

    /// The trip object of the node's kind, not yet started.
    static Ref<TripBaseObject> make(BattleObject* controller, TripData* trip);

    TripBaseObject(BattleObject* controller, TripData* trip);

    TripConfig* tripConfig() const;
    ChapterData* chapterData() const;
    AbilityUnitActiveData* heroActiveData() const;

    void start() override;
    /// Completes the node, unless the trip has already ended.
    virtual void successAction();
    /// Ends the trip and leaves the node open.
    void failAction() { isOver = true; }

protected:
    void prepare() override;
};
