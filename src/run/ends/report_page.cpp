#include "run/ends/report_page.h"

#include "engine/base/format.h"

// 59.997 seconds are no minute yet: what is less than a hundredth is cut off.
std::string ReportPage::Score::Text(int value) const {
    constexpr int minute = 6000, hour = 60 * minute;
    return isTime ? Format("{0}:{1:00}:{2:00.##}", value / hour, value % hour / minute, float(value % minute) / 100)
                  : std::to_string(value);
}
