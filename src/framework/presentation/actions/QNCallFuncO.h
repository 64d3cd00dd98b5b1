/*
 * Keeps a function and its arguments together in an action: the raw pointers passed to create()
 * are held as RefPtr in a tuple, and std::apply spreads them out again, as raw pointers, for each
 * call and each copy.
 */
#pragma once

#include "engine/actions/InstantAction.h"
#include "engine/base/RefPtr.h"

#include <functional>
#include <tuple>

namespace quarn2d {

// Calls a function with counted objects, which live as long as the action:
//
//     node->runAction(sequence({delay(1), QNCallFuncO::create([](Ref* gift) { … }, gift)}));
template <class... Objects> class QNCallFuncObjects : public InstantAction {
public:
    using Function = std::function<void(Objects*...)>;

    static QNCallFuncObjects* create(const Function& function, Objects*... objects) {
        return make<QNCallFuncObjects>(function, objects...);
    }
    bool init(const Function& function, Objects*... objects) { return initWithFunction(function, objects...); }
    virtual bool initWithFunction(const Function& newFunction, Objects*... newObjects) {
        function = newFunction;
        objects = {newObjects...};
        return true;
    }

    // The copy holds the same objects, not copies of them, so both actions keep them alive.
    QNCallFuncObjects* clone() const override {
        return copyTag(std::apply([this](auto&... held) { return create(function, held.get()...); }, objects));
    }
    void execute() override {
        // An empty function is skipped, since calling it would throw std::bad_function_call.
        if (function) std::apply([this](auto&... held) { function(held.get()...); }, objects);
    }

private:
    Function function;
    std::tuple<RefPtr<Objects>...> objects;
};

using QNCallFuncO = QNCallFuncObjects<Ref>;
using QNCallFuncO2 = QNCallFuncObjects<Ref, Ref>;
using QNCallFuncO3 = QNCallFuncObjects<Ref, Ref, Ref>;

}
