// Every text that the player reads, in all languages, from content/texts/localisation.csv.
#pragma once
#include "core/language_code.h"
#include "core/singleton.h"

class Text;
class WorldText;

class StringManager : public Singleton<StringManager, Singletons::stringManager> {
public:
    // In the language that the player has chosen; an id without a text is its own text.
    std::string GetString(const std::string& id) const;
    std::string GetString(const std::string& id, LanguageCode language) const;

    void StringChange(Ref<Text> text, const std::string& id) const;
    void StringChange(Ref<WorldText> text, const std::string& id) const;

    // What the device's owner speaks, from codes such as "zh-Hant" and "KR".
    static LanguageCode OfSystem(const std::string& language);
    static LanguageCode OfRegion(const std::string& region);

protected:
    void Create() override;

private:
    using Row = std::array<std::string, size_t(LanguageCode::Total)>;
    std::string table = "texts/localisation.csv";
    std::unordered_map<std::string, Row> _stringList;

    FIELDS(table)
};
