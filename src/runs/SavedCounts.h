#pragma once

#include "engine/io/Value.h"
#include "foundation/EnumNames.h"
#include "foundation/ObjectConvert.h"

/// The saved form of counts by an enumeration's values: an object whose members are the values' names.
namespace SavedCounts {

template <class Enum>
Dictionary write(const OrderedMap<Enum, int>& counts) {
    Dictionary saved;
    for (const auto& [kind, count] : counts)
        saved[enumName(kind)] = count;
    return saved;
}

/// Names that the enumeration no longer has are passed over.
template <class Enum>
OrderedMap<Enum, int> read(const Dictionary& saved) {
    OrderedMap<Enum, int> counts;
    for (const auto& [name, count] : saved)
        if (const auto kind = tryParseEnum<Enum>(name))
            counts[*kind] = ObjectConvert::toInt(count);
    return counts;
}

} // namespace SavedCounts
