/*
 * Walks the interface and writes a line for each live label at fault, with its node's path, its
 * text and the fault. The checks run in a fixed order and the first that applies is reported, so a
 * label gets one line at most.
 */
#include "engine/paint/TextFaults.h"

#include "engine/paint/Label.h"
#include "engine/ui/UiWalk.h"

#include <cctype>

namespace {

/// "Shop.Title" does, "1.5" and "Wait..." do not.
bool LooksLikeKey(const std::string& text) {
    // Takes an unsigned char because std::isalpha is undefined for negative values.
    const auto isLetter = [](unsigned char c) { return std::isalpha(c) != 0; };
    const size_t point = text.find('.');
    // If the point comes last, text[point + 1] is the string's closing zero, which is no letter.
    // Only the first point is looked at.
    return point != text.npos && isLetter(text[0]) && isLetter(text[point + 1]) &&
           text.find(' ') == text.npos;
}

bool HasOpenPlace(const std::string& text) {
    const size_t brace = text.find('{');
    // A brace at the very end is followed by the closing zero, so it does not count.
    return brace != text.npos && std::isdigit(static_cast<unsigned char>(text[brace + 1]));
}

const char* FaultOf(const Label& label) {
    if (label.Text().empty())
        return nullptr;
    // Comes before the check of the size, since a raw text says nothing about whether the final
    // one fits.
    if (HasOpenPlace(label.Text()))
        return "has a place that was not filled";
    if (LooksLikeKey(label.Text()))
        return "is a key";
    return label.Fits() ? nullptr : "does not fit";
}

} // namespace

std::vector<std::string> TextFaults() {
    std::vector<std::string> faults;
    for (const auto& shown : WalkInterface())
        if (const auto label = shown.GetNode().Get<Label>(); label && label->IsLive())
            if (const auto* fault = FaultOf(*label))
                faults.push_back(fmt::format("{}: \"{}\" {}", shown.GetNode().Path(), label->Text(), fault));
    return faults;
}
