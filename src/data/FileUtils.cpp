#include "data/FileUtils.h"

#include "engine/core/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/io/Files.h"
#include "foundation/RoutineHost.h"
#include "foundation/StringConvert.h"

namespace {
using OptionalBytes = std::optional<std::string>;

std::future<OptionalBytes> startReading(std::string_view location) {
    constexpr std::string_view FileScheme = "file://";
    return Files::readAsync(location.starts_with(FileScheme) ? location.substr(FileScheme.size()) : location);
}

OptionalBytes finishReading(std::future<OptionalBytes>& reading, const std::string& location) {
    OptionalBytes bytes = reading.get();
    if (!bytes)
        Log::warning("Cannot read {}", location);
    return bytes;
}
} // namespace

namespace FileUtils {

std::string withoutByteOrderMarks(std::string text) {
    return StringConvert::replace(std::move(text), ByteOrderMark, "");
}

std::string readFileStrByStream(const Path& path) {
    std::string text = Files::read(path).value_or("");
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
    if (std::exchange(lastTrouble, trouble) != trouble)
        Log::warning("{}", trouble);
    return false;
}

std::optional<std::string> readFileBytesByWebRequest(const std::string& location) {
    auto reading = startReading(location);
    return finishReading(reading, location);
}

std::string readFileStrByWebRequest(const std::string& location) {
    return withoutByteOrderMarks(readFileBytesByWebRequest(location).value_or(""));
}

void readFileStringAsync(const std::string& location, Callback<std::optional<std::string>> onText) {
    const auto reading = std::make_shared<std::future<OptionalBytes>>(startReading(location));
    RoutineHost::Instance()->startRoutine([reading, location, onText] {
        // A short wait lets a small local file arrive in its first frame, however fast frames are stepped.
        constexpr std::chrono::milliseconds Patience(5);
        if (reading->wait_for(Patience) != std::future_status::ready)
            return true;
        const OptionalBytes bytes = finishReading(*reading, location);
        onText(bytes ? std::optional(withoutByteOrderMarks(*bytes)) : std::nullopt);
        return false;
    });
}

Ref<Sprite> readTexture(const Path& path) {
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
