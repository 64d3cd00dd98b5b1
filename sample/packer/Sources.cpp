/*
 * Gathers JSON texts from a folder and from the registered scripts into one map, and gives them
 * out piece by piece. The constructor sends each text through add, which parses it leniently,
 * writes it back compactly and files it under its name without the extension. The take methods
 * remove what they return, so a second request for the same name finds nothing.
 */
#include "sample/packer/Sources.h"

#include "sample/generator/WholeFiles.h"
#include "sample/packer/Script.h"

#include <rapidjson/document.h>
#include <rapidjson/error/en.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <algorithm>
#include <filesystem>
#include <stdexcept>

namespace files = std::filesystem;

Sources::Sources(const std::string& folder) {
    for (const files::directory_entry& entry : files::recursive_directory_iterator(folder)) {
        if (entry.path().extension() == ".json") add(entry.path().lexically_relative(folder), readFile(entry));
    }
    for (const auto& [file, write] : Script::all()) add(file, write());
}

void Sources::add(const std::string& file, const std::string& text) {
    using namespace rapidjson;
    Document tree;
    if (tree.Parse<kParseCommentsFlag | kParseTrailingCommasFlag | kParseFullPrecisionFlag>(text.c_str())
            .HasParseError()) {
        const auto line = 1 + std::ranges::count(text.substr(0, tree.GetErrorOffset()), '\n');
        throw std::runtime_error(file + ':' + std::to_string(line) + ": " + GetParseError_En(tree.GetParseError()));
    }
    StringBuffer compact;
    Writer<StringBuffer> writer(compact);
    tree.Accept(writer);
    if (!texts.emplace(files::path(file).replace_extension(), compact.GetString()).second)
        throw std::runtime_error(file + " is there twice");
}

std::string Sources::take(const std::string& name) {
    auto source = texts.extract(name);
    return source ? std::move(source.mapped()) : "";
}

std::map<std::string, std::string> Sources::takeAll(const std::string& beginning) {
    std::map<std::string, std::string> taken;
    // The map is sorted, so names with the same beginning lie side by side. For "Merge/" the entry
    // "Merge/A" is returned as "A".
    for (auto source = texts.lower_bound(beginning); source != texts.end() && source->first.starts_with(beginning);) {
        taken[source->first.substr(beginning.size())] = std::move(source->second);
        source = texts.erase(source);
    }
    return taken;
}
