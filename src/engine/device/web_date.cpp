#include "engine/device/web_date.h"

#include <curl/curl.h>

#include <memory>
#include <string_view>

namespace {
constexpr long connectSeconds = 5, allSeconds = 10;
constexpr std::string_view dateHeader = "date:";

size_t ReadHeader(const char* line, size_t size, size_t count, void* date) {
    std::string header(line, size * count);
    if (curl_strnequal(header.c_str(), dateHeader.data(), dateHeader.size()))
        *static_cast<time_t*>(date) = curl_getdate(header.c_str() + dateHeader.size(), nullptr);
    return size * count;
}
int Continue(void* enough, curl_off_t, curl_off_t, curl_off_t, curl_off_t) { return *static_cast<const std::atomic<bool>*>(enough); }
}  // namespace

std::optional<Time::WallTime> AskWebDate(const std::string& address, const std::atomic<bool>& enough) {
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> request(curl_easy_init(), curl_easy_cleanup);
    if (!request) return std::nullopt;
    time_t date = -1;
    curl_easy_setopt(request.get(), CURLOPT_URL, address.c_str());
    curl_easy_setopt(request.get(), CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(request.get(), CURLOPT_NOBODY, 1L);
    curl_easy_setopt(request.get(), CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(request.get(), CURLOPT_CONNECTTIMEOUT, connectSeconds);
    curl_easy_setopt(request.get(), CURLOPT_TIMEOUT, allSeconds);
    curl_easy_setopt(request.get(), CURLOPT_HEADERFUNCTION, ReadHeader);
    curl_easy_setopt(request.get(), CURLOPT_HEADERDATA, &date);
    curl_easy_setopt(request.get(), CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(request.get(), CURLOPT_XFERINFOFUNCTION, Continue);
    curl_easy_setopt(request.get(), CURLOPT_XFERINFODATA, &enough);
    if (curl_easy_perform(request.get()) != CURLE_OK || date == -1) return std::nullopt;
    return std::chrono::system_clock::from_time_t(date);
}
