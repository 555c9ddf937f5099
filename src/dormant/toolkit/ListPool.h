#pragma once

#include "engine/core/Log.h"

#include <functional>
#include <memory>
#include <vector>

/// A stack of objects waiting to be used again.
template <class T>
class ObjectPool {
public:
    /// The one given back last, or else a new one.
    std::unique_ptr<T> Get() {
        if (datas.empty())
            return std::make_unique<T>();
        std::unique_ptr<T> object = std::move(datas.back());
        datas.pop_back();
        return object;
    }

    /// Takes the object, leaving the caller's pointer null.
    void Release(std::unique_ptr<T>& object) {
        if (object)
            datas.push_back(std::move(object));
        else
            Log::error("invalid data !");
    }

private:
    std::vector<std::unique_ptr<T>> datas;
};

/// Lends temporary lists, which keep their capacity from one borrower to the next.
template <class T>
class ListPool {
public:
    using Items = std::vector<T>;
    using Borrowed = std::unique_ptr<Items>;
    using ListProvideFunc = std::function<void(Items&)>;

    /// A list that holds the items of all the sequences given, in order.
    template <class... Sequences>
    static Borrowed Get(const Sequences&... sequences) {
        Borrowed list = pool.Get();
        (list->insert(list->end(), std::begin(sequences), std::end(sequences)), ...);
        return list;
    }

    static void Release(Borrowed& list) {
        if (list)
            list->clear();
        pool.Release(list);
    }

    /// Runs the action on a borrowed copy of the items, so that it may change their source.
    template <class Action>
    static void SimpleIterate(Action action, const ListProvideFunc& provide) {
        Borrowed list = Get();
        provide(*list);
        DoSimpleIterate(action, list);
    }

    template <class Action, std::ranges::range... Sequences>
    static void SimpleIterate(Action action, const Sequences&... sequences) {
        Borrowed list = Get(sequences...);
        DoSimpleIterate(action, list);
    }

private:
    template <class Action>
    static void DoSimpleIterate(Action& action, Borrowed& list) {
        for (const T& item : *list)
            action(item);
        Release(list);
    }

    static inline ObjectPool<Items> pool;
};

namespace ListConvert {
template <class T>
void release(std::unique_ptr<std::vector<T>>& list) {
    ListPool<T>::Release(list);
}
} // namespace ListConvert
