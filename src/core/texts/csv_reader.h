// Takes a table apart: commas between cells, one line a row. A cell in double quotes may hold commas and line breaks, and
// its own quotes doubled.
#pragma once
#include <string>
#include <string_view>

#include "engine/base/list.h"

class CSVReader {
public:
    using Row = List<std::string>;
    static List<Row> Read(std::string_view text);  // without the rows that have no first cell
};
