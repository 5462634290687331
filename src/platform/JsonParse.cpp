/*
 * Builds a Json tree from the events of the nlohmann parser, which reads the source through an
 * iterator that counts lines. The builder keeps a stack of the lists and objects still open; each
 * new value goes into the innermost one, or becomes the root if none is open. In an object, the
 * key event first makes the member and the value event then fills it. Faults leave as JsonError,
 * thrown from within the events.
 */
#include "platform/Json.h"

#include <map>

#include <nlohmann/json.hpp>

namespace {

/// Walks the source for the parser and counts the lines up to the last token on the way.
struct CountingIterator {
    using iterator_category = std::input_iterator_tag;
    using value_type = char;
    using difference_type = std::ptrdiff_t;
    using pointer = const char*;
    using reference = const char&;

    struct Lines {
        int passed = 1;
        int ofToken = 1;
    };

    const char* at;
    // Shared by all copies of the iterator, since the parser works on its own copy while the
    // builder reads the count.
    Lines* lines;

    reference operator*() const { return *at; }
    bool operator==(const CountingIterator& other) const { return at == other.at; }
    // A line break raises only the passed count. A number is known to be over only once the
    // character after it is read, and if that is a line break, the token still keeps its own line.
    CountingIterator& operator++() {
        if (*at++ == '\n')
            ++lines->passed;
        else
            lines->ofToken = lines->passed;
        return *this;
    }
};

} // namespace

/// Builds the value from what the parser reports.
struct JsonBuilder final : nlohmann::json_sax<nlohmann::json> {
    static constexpr size_t deepest = 128;

    /// A list or an object whose end is still to come.
    struct Holder {
        /// Up to this many keys are searched one by one.
        static constexpr size_t fewKeys = 32;

        Json* value;
        // Maps each key after the first 32 to its index among the items.
        std::map<std::string, size_t> laterKeys;

        /// Adds a null member where the key is new.
        Json& Member(std::string key) {
            auto& keys = value->keys;
            const auto few = keys.begin() + static_cast<std::ptrdiff_t>(std::min(keys.size(), fewKeys));
            auto place = static_cast<size_t>(std::find(keys.begin(), few, key) - keys.begin());
            // Place equals 32 only if at least that many keys exist and none of the first 32
            // matches. With 40 keys, a new one is entered in the map as 40, which equals the size,
            // so it is added below; a known one yields its old index.
            if (place == fewKeys)
                place = laterKeys.try_emplace(key, keys.size()).first->second;
            if (place < keys.size())
                return value->items[place];
            keys.push_back(std::move(key));
            return value->items.emplace_back();
        }
    };

    bool refusesDoubledKeys = false;
    Json root;
    CountingIterator::Lines lines;
    std::vector<Holder> open;
    // Where the value after the last key goes. It stays valid because the object gets no further
    // member before that value has arrived.
    Json* nextMember = nullptr;

    Json& Put(Json value) {
        value.line = lines.ofToken;
        if (open.empty())
            return root = std::move(value);
        auto& holder = *open.back().value;
        return holder.IsList() ? holder.Append(std::move(value)) : *nextMember = std::move(value);
    }
    bool Leaf(Json value) {
        Put(std::move(value));
        return true;
    }
    bool Open(Json value) {
        // Allows 128 open levels and refuses the next, which also bounds the recursion when the
        // tree is written or destroyed.
        if (open.size() == deepest)
            throw JsonError("line " + std::to_string(lines.ofToken) + ": nested too deeply");
        // The pointer into the parent's items holds while this value is open, as the parent does
        // not grow until it is closed.
        open.push_back({&Put(std::move(value))});
        return true;
    }
    bool Close() {
        open.pop_back();
        return true;
    }

    bool null() override { return Leaf({}); }
    bool boolean(bool value) override { return Leaf(value); }
    bool number_integer(int64_t value) override { return Leaf(value); }
    bool number_unsigned(uint64_t value) override {
        // Above INT64_MAX the value is kept as a double and may lose its last digits.
        return value <= INT64_MAX ? Leaf(static_cast<int64_t>(value)) : Leaf(static_cast<double>(value));
    }
    bool number_float(double value, const std::string&) override { return Leaf(value); }
    bool string(std::string& value) override { return Leaf(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(size_t) override { return Open(Json::Object()); }
    bool end_object() override { return Close(); }
    bool start_array(size_t) override { return Open(Json::List()); }
    bool end_array() override { return Close(); }
    bool key(std::string& value) override {
        const size_t before = open.back().value->Size();
        nextMember = &open.back().Member(value);
        // If the object has not grown, Member found the key already there. Without the refusal,
        // the coming value replaces the earlier one in its old place.
        if (refusesDoubledKeys && open.back().value->Size() == before)
            throw JsonError("line " + std::to_string(lines.ofToken) + ": the key \"" + value +
                            "\" stands twice");
        return true;
    }
    bool parse_error(size_t, const std::string&, const nlohmann::json::exception& error) override {
        const std::string what = error.what();
        // Cuts off the library's bracketed error name and keeps the description.
        throw JsonError(what.substr(what.find("] ") + 2));
    }
};

Json Json::Parse(std::string_view source, DoubledKeys doubledKeys) {
    JsonBuilder builder;
    builder.refusesDoubledKeys = doubledKeys == DoubledKeys::Refuse;
    const CountingIterator begin{source.data(), &builder.lines};
    const CountingIterator end{source.data() + source.size(), &builder.lines};
    // The last two arguments demand that the whole source is one value, and let comments pass. The
    // result can be ignored because parse_error throws.
    nlohmann::json::sax_parse(begin, end, &builder, nlohmann::json::input_format_t::json, true, true);
    return std::move(builder.root);
}
