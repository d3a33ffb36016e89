#pragma once

#include <gtest/gtest.h>

// An empty folder of the test's own, gone when the test has ended.
struct TestFolder : testing::Test {
    const std::filesystem::path Folder = [] {
        std::string name = (std::filesystem::temp_directory_path() / "test-XXXXXX").string();
        return std::filesystem::path(mkdtemp(name.data()));
    }();
    ~TestFolder() override { std::filesystem::remove_all(Folder); }
};
