/*
 * Exchanges leaderboard data with the rank server and fetches avatar pictures. Downloads of the
 * ranking and of records are checked as JSON and kept as files, uploads send points or a record
 * file, and avatars stay in memory by URL. Requests go out through sendRequest, which polls from a
 * routine, so callbacks run on a later frame. A failure callback receives the HTTP status, or 0
 * when there was no answer or nothing could be sent. Init has to run first, because the server
 * addresses are built from RootUrl.
 */
#include "services/dormant/HttpManager.h"

#include "data/CacheManager.h"
#include "data/CustomGlobalConfig.h"
#include "data/FileUtils.h"
#include "engine/core/Log.h"
#include "engine/draw/PictureHeader.h"
#include "engine/draw/Sprite.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Settings.h"
#include "engine/net/HttpTransfer.h"
#include "foundation/RoutineHost.h"

#include <chrono>
#include <fmt/chrono.h>

namespace {

constexpr int HttpNoAnswer = 0;
constexpr int HttpOk = 200;
constexpr int HttpFirstError = 400;
constexpr std::size_t LongestUserId = 128;
constexpr std::size_t MostAvatarBytes = std::size_t{2} << 20;
constexpr int LargestAvatarSide = 2048;

/// Runs the request in the background, across restarts, and hands over its response on a later frame.
void sendRequest(HttpRequest request, std::function<void(const HttpResponse&)> onResponse) {
    // Replaces whatever timeout the caller set, so the manager's value rules the transfers started
    // here.
    request.timeout = HttpManager::Instance()->timeout;
    // The routine holds the transfer and runs again while it returns true; false ends it once the
    // response is handed over.
    RoutineHost::Instance()->startRoutine([transfer = create<HttpTransfer>(std::move(request)), onResponse] {
        if (!transfer->poll())
            return true;
        onResponse(transfer->response());
        return false;
    });
}

/// Ends a request that could not even be sent, as late as one that was.
void failUnsent(const Callback<int>& onFail) {
    RoutineHost::Instance()->startRoutine([onFail] {
        onFail(HttpNoAnswer);
        return false;
    });
}

HttpRequest requestTo(std::string url) {
    HttpRequest request;
    request.url = std::move(url);
    return request;
}

bool isAccepted(const HttpResponse& response) {
    // 0 is below 400 too and has to be ruled out by itself: 204 and 302 pass, 0 and 404 do not.
    return response.status != HttpNoAnswer && response.status < HttpFirstError;
}

std::string problemOf(const HttpResponse& response) {
    return response.error.empty() ? fmt::format("HTTP {}", response.status) : response.error;
}

/// When the file was written, as HTTP writes dates; empty when there is no such file.
std::string httpDateOf(const std::filesystem::path& file) {
    // The error code keeps a missing file from throwing; other failures to read the time give an
    // empty text as well.
    std::error_code missing;
    const auto written = std::filesystem::last_write_time(file, missing);
    if (missing)
        return {};
    // The file clock may count from a different start than the system clock, so the time is
    // converted first, then cut to whole seconds, as HTTP dates carry no fractions.
    const auto seconds = std::chrono::floor<std::chrono::seconds>(std::chrono::file_clock::to_sys(written));
    return fmt::format("{:%a, %d %b %Y %H:%M:%S} GMT", fmt::gmtime(std::chrono::system_clock::to_time_t(seconds)));
}

} // namespace

std::string HttpDownloader::downloadURL() {
    return HttpManager::Instance()->RootUrl;
}

std::filesystem::path HttpDownloader::savePath() {
    return CustomGlobalConfig::persistentDataPath() / "rank";
}

std::filesystem::path HttpDownloader::GetSaveRankPath() {
    return savePath() / RankFileName;
}

std::filesystem::path HttpDownloader::GetSaveRecordFolderByServer() {
    return savePath() / "server";
}

std::filesystem::path HttpDownloader::GetSaveRecordFolderBySelf() {
    return savePath() / "local";
}

std::string HttpDownloader::GetSaveRecordFileName(const std::string& userid) {
    return userid + ".json";
}

std::filesystem::path HttpDownloader::GetSaveRecordPathByServer(const std::string& userid) {
    return GetSaveRecordFolderByServer() / GetSaveRecordFileName(userid);
}

// The id becomes both a file name and the end of a URL, so slashes and dots are refused: "ab-12="
// passes, "../x" and the empty id do not.
bool HttpDownloader::isPlainUserId(const std::string& userid) {
    // Stores hand out decimal and Base64-like ids.
    const auto isPlain = [](unsigned char c) {
        return std::isalnum(c) || std::string_view("-_+=").find(c) != std::string_view::npos;
    };
    return !userid.empty() && userid.size() <= LongestUserId && std::ranges::all_of(userid, isPlain);
}

