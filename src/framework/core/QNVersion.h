#pragma once

#include "framework/core/coding/QNCoding.h"

#include <array>
#include <string>

namespace quarn2d {

// The version of the application or of its data: up to four numbers, such as 2.15.1.
class QNVersion : public QNCoding {
public:
    class Operand;

    // Takes what the constructors take.
    template <class... Args> static QNVersion* create(Args&&... args) {
        return makeValue<QNVersion>(std::forward<Args>(args)...);
    }

    QNVersion() = default;
    explicit QNVersion(const std::string& text) { setVersion(text); }
    QNVersion(int versionCode1, int versionCode2, int versionCode3, int versionCode4)
        : codes{versionCode1, versionCode2, versionCode3, versionCode4} {}

    // Null gives 0.0.0.0.
    QNVersion& operator=(const QNVersion* other);
    QNVersion& operator=(const std::string& text) {
        setVersion(text);
        return *this;
    }

    // Numbers that the text does not name stay as they are.
    void setVersion(const std::string& text);

    int getVersionCode1() const { return codes[0]; }
    int getVersionCode2() const { return codes[1]; }
    int getVersionCode3() const { return codes[2]; }
    int getVersionCode4() const { return codes[3]; }
    void setVersionCode1(int code) { codes[0] = code; }
    void setVersionCode2(int code) { codes[1] = code; }
    void setVersionCode3(int code) { codes[2] = code; }
    void setVersionCode4(int code) { codes[3] = code; }

    // The first two numbers name a release, and the others its patches.
    bool isSameRelease(const QNVersion& other) const {
        return codes[0] == other.codes[0] && codes[1] == other.codes[1];
    }

    bool isEqual(const Operand& other) const;
    bool isHigherThan(const Operand& other) const;
    bool isSmallerThan(const Operand& other) const;
    bool operator==(const Operand& other) const { return isEqual(other); }
    bool operator==(const QNVersion& other) const { return codes == other.codes; }
    bool operator>(const Operand& other) const { return isHigherThan(other); }
    bool operator<(const Operand& other) const { return isSmallerThan(other); }
    bool operator>=(const Operand& other) const { return !isSmallerThan(other); }
    bool operator<=(const Operand& other) const { return !isHigherThan(other); }

    void encodeWithCoder(QNCoder* coder) override;
    void initWithCoder(QNCoder* coder) override;

private:
    std::array<int, 4> codes{};
};

// What a version is compared with: another one, text, or a pointer, where null counts as 0.0.0.0.
class QNVersion::Operand {
public:
    Operand(const QNVersion& version) : codes(version.codes) {}
    Operand(const QNVersion* version) : codes(version ? version->codes : std::array<int, 4>{}) {}
    Operand(const std::string& text) : Operand(QNVersion(text)) {}
    Operand(const char* text) : Operand(std::string(text)) {}

private:
    friend class QNVersion;

    std::array<int, 4> codes;
};

}
