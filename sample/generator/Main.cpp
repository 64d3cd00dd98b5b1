/*
 * Reads the command line, builds the whole content in memory and then does one of three things
 * with it: brings a package folder up to date, draws a contact sheet or only reports warnings. The
 * features run and the warnings are printed for every command, so the commands differ only in what
 * they write and return.
 */
#include "sample/generator/ContactSheet.h"
#include "sample/generator/Package.h"
#include "sample/generator/Texts.h"
#include "sample/generator/WholeFiles.h"
#include "sample/kit/PictureFile.h"

#include <cstdio>
#include <cstdlib>
#include <exception>

namespace {

namespace fs = std::filesystem;

constexpr const char* kUsage = "draw TEXT-FOLDER package FOLDER KIT-LIBRARY   brings the package up to date\n"
                               "draw TEXT-FOLDER show EXPRESSION PICTURE      draws a contact sheet\n"
                               "draw TEXT-FOLDER check                        fails when there is a warning\n";
constexpr auto kCacheLife = std::chrono::days(30);

fs::path cacheRoot() {
    // A variable that is set but empty counts as missing.
    if (const char* folder = std::getenv("XDG_CACHE_HOME"); folder && *folder) return folder;
    const char* home = std::getenv("HOME");
    return home && *home ? fs::path(home) / ".cache" : fs::temp_directory_path();
}

// A key tells all that a file is made from but the code that makes it. So each build of that code has a folder of its
// own, which goes when nothing has been added to it for a long time.
fs::path cacheFor(const std::string& kitLibrary) {
    const fs::path root = cacheRoot() / "oakhallow-sample";
    const fs::path cache = root / std::to_string(Key(readFile(kitLibrary)).getValue());
    std::error_code ignored;
    // With an error code the iterator does not throw when the root does not exist yet; the loop is
    // then simply empty.
    for (const fs::directory_entry& other : fs::directory_iterator(root, ignored)) {
        // A folder's own time changes when an entry is added to or removed from it directly. The
        // current build's folder is spared however old it is.
        if (other != cache && other.last_write_time(ignored) + kCacheLife < fs::file_time_type::clock::now())
            fs::remove_all(other, ignored);
    }
    return cache;
}

// Returns 0 for success, 1 when check finds warnings and 2 for a wrong command line; main turns an
// exception into 1.
int run(const std::vector<std::string>& words) {
    const std::string command = words.size() > 1 ? words[1] : "";
    if (!(words.size() == 2 && command == "check") &&
        !(words.size() == 4 && (command == "package" || command == "show"))) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    // The content keeps references to the package and the texts, so both are declared before it
    // and outlive it.
    Package package;
    const Texts texts(words[0], package);
    const Content content(texts, package);
    for (const std::string& warning : package.getWarnings()) std::fprintf(stderr, "warning: %s\n", warning.c_str());

    if (command == "check") return package.getWarnings().empty() ? 0 : 1;
    if (command == "show") {
        writeFile(fs::absolute(words[3]),
                  encodePicture(contactSheet(content.getExhibits(), words[2]).paint(1), ".png"));
    } else {
        const auto [written, made] = package.write(fs::absolute(words[2]), cacheFor(words[3]));
        // Silent when everything was up to date.
        if (written > 0) std::printf("Sample content: %d files written, %d of them made anew\n", written, made);
    }
    return 0;
}

}

int main(int count, char** arguments) {
    try {
        return run({arguments + 1, arguments + count});
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
