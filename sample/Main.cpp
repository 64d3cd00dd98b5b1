/*
 * Fills a sample package from two folders; a std::exception stops the remaining steps, is printed
 * and makes the program return 1.
 */
#include "sample/art/Art.h"

#include <cstdio>
#include <exception>

// sample PACKAGE-FOLDER SOURCE-FOLDER
int main(int count, char** arguments) {
    // The program's own name is one of the three.
    if (count != 3) return 2;
    try {
        const Package package(arguments[1], arguments[2]);
        package.addLists();
        for (auto add : {addFonts, addSounds, addGems, addInterface, addGarden, addCharacters, addCountdown})
            add(package);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
