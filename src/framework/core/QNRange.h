#pragma once

#include "framework/core/QNNumber.h"

#include <string>

namespace quarn2d {

// A range of numbers, both bounds included. Its bounds put themselves in order.
class QNRange : public Ref {
public:
    // Takes what the constructors take.
    template <class... Args> static QNRange* create(Args&&... args) {
        return makeValue<QNRange>(std::forward<Args>(args)...);
    }

    QNRange() = default;
    QNRange(int a, int b) { set(a, b); }
    QNRange(float a, float b) { set(a, b); }
    // Reads "1,3"; what is missing is 0.
    explicit QNRange(const std::string& text);

    int intFrom() const { return from.intValue(); }
    int intTo() const { return to.intValue(); }
    float floatFrom() const { return from.floatValue(); }
    float floatTo() const { return to.floatValue(); }

    void set(int a, int b);
    void set(float a, float b);
    void setFrom(int bound);
    void setFrom(float bound);
    void setTo(int bound);
    void setTo(float bound);

    bool contains(int number) const { return intFrom() <= number && number <= intTo(); }
    bool contains(float number) const { return floatFrom() <= number && number <= floatTo(); }

private:
    QNNumber from;
    QNNumber to;
};

}
