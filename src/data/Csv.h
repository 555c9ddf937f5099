#pragma once

#include <filesystem>
#include <string>
#include <vector>

/// A table of texts with named columns. Every row has one cell for each column.
struct DataTable {
    std::string name;
    std::vector<std::string> columns;
    std::vector<std::vector<std::string>> rows;
};

/// Reading and writing separated values, with fields in double quotes where they need them.
namespace FileUtils {

using CsvRow = std::vector<std::string>;

std::vector<CsvRow> ConvertStringToCsv(std::string text, char separator = ',');
/// Reads one row and moves the position past it.
CsvRow ParseCSVline(std::string_view text, size_t& position, char separator);
/// Cuts the field that ends at `end` and moves `fieldStart` past it.
void AddCSVtoken(CsvRow& fields, std::string_view text, size_t end, size_t& fieldStart);
/// These two throw when the file cannot be read.
std::string ReadCSVfile(const std::filesystem::path& path);                           // Dormant.
std::vector<CsvRow> ReadCSV(const std::filesystem::path& path, char separator = ','); // Dormant.
/// Takes the first row out of `rows` to name the columns.
DataTable CSVToDataTable(std::vector<CsvRow>& rows);

void AppendString(std::string& output, const std::string& field, char separator); // Dormant.
// Dormant.
bool DataTableToCSV(const DataTable& table, const std::filesystem::path& folder, bool writeHeader = true,
                    char delimiter = ',');

} // namespace FileUtils
