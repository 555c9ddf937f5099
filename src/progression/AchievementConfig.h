#pragma once

#include "data/SimpleConfigRoot.h"
#include "pieces/TagType.h"
#include "progression/AchievementType.h"

/// A goal that lasts across runs.
class AchievementConfig : public NSConfigObject {
public:
    AchievementType achievementType = AchievementType::None;
    /// Text keys. The description may hold "{value}", "{currentValue}" and "{level}".
    std::string name;
    std::string desc;
    std::string steamDesc;
    std::string url;
    /// The target.
    int value = 0;
    TagType tag = TagType::none;
    std::vector<int> cards;
    /// The level that OwnCards asks for; `IC::NotFound` for any.
    int level = IC::NotFound;
    bool needMaxLevel = false;

    void initializeByParameters(const Dictionary& parameters) override;
};

class AchievementConfigRoot : public SimpleConfigRoot<AchievementConfig> {};
