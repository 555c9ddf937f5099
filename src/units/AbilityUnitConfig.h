#pragma once

#include "data/NSObject.h"

#include <string>

class AbilityUnitActConfig;
class Material;

/// One kind of hero or enemy: its name, its figure, its base numbers and its own acts.
class AbilityUnitConfig : public NSConfigObject {
public:
    static constexpr int StandardOutLinePixel = 8;

    int outLinePixel = StandardOutLinePixel;
    /// A text key; the player reads `localizedName`.
    std::string name;
    float hp = 0;
    float atk = 0;
    /// The name of its figure.
    std::string url;
    bool isBoss = false;
    Refs<AbilityUnitActConfig> actConfigList;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string localizedName() const;
    Ref<Material> outlineMaterial() const;
};
