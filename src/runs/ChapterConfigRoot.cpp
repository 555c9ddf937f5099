/*
 * Loads the chapter module: the settings that runs share, the chapters by id and in order, and the
 * card groups. While the chapters are read, `readChapter` picks the subclass for each one from its
 * "type" text and lets it read its own parameters.
 */
#include "runs/ChapterConfigRoot.h"

#include "engine/core/ClassTable.h"
#include "pieces/CardGroupConfig.h"
#include "root/IntervalRefreshCountData.h"
#include "runs/ChapterConfigs.h"

namespace {

Ref<ChapterConfig> readChapter(const std::string& key, const Dictionary& parameters) {
    using Table = ClassTable<ChapterConfig>;
    static const Table table{
        Table::row<ChapterConfig_Normal>("ChapterConfig_Normal"),
        Table::row<ChapterConfig_Alina>("ChapterConfig_Alina"),
        Table::row<ChapterConfig_Spire>("ChapterConfig_Spire"),
        Table::row<ChapterConfig_Endless>("ChapterConfig_Endless"),
        Table::row<ChapterConfig_Hades>("ChapterConfig_Hades"),
    };
    // The text is joined to the class name, so "Hades" asks for the row "ChapterConfig_Hades"; a
    // missing type reads as Normal. A new chapter type needs a row here.
    auto chapter = table.make("ChapterConfig_" + DictionaryConvert::stringValue(parameters, "type", "Normal"));
    chapter->initialize(key, parameters);
    return chapter;
}

} // namespace

void ChapterConfigRoot::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    heroRevive = objectConfig<IntervalRefreshCountConfig>(parameters, "heroRevive");
    energyCost = intValue(parameters, "energyCost");
    initCoin = intValue(parameters, "initCoin");
    configs = objectDictValueByKind<ChapterConfig>(parameters, "config", readChapter);
    // Sorted from `configs`, which must be filled first.
    configList = sortedById(configs);
    cardGroupConfigs = objectDictValueByDict<CardGroupConfig>(parameters, "cardGroup");
}
