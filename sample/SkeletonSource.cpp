/*
 * Parses a skeleton source into a JSON tree, completes it and gives it out as text or packed. The
 * constructor already fills in the picture sizes, so both outputs have them. Call addArmature
 * before getText or getPacked if its members are to show, and once per object, since each call
 * appends them again.
 */
#include "sample/SkeletonSource.h"

#include "sample/PackJson.h"

#include <rapidjson/prettywriter.h>
#include <rapidjson/stringbuffer.h>

#include <fstream>
#include <sstream>
#include <stdexcept>

using Json = rapidjson::Value;

SkeletonSource::SkeletonSource(const std::string& path, const std::map<std::string, Size>& pictureSizes) {
    std::stringstream text;
    // A file that cannot be opened leaves the text empty; parsing then fails, the tree is no
    // object, and the check below throws.
    text << std::ifstream(path).rdbuf();
    tree.Parse(text.str().c_str());
    if (!tree.IsObject() || !tree.HasMember("skins")) throw std::runtime_error("no skeleton in " + path);
    addSizes(pictureSizes);
}

// Walks skins, then their slots, then the pictures of each slot.
void SkeletonSource::addSizes(const std::map<std::string, Size>& pictureSizes) {
    for (auto& skin : tree["skins"].GetObject()) {
        for (auto& slot : skin.value.GetObject()) {
            for (auto& [name, picture] : slot.value.GetObject()) {
                // Several pictures can share one drawing by naming it as their region; otherwise
                // the picture's own name is looked up.
                const Json& region = picture.HasMember("region") ? picture["region"] : name;
                auto size = pictureSizes.find(region.GetString());
                if (size == pictureSizes.end())
                    throw std::runtime_error(std::string("nobody draws ") + region.GetString());
                // AddMember does not look for an existing member, so the source has to leave width
                // and height out.
                picture.AddMember("width", size->second.width, tree.GetAllocator());
                picture.AddMember("height", size->second.height, tree.GetAllocator());
            }
        }
    }
}

void SkeletonSource::addArmature(const std::string& name, const std::string& pictureFile, const Sheet& sheet) {
    auto& memory = tree.GetAllocator();
    Json regions(rapidjson::kObjectType);
    for (const SheetPiece& piece : sheet.getPieces()) {
        Json place(rapidjson::kArrayType);
        for (float number : {piece.place.x, piece.place.y, piece.kept.size.width, piece.kept.size.height})
            place.PushBack(static_cast<int>(number), memory);
        // The name is copied into the tree's own memory, because the tree may outlive the sheet.
        // Adding place moves it and leaves it null.
        regions.AddMember(Json(piece.name.c_str(), memory), place, memory);
    }
    Json picture(rapidjson::kObjectType);
    picture.AddMember("file", Json(pictureFile.c_str(), memory), memory);
    picture.AddMember("regions", regions, memory);
    tree.AddMember("name", Json(name.c_str(), memory), memory);
    tree.AddMember("pictures", Json(rapidjson::kArrayType).PushBack(picture, memory), memory);
}

std::string SkeletonSource::getText() const {
    rapidjson::StringBuffer buffer;
    rapidjson::PrettyWriter<rapidjson::StringBuffer> writer(buffer);
    writer.SetFormatOptions(rapidjson::kFormatSingleLineArray);
    tree.Accept(writer);
    return buffer.GetString();
}

std::string SkeletonSource::getPacked() const { return JsonPacker::pack(tree); }
