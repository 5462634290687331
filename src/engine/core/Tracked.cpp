#include "engine/core/Tracked.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>
#include <set>
#include <vector>

namespace {

std::vector<Tracked*> buried;

std::set<Holder*, std::less<>>& Holders() {
    static std::set<Holder*, std::less<>> holders;
    return holders;
}

} // namespace

Holder::Holder() {
    Holders().insert(this);
}

Holder::~Holder() {
    Holders().erase(this);
}

Tracked::~Tracked() {
    bytesIfOwned = 0;
    End();
}

void Tracked::End() {
    if (std::exchange(ended, true))
        return;
    if (self.life)
        self.life->target = nullptr;
    if (bytesIfOwned > 0)
        EndParts(bytesIfOwned);
}

// The last member first, as a destructor goes. Each is looked up afresh, because ending a node runs
// callbacks.
void Tracked::EndParts(size_t bytes) const {
    const auto* begin = dynamic_cast<const void*>(this);
    const void* end = static_cast<const char*>(begin) + bytes;
    for (auto next = Holders().lower_bound(end); next != Holders().begin();
         next = Holders().lower_bound(end)) {
        Holder* holder = *std::prev(next);
        if (std::less<>()(holder, begin))
            return;
        end = holder;
        holder->EndHeld();
    }
}

std::string Tracked::Describe() const {
    return TypeName(typeid(*this));
}

void Bury(Tracked* object) {
    buried.push_back(object);
    detail::anyBuried = true;
    object->End();
}

void detail::FreeBuried() {
    static bool freeing = false;
    if (std::exchange(freeing, true))
        return;
    // By index: a destructor lets go of more.
    for (size_t i = 0; i < buried.size(); ++i)
        delete buried[i];
    buried.clear();
    freeing = anyBuried = false;
}

std::string TypeName(const std::type_info& type) {
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), &std::free);
    return name ? name.get() : type.name();
}
