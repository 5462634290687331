/*
 * Reads the command line from left to right into an `Arguments` that starts with its defaults. A
 * word either sets a switch or takes the next word as its value, and numbers pass through `Within`
 * for their range. The first mistake throws, and `main` prints the message above the usage text.
 * When an option is repeated the last one counts, except for `--press`, which collects.
 */
#include "program/Arguments.h"

#include "engine/core/Strings.h"

#include <stdexcept>

const char* const Arguments::usage = R"(Without arguments the game starts.

  --scene NAME       start that scene of data/scenes instead of the game
  --headless         no window, no sound; frames of 1/60 s as fast as they come, until
                     --seconds are over, a --shot is taken or Ctrl-C is pressed
  --seconds N        end after N seconds; exit code 0 unless an error was logged
  --seed N           seed of the random generator; with --headless two runs are alike
  --press CAPTION    press that button as soon as it can be pressed; may be repeated
  --shot FILE.png    write the last picture
  --size WxH         size of the picture, 1080x1920 unless given
  --data-folder DIR  where settings and saves live, instead of ~/.local/share/orvik; without it,
                     --headless and --scene keep them in memory and touch no file
  --check            load every file under data/, name what is wrong, end
)";

namespace {

// Asks for "not inside" instead of "outside", so that NaN, which fails every comparison, is
// refused too.
template <class T> T Within(const std::optional<T>& number, T least, T most, const std::string& complaint) {
    if (!number || !(*number >= least && *number <= most))
        throw std::invalid_argument(complaint);
    return *number;
}

// `sizeGiven` tells a requested 1080x1920 from the same default, which decides whether the window
// returns to its last place.
void ReadSize(Arguments& arguments, const std::string& text) {
    const auto sides = Strings::Split(text, 'x');
    const auto complaint = "--size takes WxH, each from 16 to 8192";
    if (sides.size() != 2)
        throw std::invalid_argument(complaint);
    arguments.width = Within(Strings::ParseInt(sides[0]), 16, 8192, complaint);
    arguments.height = Within(Strings::ParseInt(sides[1]), 16, 8192, complaint);
    arguments.sizeGiven = true;
}

} // namespace

Arguments Arguments::Parse(std::span<const std::string> words) {
    Arguments arguments;
    for (size_t i = 0; i < words.size(); ++i) {
        const auto& word = words[i];
        // Moves `i` on, so the loop won't read the value as an option. If `--seed` is the last of
        // two words, `i` goes from 1 to 2, which equals the size, and the test throws before
        // `words[2]` is touched. `word` still refers to the option, so the message names it.
        const auto value = [&] {
            if (++i == words.size() || words[i].empty())
                throw std::invalid_argument(word + " takes a value");
            return words[i];
        };
        // The lower bound of 0 lets the signed seed go into its unsigned field unchanged, and the
        // upper bound of `--seconds` keeps infinity out.
        if (word == "--scene")
            arguments.scene = value();
        else if (word == "--headless")
            arguments.headless = true;
        else if (word == "--seconds")
            arguments.seconds =
                Within(Strings::ParseDouble(value()), 0.0, 1e9, "--seconds takes a number from 0");
        else if (word == "--seed")
            arguments.seed = Within<int64_t>(Strings::ParseLong(value()), 0, INT64_MAX,
                                             "--seed takes a whole number from 0");
        else if (word == "--press")
            arguments.presses.push_back(value());
        else if (word == "--shot")
            arguments.shot = value();
        else if (word == "--size")
            ReadSize(arguments, value());
        else if (word == "--data-folder")
            arguments.dataFolder = value();
        else if (word == "--check")
            arguments.check = true;
        else if (word == "--help")
            arguments.help = true;
        else
            throw std::invalid_argument("unknown argument " + word);
    }
    // Combinations are not judged here; `main` gives `--help` precedence over `--check`, and both
    // over starting the game.
    return arguments;
}
