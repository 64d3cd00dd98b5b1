/*
 * Turns the command line into an Options value, reading from left to right. Small helpers check
 * each value and throw a std::runtime_error with a text for the user, so nothing is returned after
 * a bad argument. When an option is repeated, the later value replaces the earlier one, except
 * that pictures gather by frame. What depends on two options is checked after the loop, so their
 * order does not matter.
 */
#include "desktop/Options.h"

#include "desktop/PhoneClock.h"

#include "data/config/ConfigPacks.h"

#include <charconv>
#include <limits>
#include <stdexcept>
#include <string_view>

namespace {

constexpr int kLargestSide = 8192;

// Accepts only a text that is a number from start to end: "12a" stops at the "a" and is refused,
// as are an empty text and a value too large for the type. The lowest value is 1, so "--frames 0"
// is an error, although 0 is the field's default.
template <class Number> Number number(std::string_view text, Number highest) {
    Number value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size() || value < 1 || value > highest)
        throw std::runtime_error("\"" + std::string(text) + "\" is no number from 1 to " + std::to_string(highest));
    return value;
}

double dateOf(std::string_view text) {
    if (std::optional<double> seconds = PhoneClock::parse(text)) return *seconds;
    throw std::runtime_error("\"" + std::string(text) + "\" does not have the form YEAR-MONTH-DAY [HOUR:MINUTE]");
}

SamplePlayer playerOf(std::string_view name) {
    if (std::optional<SamplePlayer> player = samplePlayerNamed(name)) return *player;
    throw std::runtime_error("there is no sample player \"" + std::string(name) + "\"; --help lists them");
}

// The texts before and after a sign.
std::pair<std::string_view, std::string_view> split(std::string_view text, char sign, const char* form) {
    // The first sign counts. "5=a=b.png" gives "5" and "a=b.png", while "1280x720x2" leaves
    // "720x2", which the number check then refuses.
    const std::size_t place = text.find(sign);
    if (place == std::string_view::npos)
        throw std::runtime_error("\"" + std::string(text) + "\" does not have the form " + form);
    return {text.substr(0, place), text.substr(place + 1)};
}

}

Options Options::parse(int count, const char* const* arguments) {
    constexpr int kMostFrames = 100'000'000;
    Options options;
    int index = 1;
    // Takes the next argument as the value of the option just read. The index has already moved
    // past the name, so index - 1 is that name in the message. The views returned point into the
    // argument array itself and stay valid while parsing.
    auto value = [&] {
        if (index >= count) throw std::runtime_error(std::string(arguments[index - 1]) + " needs a value");
        return std::string_view(arguments[index++]);
    };
    while (index < count) {
        const std::string_view name = arguments[index++];
        if (name == "--size") {
            const auto [width, height] = split(value(), 'x', "WIDTHxHEIGHT");
            options.width = number(width, kLargestSide);
            options.height = number(height, kLargestSide);
        } else if (name == "--frames") {
            options.frames = number(value(), kMostFrames);
        } else if (name == "--picture") {
            const auto [frame, file] = split(value(), '=', "FRAME=FILE.png");
            // A second picture for the same frame replaces the first file name.
            options.pictures[number(frame, kMostFrames)] = file;
        } else if (name == "--touches") {
            options.touches = value();
        } else if (name == "--saves") {
            options.saves = value();
        } else if (name == "--player") {
            options.player = playerOf(value());
        } else if (name == "--level") {
            options.level = number(value(), kGameTotalLevelNum);
        } else if (name == "--seed") {
            options.seed = number(value(), std::numeric_limits<unsigned>::max());
        } else if (name == "--date") {
            options.date = dateOf(value());
        } else if (name == "--offscreen") {
            options.offscreen = true;
        } else if (name == "--step") {
            options.stepping = true;
        } else if (name == "--help") {
            options.help = true;
        } else {
            throw std::runtime_error("unknown option " + std::string(name) + "; --help lists them");
        }
    }
    // The map is sorted by frame, so its last key is the latest picture: with "--frames 10", frame
    // 10 is accepted and frame 11 is refused. Without a frame limit there is nothing to compare
    // with.
    if (options.frames && !options.pictures.empty() && options.pictures.rbegin()->first > options.frames)
        throw std::runtime_error("a picture is asked for after the last frame");
    return options;
}

// The raw string is printed as it stands, line breaks and spaces included. The default size is
// written here and in the fields' initial values, so the two have to be changed together.
const char* Options::usage() {
    return R"(Runs the game in a window. The mouse is a finger, its wheel zooms, and Escape is the back key.

  --size WIDTHxHEIGHT      the surface in pixels; 1280x720 otherwise
  --saves FOLDER           keep the player's files there; a new folder is a new player
  --player NAME            start as the sample's newcomer, regular (level 100) or veteran (all levels won); the
                           files are thrown away at the end, unless --saves names a new folder for them
  --level N                go straight into this level; unless it is your next one, as a sample player who has just
                           come to it, whose files are kept or thrown away in the same way
  --seed N                 draw the same random numbers in every run
  --date "Y-M-D [H:M]"     start the phone's clock and the time server at this local time
  --offscreen              without a window
  --frames N               end after N frames
  --step                   every frame counts as 1/60 s on every clock, however long it takes
  --picture N=FILE.png     write frame N to a file; may be repeated
  --touches FILE           play the touches of a file, one a line, in pixels from the top left:
                               FRAME down|move|up|cancel X Y [FINGER]
                               FRAME tap X Y
                               FRAME back|background|foreground
)";
}
