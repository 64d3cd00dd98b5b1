#pragma once

#include <string>
#include <string_view>

// A fresh folder that holds the resources and the writable folder of one test, and goes with it. The folders that were
// set before come back.
class Sandbox {
public:
    Sandbox();
    ~Sandbox();
    Sandbox(const Sandbox&) = delete;
    Sandbox& operator=(const Sandbox&) = delete;

    // Ends in "/". `resources/` and `saves/` lie in it.
    const std::string& path() const { return folder; }

    // Writes a file with its folders, and tells its full path.
    std::string addResource(const std::string& name, std::string_view content = "") const;
    std::string addSave(const std::string& name, std::string_view content = "") const;
    void removeSaves() const;

private:
    std::string folder;
    std::string formerRoot;
    std::string formerWritablePath;
};
