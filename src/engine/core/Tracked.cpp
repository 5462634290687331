#include "engine/core/Tracked.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>
#include <vector>

namespace {

std::vector<Tracked*> buried;

} // namespace

Tracked::~Tracked() {
    End();
}

void Tracked::End() {
    ended = true;
    if (self.life)
        self.life->target = nullptr;
}

std::string Tracked::Describe() const {
    return TypeName(typeid(*this));
}

void Bury(Tracked* object) {
    object->End();
    buried.push_back(object);
    detail::anyBuried = true;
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
