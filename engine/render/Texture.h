#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefPtr.h"
#include "engine/render/Image.h"

#include <string>

// A picture as the graphics processor holds it. Without a context it knows its size and is sent over later; after a
// lost one it is loaded again from its path when it is next drawn.
class Texture : public Ref {
public:
    struct Parameters {
        bool linear = true;
        bool repeat = false;
    };

    static Texture* create(Image* image) { return make<Texture>(image); }
    // Reads no more than the size until it is first drawn. Null when the file does not tell that by its header.
    static Texture* createUnread(const std::string& fullPath);

    // How many textures exist, to tell a leak.
    static int getLiveCount();

    Texture();
    ~Texture() override;
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;
    bool init(Image* image);

    // In design units: the pixels divided by the content scale.
    Size getContentSize() const;
    int getPixelWidth() const { return width; }
    int getPixelHeight() const { return height; }
    // The full path it was loaded from; empty for one made from pixels.
    const std::string& getPath() const { return path; }
    const Parameters& getParameters() const { return parameters; }
    void setParameters(const Parameters& newParameters);

    // For a texture made from pixels that go on changing, as pages of glyphs do: sends some rows of its image again.
    void updateRows(int firstRow, int rowCount);

    // For the renderer, with a context: makes it current on a unit.
    void bind(int unit = 0);

private:
    void upload();
    void applyParameters() const;

    std::string path;
    int width = 0;
    int height = 0;
    Parameters parameters;
    unsigned name = 0;
    unsigned context = 0;
    // Held until there is a context to send it to, and for good where no file could bring it back.
    RefPtr<Image> image;
};
