#pragma once

#include "engine/controls/MenuItem.h"

#include <string>

// A picture to tap. It gives way under the finger.
class PictureButton : public MenuItem {
public:
    static PictureButton* create(const std::string& frameName, const Callback& callback = nullptr) {
        return make<PictureButton>(frameName, callback);
    }
    // Around any other node, which is placed in the middle.
    static PictureButton* create(Node* face, const Size& size, const Callback& callback) {
        return make<PictureButton>(face, size, callback);
    }
    using MenuItem::init;
    bool init(const std::string& frameName, const Callback& callback);
    bool init(Node* face, const Size& size, const Callback& callback);

    void selected() override;
    void unselected() override;

private:
    RefPtr<Node> face;
};
