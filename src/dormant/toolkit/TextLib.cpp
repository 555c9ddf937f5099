/*
 * Reads tab-separated text tables through a replaceable reader and caches them by kind. GetString
 * goes through GetKeyBook, which calls OpenCSVAndTakeInDic on a cache miss, and that stores what
 * CsvRead parsed. The remaining functions are static helpers for text marks and for striking a
 * label through, and use none of the cached state.
 */
#include "dormant/toolkit/TextLib.h"

#include "data/FileUtils.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Text.h"
#include "engine/io/Resources.h"
#include "engine/scene/Node.h"
#include "foundation/ObjectConvert.h"
#include "foundation/StringConvert.h"

#include <fmt/core.h>

void TextLib::Init() {
    readResource = [](const std::string& path) { return Resources::read(path + ".txt"); };
}

std::string TextLib::GetString(int id) {
    const Table& texts = GetKeyBook(EnumStrCsvType::UIText);
    if (const auto found = texts.find(id); found != texts.end())
        return found->second;
    Log::warning("The text library has no text {}", id);
    return "问题文本" + std::to_string(id);
}

const TextLib::Table& TextLib::GetKeyBook(EnumStrCsvType kind) {
    const auto found = dicOpenStrCSVs.find(kind);
    return found != dicOpenStrCSVs.end() ? found->second : OpenCSVAndTakeInDic(kind);
}

// Always reads afresh and replaces a cached table. CsvRead runs before the map is touched, so a
// failed read leaves the old table in place. The returned reference holds until that kind is
// released.
const TextLib::Table& TextLib::OpenCSVAndTakeInDic(EnumStrCsvType kind) {
    return dicOpenStrCSVs.insert_or_assign(kind, CsvRead(kind)).first->second;
}

TextLib::Table TextLib::CsvRead(EnumStrCsvType kind, const std::string& path) const {
    const auto text = readResource(path);
    // A missing resource throws, while one that is present but empty is only logged and gives an
    // empty table.
    if (!text)
        throw std::runtime_error("this Csv Load Failure!(Name is wrong? Csv file is empty? ) CsvName :" +
                                 enumName(kind));
    if (text->empty())
        Log::error("文件为空或编码不是UTF-8，未读出正常数据，需处理。Resource文件夹下:{}", path);

    Table table;
    for (const std::string& line :
         StringConvert::split(DeleteStringBFromStringA(FileUtils::withoutByteOrderMarks(*text), "\r"), '\n')) {
        // Lines without a tab are skipped. Only the first tab separates, so further tabs stay in
        // the text.
        const std::size_t tab = line.find('\t');
        if (tab != std::string::npos &&
            !table.emplace(ObjectConvert::toInt(line.substr(0, tab)), line.substr(tab + 1)).second)
            throw ConversionError(fmt::format("{} has this id twice: {}", path, line));
    }
    return table;
}

// The "$" signs vanish and pieces that are exactly a mark are swapped: "Hi$n$there" splits into
// Hi, n, there and becomes "Hi", a line break and "there".
std::string TextLib::CheckSpecalWord(const std::string& line) {
    if (line.find('$') == std::string::npos)
        return line;
    std::string changed;
    for (const std::string& piece : StringConvert::split(line, '$'))
        changed += TryChange(piece);
    return changed;
}

std::string TextLib::TryChange(const std::string& piece) {
    if (piece == "n")
        return "\n";
    return piece == "-n" ? " ——————\n" : piece;
}

std::string TextLib::ReplaceStringBToStringCInStringA(const std::string& a, const std::string& b,
                                                      const std::string& c) {
    return StringConvert::replace(a, b, c);
}

std::string TextLib::DeleteStringBFromStringA(const std::string& a, const std::string& b) {
    return StringConvert::replace(a, b, "");
}

void TextLib::CreateDeleteLink(Text* label) {
    constexpr auto Dash = "—";
    if (!label)
        return;
    Node* over = Node::make("Deleteline", label->node);
    // Stretches the child over the label's whole area, so that the copied alignment puts the
    // dashes where the text is.
    over->setAnchors({0, 0}, {1, 1});
    over->setSizeDelta({0, 0});

    auto* line = over->addComponent<Text>();
    line->color = label->color;
    line->fontSize = label->fontSize;
    line->align = label->align;
    line->verticalAlign = label->verticalAlign;
    line->outline = label->outline;
    line->outlineColor = label->outlineColor;
    line->wrap = false;
    line->text = Dash;
    // One dash is there already, so the loop adds count - 1 more: a label 100 wide and a dash 20
    // wide give 5, and four are added. The floor of 1 prevents division by zero.
    for (int count = roundToInt(label->preferredWidth() / std::max(line->preferredWidth(), 1.f)); count > 1; --count)
        line->text += Dash;
}
