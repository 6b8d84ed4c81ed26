// What the first start says and does, on a machine that is only pretended.
#include <gtest/gtest.h>

#include <array>
#include <cstdio>
#include <filesystem>
#include <fstream>

#include "engine/app/application.h"

namespace fs = std::filesystem;

namespace {
// Programs of that machine: nothing is installed there, and each tells that it was called.
class FirstStart : public testing::Test {
protected:
    void SetUp() override {
        fs::create_directories(programs_);
        Program("dpkg-query", "exit 1");
        Program("dpkg", "echo dpkg $* >&3");
        Program("apt-get", "echo apt-get $* >&3");
    }
    void TearDown() override { fs::remove_all(programs_); }

    void Program(const std::string& name, const std::string& does) {
        std::ofstream(programs_ / name) << "#!/bin/bash\n" << does << "\n";
        fs::permissions(programs_ / name, fs::perms::owner_all);
    }
    std::string Installs() {
        std::string script = (fs::path(Application::ContentFolder()).parent_path() / "tools/build.sh").string(), said;
        std::string command = "PATH='" + programs_.string() + "':$PATH bash -c 'source \"" + script + "\"; install_packages' 3>&1 2>&1";
        std::unique_ptr<FILE, int (*)(FILE*)> shell(popen(command.c_str(), "r"), pclose);
        for (std::array<char, 4096> part; size_t size = fread(part.data(), 1, part.size(), shell.get());) said.append(part.data(), size);
        return said;
    }

    const fs::path programs_ = fs::temp_directory_path() / ("first_start_" + std::to_string(getpid()));
};
}  // namespace

TEST_F(FirstStart, WhoMayNotInstallReadsWhatAnAdministratorTypes) {
    Program("id", "echo 1000");
    Program("sudo", "echo you are not in the sudoers file >&2; exit 1");
    std::string said = Installs();
    EXPECT_NE(said.find("Only an administrator"), said.npos) << said;
    EXPECT_NE(said.find("apt-get install --no-install-recommends"), said.npos) << said;
    EXPECT_EQ(said.find("apt-get update\n"), said.npos) << said;
}

TEST_F(FirstStart, WhatAPowerCutInterruptedIsFinishedFirst) {
    Program("id", "echo 0");
    Program("dpkg", "echo dpkg $* >&3; exit 1");  // some parts aren't there yet
    std::string said = Installs();
    size_t at = 0;
    for (auto step : {"dpkg --configure -a", "apt-get update", "--fix-broken", "clang-19"}) {
        at = said.find(step, at);
        ASSERT_NE(at, said.npos) << step << " in " << said;
    }
}
