#pragma once

#include "engine/core/Object.h"
#include "foundation/DictionaryConvert.h"
#include "foundation/ListConvert.h"

#include <functional>

/// A record read from a configuration module. A kind reads its fields in `initializeByParameters`;
/// the parameters may be null, and every read then gives its default.
class NSObject : public Object {
public:
    virtual void init() {}
    virtual void initialize(const Dictionary& parameters);
    virtual void initialize(const Value& key, const Dictionary& parameters);
    virtual void initializeByParameters(const Dictionary& /*parameters*/) {}

    /// A member-wise copy on which `init` has run.
    template <class T>
    static Ref<T> shallowCopy(const T& source) {
        return create<T>(source);
    }
    template <class T>
    static Ref<T> copy(const T& source) {
        return shallowCopy(source);
    }

protected:
    void onCreate() override { init(); }
};

/// A record with an id: the key it is listed under, or else its "id" member.
class NSConfigObject : public NSObject {
public:
    int id = 0;

    void initialize(const Dictionary& parameters) override;
    void initialize(const Value& key, const Dictionary& parameters) override;
};

/// A record that takes part in weighted picks.
class NSWeightObject : public NSConfigObject, public IWeightObject {
public:
    void initializeByParameters(const Dictionary& parameters) override;
    int weight() const override { return _weight; }

protected:
    int _weight = 0;
};

/// Runs the reading of one entry of the module being loaded. When it throws, the error is logged with
/// the module and the entry's id, and the rest of the module still loads.
bool tryReadConfigEntry(const std::string& id, const std::function<void()>& read);

template <class T>
void sortById(Refs<T>& records) {
    std::stable_sort(records.begin(), records.end(), [](const auto& a, const auto& b) { return a->id < b->id; });
}

template <class T>
Refs<T> sortedById(const OrderedMap<int, Ref<T>>& records) {
    Refs<T> list = DictionaryConvert::getValuesList(records);
    sortById(list);
    return list;
}

/// Reads of whole records. In the maps a broken entry is logged and skipped; in the lists it throws,
/// which skips the entry that holds the list.
namespace DictionaryConvert {

template <class T>
Ref<T> makeConfig(const Dictionary& parameters) {
    auto record = create<T>();
    record->initialize(parameters);
    return record;
}

template <class T>
Ref<T> makeConfig(const Value& key, const Dictionary& parameters) {
    auto record = create<T>();
    record->initialize(key, parameters);
    return record;
}

/// Never null: a missing key gives a record of defaults.
template <class T>
Ref<T> objectConfig(const Dictionary& dictionary, Key key) {
    const Dictionary nested = dictionaryValue(dictionary, key);
    return makeConfig<T>(nested ? nested : Dictionary());
}

template <class T>
OrderedMap<int, Ref<T>> objectDictValueByDict(const Dictionary& dictionary, Key key) {
    OrderedMap<int, Ref<T>> records;
    for (const auto& entry : dictionaryValue(dictionary, key))
        tryReadConfigEntry(entry.first, [&] {
            auto record = makeConfig<T>(entry.first, entry.second.dictionary());
            records[record->id] = record;
        });
    return records;
}

/// For a family of several kinds: `read` makes each record from its key and its object. An entry that is no
/// object is passed over.
template <class T, class Read>
OrderedMap<int, Ref<T>> objectDictValueByKind(const Dictionary& dictionary, Key key, Read read) {
    OrderedMap<int, Ref<T>> records;
    for (const auto& entry : dictionaryValue(dictionary, key))
        if (entry.second.dictionary())
            tryReadConfigEntry(entry.first, [&] {
                const Ref<T> record = read(entry.first, entry.second.dictionary());
                records[record->id] = record;
            });
    return records;
}

template <class T>
OrderedMap<int, Ref<T>> objectDictValueByList(const Dictionary& dictionary, Key key) {
    OrderedMap<int, Ref<T>> records;
    for (const Value& element : listValue(dictionary, key))
        tryReadConfigEntry(stringValue(element.dictionary(), "id"), [&] {
            auto record = makeConfig<T>(element.dictionary());
            records[record->id] = record;
        });
    return records;
}

template <class T>
OrderedMap<std::string, Ref<T>> objectDictValueByStringDict(const Dictionary& dictionary, Key key) {
    OrderedMap<std::string, Ref<T>> records;
    for (const auto& entry : dictionaryValue(dictionary, key))
        tryReadConfigEntry(entry.first,
                           [&] { records[entry.first] = makeConfig<T>(entry.first, entry.second.dictionary()); });
    return records;
}

template <class T>
Refs<T> makeConfigs(const List& elements) {
    Refs<T> records;
    for (const Value& element : elements)
        records.push_back(makeConfig<T>(element.dictionary()));
    return records;
}

template <class T>
Refs<T> objectListValue(const Dictionary& dictionary, Key key) {
    return makeConfigs<T>(listValue(dictionary, key));
}

template <class T>
std::vector<Refs<T>> objectListListValue(const Dictionary& dictionary, Key key) {
    std::vector<Refs<T>> lists;
    for (const Value& inner : listValue(dictionary, key))
        lists.push_back(makeConfigs<T>(inner.list()));
    return lists;
}

} // namespace DictionaryConvert
