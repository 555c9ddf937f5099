#pragma once

#include "data/NSObject.h"
#include "data/UnitSimpleData.h"
#include "services/ChannelManager.h"

#include <string>

class ChapterRecordData;

namespace GameChanel {

/// One row of a store's own leaderboard.
/// Dormant: the shipped game never makes one.
class ChannelRankData : public UnitSimpleData<NSConfigObject> {
public:
    std::string name, url, key;

    void reloadDataByData(const Dictionary& parameters, NSConfigObject* config) override;
    Dictionary toCache() override;
};

/// A store's leaderboard. Its `supportRank` switches the game's online leaderboard on.
class ChannelRank : public Object {
public:
    explicit ChannelRank(ChannelManager* channelManager) : channelManager(channelManager) {}

    Refs<ChannelRankData> rankDataList;
    Handle<ChannelManager> channelManager;
    Event<> onRankDataListChangeAction;
    Event<ChapterRecordData*> onRecordDataAction;

    virtual bool supportRank() const = 0;
    virtual void tryGetRankList() = 0;                             // Dormant.
    virtual void tryGetRankDetailData(const std::string& key) = 0; // Dormant.

    void rankDataListCHangeAction() { onRankDataListChangeAction(); }                // Dormant.
    void recordDataAction(ChapterRecordData* record) { onRecordDataAction(record); } // Dormant.
};

/// The offline channel has no leaderboard.
class ChannelRankImp : public ChannelRank {
public:
    using ChannelRank::ChannelRank;

    bool supportRank() const override { return false; }
    void tryGetRankList() override {}
    void tryGetRankDetailData(const std::string&) override {}
};

} // namespace GameChanel

using GameChanel::ChannelRank;
using GameChanel::ChannelRankData;
using GameChanel::ChannelRankImp;
