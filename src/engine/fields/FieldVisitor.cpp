/*
 * Reads, writes, copies and inspects records without knowing their types. The operations on a
 * record go through `Each`, which runs its `Fields` with a visitor that hands key, address and
 * codec functions of a member to a lambda. In the data dialect `ReadField` collects faults in the
 * `FieldReader`, so one pass can report several; in the others an error is thrown through to the
 * caller.
 */
#include "engine/fields/FieldVisitor.h"

#include "engine/core/Strings.h"

#include <algorithm>

#include <fmt/format.h>

void FieldReader::Fault(const Json& at, std::string_view what) {
    faults.push_back(
        fmt::format("data/{}:{}: {}{}{}", file, at.line, place, place.empty() ? "" : ": ", what));
}

// Cuts the first name off: "ID, Count" returns "ID" and leaves "Count". The last name has no
// comma, so the rest is taken whole. `All` relies on one call for each member, in order.
std::string_view FieldVisitor::TakeKey(std::string_view& keys) {
    const auto key = keys.substr(0, keys.find(','));
    keys.remove_prefix(key.size());
    while (!keys.empty() && (keys.front() == ',' || keys.front() == ' '))
        keys.remove_prefix(1);
    return key;
}

void ReadField(std::string_view key, void* member, const FieldType& type, const Json& json,
               FieldReader& reader) {
    if (reader.dialect != Dialect::Data)
        return type.read(member, json, reader);

    // The place grows on the way in and is cut back on the way out, also after a fault. Below
    // "stacks", the key "[1]" makes "stacks[1]", and "Count" in it "stacks[1].Count".
    const size_t outer = reader.place.size();
    if (outer > 0 && !key.starts_with('['))
        reader.place += '.';
    reader.place += key;
    try {
        type.read(member, json, reader);
    } catch (const std::runtime_error& error) {
        reader.Fault(json, error.what());
    }
    reader.place.resize(outer);
}

template <class Call> void RecordView::Each(Dialect dialect, bool reading, Call call) const {
    struct Visitor final : FieldVisitor {
        Call& call;
        explicit Visitor(Call& call) : call(call) {}
        void Visit(std::string_view key, void* member, const FieldType& type) override {
            call(key, member, type);
        }
    } visitor(call);
    // Both have to be set before `show`, because a hand-made `Fields` may ask them which members
    // to show and how.
    visitor.dialect = dialect;
    visitor.reading = reading;
    show(record, visitor);
}

void RecordView::Read(const Json& json, FieldReader& reader) const {
    // Null leaves the record with what it held, which for a new one is its defaults.
    if (json.IsNull() && reader.dialect != Dialect::Data)
        return;
    if (!json.IsObject())
        throw JsonError(fmt::format("expected an object, found {:.40}", json.Write()));

    // Servers spell keys in their own case. A key that is exactly another member's belongs to that one.
    const auto find = [&](std::string_view key) {
        // So "count" fills `Count` in the general dialect, but only if the JSON has no "Count"
        // itself.
        const auto* exact = json.Find(key);
        if (!exact && reader.dialect == Dialect::General)
            for (const auto& other : json.Keys())
                if (Strings::EqualsIgnoringCase(other, key) && !Has(other))
                    return json.Find(other);
        return exact;
    };

    std::vector<std::string_view> known;
    size_t members = 0, found = 0;
    Each(reader.dialect, true, [&](std::string_view key, void* member, const FieldType& type) {
        if (reader.dialect == Dialect::Data)
            known.push_back(key);
        ++members;
        if (const auto* value = find(key)) {
            ++found;
            ReadField(key, member, type, *value, reader);
        }
    });

    if (reader.dialect != Dialect::Data) {
        // With members `ID` and `Count`, the keys "ID" and "Cuont" give one found of two, yet two
        // keys: a broken name. `|=` keeps a hit from a nested record.
        reader.foundBrokenName |= found < members && json.Size() == members;
        return;
    }
    for (const auto& key : json.Keys())
        if (std::ranges::find(known, key) == known.end())
            reader.Fault(json[key],
                         fmt::format("unknown key \"{}\"; expected one of: {}", key, fmt::join(known, ", ")));
}

Json RecordView::Write(Dialect dialect) const {
    auto json = Json::Object();
    Each(dialect, false, [&](std::string_view key, void* member, const FieldType& type) {
        json.Set(key, type.write(member, dialect));
    });
    return json;
}

bool RecordView::Has(std::string_view wanted) const {
    bool has = false;
    Each(Dialect::Data, false, [&](std::string_view key, void*, const FieldType&) { has |= key == wanted; });
    return has;
}

std::vector<std::string_view> RecordView::Missing() const {
    std::vector<std::string_view> keys;
    Each(Dialect::Data, false, [&](std::string_view key, void* member, const FieldType& type) {
        // Types whose codec has no `IsMissing` have a null pointer here and never count as
        // missing.
        if (type.isMissing && type.isMissing(member))
            keys.push_back(key);
    });
    return keys;
}

void RecordView::Adopt() const {
    Each(Dialect::Data, false,
         [](std::string_view, void* member, const FieldType& type) { type.adopt(member); });
}

void RecordView::CloneFrom(const RecordView& original) const {
    // The two passes are matched by position, so both must show the same members in the same
    // order. The list is shared between calls: a copy or adoption in the second pass must not
    // itself get here, or it would replace the addresses still to be used.
    static std::vector<const void*> sources;
    sources.clear();
    original.Each(Dialect::Data, false,
                  [](std::string_view, void* member, const FieldType&) { sources.push_back(member); });
    size_t next = 0;
    Each(Dialect::Data, false, [&](std::string_view, void* member, const FieldType& type) {
        // Copying leaves shared records shared; adopting then gives the clone its own, so it has
        // to come second.
        type.copy(member, sources[next++]);
        type.adopt(member);
    });
}
