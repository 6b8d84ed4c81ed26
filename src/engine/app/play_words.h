// What follows a command's name in a play script. Whoever reads a part says what it should be, for the complaint when it
// is something else.
#pragma once
#include <sstream>
#include <string>

#include "engine/base/named_enum.h"

class PlayWords {
public:
    explicit PlayWords(const std::string& line) : words_(line) {}

    // A number, a text or a value of an enumeration.
    template <class T>
    T Next(const std::string& what) {
        std::string word;
        words_ >> word;
        if constexpr (NamedEnum<T>) {
            if (auto value = Parse<T>(word)) return *value;
            Expected(what, word, TableOf(T{}));
        } else {
            std::istringstream text(word);
            T value{};
            if (!(text >> value) || text.peek() != EOF) Expected(what, word);
            return value;
        }
    }
    template <class T>
    T Next(const std::string& what, T otherwise) {
        return AtEnd() ? otherwise : Next<T>(what);
    }

    bool AtEnd() { return (words_ >> std::ws).eof(); }
    std::string Rest();

    [[noreturn]] static void Expected(const std::string& what, const std::string& found);

private:
    [[noreturn]] static void Expected(const std::string& what, const std::string& found, const EnumTable& known);

    std::istringstream words_;
};
