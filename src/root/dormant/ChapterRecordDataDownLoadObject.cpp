/*
 * Downloads one player's run record, reads it from the local file and decides whether it counts.
 * `start` leads to Wait, and `tryDownLoad` sets off the download and then the reading, which ends
 * in Over, Error or Wait again. Asynchronous answers change the state through `goOnTo`, which
 * ignores them unless a fetch is under way.
 */
#include "root/dormant/ChapterRecordDataDownLoadObject.h"

#include "data/FileUtils.h"
#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "pieces/CardData.h"
#include "runs/ChapterRecordData.h"
#include "services/dormant/HttpManager.h"

namespace {

constexpr int HttpNotFound = 404;
/// A run must have had more pieces than this.
constexpr int TooFewPiecesToRank = 10;

// Counts at every depth: a piece with two attached pieces, one of which carries another, gives 4.
int countWithAttached(const Refs<CardData>& pieces) {
    int count = 0;
    for (const CardData* piece : pieces)
        count += 1 + countWithAttached(piece->attachCardDataList);
    return count;
}

} // namespace

ChapterRecordDataDownLoadObject::ChapterRecordDataDownLoadObject(std::string userid) : userid(std::move(userid)) {}

// Ten pieces are too few; eleven count.
bool ChapterRecordDataDownLoadObject::counts(const ChapterRecordData& record) {
    return countWithAttached(record.cardDatas()) > TooFewPiecesToRank;
}

void ChapterRecordDataDownLoadObject::start() {
    BaseObject::start();
    onEnter(DownState::DownLoading, &ChapterRecordDataDownLoadObject::runDownLoading);
    onEnter(DownState::LoadData, &ChapterRecordDataDownLoadObject::runLoadData);
    setBaseState(DownState::Wait);
}

// Leaving the loading states is what makes `goOnTo` drop late answers.
void ChapterRecordDataDownLoadObject::stop() {
    setBaseState(DownState::None);
    BaseObject::stop();
}

void ChapterRecordDataDownLoadObject::tryDownLoad() {
    if (isInWaitState())
        setBaseState(DownState::DownLoading);
}

// The id is checked first, so no path is built from one that fails.
bool ChapterRecordDataDownLoadObject::hasLocalFile() const {
    return HttpDownloader::isPlainUserId(userid) && Files::exists(HttpDownloader::GetSaveRecordPathByServer(userid));
}

void ChapterRecordDataDownLoadObject::runDownLoading() {
    HttpManager::Instance()->tryDownloadRankRecordFile(
        userid, whileAlive(this, [this] { goOnTo(DownState::LoadData); }),
        whileAlive(this, &ChapterRecordDataDownLoadObject::onDownloadFailed));
}

// A 404 is final. After other failures an earlier local file will do, and without one the fetcher
// returns to Wait, where it can be asked again.
void ChapterRecordDataDownLoadObject::onDownloadFailed(int status) {
    if (status == HttpNotFound)
        goOnTo(DownState::Error);
    else
        goOnTo(hasLocalFile() ? DownState::LoadData : DownState::Wait);
}

void ChapterRecordDataDownLoadObject::runLoadData() {
    FileUtils::readFileStringAsync(
        HttpDownloader::GetSaveRecordPathByServer(userid).string(),
        whileAlive(this, [this](const std::optional<std::string>& json) { readRecord(json.value_or("")); }));
}

void ChapterRecordDataDownLoadObject::readRecord(const std::string& json) {
    const Dictionary saved = Json::parse(json).dictionary();
    // The loading test also keeps a late file from replacing `recordData` after a stop.
    if (!saved || !isLoading()) {
        goOnTo(DownState::Wait);
        return;
    }
    try {
        recordData = SavedRecord::makeRecord<ChapterRecordData>(saved, create<NSConfigObject>().get());
    } catch (const ConversionError& problem) {
        Log::warning("JsonDecode Error\n{}", problem.what());
    }
    // If a first read fails to convert, `recordData` is still null and the result is Error.
    goOnTo(recordData && counts(*recordData) ? DownState::Over : DownState::Error);
}

void ChapterRecordDataDownLoadObject::goOnTo(int state) {
    // An answer may come after a restart has stopped this fetcher.
    if (isLoading())
        setBaseState(state);
}
