// The folders that all others build on know nothing of them.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/app/application.h"

namespace fs = std::filesystem;

namespace {
const fs::path& Sources() {
    static const fs::path folder = fs::path(Application::ContentFolder()).parent_path() / "src";
    return folder;
}

// "run/game_manager.h" for each include of our own in that folder, with the file that has it.
std::vector<std::pair<std::string, std::string>> IncludesOf(const std::string& folder) {
    std::vector<std::pair<std::string, std::string>> includes;
    constexpr std::string_view start = "#include \"";
    for (auto& entry : fs::recursive_directory_iterator(Sources() / folder)) {
        std::ifstream file(entry.path());
        for (std::string line; std::getline(file, line);)
            if (line.starts_with(start))
                includes.push_back({entry.path().filename(), line.substr(start.size(), line.rfind('"') - start.size())});
    }
    return includes;
}
}  // namespace

TEST(FoldersTest, TheEngineKnowsNothingOfTheGame) {
    for (auto& [file, included] : IncludesOf("engine")) EXPECT_TRUE(included.starts_with("engine/")) << file << " includes " << included;
}

TEST(FoldersTest, TheCoreKnowsOnlyWhichKindsThereAre) {
    for (auto& [file, included] : IncludesOf("core"))
        EXPECT_TRUE(included.starts_with("core/") || included.starts_with("engine/") || included.ends_with("_type.h"))
            << file << " includes " << included;
}
