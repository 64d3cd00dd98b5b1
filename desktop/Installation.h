#pragma once

#include <string>

// Where the build has put the game. The library, the Java classes and the package folder lie side by side.
class Installation {
public:
    // Ends in "/".
    static std::string folder();
    static std::string library();
};
