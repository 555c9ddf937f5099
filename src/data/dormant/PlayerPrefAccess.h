#pragma once

#include "data/IDatabaseAccess.h"

/// A store that keeps all its values in one preference.
class PlayerPrefAccess : public IDatabaseAccess {
public:
    static constexpr const char* saveKey = "playerDatas";

    void openDBAsync(const std::function<void()>& completion) override;
    void clearDB() override;
    bool saveDB() override;
};
