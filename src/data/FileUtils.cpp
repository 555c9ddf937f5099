/*
 * Reads and writes whole files, and also reads web addresses. The web-request functions and the
 * asynchronous one share PendingRead, which starts its work when constructed and hands over the
 * bytes in finish; the others go straight to Files. The text functions add or strip the byte-order
 * mark around the byte functions, which leave contents as they are.
 */
#include "data/FileUtils.h"

#include "engine/core/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/io/Files.h"
#include "engine/net/HttpTransfer.h"
#include "foundation/RoutineHost.h"
#include "foundation/StringConvert.h"

#include <chrono>
#include <thread>

namespace {
using OptionalBytes = std::optional<std::string>;

/// A read that is under way, of a local file or of a web address.
class PendingRead {
public:
    // The read begins here, so creating the object early gives it time to complete before anyone
    // asks.
    explicit PendingRead(std::string location) : _location(std::move(location)) {
        constexpr std::string_view FileScheme = "file://";
        if (_location.starts_with("http://") || _location.starts_with("https://")) {
            HttpRequest request;
            request.url = _location;
            _download = create<HttpTransfer>(request);
        } else {
            _file = Files::readAsync(_location.substr(_location.starts_with(FileScheme) ? FileScheme.size() : 0));
        }
    }

    /// Only the network is waited for across frames. A local file is collected in the first frame that asks, however
    /// slow its thread is: a seeded game would not repeat if the number of frames were left to the machine.
    bool isDue() { return !_download || _download->poll(); }

    // Blocks the calling thread until the bytes are there. Call it once only, because a
    // std::future gives up its result a single time.
    OptionalBytes finish() {
        while (!isDue())
            std::this_thread::sleep_for(PollInterval);
        OptionalBytes bytes = _download ? downloaded() : _file.get();
        if (!bytes)
            Log::warning("Cannot read {} {}", _location, _download ? _download->response().error : "");
        return bytes;
    }

private:
    static constexpr std::chrono::milliseconds PollInterval{5};

    OptionalBytes downloaded() const {
        const HttpResponse& response = _download->response();
        // Integer division accepts the statuses 200 to 299: 204 / 100 is 2, while 404 / 100 is 4
        // and gives nothing.
        return response.status / 100 == 2 ? std::optional(response.body) : std::nullopt;
    }

    std::string _location;
    std::future<OptionalBytes> _file;
    // Null for a local file, which is how the other methods tell the two kinds of read apart.
    Ref<HttpTransfer> _download;
};
} // namespace

namespace FileUtils {

std::string withoutByteOrderMarks(std::string text) {
    return StringConvert::replace(std::move(text), ByteOrderMark, "");
}

std::string readFileStrByStream(const Path& path) {
    std::string text = Files::read(path).value_or("");
    // Drops one mark at most, and only at the very start. Without a mark the count is 0 and the
    // text stays as it is.
    return text.erase(0, text.starts_with(ByteOrderMark) ? ByteOrderMark.size() : 0);
}

std::string readFileStrByFileStream(const Path& path) {
    return withoutByteOrderMarks(Files::read(path).value_or(""));
}
std::optional<std::string> readFileByteByFile(const Path& path) {
    return Files::read(path);
}
std::optional<std::string> readFileByteByFileStream(const Path& path) {
    return Files::read(path);
}

// Pass text without a mark of its own: a second one would survive readFileStrByStream, which
// strips just one.
bool writeFileByStream(const Path& folder, const std::string& fileName, const std::string& text) {
    return writeFileByBytes(folder, fileName, std::string(ByteOrderMark) + text);
}

bool writeFileByBytes(const Path& folder, const std::string& fileName, const std::string& bytes) {
    // Callers try again, so the same trouble with the same file is told only once.
    static std::string lastTrouble;
    const std::error_code failure = Files::write(folder / fileName, bytes);
    if (!failure)
        return true;
    const std::string trouble = fmt::format("Cannot write {}: {}", (folder / fileName).string(), failure.message());
    // The exchange stores the new message and returns the previous one. Only the latest is
    // remembered, so the failures A, A, B, A are logged as A, B, A.
    if (std::exchange(lastTrouble, trouble) != trouble)
        Log::warning("{}", trouble);
    return false;
}

std::optional<std::string> readFileBytesByWebRequest(const std::string& location) {
    return PendingRead(location).finish();
}

std::string readFileStrByWebRequest(const std::string& location) {
    return withoutByteOrderMarks(readFileBytesByWebRequest(location).value_or(""));
}

void readFileStringAsync(const std::string& location, Callback<std::optional<std::string>> onText) {
    // The read starts now, not in the first pass. PendingRead holds a std::future and cannot be
    // copied, so the shared pointer is what keeps the lambda copyable. Returning true asks for
    // another pass; false ends the routine.
    RoutineHost::Instance()->startRoutine([reading = std::make_shared<PendingRead>(location), onText] {
        if (!reading->isDue())
            return true;
        // A download is complete by now, so this does not sleep; a local file may still hold up
        // the frame until its thread is done.
        const OptionalBytes bytes = reading->finish();
        onText(bytes ? std::optional(withoutByteOrderMarks(*bytes)) : std::nullopt);
        return false;
    });
}

Ref<Sprite> readTexture(const Path& path) {
    // Checking first keeps a missing file quiet, where the read itself would log a warning.
    if (!Files::exists(path))
        return nullptr;
    OptionalBytes bytes = readFileBytesByWebRequest(path);
    if (!bytes) {
        Log::error("ReadTexture Bytes is null");
        return nullptr;
    }
    return Sprite::fromBytes(path.stem(), std::move(*bytes));
}

Ref<Sprite> readSprite(const Path& path) {
    return readTexture(path);
}

} // namespace FileUtils
