#pragma once

#include "data/NSObject.h"
#include "data/UnitSimpleData.h"

#include <string>

/// One row of the online leaderboard. All of it comes from the server: draw it without markup.
class PlayerRankData : public UnitSimpleData<NSConfigObject> {
public:
    /// How the player is shown.
    class ExtendData : public UnitSimpleData<NSConfigObject> {
    public:
        std::string name;
        /// The address of the avatar.
        std::string icon;

        void setName(std::string name, std::string icon);
        void reloadDataByData(const Dictionary& parameters, NSConfigObject* config) override;
        Dictionary toCache() override;
    };

    /// The floor reached.
    int point = 0;
    std::string userid;
    Ref<ExtendData> extend = create<ExtendData>();

    void reloadDataByData(const Dictionary& parameters, NSConfigObject* config) override;
    Dictionary toCache() override;
};
