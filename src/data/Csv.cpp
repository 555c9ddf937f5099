/*
 * Turns separated text into rows of fields and back. Reading evens out the line ends, cuts the
 * text into rows character by character and takes the quotes off each field; CSVToDataTable can
 * then make the first row the column names. Writing goes the other way through AppendString, which
 * puts quotes only around fields that need them.
 */
#include "data/Csv.h"

#include "data/FileUtils.h"
#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "foundation/StringConvert.h"

namespace FileUtils {
namespace {
void appendCsvLine(std::string& output, const CsvRow& row, char delimiter) {
    for (size_t i = 0; i < row.size(); ++i) {
        if (i > 0)
            output += delimiter;
        AppendString(output, row[i], delimiter);
    }
    output += '\n';
}
} // namespace

std::vector<CsvRow> ConvertStringToCsv(std::string text, char separator) {
    // ParseCSVline ends a row at \n alone, so a \r left in place would stick to the last field.
    text = StringConvert::replace(StringConvert::replace(std::move(text), "\r\n", "\n"), "\r", "\n");
    std::vector<CsvRow> rows;
    for (size_t position = 0; position < text.size();)
        rows.push_back(ParseCSVline(text, position, separator));
    return rows;
}

// For a,"b,c" and a line end, the comma at index 1 cuts off a, the one at 4 lies inside quotes and
// is passed over, and the line end at 7 cuts the second field, which becomes b,c.
CsvRow ParseCSVline(std::string_view text, size_t& position, char separator) {
    CsvRow fields;
    size_t fieldStart = position;
    bool quoting = false;
    while (position < text.size()) {
        const char c = text[position++];
        if (c == '"') {
            quoting = !quoting; // An escaped quote turns it off and on again.
        } else if (!quoting && (c == separator || c == '\n')) {
            AddCSVtoken(fields, text, position - 1, fieldStart);
            if (c == '\n')
                return fields;
        }
    }
    if (fieldStart < text.size())
        AddCSVtoken(fields, text, text.size(), fieldStart);
    return fields;
}

void AddCSVtoken(CsvRow& fields, std::string_view text, size_t end, size_t& fieldStart) {
    const std::string field(text.substr(fieldStart, end - fieldStart));
    fields.push_back(StringConvert::replace(StringConvert::removeQuotes(field), "\"\"", "\""));
    fieldStart = end + 1;
}

std::string ReadCSVfile(const std::filesystem::path& path) {
    auto text = Files::read(path);
    if (!text)
        throw std::runtime_error("Cannot read " + path.string());
    return withoutByteOrderMarks(std::move(*text));
}

std::vector<CsvRow> ReadCSV(const std::filesystem::path& path, char separator) {
    return ConvertStringToCsv(ReadCSVfile(path), separator);
}

DataTable CSVToDataTable(std::vector<CsvRow>& rows) {
    DataTable table;
    if (rows.empty())
        return table;
    table.columns = std::move(rows.front());
    rows.erase(rows.begin());
    table.rows = rows;
    // With three columns, a row of two cells gets an empty third one and a row of four loses its
    // last.
    for (CsvRow& row : table.rows)
        row.resize(table.columns.size());
    return table;
}

void AppendString(std::string& output, const std::string& field, char separator) {
    // A backslash followed by n is written as a real line break, which then puts the field in
    // quotes. A field such as 5" is written as "5""".
    const std::string text = StringConvert::replace(field, "\\n", "\n");
    if (text.find_first_of({separator, '\n', '"'}) == std::string::npos)
        output += text;
    else
        output += '"' + StringConvert::replace(text, "\"", "\"\"") + '"';
}

bool DataTableToCSV(const DataTable& table, const std::filesystem::path& folder, bool writeHeader, char delimiter) {
    // A table without rows writes no file, not even its header.
    if (table.rows.empty()) {
        Log::error("表为空");
        return false;
    }
    std::string text;
    if (writeHeader)
        appendCsvLine(text, table.columns, delimiter);
    for (const CsvRow& row : table.rows)
        appendCsvLine(text, row, delimiter);
    return writeFileByStream(folder, table.name + ".csv", text + '\n');
}

} // namespace FileUtils
