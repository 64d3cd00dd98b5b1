/*
 * Parses a text of timed touches into steps and hands them out frame by frame. The constructor
 * reads line by line through add, then sorts the steps so that the next one due lies at the back,
 * where take can pop it cheaply. Taken steps are gone, so a script plays once.
 */
#include "desktop/TouchScript.h"

#include <algorithm>
#include <fstream>
#include <optional>
#include <sstream>
#include <stdexcept>
#include <unordered_map>

namespace {

using Action = TouchScript::Action;

// A tap at frame 10 goes down at 10 and up at 12.
constexpr int kTapFrames = 2;

// A tap is stored as Down; add knows it by its name and appends the Up itself.
const std::unordered_map<std::string, Action> kActions = {
    {"down", Action::Down},     {"move", Action::Move},
    {"up", Action::Up},         {"tap", Action::Down},
    {"back", Action::Back},     {"background", Action::Background},
    {"cancel", Action::Cancel}, {"foreground", Action::Foreground},
};

// Relies on the order of the enum: the actions with a position come first and Cancel is the last
// of them.
bool hasPlace(Action action) { return action <= Action::Cancel; }

// Adds the steps of one line; false when it makes no sense.
bool add(std::vector<TouchScript::Step>& steps, const std::string& line) {
    std::istringstream words(line);
    if ((words >> std::ws).eof()) return true;
    TouchScript::Step step;
    std::string name;
    if (!(words >> step.frame >> name)) return false;
    auto found = kActions.find(name);
    if (found == kActions.end()) return false;
    step.action = found->second;
    if (hasPlace(step.action) && !(words >> step.x >> step.y)) return false;
    // The finger may be left out and is then 0. A tap takes none, so a third number after it fails
    // at the next check.
    if (hasPlace(step.action) && name != "tap" && !(words >> std::ws).eof() && !(words >> step.finger)) return false;
    if (!(words >> std::ws).eof()) return false;
    steps.push_back(step);
    if (name == "tap") {
        step.frame += kTapFrames;
        step.action = Action::Up;
        steps.push_back(step);
    }
    return true;
}

}

TouchScript::TouchScript(std::istream& text) {
    std::string line;
    for (int number = 1; std::getline(text, line); ++number) {
        if (!add(steps, line.substr(0, line.find('#'))))
            throw std::runtime_error("line " + std::to_string(number) + " of the touches is not understood: " + line);
    }
    // Stable, so steps of the same frame keep the order of the text, even after the reversal and
    // the popping from the back undo each other.
    std::stable_sort(steps.begin(), steps.end(), [](const Step& a, const Step& b) { return a.frame < b.frame; });
    std::reverse(steps.begin(), steps.end());
}

TouchScript TouchScript::read(const std::string& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error("cannot read " + path);
    return TouchScript(file);
}

// Also returns steps of frames that were passed over, so a caller that skips frames loses none.
std::vector<TouchScript::Step> TouchScript::take(int frame) {
    std::vector<Step> due;
    while (!steps.empty() && steps.back().frame <= frame) {
        due.push_back(steps.back());
        steps.pop_back();
    }
    return due;
}
