#include "core/texts/csv_reader.h"

List<CSVReader::Row> CSVReader::Read(std::string_view text) {
    List<Row> rows;
    Row row{""};
    bool quoted = false;
    auto endRow = [&] {
        if (!row.front().empty()) rows.push_back(std::move(row));
        row = {""};
    };
    for (size_t i = 0; i < text.size(); ++i) {
        char c = text[i];
        if (c == '"') {
            if (quoted && i + 1 < text.size() && text[i + 1] == '"')
                row.back() += text[++i];
            else
                quoted = !quoted;
        } else if (quoted) {
            row.back() += c;
        } else if (c == ',') {
            row.emplace_back();
        } else if (c == '\n' || c == '\r') {
            endRow();
        } else {
            row.back() += c;
        }
    }
    endRow();
    return rows;
}
