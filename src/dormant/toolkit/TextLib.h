#pragma once

#include "dormant/toolkit/FrameworkPaths.h"
#include "foundation/Singleton.h"

#include <functional>
#include <map>
#include <optional>
#include <string>

class Text;

namespace ZentuFrameWork {

/// The framework's numbered texts, read from resources with one id, a tab and its text on each line.
/// The game's own texts are in the localisation table instead.
class TextLib : public Singleton<TextLib> {
public:
    using Table = std::map<int, std::string>;

    /// Gives the text resource at a path without its extension: the built-in ones, unless replaced.
    std::function<std::optional<std::string>(const std::string& path)> readResource;

    /// A text of the UIText table. A missing one is logged and shows its id.
    std::string GetString(int id);
    /// Throws for a missing id.
    std::string GetString(EnumStrCsvType kind, int id) { return GetKeyBook(kind).at(id); }
    /// Loads the table on first use.
    const Table& GetKeyBook(EnumStrCsvType kind);
    Table GetStoryBook(EnumStrCsvType kind) { return GetKeyBook(kind); }
    const Table& OpenCSVAndTakeInDic(EnumStrCsvType kind);
    void ReleaseCSVAndTakeInDic(EnumStrCsvType kind) { dicOpenStrCSVs.erase(kind); }
    void ReleaseCSVs() { dicOpenStrCSVs.clear(); }

    /// Throws when the resource is missing, or an id is malformed or comes twice.
    Table CsvRead(EnumStrCsvType kind) const { return CsvRead(kind, CsvPath::GetStrPath(kind)); }
    Table CsvRead(EnumStrCsvType kind, const std::string& path) const;

    /// Turns the marks `$n$` and `$-n$` into a line break, and a rule with a line break.
    static std::string CheckSpecalWord(const std::string& line);
    static std::string TryChange(const std::string& piece);
    static std::string ReplaceStringBToStringCInStringA(const std::string& a, const std::string& b,
                                                        const std::string& c);
    static std::string DeleteStringBFromStringA(const std::string& a, const std::string& b);
    /// Strikes the label through with a row of dashes.
    static void CreateDeleteLink(Text* label);

private:
    void Init() override;

    std::map<EnumStrCsvType, Table> dicOpenStrCSVs;
};

} // namespace ZentuFrameWork

using ZentuFrameWork::TextLib;
