/*
 * Keeps pairs in a vector and finds keys by walking it from the front, so each lookup takes time
 * in proportion to the size. Reading, adding and testing for a key go through Find, while erase
 * scans by itself.
 */
#pragma once

#include <algorithm>
#include <initializer_list>
#include <stdexcept>
#include <utility>
#include <vector>

/// A small map that keeps the order of insertion. Adding moves the values: keep no pointer across it.
template <class Key, class Value> class OrderedMap {
public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<Key, Value>;

    OrderedMap() = default;
    // Duplicate keys are all kept. Lookups see the first, and erase removes every one.
    OrderedMap(std::initializer_list<value_type> entries) : entries(entries) {}

    /// Null where there is no such key.
    template <class K> const Value* Find(const K& key) const {
        for (const auto& entry : entries)
            if (entry.first == key)
                return &entry.second;
        return nullptr;
    }
    template <class K> Value* Find(const K& key) {
        // Dropping const is allowed because this map itself is not const.
        return const_cast<Value*>(std::as_const(*this).Find(key));
    }

    // A missing key is added at the end with an empty value, so use Find or at to look without
    // adding.
    Value& operator[](const Key& key) {
        auto* found = Find(key);
        return found ? *found : entries.emplace_back(key, Value()).second;
    }
    template <class K> const Value& at(const K& key) const {
        if (const auto* found = Find(key))
            return *found;
        throw std::out_of_range("no such key in the map");
    }
    template <class K> bool contains(const K& key) const { return Find(key) != nullptr; }
    // The rest keeps its order but moves up, so key must not refer into this map.
    template <class K> bool erase(const K& key) {
        return std::erase_if(entries, [&](const auto& entry) { return entry.first == key; }) > 0;
    }

    void clear() { entries.clear(); }
    size_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }
    // Order counts: the same entries added in another order are not equal.
    bool operator==(const OrderedMap&) const = default;

private:
    std::vector<value_type> entries;
};
