// Who may know whom: the order of the folders, as the guide draws it.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>

#include "engine/app/application.h"

namespace fs = std::filesystem;

namespace {
const fs::path& Sources() {
    static const fs::path folder = fs::path(Application::ContentFolder()).parent_path() / "src";
    return folder;
}

struct Include {
    std::string file, included;  // "run/game_manager.h"
};

// Those of our own.
std::vector<Include> IncludesOf(const std::string& folder) {
    std::vector<Include> includes;
    constexpr std::string_view start = "#include \"";
    for (auto& entry : fs::recursive_directory_iterator(Sources() / folder)) {
        std::ifstream file(entry.path());
        for (std::string line; std::getline(file, line);)
            if (line.starts_with(start))
                includes.push_back({fs::relative(entry.path(), Sources()), line.substr(start.size(), line.rfind('"') - start.size())});
    }
    return includes;
}

// The folders as the guide draws them, each with its row.
std::map<std::string, int> Rows() {
    std::map<std::string, int> rows;
    std::ifstream guide(Sources().parent_path() / "CONTRIBUTING.md");
    std::string line;
    while (std::getline(guide, line) && !line.starts_with("```")) continue;
    for (int row = 0; std::getline(guide, line) && !line.starts_with("```"); ++row)
        for (size_t at = 0; (at = line.find(" src/", at)) != line.npos;) {
            at += 5;
            rows[line.substr(at, line.find('/', at) - at)] = row;
        }
    return rows;
}
std::string FolderOf(const std::string& file) { return file.substr(0, file.find('/')); }
}  // namespace

TEST(FoldersTest, TheEngineKnowsNothingOfTheGame) {
    for (auto& [file, included] : IncludesOf("engine")) EXPECT_TRUE(included.starts_with("engine/")) << file << " includes " << included;
}

TEST(FoldersTest, TheCoreKnowsOnlyWhichKindsThereAre) {
    for (auto& [file, included] : IncludesOf("core"))
        EXPECT_TRUE(included.starts_with("core/") || included.starts_with("engine/") || included.ends_with("_type.h"))
            << file << " includes " << included;
}

TEST(FoldersTest, HeadersKeepTheOrderOfTheHouse) {
    const auto rows = Rows();
    for (auto& [file, included] : IncludesOf("")) {
        if (!file.ends_with(".h") || file == "precompiled.h" || included.ends_with("_type.h")) continue;
        std::string own = FolderOf(file), other = FolderOf(included);
        ASSERT_TRUE(rows.contains(own) && rows.contains(other)) << "the guide doesn't draw " << own << " or " << other;
        EXPECT_LE(rows.at(other), rows.at(own)) << file << " includes " << included;
    }
}

TEST(FoldersTest, NobodyKnowsASingleHeroOrCompanion) {
    for (auto& [file, included] : IncludesOf("")) {
        fs::path folder = fs::path(included).parent_path();
        if (folder.parent_path() == "heroes" || folder == "loot/pets")
            EXPECT_EQ(fs::path(file).parent_path(), folder) << file << " includes " << included;
    }
}
