/*
 * Answers for the machine through SDL, Linux files and curl. HasWindow divides much of it: without
 * a window the clipboard and the player's folders are replaced by the program's own, and addresses
 * are logged instead of opened. Questions for the time run on threads of their own: AskTimeFor
 * starts one, Step hands its answer over in the caller's thread, Close lets go of those still
 * running, and End chooses the way out accordingly.
 */
#include "engine/device/device.h"

#include <SDL.h>
#include <arpa/inet.h>
#include <curl/curl.h>
#include <sys/socket.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <filesystem>
#include <fstream>
#include <future>
#include <memory>
#include <thread>
#include <vector>

#include "engine/base/log.h"
#include "engine/base/one_of.h"
#include "engine/device/web_date.h"

Callbacks<bool> Device::FocusChange, Device::PauseChange;
Callbacks<> Device::BeforeQuit;
Callbacks<bool&> Device::WindowClosing;

namespace {
constexpr Uint16 rumbleStrength = 0x8000;  // of 0xffff
constexpr const char* folderName = "tavrin";
constexpr std::string_view openable[] = {"http://", "https://", "mailto:"};

using TimeAnswer = std::function<void(std::optional<Time::WallTime>)>;
// A question that is still on its way. Its thread must be joined or detached before this is
// destroyed, or the program is terminated.
struct Question {
    Ref<Component> owner;
    TimeAnswer answer;
    std::future<std::optional<Time::WallTime>> date;
    std::shared_ptr<std::atomic<bool>> enough;  // its thread gives up, and nobody waits for that
    std::thread thread;

