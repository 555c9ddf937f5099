#pragma once

#include "relics/RelicObject.h"
#include "relics/TempRelicData.h"
#include "root/EducationNode.h"
#include "support/FightTest.h"
#include "units/UnitHurtParameters.h"

/// A fight with relics made up on the spot.
class RelicTest : public FightTest {
protected:
    /// A 3-damage piece with the wolf tag.
    static constexpr int Wolf = 101;

    /// `more` and `when` are further members of the relic's record and of its trigger's.
    RelicConfig* defineRelic(const std::string& kind, float value, const std::string& trigger,
                             const std::string& more = "", const std::string& when = "") {
        Dictionary record = json("{" + more + "}");
        Dictionary condition = json("{" + when + "}");
        condition["type"] = trigger;
        DictionaryConvert::addEntriesFromDictionary(
            record, {{"eftType", kind}, {"value", List{value}}, {"url", "coinIcon"}, {"condition", condition}});
        return RelicConfig::make(nextRelicId++, record);
    }

    RelicData* giveRelic(const std::string& kind, float value, const std::string& trigger, const std::string& more = "",
                         const std::string& when = "") {
        const auto relic = defineRelic(kind, value, trigger, more, when)->getRelicData();
        heroData->addRelicData(relic);
        return relic;
    }

    /// A relic that breaks on its first use.
    Ref<TempRelicData> giveOneUseRelic(const std::string& kind, float value, const std::string& trigger,
                                       const std::string& more = "") {
        RelicConfig* config = defineRelic(kind, value, trigger, more);
        config->tempRelicType = TempRelicType::Use;
        const auto relic = config->getTempRelicData();
        heroData->addTempRelic(relic);
        return relic;
    }

    /// A relic that does nothing to the fight, so that its uses count how often its trigger fires.
    RelicData* giveCounter(const std::string& trigger, const std::string& when = "") {
        return giveRelic("AddBuffRate", 0, trigger, "", when);
    }

    void fire(const RelicData* relic, const RelicCue& cue = {}) {
        firstWhere(hero()->relicObjects, [relic](RelicObject* each) {
            return each->relicData == relic;
        })->actAction(cue);
    }

    void hitHero(float damage) { hero()->hurt(create<UnitHurtParameters>(damage, enemy(), hero()), enemy()); }
    static void skipAnimations(bool skip = true) { EducationNode::Instance()->setSkipAniObj("test", skip); }

private:
    int nextRelicId = 800000;
};
