#pragma once

#include <vector>

/// Cuts a list into pages of `pageSize`; only the last may be shorter.
template <class T>
std::vector<std::vector<T>> splitIntoPagesOf(std::size_t pageSize, const std::vector<T>& entries) {
    std::vector<std::vector<T>> pages;
    for (const T& entry : entries) {
        if (pages.empty() || pages.back().size() >= pageSize)
            pages.emplace_back();
        pages.back().push_back(entry);
    }
    return pages;
}
