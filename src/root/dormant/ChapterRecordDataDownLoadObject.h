#pragma once

#include "foundation/BaseObject.h"

#include <string>

class ChapterRecordData;

/// Fetches and reads the run record of one player on the leaderboard, when asked to.
class ChapterRecordDataDownLoadObject : public BaseObject {
public:
    struct DownState {
        static constexpr int None = 0, Wait = 1, DownLoading = 2, LoadData = 3, Error = 4, Over = 5;
    };

    explicit ChapterRecordDataDownLoadObject(std::string userid);

    const std::string userid;
    /// Set once a record has been read.
    Ref<ChapterRecordData> recordData;

    /// Whether a run had enough pieces to count on the leaderboard.
    static bool counts(const ChapterRecordData& record);

    void start() override;
    void stop() override;
    void tryDownLoad();

    bool hasLocalFile() const;
    bool isInWaitState() const { return baseState() == DownState::Wait; }
    bool isLoading() const { return baseState() == DownState::DownLoading || baseState() == DownState::LoadData; }
    bool hasRecordData() const { return baseState() == DownState::Over; }
    bool isErrorState() const { return baseState() == DownState::Error; }

protected:
    bool needStatusObject() const override { return true; }

private:
    void runDownLoading();
    void onDownloadFailed(int status);
    void runLoadData();
    void readRecord(const std::string& json);
    void goOnTo(int state);
};
