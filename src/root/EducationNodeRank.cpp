/*
 * Uploads the player's latest record to the leaderboard and keeps a local ranking with one
 * downloader for each listed user. updatePlayerRank drives two timers: one refreshes the ranking
 * while the main menu is up, the other retries an upload that has not been accepted. A refresh
 * downloads the ranking file, reads it back from disk and rebuilds rankDataList, then tells the
 * listeners. An accepted upload may also send the record file, after which the ranking is soon
 * refreshed again. Without leaderboard support the entry points do nothing.
 */
#include "data/FileUtils.h"
#include "engine/core/Log.h"
#include "engine/io/Json.h"
#include "engine/scene/Time.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "root/dormant/ChapterRecordDataDownLoadObject.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterRecordData.h"
#include "services/ChannelRank.h"
#include "services/dormant/HttpManager.h"
#include "services/dormant/PlayerRankData.h"

namespace {

constexpr float RankUploadRetrySeconds = 60;
constexpr std::size_t MostRankRows = 99;

bool hasLeaderboard() {
    return ChannelManager::Instance()->rank()->supportRank();
}

/// Null for a row that is malformed, or whose user id could not safely name a file.
Ref<PlayerRankData> readRankRow(const Dictionary& row) {
    // The id is checked before the record is built, because it later goes into file names. A
    // conversion error costs this row alone, and the rest of the list is still read.
    try {
        if (HttpDownloader::isPlainUserId(DictionaryConvert::stringValue(row, "userid")))
            return SavedRecord::makeRecord<PlayerRankData>(row, create<NSConfigObject>().get());
    } catch (const ConversionError& problem) {
        Log::warning("A row of the leaderboard cannot be read: {}", problem.what());
    }
    return nullptr;
}

} // namespace

void EducationNode::startPlayerRank() {
    if (!hasLeaderboard())
        return;
    // The first refresh is due as soon as the main menu is up.
    currentRefreshRankDelay = refreshRankDelay;
    setRankUploadState(RankUploadState::Wait);
}

void EducationNode::updatePlayerRank(float dt) {
    if (!hasLeaderboard())
        return;
    for (const auto& entry : recordDataDownLoadObjects)
        entry.second->update(dt);
    currentRefreshRankDelay += Time::deltaTime();
    // The timer also runs outside the main menu, so a refresh that fell due during a battle
    // happens on the first update back in the menu.
    if (currentRefreshRankDelay >= refreshRankDelay && isInEducationState()) {
        currentRefreshRankDelay = 0;
        refreshRank();
    }
    updateUpladeRank();
}

void EducationNode::stopPlayerRank() {
    for (const auto& entry : recordDataDownLoadObjects)
        entry.second->stop();
    recordDataDownLoadObjects.clear();
    rankDataList.clear();
}

// Returning to Wait from another state restarts the retry countdown, so a failed upload is tried
// again 60 seconds after its failure. Setting Wait while already waiting leaves the countdown as
// it is.
void EducationNode::setRankUploadState(RankUploadState state) {
    if (std::exchange(_rankUploadState, state) != state && state == RankUploadState::Wait)
        checkUploadRankDelay = 0;
}

// Looks at the last record only, and counts only while no upload is running and that record is not
// yet marked as uploaded.
void EducationNode::updateUpladeRank() {
    ChapterRecordData* record = mainData->chapterDataRoot()->lastData();
    if (_rankUploadState != RankUploadState::Wait || !record || record->uploadRank)
        return;
    checkUploadRankDelay += Time::deltaTime();
    if (checkUploadRankDelay >= RankUploadRetrySeconds) {
        checkUploadRankDelay = 0;
        saveBattleRecordDataByLocal(record);
    }
}

