/*
 * Finds the list element that a patch key names, and reads elements under a place such as "[2]"
 * for fault messages.
 */
#include "engine/fields/ContainerCodecs.h"

#include <fmt/format.h>

size_t detail::PatchedIndex(const std::string& key, size_t size) {
    // Whole keys are compared, so "[02]" or "[2" match nothing.
    for (size_t index = 0; index < size; ++index)
        if (key == fmt::format("[{}]", index))
            return index;
    throw JsonError(fmt::format("expected a list, or an index below [{}], found \"{}\"", size, key));
}

void detail::ReadElement(size_t index, void* element, const FieldType& type, const Json& json,
                         FieldReader& reader) {
    ReadField(reader.dialect == Dialect::Data ? fmt::format("[{}]", index) : "", element, type, json, reader);
}
