#include "progression/GuideDataRoot.h"

void GuideDataRoot::reloadDataByData(const Dictionary& parameters, GuideConfigRoot* lines) {
    hasShowGuide = DictionaryConvert::boolValue(parameters, "hasShowGuide");
    SimpleDataRoot::reloadDataByData(parameters, lines);
}

Dictionary GuideDataRoot::toCache() {
    // Loading has already put the lines there, and the flag is saved ahead of them.
    cacheData.clear();
    cacheData["hasShowGuide"] = hasShowGuide;
    return SimpleDataRoot::toCache();
}
