#pragma once

#include "engine/scene/Node.h"

class Prop;

// Tells what the chosen hammer does: its picture, its name and a line of help, one above the other.
class ToolInfoNode : public Node {
public:
    static ToolInfoNode* create(Prop* prop) { return make<ToolInfoNode>(prop); }
    ToolInfoNode();
    ~ToolInfoNode() override;
    using Node::init;
    bool init(Prop* shownProp);

    Prop* getProp() const { return prop; }
    void updateProp(Prop* other);

private:
    RefPtr<Prop> prop;
};
