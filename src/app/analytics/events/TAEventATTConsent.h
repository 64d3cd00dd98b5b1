#pragma once

#include "app/ads/ATTScenes.h"
#include "engine/base/Ref.h"

// The answer to the system's prompt about tracking, on platforms that have one.
class TAEventATTConsent : public Ref {
public:
    void setDisplayScene(ATTDisplayScene scene) { displayScene = scene; }
    void setStatus(ATTStatus value) { status = value; }
    void setPreScene(ATTPreScene scene) { preScene = scene; }

private:
    ATTDisplayScene displayScene{};
    ATTStatus status{};
    ATTPreScene preScene{};
};
