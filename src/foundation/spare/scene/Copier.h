#pragma once

#include "engine/fields/Fields.h"

namespace Copier {

/// A copy of the stored members that shares nothing with the record.
template <class T> std::shared_ptr<T> Clone(const std::shared_ptr<T>& source) {
    return source ? std::make_shared<T>(FromSmallJson<T>(ToSmallJson(*source)).value()) : nullptr;
}

} // namespace Copier
