#pragma once

#include "data/NSObject.h"
#include "data/SimpleConfigRoot.h"

#include <string>

/// One line of the opening narration.
class GuideConfig : public NSConfigObject {
public:
    /// A ShowGuide line ends by offering the picture guide; the others wait for a click.
    enum class GuideType { None = 0, Dialog = 1, ShowGuide = 2 };

    /// A text key.
    std::string desc;
    GuideType guideType = GuideType::None;
    /// The sprite shown beside the line.
    std::string url;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc() const;
};

ENUM_NAMES(GuideConfig::GuideType, None, Dialog, ShowGuide)

class GuideConfigRoot : public SimpleConfigRoot<GuideConfig> {};
