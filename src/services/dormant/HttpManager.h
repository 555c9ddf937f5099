#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Event.h"
#include "foundation/Singleton.h"

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>

class Sprite;
struct HttpResponse;

/// Fetches the leaderboard service's files and keeps a copy of each in the folder "rank".
class HttpDownloader {
public:
    enum class JsonKind { Array, Object };

    static constexpr const char* RankFileName = "rank.json";

    static std::string downloadURL();
    static std::filesystem::path savePath();
    static std::filesystem::path GetSaveRankPath();
    static std::filesystem::path GetSaveRecordFolderByServer();
    static std::filesystem::path GetSaveRecordFolderBySelf();
    static std::string GetSaveRecordFileName(const std::string& userid);
    static std::filesystem::path GetSaveRecordPathByServer(const std::string& userid);
    /// Whether a user id is a plain file name, and so safe in a path and in an address.
    static bool isPlainUserId(const std::string& userid);

    /// Fetches the file that `copy` is named after, unless it is unchanged, and stores it there if it parses.
    void downloadFile(const std::filesystem::path& copy, JsonKind expected, Callback<const std::string&> onSuccess,
                      Callback<int> onFail) const;
};

/// Sends a run's record file to the leaderboard service.
class HttpUploader {
public:
    static std::string uploadURL();

    void uploadFile(const std::filesystem::path& path, Callback<> onSuccess, Callback<int> onFail) const;
};

/// Fetches the players' avatars and remembers them until the program ends.
class HttpImageDownloader : public Object {
public:
    /// Raised with the address of each avatar that arrives.
    Event<const std::string&> onSpriteDownSuccessAction;

    static Sprite* defaultIcon();
    /// The sprite to show now: the avatar if it is here, else the default one while it is fetched.
    Sprite* tryDownloadImage(const std::string& url);

private:
    void DownloadImage(const std::string& url);
    void receiveImage(const std::string& url, const HttpResponse& response);

    std::map<std::string, Ref<Sprite>> _sprites;
};

/// The client of the leaderboard service. Every transfer ends, on a later frame, in exactly one of its
/// two callbacks; a failure carries the HTTP status, or 0 when there was no answer.
class HttpManager : public Singleton<HttpManager> {
public:
    /// The body of a score upload.
    struct PointForm {
        std::string userid;
        std::int64_t point = 0;
        /// How the player is shown, as a JSON text.
        std::string extend;
        int version = 0;

        std::string toJson() const;
    };

    /// The service's base address, ending in "/".
    std::string RootUrl;
    /// Seconds after which a silent request fails.
    float timeout = 30;
    HttpDownloader Downloader;
    HttpUploader Uploader;
    const Ref<HttpImageDownloader> imageDownloader = create<HttpImageDownloader>();

    void tryDownLoadRank(Callback<const std::string&> onSuccess, Callback<int> onFail);
    void tryDownloadRankRecordFile(const std::string& userid, Callback<const std::string&> onSuccess,
                                   Callback<int> onFail);
    /// `onSuccess` learns whether the service asked for the record file too.
    void tryUploadRank(const std::string& userid, std::int64_t point, const std::string& extend,
                       Callback<bool> onSuccess, Callback<int> onFail) const;
    void tryUploadRecordFile(const std::filesystem::path& path, Callback<> onSuccess = {},
                             Callback<int> onFail = {}) const;

    Sprite* tryDownloadImage(const std::string& url) { return imageDownloader->tryDownloadImage(url); }
    Event<const std::string&>& onSpriteDownSuccessAction() { return imageDownloader->onSpriteDownSuccessAction; }

private:
    void Init() override;
};
