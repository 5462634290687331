#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/fields/NameIn.h"

struct SoundItem;
struct SoundSubItem;
namespace Synth {
struct Score;
}

/// The items and instruments of `data/sounds`.
class SoundLibrary {
public:
    static constexpr const char* entryKind = "sound";

    /// Throws `DataError`.
    SoundLibrary();
    ~SoundLibrary();

    /// The item of exactly that name, else the one named so in lower case, else null.
    SoundItem* Find(const std::string& name);
    bool Has(const std::string& name) { return Find(name) != nullptr; }
    std::vector<std::string> Names() const;

    /// Throws `std::invalid_argument` for a recipe that cannot be played; the data check finds those.
    std::shared_ptr<const Synth::Score> ScoreOf(SoundSubItem& subItem) const;

private:
    struct Content;
    std::unique_ptr<Content> content;
};

/// A field that names a sound, or is empty for none.
using SoundName = NameIn<SoundLibrary>;
