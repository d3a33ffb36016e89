#pragma once

namespace Server {

// What a backend is started with.
struct Settings {
    // The bytes that one account may store of each kind: saved games, files, reports. The largest request fits in.
    static constexpr std::int64_t Quota = 16 << 20;

    // The bytes of the disk that new guests leave free for those who already play.
    std::uint64_t KeptForPlayers = 0;

    std::string Address = "127.0.0.1";
    std::uint16_t Port = 0; // 0: any free one
    // Where accounts, saves and uploaded files are kept. Made when missing.
    std::filesystem::path DataFolder;
    // What the operator publishes, only read: see README.md in this folder. May be empty.
    std::filesystem::path ContentFolder;
    // Codes that would go out by e-mail are appended here; to codes.txt in the data folder when empty.
    std::filesystem::path CodeFile;
    // The key that clients sign their requests with: 64 hexadecimal digits.
    std::string SigningKey;
    // Versions of the game that may no longer run.
    std::vector<std::string> ClosedVersions;
    // Milliseconds since 1970 in UTC. Called on the server's own thread.
    std::function<std::int64_t()> Now = [] {
        return std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::system_clock::now().time_since_epoch()).count();
    };
};

}
