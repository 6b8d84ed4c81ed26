#include "engine/base/log.h"

#include <cstdio>
#include <set>

#include "engine/base/log_file.h"
#include "engine/base/type_name.h"
#include "engine/objects/component.h"
#include "engine/objects/object.h"

namespace {
Log::Work* current = nullptr;
bool quiet = false, forAuthors = false;

std::vector<Log::Entry>& Kept() {
    static std::vector<Log::Entry> entries;
    return entries;
}
std::set<std::string>& Said() {
    static std::set<std::string> said;
    return said;
}

void Say(Log::Level level, const std::string& text) {
    if (!Said().insert(text).second) return;
    Kept().push_back({level, text});
    const std::string line = (level == Log::Level::Error ? "error: " : "notice: ") + text;
    LogFile::Write(line);
    if (!quiet) std::fprintf(stderr, "%s\n", line.c_str());
}
}  // namespace

Log::Work::Work(const Component* component, const char* handler) : component_(component), handler_(handler), outer_(current) {
    current = this;
}
Log::Work::~Work() { current = outer_; }

std::string Log::Work::Text() const {
    if (!component_) return handler_;
    return component_->object().name + " " + TypeName(typeid(*component_)) + "::" + handler_;
}

void Log::Error(const std::string& text) { Say(Level::Error, current ? current->Text() + ": " + text : text); }
void Log::Notice(const std::string& text) { Say(Level::Notice, text); }
void Log::Forgotten(const std::string& text) {
    if (forAuthors) Error(text);
}

const std::vector<Log::Entry>& Log::Entries() { return Kept(); }
std::vector<std::string> Log::Errors() {
    std::vector<std::string> errors;
    for (auto& entry : Kept())
        if (entry.level == Level::Error) errors.push_back(entry.text);
    return errors;
}
void Log::Clear() {
    Kept().clear();
    Said().clear();
}
void Log::Quiet(bool on) { quiet = on; }
void Log::ForAuthors() { forAuthors = true; }

std::string Log::CurrentException() {
    try {
        throw;
    } catch (std::exception& exception) {
        return exception.what();
    } catch (...) {
        return "an unknown exception";
    }
}
