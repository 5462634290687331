#pragma once

#include "engine/core/Globals.h"
#include "engine/fields/Fields.h"

/// A text that must name an entry of a table, or be empty: a data file that names anything else is refused.
/// The table has `bool Has(const std::string&)` and says in `entryKind` what it holds ("model").
template <class Table> struct NameIn : std::string {
    using std::string::string;
    NameIn(std::string name) : std::string(std::move(name)) {}
};

template <class Table> struct FieldCodec<NameIn<Table>> {
    static void Read(NameIn<Table>& name, const Json& json, FieldReader& reader) {
        name = json.AsText();
        if (reader.dialect == Dialect::Data && !name.empty() && !The<Table>().Has(name))
            throw JsonError(std::string("there is no ") + Table::entryKind + " " + json.Write());
    }
    static Json Write(const NameIn<Table>& name, Dialect) { return std::string(name); }
};
