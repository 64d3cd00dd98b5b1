/*
 * Points the engine's resource root and writable path at a new temporary folder, and sets them
 * back when the object goes. Files are added through the engine's current paths, so they land
 * where the game will look for them. A failure to set up or write throws, which ends the test at
 * its cause.
 */
#include "tests/support/Sandbox.h"

#include "engine/files/Files.h"

#include <cstdlib>
#include <filesystem>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

std::string add(const std::string& path, std::string_view content) {
    if (!Files::createFolder(fs::path(path).parent_path()) || !Files::writeText(content, path))
        throw std::runtime_error("cannot write " + path);
    return path;
}

}

Sandbox::Sandbox()
    : folder(fs::temp_directory_path() / "sandbox-XXXXXX"),
      formerRoot(Files::getResourceRoot()),
      formerWritablePath(Files::getWritablePath()) {
    // `mkdtemp` replaces the six X in place and needs them at the very end, so the slash is added
    // only afterwards.
    if (!mkdtemp(folder.data())) throw std::runtime_error("cannot make " + folder);
    folder += '/';
    Files::createFolder(folder + "resources");
    Files::createFolder(folder + "saves");
    Files::setResourceRoot(folder + "resources");
    Files::setWritablePath(folder + "saves");
}

Sandbox::~Sandbox() {
    // These two are emptied, not restored, as the constructor does not keep their former values.
    Files::setSearchPaths({});
    Files::setResolutionDirectories({});
    Files::setResourceRoot(formerRoot);
    Files::setWritablePath(formerWritablePath);
    std::error_code error;
    // With an error code a failed removal does not throw, which in a destructor would end the
    // process.
    fs::remove_all(folder, error);
}

std::string Sandbox::addResource(const std::string& name, std::string_view content) const {
    // A whole game reads the build's package, which all tests share.
    if (!Files::getResourceRoot().starts_with(folder)) throw std::logic_error("the resources lie outside the sandbox");
    return add(Files::getResourceRoot() + name, content);
}

std::string Sandbox::addSave(const std::string& name, std::string_view content) const {
    return add(Files::getWritablePath() + name, content);
}

void Sandbox::removeSaves() const {
    fs::remove_all(folder + "saves");
    // The writable path still points here, so the folder must exist again for the next save.
    fs::create_directory(folder + "saves");
}
