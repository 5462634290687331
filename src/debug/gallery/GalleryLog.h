#pragma once

#include "foundation/ui/elements/TextExtended.h"

/// Shows the last thing that an exhibit of the gallery has reported, and remembers all.
class GalleryLog : public Component {
public:
    Ref<TextExtended> line;
    std::vector<std::string> reports; ///< Such as "Question: opened".

    /// Writes into the log of the scene.
    static void Report(const std::string& exhibit, const std::string& what);

    void Fields(FieldVisitor& v) override;
};
