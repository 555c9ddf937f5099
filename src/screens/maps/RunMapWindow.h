#pragma once

#include "ui/BaseUI.h"

class AbilityUnitActiveData;
class BattleCoinNode;
class BattleFoodNode;
class BattleObject;
class BattlePackageNode;
class Figure;
class HealthBar;
class MapStop;
class TripData;

/// What both kinds of run map show of the hero: health, coins, the bag and the figure itself.
class RunMapWindow : public BaseUI {
public:
    Ref<HealthBar> healthBar;
    Ref<BattleCoinNode> coinNode;
    Ref<BattleFoodNode> foodNode;
    Ref<BattlePackageNode> packageNode;
    Ref<Figure> sa;

    void describe(Fields& fields) override;
    void stop() override;

protected:
    void startHero(BattleObject* controller, Node* figureParent, float figureScale);

    /// The first stop of the layers whose trip is that very object, or null.
    template <class Group>
    static auto* findStop(const Refs<Group>& groups, const TripData* trip) {
        decltype(groups.front()->tripNodeList.front().get()) found = nullptr;
        for (const auto& group : groups)
            for (const auto& stop : group->tripNodeList)
                if (!found && stop->tripData == trip)
                    found = stop;
        return found;
    }

    /// Gives every stop a line to each of its next trips that is on the map.
    template <class Group>
    static void linkStops(const Refs<Group>& groups) {
        for (const auto& group : groups)
            for (const auto& stop : group->tripNodeList)
                for (const auto& nextTrip : stop->tripData->nextTripDataList)
                    if (auto* next = findStop(groups, nextTrip))
                        stop->addNextNode(next);
    }

private:
    void HealthObjOnValueChangeAction();

    Handle<AbilityUnitActiveData> hero;
};
