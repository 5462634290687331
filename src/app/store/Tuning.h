#pragma once

#include "engine/data/DataFolder.h"

#include <memory>

/// A record of tuning values that lives in a file of `data/tuning` and is read when it is first used; it may
/// be changed in place. As a field it is written as the path of that file. Whoever uses it includes the
/// record.
template <class T> class Tuning {
public:
    std::string file;

    Tuning(std::string file = {}) : file(std::move(file)) {}

    T& operator*() const {
        if (!record)
            record = std::make_shared<T>(The<DataFolder>().Read<T>(file));
        return *record;
    }
    T* operator->() const { return &**this; }

private:
    mutable std::shared_ptr<T> record;
};

template <class T> struct FieldCodec<Tuning<T>> {
    static void Read(Tuning<T>& tuning, const Json& json, FieldReader&) {
        if (!The<DataFolder>().Has(json.AsText()))
            throw JsonError("there is no file " + json.Write());
        tuning = Tuning<T>(json.AsText());
    }
    static Json Write(const Tuning<T>& tuning, Dialect) { return tuning.file; }
};
