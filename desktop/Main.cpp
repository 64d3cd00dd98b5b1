/*
 * Parses the options, then prints the usage or runs the game; a std::exception becomes a line on
 * stderr and exit code 1.
 */
#include "desktop/Desktop.h"
#include "desktop/Options.h"

#include <cstdio>
#include <exception>

int main(int count, char** arguments) {
    try {
        const Options options = Options::parse(count, arguments);
        if (options.help) {
            std::fputs(Options::usage(), stdout);
        } else {
            Desktop(options).run();
        }
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
