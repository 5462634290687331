#pragma once

#include <algorithm>
#include <functional>

/// The first element that passes the test, or null. The pointer holds until the list changes.
template <class List, class Test> auto* FindIf(List& list, Test test) {
    const auto found = std::ranges::find_if(list, test);
    return found == std::ranges::end(list) ? nullptr : &*found;
}

/// The first element whose member has that value, or null: `FindBy(parts, &Part::id, "wheel")`.
template <class List, class Member, class Value> auto* FindBy(List& list, Member member, const Value& value) {
    return FindIf(list, [&](const auto& element) { return std::invoke(member, element) == value; });
}

template <class List, class Value> bool Holds(const List& list, const Value& value) {
    return std::ranges::find(list, value) != std::ranges::end(list);
}
