// What the paper says at each end of a run.
#pragma once
#include <string>

#include "run/ends/report_page.h"

namespace ReportPages {
std::string Place();  // where he is
ReportPage Death();
ReportPage Clear();   // then its score follows, except in the first two stages
ReportPage Record();  // counts a new best score, and what the run achieves by it
ReportPage AbyssRecord();
ReportPage Arcade();        // a game of the arcade is won
ReportPage ArcadeRecord();  // and how fast
}  // namespace ReportPages
