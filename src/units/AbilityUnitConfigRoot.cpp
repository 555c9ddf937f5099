/*
 * Reads the module's tables after the base class has read its part: regions and groups first, then
 * the shared acts, with id-sorted lists made beside the regions and acts.
 */
#include "units/AbilityUnitConfigRoot.h"

void AbilityUnitConfigRoot::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    SimpleConfigRoot::initializeByParameters(parameters);
    enemyRegionConfigs = objectDictValueByDict<EnemyRegionConfig>(parameters, "enemyRegion");
    enemyRegionConfigList = sortedById(enemyRegionConfigs);
    enemyGroupConfigs = objectDictValueByDict<EnemyGroupConfig>(parameters, "enemyGroup");

    for (const auto& entry : dictionaryValue(parameters, "act")) {
        const Dictionary record = entry.second.dictionary();
        if (!record)
            continue;
        tryReadConfigEntry(entry.first, [&] {
            const auto act = AbilityUnitActConfig::makeOfKind(record);
            act->initialize(entry.first, record);
            // The key is the id the act holds after initialize, so this must come last. A later
            // act with the same id replaces the earlier one.
            actConfigs[act->id] = act;
        });
    }
    actConfigList = sortedById(actConfigs);
}
