#include "data/UnitSimpleData.h"

Dictionary SavedRecord::toCache() {
    cacheData["id"] = id;
    return cacheData;
}
