// Every text that the player reads, in all languages, from content/texts/localisation.csv.
#pragma once
#include "core/singleton.h"
#include "core/texts/language_code.h"

class Text;
class WorldText;

class StringManager : public Singleton<StringManager, Singletons::stringManager> {
public:
    // In the language that the player has chosen; an id without a text is its own text.
    std::string GetString(const std::string& id) const;
    std::string GetString(const std::string& id, LanguageCode language) const;

    void StringChange(Ref<Text> text, const std::string& id) const;
    void StringChange(Ref<WorldText> text, const std::string& id) const;
    void StringChange(Ref<Text> text, const std::string& id, const std::string& systemLanguage) const;

    // Takes the texts from a table: plain, or enciphered in its first line.
    void ReadTable(const std::string& table);

    // For a language of the device, such as "ko" or "zh-Hant"; English for those the game doesn't speak.
    static LanguageCode OfSystem(const std::string& language);

protected:
    void Create() override;
    void Enable() override;
    void Disable() override;

private:
    void FontChange();

    using Row = std::array<std::string, size_t(LanguageCode::Total)>;
    std::string _textFile = "localisation";
    using Texts = std::unordered_map<std::string, Row>;
    std::shared_ptr<const Texts> _stringList = std::make_shared<Texts>();

    FIELDS(_textFile)
};

inline std::string Told(const std::string& id) { return Singletons::stringManager->GetString(id); }
