#pragma once

#include "Visitor.h"

#include <gtest/gtest.h>

// A backend on a folder of its own, with a clock that the test sets.
class World : public testing::Test {
protected:
    World() : Folder(std::filesystem::temp_directory_path() / ("backend-test-" + std::to_string(std::random_device()()))) { Start(); }
    ~World() override {
        Backend.reset();
        std::filesystem::remove_all(Folder);
    }

    // Starts the backend, after ending it when it runs.
    void Start() {
        Backend.reset();
        Server::Settings settings;
        settings.DataFolder = Folder / "data";
        settings.ContentFolder = Folder / "content";
        settings.CodeFile = Folder / "codes.txt";
        settings.SigningKey = Visitor::SigningKey;
        settings.ClosedVersions = {"0.9"};
        settings.Now = [this] { return Now.load(); };
        settings.KeptForPlayers = KeptForPlayers;
        Backend = std::make_unique<Server::BackendServer>(settings);
    }

    Visitor Visit() const { return Visitor(Backend->Port()); }

    std::filesystem::path Folder;
    std::atomic<std::int64_t> Now = 1'800'000'000'000;
    std::uint64_t KeptForPlayers = 0;
    std::unique_ptr<Server::BackendServer> Backend;
};
