#pragma once

#include "runs/AdventureConfig.h"
#include "ui/BaseUI.h"

struct TripAdventureUIData : IUIData {
    explicit TripAdventureUIData(AdventureConfig* adventureConfig) : adventureConfig(adventureConfig) {}

    Ref<AdventureConfig> adventureConfig;
};

/// Tells a story and lets the player choose how it goes on.
class TripAdventureUI : public BaseUI {};
