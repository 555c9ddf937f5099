#pragma once

#include "engine/scene/Component.h"

/// Turns its node for as long as something is awaited.
class Spinner : public Component {
private:
    void onUpdate(float dt) override;
};

/// The spinner of the scene "Loading", which bridges a restart: it loads the scene "Start" again.
class LoadingNode : public Spinner {
protected:
    void onStart() override;
};
