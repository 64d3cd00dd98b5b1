#pragma once

class Element;
class ElementNode;

class ElementNodeFactory {
public:
    // The view of the class that the element's kind needs; null without an element.
    static ElementNode* createElement(Element* element);
};
