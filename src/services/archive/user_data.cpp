#include "services/archive/user_data.h"

#include <charconv>
#include <chrono>
#include <nlohmann/json.hpp>

#include "core/manager.h"
#include "core/profile/date_text.h"
#include "core/profile/secure_manager.h"
#include "engine/device/cipher.h"
#include "engine/device/store.h"
#include "services/archive/archive_members.h"

namespace {
using Json = nlohmann::json;  // to read: the ordered kind copies as it grows, and falls over what nests without end
using Member = ArchiveMember;
constexpr int64_t secondsAnHour = 3600;
constexpr const char *hiddenPart = "hidden", *checkName = "Check";

template <class T>
std::optional<T> Read(std::string_view text) {
    T number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

std::vector<std::string> Split(const std::string& text) {
    std::vector<std::string> parts;
    for (size_t at = 0, end; at <= text.size(); at = end + 1) {
        end = std::min(text.find(';', at), text.size());
        parts.push_back(text.substr(at, end - at));
    }
    return parts;
}

std::string WithName(std::string_view pattern, std::string_view name) {
    std::string text(pattern);
    if (size_t star = text.find('*'); star != text.npos) text.replace(star, 1, name);
    return text;
}

std::vector<std::string_view> NamesOf(const EnumTable& kind) {
    std::vector<std::string_view> names;
    for (auto& entry : kind.Entries())
        if (entry.name != "Total") names.push_back(entry.name);
    return names;
}

std::string Default(const Member& member) {
    auto now = [] { return Singletons::manager->ServerTimeNow(); };  // the device's clock may be wrong
    if (member.otherwise == "now") return MomentText(now());
    if (member.otherwise == "yesterday") return DateText(DayOf(now()) - std::chrono::days(1));
    return std::string(member.otherwise);
}

// On some ways an archive is escaped once more.
std::string Unescaped(const std::string& text) {
    Json plain = Json::parse('"' + text + '"', nullptr, false);
    return plain.is_string() ? plain.get<std::string>() : "";
}

// Over all members together, as they are written: one changed bit would else mix two profiles.
std::string CheckOf(const Json& record) {
    std::string all;
    for (auto& [name, member] : record.items()) {
        const Json& text = member.is_object() && member.contains(hiddenPart) ? member[hiddenPart] : member;
        if (name != checkName && text.is_string()) all += name + '\n' + text.get<std::string>() + '\n';
    }
    return ToBase64(KeyedHash(all, checkName));
}

// Out of the store.

std::string TextOf(const Member& member, const std::string& key, const std::string& otherwise) {
    Store& store = Store::Secure();
    if (!store.Has(key)) return otherwise;
    switch (member.form) {
        case Member::Whole:
        case Member::Each:
        case Member::EachNamed:
        case Member::OpenWhole: return std::to_string(store.Int(key));
        case Member::EachDecimal: return std::to_string(store.Float(key));
        default: return store.Text(key);
    }
}

std::string ListOf(const Member& member) {
    std::string list;
    for (std::string_view name : NamesOf(*member.kind))
        list += (list.empty() ? "" : ";") + std::string(name) + "_" +
                TextOf(member, WithName(member.key, name), WithName(member.otherwise, name));
    return list;
}

// Into the store.

bool Keep(const Member& member, const std::string& key, const std::string& text) {
    Store& store = Store::Secure();
    switch (member.form) {
        case Member::Text:
        case Member::TextOrNone:
        case Member::OpenText:
        case Member::EachText: store.Write(key, text); return true;
        case Member::Name:
            if (member.kind->ValueOf(text)) store.Write(key, text);
            return true;
        case Member::OpenMark:
            if (text == "1" && !store.Has(key)) store.Write(key, "");
            return true;
        case Member::EachDecimal:
            if (auto number = Read<float>(text)) store.Write(key, *number);
            return Read<float>(text).has_value();
        default:
            if (auto number = Read<int>(text)) {
                if (*number >= member.least && *number <= member.most) store.Write(key, *number);
                return true;
            }
            return false;
    }
}

// An entry may name its member. The longest name counts, for some begin like others.
std::optional<std::string_view> NamedIn(const std::string& entry, const std::vector<std::string_view>& names) {
    std::optional<std::string_view> found;
    for (std::string_view name : names)
        if (entry.starts_with(name) && entry.size() > name.size() && entry[name.size()] == '_' && (!found || name.size() > found->size()))
            found = name;
    return found;
}

// A list that can't be read as a whole falls back to its defaults.
void KeepList(const Member& member, const std::string& text) {
    auto names = NamesOf(*member.kind);
    bool isBroken = false;
    auto entries = Split(text);
    for (size_t i = 0; i < entries.size() && !isBroken; ++i) {
        if (auto name = NamedIn(entries[i], names))
            Keep(member, WithName(member.key, *name), entries[i].substr(name->size() + 1));
        else if (entries[i].find('_') == std::string::npos && member.form != Member::EachNamed && member.form != Member::EachText)
            isBroken = i < names.size() && !Keep(member, WithName(member.key, names[i]), entries[i]);
    }
    for (std::string_view name : names)
        if (std::string key = WithName(member.key, name); isBroken || !Store::Secure().Has(key))
            Keep(member, key, WithName(member.otherwise, name));
}
}  // namespace

UserData UserData::OfProfile() {
    // Bought under its old name.
    Store& store = Store::Secure();
    if (!store.Has("RemoveAD01Gold") && store.Int("RemoveAD01") == 1) store.Write("RemoveAD01Gold", 1);

    UserData data;
    for (const Member& member : ArchiveMembers()) {
        std::string key(member.key);
        data.texts_[std::string(member.name)] = member.IsList()                   ? ListOf(member)
                                                : member.form == Member::OpenMark ? (Store::Secure().Has(key) ? "1" : "0")
                                                                                  : TextOf(member, key, Default(member));
    }
    return data;
}

std::string UserData::ToJson() const {
    nlohmann::ordered_json record;
    for (const Member& member : ArchiveMembers()) {
        std::string name(member.name);
        const std::string& text = texts_.find(name)->second;
        if (member.IsHidden())
            record[name][hiddenPart] = SecureManager::TotalEncrypt(text);
        else
            record[name] = text;
    }
    record[checkName] = CheckOf(Json::parse(record.dump()));
    return record.dump();
}

std::optional<UserData> UserData::Read(const std::string& archive) {
    Json record = Json::parse(archive, nullptr, false);
    if (record.is_discarded()) record = Json::parse(Unescaped(archive), nullptr, false);
    if (!record.is_object()) return std::nullopt;
    if (record.contains(checkName) && record[checkName] != CheckOf(record)) return std::nullopt;  // earlier ones have none
    UserData data;
    for (const Member& member : ArchiveMembers()) {
        std::string name(member.name);
        if (!record.contains(name)) continue;
        const Json& found = record[name];
        try {
            data.texts_[name] =
                member.IsHidden() ? SecureManager::TotalDecrypt(found.at(hiddenPart).get<std::string>()) : found.get<std::string>();
        } catch (const std::exception&) {
            // Each member stands for itself.
        }
    }
    return data.texts_.empty() ? std::nullopt : std::optional(data);
}

void UserData::Restore() const {
    Store::OneWrite whole;
    for (const Member& member : ArchiveMembers()) {
        auto found = texts_.find(member.name);
        if (found == texts_.end()) continue;
        if (member.IsList())
            KeepList(member, found->second);
        else if (!found->second.empty() || member.form == Member::TextOrNone)
            Keep(member, std::string(member.key), found->second);
    }
}

int UserData::Number(std::string_view member) const {
    auto found = texts_.find(member);
    return found == texts_.end() ? 0 : ::Read<int>(found->second).value_or(0);
}

int64_t UserData::PlaySeconds() const { return std::max(Number("PlayTimeHour"), 0) * secondsAnHour + std::max(Number("PlayTime"), 0); }

ByKind<PlayerType, int> UserData::PlayerUnlock() const {
    ByKind<PlayerType, int> unlocked{};
    auto found = texts_.find("PlayerUnlock");
    if (found == texts_.end()) return unlocked;
    auto names = NamesOf(TableOf(PlayerType{}));
    auto entries = Split(found->second);
    for (size_t i = 0; i < entries.size(); ++i) {
        auto name = NamedIn(entries[i], names);
        if (!name && i >= names.size()) break;
        std::string_view value = std::string_view(entries[i]).substr(name ? name->size() + 1 : 0);
        if (auto number = ::Read<int>(value)) unlocked[*Parse<PlayerType>(name ? *name : names[i])] = *number;
    }
    return unlocked;
}
