#pragma once

#include "engine/base/RefVector.h"
#include "engine/java/Java.h"
#include "tests/support/PlayerTest.h"

#include <initializer_list>
#include <string>
#include <vector>

// A player whose game has been loaded by the Java stand-in but not launched: the test starts the services that it
// needs.
class ServiceTest : public PlayerTest {
protected:
    using Texts = std::vector<std::string>;

    // While it lives, every method of the Java layer is missing.
    struct WithoutJava {
        WithoutJava();
        ~WithoutJava();
    };

    ServiceTest();
    ~ServiceTest() override;

    // The stand-in's classes name their properties.
    static void setPhone(const std::string& property, const std::string& value);
    // Lets it give the answers that fall due.
    void wait(double seconds = 1);
    // What one of its services has said since the last call, without the service's name.
    static Texts said(const std::string& service);
    // Sets remote values, and completes a fetch.
    void fetch(std::initializer_list<std::pair<std::string, std::string>> values = {});

    // Notes these events of the event centre from now on.
    void listenTo(std::initializer_list<const char*> events);
    // Their names since the last call. Their objects stay in `objects`.
    Texts heard() { return std::exchange(names, {}); }

    std::vector<RefPtr<Ref>> objects;

private:
    Texts names;
    Ref ear;
};