// Writes the record to disk, then offers its level to the leaderboard. The early returns leave the
// upload state alone, so a record refused here comes up again at the next retry.
void EducationNode::saveBattleRecordDataByLocal(ChapterRecordData* record) {
    if (!hasLeaderboard() || !ChapterRecordDataDownLoadObject::counts(*record))
        return;
    const ChannelManager& channel = *ChannelManager::Instance();
    const std::string userid = channel.userid();
    if (!HttpDownloader::isPlainUserId(userid)) {
        Log::warning("The store's user id cannot name a record file");
        return;
    }
    // Set before the request goes out, so the retry timer cannot start a second upload while this
    // one is unanswered.
    setRankUploadState(RankUploadState::UpLoading);
    const std::string json = Json::write(record->toCache());
    // The file must exist before the request, since uploadRecordFile later sends it by its path.
    FileUtils::writeFileByStream(HttpDownloader::GetSaveRecordFolderBySelf(),
                                 HttpDownloader::GetSaveRecordFileName(userid), json);

    const auto extend = create<PlayerRankData::ExtendData>();
    extend->setName(channel.userName(), channel.userIcon());
    // The reply comes later, so the callback holds its own reference to the record, and the text
    // as it was written to disk rather than the record's later contents.
    const auto onAccepted = [this, record = Ref<ChapterRecordData>(record), userid, json](bool wantsFile) {
        mainData->hasUploadRank(record);
        setRankUploadState(RankUploadState::Wait);
        if (wantsFile)
            uploadRecordFile(userid, json);
    };
    HttpManager::Instance()->tryUploadRank(userid, record->level, Json::write(extend->toCache()),
                                           whileAlive(this, onAccepted),
                                           whileAlive(this, [this] { setRankUploadState(RankUploadState::Wait); }));
}

void EducationNode::uploadRecordFile(const std::string& userid, const std::string& json) {
    const std::string fileName = HttpDownloader::GetSaveRecordFileName(userid);
    const std::filesystem::path path = HttpDownloader::GetSaveRecordFolderBySelf() / fileName;
    Log::info("开始上传文件:{}", path.string());
    const auto onUploaded = [this, path, fileName, json] {
        Log::info("成功上传文件:{}", path.string());
        // The player's own record is then at hand like a downloaded one, and the list is due again.
        FileUtils::writeFileByStream(HttpDownloader::GetSaveRecordFolderByServer(), fileName, json);
        // One second short of the full delay, so the refresh falls due about a second from now,
        // provided the main menu is up.
        currentRefreshRankDelay = refreshRankDelay - 1;
    };
    HttpManager::Instance()->tryUploadRecordFile(path, whileAlive(this, onUploaded));
}

void EducationNode::refreshRank() {
    if (!hasLeaderboard())
        return;
    // After a failure, "not modified" included, the stored copy is the latest there is.
    const auto reload = whileAlive(this, &EducationNode::tryLoadRankFile);
    HttpManager::Instance()->tryDownLoadRank(reload, reload);
}

// Reads the stored ranking without blocking. A file that cannot be read is passed on as empty
// text.
void EducationNode::tryLoadRankFile() {
    FileUtils::readFileStringAsync(
        HttpDownloader::GetSaveRankPath().string(),
        whileAlive(this, [this](const std::optional<std::string>& json) { readRankList(json.value_or("")); }));
}

// Rebuilds the ranking from the file's rows in their order. Unreadable rows do not count towards
// the limit: of 120 rows with one unreadable, 99 are listed and the other 20 readable ones are
// left off. Text that gives no list leaves the former ranking in place and tells no one.
void EducationNode::readRankList(const std::string& json) {
    const List rows = Json::parse(json).list();
    if (!rows)
        return;
    rankDataList.clear();
    for (const Value& element : rows) {
        const auto row = readRankRow(element.dictionary());
        if (!row)
            continue;
        if (rankDataList.size() < MostRankRows)
            rankDataList.push_back(row);
        // Rows beyond the limit get a downloader as well. One that exists for the user id is kept
        // across refreshes, so a repeated id or a later refresh starts no second download.
        if (!recordDataDownLoadObjects.contains(row->userid)) {
            const auto fetcher = create<ChapterRecordDataDownLoadObject>(row->userid);
            fetcher->start();
            recordDataDownLoadObjects[row->userid] = fetcher;
        }
    }
    onRankListChangeAction();
}