void HttpDownloader::downloadFile(const std::filesystem::path& copy, JsonKind expected,
                                  Callback<const std::string&> onSuccess, Callback<int> onFail) const {
    // The local file name is also the remote one: a copy at rank/server/42.json is fetched from
    // RootUrl followed by 42.json. RootUrl must therefore end in a slash.
    HttpRequest request = requestTo(downloadURL() + copy.filename().string());
    // With a copy on disk, the server is asked for the file only if it has changed since. A 304
    // answer is not 200, so it reaches onFail as 304 and the copy stays as it was.
    if (const std::string date = httpDateOf(copy); !date.empty())
        request.headers = {"If-Modified-Since: " + date, "Cache-Control: public"};

    sendRequest(std::move(request), [=](const HttpResponse& response) {
        const auto fail = [&](const std::string& problem, std::string_view state) {
            Log::warning("下载失败， 错误信息为:{} state:{} responseCode:{}", problem, state, response.status);
            onFail(response.status);
        };
        if (response.status != HttpOk)
            return fail(problemOf(response), response.status == HttpNoAnswer ? "ConnectionError" : "ProtocolError");
        // A hotel's login page answers 200 too, and must not replace a good copy.
        const Value json = Json::parse(FileUtils::withoutByteOrderMarks(response.body));
        // Failures from here on pass 200 to onFail, since the transfer itself went well.
        if (expected == JsonKind::Array ? !json.list() : !json.dictionary())
            return fail("Not the JSON that was asked for", "DataProcessingError");
        // Byte order marks are removed for the parse only; the file and onSuccess get the body as
        // it came.
        if (!FileUtils::writeFileByBytes(copy.parent_path(), copy.filename().string(), response.body))
            return fail("The copy cannot be written", "DataProcessingError");
        Log::info("下载成功");
        onSuccess(response.body);
    });
}

std::string HttpUploader::uploadURL() {
    // The service listens on this very path, doubled slash and all.
    return HttpManager::Instance()->RootUrl + "/upload";
}

void HttpUploader::uploadFile(const std::filesystem::path& path, Callback<> onSuccess, Callback<int> onFail) const {
    auto bytes = Files::read(path);
    if (!bytes) {
        Log::error("File not found at {}", path.string());
        // Reports 0 on a later frame, so onFail does not run inside the caller's own call.
        failUnsent(onFail);
        return;
    }
    HttpRequest request = requestTo(uploadURL());
    request.file = {"file", path.filename().string(), "text", std::move(*bytes)};

    sendRequest(std::move(request), [=](const HttpResponse& response) {
        // An upload settles for any answered status below 400, where a download insists on 200.
        if (isAccepted(response)) {
            onSuccess();
            Log::info("服务器返回值{}", response.body);
        } else {
            Log::warning("{}", problemOf(response));
            onFail(response.status);
        }
    });
}

std::string HttpManager::PointForm::toJson() const {
    return Json::write(Dictionary{{"userid", userid}, {"point", point}, {"extend", extend}, {"version", version}});
}

void HttpManager::Init() {
    RootUrl = Settings::text("rankServerUrl");
}

void HttpManager::tryDownLoadRank(Callback<const std::string&> onSuccess, Callback<int> onFail) {
    Downloader.downloadFile(HttpDownloader::GetSaveRankPath(), HttpDownloader::JsonKind::Array, std::move(onSuccess),
                            std::move(onFail));
}

void HttpManager::tryDownloadRankRecordFile(const std::string& userid, Callback<const std::string&> onSuccess,
                                            Callback<int> onFail) {
    // A refused id sends nothing and gives onFail 0.
    if (HttpDownloader::isPlainUserId(userid))
        Downloader.downloadFile(HttpDownloader::GetSaveRecordPathByServer(userid), HttpDownloader::JsonKind::Object,
                                std::move(onSuccess), std::move(onFail));
    else
        failUnsent(onFail);
}

void HttpManager::tryUploadRank(const std::string& userid, std::int64_t point, const std::string& extend,
                                Callback<bool> onSuccess, Callback<int> onFail) const {
    const std::string json = PointForm{userid, point, extend, CustomGlobalConfig::BuildId}.toJson();
    HttpRequest request = requestTo(RootUrl + "update_rank_point");
    request.headers = {"Content-Type: application/json;charset=utf-8"};
    request.body = json;

    sendRequest(std::move(request), [=](const HttpResponse& response) {
        if (response.status == HttpOk) {
            Log::info("上报积分成功");
            // A 200 with any body other than "Success" still calls onSuccess, but with false.
            onSuccess(response.body == "Success");
        } else {
            Log::warning("上报积分失败， 错误信息为：{}\nmessage:{}", problemOf(response), json);
            onFail(response.status);
        }
    });
}

void HttpManager::tryUploadRecordFile(const std::filesystem::path& path, Callback<> onSuccess,
                                      Callback<int> onFail) const {
    Uploader.uploadFile(path, std::move(onSuccess), std::move(onFail));
}

Sprite* HttpImageDownloader::defaultIcon() {
    return CacheManager::loadSpriteByAssetBundle("cardIcon13");
}

Sprite* HttpImageDownloader::tryDownloadImage(const std::string& url) {
    if (const auto found = _sprites.find(url); found != _sprites.end())
        return found->second;
    if (url.starts_with("http://") || url.starts_with("https://"))
        DownloadImage(url);
    return defaultIcon();
}

void HttpImageDownloader::DownloadImage(const std::string& url) {
    HttpRequest request = requestTo(url);
    request.maxBytes = MostAvatarBytes;
    // The callback uses `this` on a later frame, so the downloader has to live until the response
    // arrives.
    sendRequest(std::move(request),
                keepingAlive(this, [this, url](const HttpResponse& response) { receiveImage(url, response); }));
}

void HttpImageDownloader::receiveImage(const std::string& url, const HttpResponse& response) {
    // A small file can unpack into a huge picture, so its size is asked before it is decoded.
    const bool usable = isAccepted(response) && PictureHeader::fitsWithin(response.body, LargestAvatarSide);
    const Ref<Sprite> avatar = usable ? Sprite::fromBytes(url, response.body) : nullptr;
    if (!avatar) {
        Log::warning("下载图片失败: {}", isAccepted(response) ? "Not a picture of a usable size" : problemOf(response));
        return;
    }
    // Stored before the event, so a listener that asks again for the URL gets the picture. After a
    // failure nothing is stored, and the next request tries again.
    _sprites[url] = avatar;
    onSpriteDownSuccessAction(url);
}
