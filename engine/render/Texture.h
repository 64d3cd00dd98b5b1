#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefPtr.h"

#include <cstdint>
#include <string>

class Image;

// A picture as the graphics processor holds it. Without a context it knows its size and is sent over later.
class Texture : public Ref {
public:
    struct Parameters {
        bool linear = true;
        bool repeat = false;
    };

    static Texture* create(Image* image) { return make<Texture>(image); }

    Texture() = default;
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
    void setParameters(const Parameters& parameters);

    // For the renderer, with a context: makes it current on a unit, sending the pixels over first where that is due.
    void bind(int unit = 0);
    // After a lost context: the next binding loads it again.
    void forgetContext();

private:
    void upload(const Image& image);

    std::string path;
    int width = 0;
    int height = 0;
    Parameters parameters;
    unsigned name = 0;
    unsigned context = 0;
    // Held until there is a context to send it to, and for good where no file could bring it back.
    RefPtr<Image> pending;
};
