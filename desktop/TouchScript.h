#pragma once

#include <string>
#include <vector>

// Touches, back keys and moves to the background and back, each at its frame. A line of the text reads
// `FRAME ACTION [X Y [FINGER]]`; what follows a "#" is a comment.
class TouchScript {
public:
    enum class Action { Down, Move, Up, Cancel, Back, Background, Foreground };

    struct Step {
        int frame = 0;
        Action action = Action::Down;
        float x = 0;
        float y = 0;
        int finger = 0;
    };

    TouchScript() = default;
    // Throws std::runtime_error that names the first line it does not understand.
    explicit TouchScript(std::istream& text);
    static TouchScript read(const std::string& path);

    // The steps due up to a frame that have not been taken yet, in order.
    std::vector<Step> take(int frame);

private:
    // By frame, the next one last.
    std::vector<Step> steps;
};
