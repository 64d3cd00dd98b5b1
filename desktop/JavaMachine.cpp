#include "desktop/JavaMachine.h"

#include "desktop/Installation.h"

#include <clocale>
#include <stdexcept>
#include <string>
#include <vector>

JavaVM* JavaMachine::start() {
    static JavaVM* machine = nullptr;
    if (machine) return machine;

    // Small and quick to start; signals are left to the program.
    std::vector<std::string> texts = {"-Djava.class.path=" + Installation::folder() + "phone.jar",
                                      "-Dgame.folder=" + Installation::folder(),
                                      "-Xrs",
                                      "-Xshare:auto",
                                      "-XX:TieredStopAtLevel=1",
                                      "-XX:+UseSerialGC",
                                      "-Xmx64m"};
    std::vector<JavaVMOption> options;
    for (std::string& text : texts) options.push_back({text.data(), nullptr});

    JavaVMInitArgs arguments = {JNI_VERSION_1_8, static_cast<jint>(options.size()), options.data(), JNI_FALSE};
    void* environment = nullptr;
    if (JNI_CreateJavaVM(&machine, &environment, &arguments) != JNI_OK)
        throw std::runtime_error("the Java virtual machine does not start");
    // The machine takes the user's locale over for the whole process, and the game would read "0.5" as 0 in half of
    // Europe. On a phone a program never leaves the plain one.
    std::setlocale(LC_ALL, "C");
    return machine;
}
