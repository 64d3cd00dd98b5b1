#pragma once

#include <string>
#include <typeinfo>
#include <vector>

class MenuItem;
class Node;

// What a player has before their eyes: the visible nodes of the running scene, and of a transition to it.
namespace onScreen {

// In the order of drawing, so the top-most comes last.
std::vector<Node*> nodes();

template <class T> std::vector<T*> all() {
    std::vector<T*> found;
    for (Node* node : nodes()) {
        if (T* wanted = dynamic_cast<T*>(node)) found.push_back(wanted);
    }
    return found;
}

// The top-most, or null.
template <class T> T* find() {
    const std::vector<T*> found = all<T>();
    return found.empty() ? nullptr : found.back();
}

// The layer that the running scene was made for, without a search; null if it is of another class.
Node* sceneLayer();
template <class T> T* sceneLayer() { return dynamic_cast<T*>(sceneLayer()); }

// A name is a picture's file or frame, a text, or the key of one in the game's table. A file may go without its
// folders. The top-most node that shows it, or null.
Node* find(const std::string& name);
std::vector<std::string> texts();

// Itself, or any part of it.
bool isWithin(const Node* node, const Node* ancestor);

// The items of menus, whether they are on or off.
std::vector<MenuItem*> buttons();
// The button that a node is, or is part of; or null.
MenuItem* buttonOf(Node* node);
// The top-most one that has the name on it, or null.
MenuItem* findButton(const std::string& name);
// Neither it nor its menu is off, its dialog is not locked, and touches are being dispatched.
bool isOn(const MenuItem* button);

// The class of a node, with the pictures and texts on a button.
std::string describe(Node* node);
std::string nameOf(const std::type_info& type);
// Layers, buttons and texts, for the message of a failure.
std::string describe();
// Differs when any node differs in class, place, look, text or animation.
std::size_t fingerprint();

}
