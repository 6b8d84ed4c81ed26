// What went wrong. Each thing is said once; a test fails on an error that it didn't expect.
#pragma once
#include <string>
#include <vector>

class Component;

class Log {
public:
    enum class Level { Notice, Error };
    struct Entry {
        Level level;
        std::string text;
    };

    static void Error(const std::string& text);  // adds the object, component and handler that are at work
    static void Notice(const std::string& text);
    static void Forgotten(const std::string& text);  // by an author: an error for him, nothing to a player

    static const std::vector<Entry>& Entries();
    static std::vector<std::string> Errors();
    static void Clear();
    static void Quiet(bool quiet);  // tests keep the entries but don't print them
    static void ForAuthors();       // whoever runs tests and scripts

    // The text of the exception that is being handled.
    static std::string CurrentException();

    // Names the code at work for as long as it lives.
    class Work {
    public:
        Work(const Component* component, const char* handler);
        ~Work();
        Work(const Work&) = delete;
        Work& operator=(const Work&) = delete;
        std::string Text() const;

    private:
        const Component* component_;
        const char* handler_;
        Work* outer_;
    };
};

// Runs a piece of the game's code. What it throws is logged, and the game goes on.
template <class F>
void Guarded(const Component* component, const char* handler, F&& code) {
    Log::Work work(component, handler);
    try {
        code();
    } catch (...) {
        Log::Error(Log::CurrentException());
    }
}
