#pragma once

#include "engine/scene/Node.h"

#include <string>

namespace quarn2d {

// A row of a table. The table places it and gives it its size; cells of one identifier can stand in for each other.
class QNTableLayerCell : public Node {
public:
    static QNTableLayerCell* create(const std::string& reuseIdentifier) {
        return make<QNTableLayerCell>(reuseIdentifier);
    }
    using Node::init;
    virtual bool init(const std::string& reuseIdentifier);

    const std::string& getReuseIdentifier() const { return reuseIdentifier; }

    // Shows or hides the background of selected rows.
    virtual void setSelected(bool selected, bool animated);
    bool getIsSelected() const { return isSelected; }

    // It lies behind the content and takes the cell's size. Its opacity of the moment is that of a selected row.
    void setSelectedBGNode(Node* node);
    Node* getSelectedBGNode() const { return selectedBGNode; }

    void setContentSize(const Size& size) override;

private:
    std::string reuseIdentifier;
    RefPtr<Node> selectedBGNode;
    std::uint8_t selectedBGOpacity = 0;
    bool isSelected = false;
};

}
