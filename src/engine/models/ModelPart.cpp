/*
 * Reads recipe text into parts and works out where the copies of a part stand. `Parse` cuts the
 * text at semicolons and each part at spaces; the first word is the shape, and `ReadWord` sorts
 * the others by how they begin. Whatever cannot be read throws a `ModelError`, to which `Parse`
 * adds the text of the part. `Placements` later turns the fields into matrices, one for each copy.
 */
#include "engine/models/ModelPart.h"

#include <fmt/format.h>

#include <charconv>

namespace {

// Empty pieces are dropped, so double spaces and a divider at the end do no harm. The pieces point
// into `text` and are valid as long as it is.
std::vector<std::string_view> Split(std::string_view text, char divider) {
    std::vector<std::string_view> pieces;
    while (!text.empty()) {
        const size_t end = std::min(text.find(divider), text.size());
        if (end > 0)
            pieces.push_back(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return pieces;
}

// Looks at the first character alone; a word such as "-" passes here and is then refused by
// `Number`.
bool StartsAsNumber(std::string_view word) {
    return !word.empty() && std::string_view("0123456789-.").find(word[0]) != word.npos;
}

float Number(std::string_view word) {
    float value = 0;
    const auto [end, error] = std::from_chars(word.begin(), word.end(), value);
    // The whole word has to be used up, so "3x" is an error and not 3.
    if (error != std::errc() || end != word.end() || !std::isfinite(value))
        throw ModelError(fmt::format("\"{}\" is not a number", word));
    return value;
}

int Count(std::string_view word) {
    const float count = Number(word);
    if (count < 1 || count > 100)
        throw ModelError("expected 1 to 100 copies");
    // A fraction is cut off: "2.7" makes 2 copies.
    return int(count);
}

template <int count> glm::vec<count, float> Numbers(std::string_view word, char divider) {
    const auto pieces = Split(word, divider);
    if (pieces.size() != count)
        throw ModelError(fmt::format("expected {} numbers in \"{}\"", count, word));
    glm::vec<count, float> numbers;
    for (int i = 0; i < count; ++i)
        numbers[i] = Number(pieces[i]);
    return numbers;
}

bool ReadFlag(ModelPart& part, std::string_view word) {
    bool* flag = word == "mx"   ? &part.mirrorX
                 : word == "mz" ? &part.mirrorZ
                 : word == "~"  ? &part.smooth
                 : word == "o"  ? &part.open
                 : word == "?"  ? &part.scattered
                                : nullptr;
    // Sets the flag as it answers; the result is true whenever the word was one.
    return flag && (*flag = true);
}

void ReadWord(ModelPart& part, std::string_view word) {
    if (ReadFlag(part, word))
        return;
    const std::string_view rest = word.substr(1);
    // A letter is a sign only if a number follows: "r0,90,0" is a turn, but "red" is a name.
    // `Split` gives no empty words, so there is a first character to take off.
    const char sign = StartsAsNumber(rest) ? word[0] : ' ';
    // Has to be asked before the plain number, which would refuse the slash. "3/4" is a point of
    // the outline.
    if (StartsAsNumber(word) && word.find('/') != word.npos)
        part.outline.push_back(Numbers<2>(word, '/'));
    else if (StartsAsNumber(word))
        part.sizes.push_back(Number(word));
    else if (sign == '@')
        part.place = Numbers<3>(rest, ',');
    else if (sign == 'r')
        part.turn = Numbers<3>(rest, ',');
    else if (sign == 'b')
        part.bevel = Number(rest);
    else if (sign == 's')
        part.scale = rest.find(',') == rest.npos ? Vec3(Number(rest)) : Numbers<3>(rest, ',');
    else if (sign == '*')
        part.ring = Count(rest);
    else if (const size_t colon = rest.find(':'); sign == '+' && colon != rest.npos)
        part.rows.push_back({Count(rest.substr(0, colon)), Numbers<3>(rest.substr(colon + 1), ',')});
    else if (part.name.empty())
        part.name = word;
    else
        throw ModelError(fmt::format("\"{}\" is not a modifier", word));
}

/// Follows every placement so far with each of `count` steps.
void Multiply(std::vector<Mat4>& placements, int count, const auto& step) {
    // Taken before the list grows, so that copies are not copied again. `count` includes the
    // originals: 2 placements with a count of 3 become 6.
    const size_t originals = placements.size();
    for (int copy = 1; copy < count; ++copy)
        for (size_t i = 0; i < originals; ++i)
            placements.push_back(step(float(copy)) * placements[i]);
}

} // namespace

std::vector<ModelPart> ModelPart::Parse(std::string_view recipe) {
    std::vector<ModelPart> parts;
    for (std::string_view text : Split(recipe, ';')) {
        const auto words = Split(text, ' ');
        // Nothing but spaces between two semicolons makes no part.
        if (words.empty())
            continue;
        ModelPart& part = parts.emplace_back();
        // Runs from the first word to the last, without the spaces around them.
        part.text = std::string_view(words.front().begin(), words.back().end());
        part.shape = words[0];
        try {
            for (size_t i = 1; i < words.size(); ++i)
                ReadWord(part, words[i]);
        } catch (const ModelError& error) {
            throw ModelError(fmt::format("{}: {}", part.text, error.what()));
        }
    }
    return parts;
}

std::vector<Mat4> ModelPart::Placements() const {
    using namespace Math;
    // Turns about x first, then y, then z.
    const Quat rotation = AngleAxis(turn.z, forward) * AngleAxis(turn.y, up) * AngleAxis(turn.x, right);
    std::vector<Mat4> placements{Compose(place, rotation, scale)};
    // Each step works on all the placements before it, so the numbers multiply: a row of 3 in a
    // ring of 4 with one mirror makes 24.
    for (const Row& row : rows)
        Multiply(placements, row.count, [&](float i) { return Compose(row.step * i, noTurn, one); });
    // The ring goes round the recipe's origin and not the part's own place, and takes whole rows
    // with it. With 4 copies they stand 90 degrees apart.
    Multiply(placements, ring, [&](float i) { return Compose(zero, AngleAxis(360 * i / ring, up), one); });
    // A flag adds 0 or 1 to the count, so without it no copy is made.
    Multiply(placements, 1 + mirrorX, [](float) { return Compose(zero, noTurn, {-1, 1, 1}); });
    Multiply(placements, 1 + mirrorZ, [](float) { return Compose(zero, noTurn, {1, 1, -1}); });
    return placements;
}