    // Waiting for zero seconds reads the state without blocking.
    bool IsAnswered() const { return date.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }
};

bool quitting = false;
// Empty means that the real network is looked at.
std::optional<bool> pretended;
std::string ownClipboard;  // while there is no window
std::vector<Question> questions;
// Set by Close and read by End.
bool isStillAsking = false;  // a thread that nobody waits for any more

// Takes over a text that SDL has allocated: it is copied into the result and then freed. Null
// gives an empty text.
std::string TakeText(char* text) {
    std::unique_ptr<char, decltype(&SDL_free)> owned(text, SDL_free);
    return text ? text : "";
}

// Whether the system knows a way there. Connecting such a socket sends nothing.
template <class Address>
bool HasRoute(const Address& address, int family) {
    int socket = ::socket(family, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    if (socket < 0) return false;
    bool found = connect(socket, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0;
    close(socket);
    return found;
}
bool HasRouteOut() {
    // Addresses set apart for examples: nobody has them, and only a default route leads there.
    sockaddr_in four{};
    sockaddr_in6 six{};
    four.sin_family = AF_INET;
    six.sin6_family = AF_INET6;
    four.sin_port = six.sin6_port = htons(80);
    inet_pton(AF_INET, "192.0.2.1", &four.sin_addr);
    inet_pton(AF_INET6, "2001:db8::1", &six.sin6_addr);
    return HasRoute(four, AF_INET) || HasRoute(six, AF_INET6);
}

struct Locale {
    std::string language = "en", country;
};
Locale SystemLocale() {
    std::unique_ptr<SDL_Locale, decltype(&SDL_free)> preferred(SDL_GetPreferredLocales(), SDL_free);
    // SDL ends its list with an entry without a language, so an empty list falls back to "en" here
    // too. Otherwise the first entry, the most preferred, counts.
    if (!preferred || !preferred->language) return {};
    return {preferred->language, preferred->country ? preferred->country : ""};
}

// Keeps one controller open between calls. When it has been unplugged, or none was found so far,
// the next call looks through the connected devices again.
SDL_GameController* Controller() {
    if (!Device::HasWindow()) return nullptr;
    static bool ready = SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) == 0;
    static SDL_GameController* controller = nullptr;
    if (!ready || SDL_GameControllerGetAttached(controller)) return controller;
    SDL_GameControllerClose(controller);
    controller = nullptr;
    // Opening gives null for a joystick that SDL doesn't know as a controller, and the search goes
    // on.
    for (int i = 0; i < SDL_NumJoysticks() && !controller; ++i) controller = SDL_GameControllerOpen(i);
    return controller;
}

void OpenOutside(const std::string& address) {
    if (!Device::HasWindow()) return Log::Notice("opened without a window: " + address);
    if (SDL_OpenURL(address.c_str()) != 0) Log::Notice("the system can't open " + address + ": " + SDL_GetError());
}
}  // namespace

bool Device::HasWindow() {
    // Null while SDL's video isn't running, which counts as no window.
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && !IsOneOf(std::string_view(driver), "dummy", "offscreen");
}

bool Device::Reachable() { return pretended ? *pretended : HasWindow() && HasRouteOut(); }
void Device::PretendReachable(std::optional<bool> reachable) { pretended = reachable; }

std::string Device::Language() {
    auto [language, country] = SystemLocale();
    if (language != "zh") return language;
    // The region decides the script: zh with HK gives "zh-Hant", with SG "zh-Hans". With another
    // region or none it stays "zh".
    if (IsOneOf(country, "TW", "HK", "MO")) return "zh-Hant";
    return IsOneOf(country, "CN", "SG") ? "zh-Hans" : "zh";
}
std::string Device::Region() { return SystemLocale().country; }
std::string Device::Version() { return TAVRIN_VERSION; }
std::string Device::Name() {
    std::string model;
    // Where the file is missing, the model stays empty and the name is "PC".
    std::getline(std::ifstream("/sys/class/dmi/id/product_name"), model);
    return model.empty() ? "PC" : model;
}
std::string Device::System() {
    utsname system{};
    uname(&system);
    return std::string(system.sysname) + " " + system.release;
}
std::string Device::Folder() {
    std::string folder = TakeText(SDL_GetPrefPath(nullptr, folderName));
    // Cuts the slash that SDL puts at the end: "/a/tavrin/" becomes "/a/tavrin".
    if (!folder.empty()) return folder.substr(0, folder.find_last_not_of('/') + 1);
    // The usual place can't be made. If this one can't either, the store tells of it.
    const char* home = std::getenv("HOME");
    return (home ? home : "") + std::string("/.") + folderName;
}

namespace {
// Without a window nobody plays; what would go to the player's own folders lies here and goes with the program.
std::string PassingFolder() { return std::filesystem::temp_directory_path() / (std::string(folderName) + "_" + std::to_string(getpid())); }

std::string Home() {
    const char* home = std::getenv("HOME");
    return !Device::HasWindow() ? PassingFolder() : home ? home : ".";
}

// Where his pictures and documents lie, as the desktop's settings name it: XDG_PICTURES_DIR="$HOME/Pictures".
std::string UserFolder(const std::string& kind, const std::string& usual) {
    // Without a window this is the passing folder, so the settings of the real desktop aren't read
    // either.
    const std::string own = Home();
    std::ifstream settings(own + "/.config/user-dirs.dirs");
    const std::string entry = "XDG_" + kind + "_DIR=\"$HOME";
    std::string folder = own + usual;
    // A line XDG_PICTURES_DIR="$HOME/Bilder" gives "/Bilder", the part between $HOME and the last
    // quote. Lines that don't start that way, such as comments or paths outside $HOME, leave the
    // usual folder in place.
    for (std::string line; std::getline(settings, line);)
        if (line.starts_with(entry)) folder = own + line.substr(entry.size(), line.rfind('"') - entry.size());
    std::error_code failure;
    std::filesystem::create_directories(folder, failure);  // whoever writes there notices
    return folder;
}
}  // namespace

std::string Device::ShortPath(const std::string& path) {
    const std::string home = Home();
    // The slash keeps "/home/ab/x" from being taken for a path in "/home/a".
    return path.starts_with(home + "/") ? "~" + path.substr(home.size()) : path;
}
std::string Device::PictureFolder() { return UserFolder("PICTURES", "/Pictures"); }
std::string Device::DocumentFolder() { return UserFolder("DOCUMENTS", "/Documents"); }

std::string Device::KeyName(const std::string& key) {
    constexpr SDL_Keycode latin = 0x250;  // keyboards of other alphabets bear its letters too
    // The name stands for a place on the keyboard, and the layout says which sign lies there: "W"
    // gives "Z" on a French one. A Cyrillic sign, an arrow key or an unknown name fails the test
    // below and gives back the key as it came.
    SDL_Keycode sign = SDL_GetKeyFromScancode(SDL_GetScancodeFromName(key.c_str()));
    return sign && sign < latin ? SDL_GetKeyName(sign) : key;
}

std::string Device::Clipboard() { return HasWindow() ? TakeText(SDL_GetClipboardText()) : ownClipboard; }
void Device::Clipboard(const std::string& text) {
    if (HasWindow())
        SDL_SetClipboardText(text.c_str());
    else
        ownClipboard = text;
}

void Device::Open(const std::string& address) {
    bool isAllowed = std::any_of(std::begin(openable), std::end(openable),
                                 [&](std::string_view start) { return SDL_strncasecmp(address.c_str(), start.data(), start.size()) == 0; });
    if (!isAllowed) return Log::Error("no address to open: " + address);
    OpenOutside(address);
}

bool Device::CanVibrate() { return Controller() != nullptr; }
void Device::Vibrate(float seconds) {
    if (auto* controller = Controller()) SDL_GameControllerRumble(controller, rumbleStrength, rumbleStrength, Uint32(seconds * 1000));
}

void Device::AskTimeFor(Ref<Component> owner, const std::string& address, TimeAnswer answer) {
    // A static, so that curl is set up once, before the first thread uses it.
    static bool ready = curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
    (void)ready;
    // Shared with the thread, which may outlive the question once Close has detached it.
    auto enough = std::make_shared<std::atomic<bool>>(false);
    std::packaged_task<std::optional<Time::WallTime>()> ask([address, enough] { return AskWebDate(address, *enough); });
    // Must be fetched before the task moves into its thread.
    auto date = ask.get_future();
    questions.push_back({owner, std::move(answer), std::move(date), enough, std::thread(std::move(ask))});
}

void Device::Step() {
    for (size_t i = 0; i < questions.size();) {
        if (!questions[i].IsAnswered()) {
            ++i;
            continue;
        }
        // Taken out of the list before the answer runs, since the answer may ask again and so move
        // the list's elements. The index stays, because the next question has slid into this
        // place.
        Question question = std::move(questions[i]);
        questions.erase(questions.begin() + long(i));
        question.thread.join();  // it has nothing left to do
        // When the owner is gone, the answer is dropped. What the thread threw comes out of get(),
        // so it is read inside Guarded.
        if (question.owner) Guarded(question.owner.Raw(), "online time", [&] { question.answer(question.date.get()); });
    }
}

void Device::CloseWindow() {
    bool isAskedFirst = false;
    // The listeners share this one flag. When one of them sets it, calling Quit is left to them.
    WindowClosing(isAskedFirst);
    if (!isAskedFirst) Quit();
}
void Device::Quit() {
    if (quitting) return;
    // Set before the listeners run, so a Quit from one of them returns at once and BeforeQuit
    // isn't called again.
    quitting = true;
    BeforeQuit();
}
bool Device::IsQuitting() { return quitting; }

void Device::Close() {
    for (auto& question : questions) {
        *question.enough = true;
        // A finished thread is joined. One that still waits for the web is detached, so that
        // closing doesn't have to wait with it.
        bool isOver = question.IsAnswered();
        isOver ? question.thread.join() : question.thread.detach();
        isStillAsking |= !isOver;
    }
    questions.clear();
    quitting = false;
    std::error_code isKept;
    // Takes an error code instead of throwing, so the lines below run even when the folder stays.
    std::filesystem::remove_all(PassingFolder(), isKept);
    FocusChange.Clear();
    PauseChange.Clear();
    BeforeQuit.Clear();
    WindowClosing.Clear();
}

void Device::End(int status) {
    // exit destroys static objects and runs the libraries' exit handlers, which a running thread
    // might still need. _Exit skips all that, and the flushing of C streams too, so they are
    // flushed by hand before it.
    if (!isStillAsking && questions.empty()) std::exit(status);
    std::fflush(nullptr);
    std::_Exit(status);
}
