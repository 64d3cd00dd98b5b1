#pragma once

#include <map>
#include <string>

// The sources of the configuration, files and scripts alike, by their names without ".json". All are handed out as
// compact JSON without comments, each of them once.
class Sources {
public:
    // Throws std::runtime_error, with the name and the line, for a source that is no JSON or that is there twice.
    explicit Sources(const std::string& folder);

    // Empty when there is none.
    std::string take(const std::string& name);
    // Those whose names begin so, by the rest of their names.
    std::map<std::string, std::string> takeAll(const std::string& beginning);

private:
    void add(const std::string& file, const std::string& text);

    std::map<std::string, std::string> texts;
};
