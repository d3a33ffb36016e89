#pragma once

#include "backend-data/Names.h"

namespace Engine {
class KeyValueStore;
class SecretStore;
}

namespace QUELVOAPI {

// The device and the program as the client knows them. The program fills this in before it uses anything else of the client.
class Device {
public:
    // What the player's data goes to. Both have to outlive the client.
    static inline KeyValueStore* Settings = nullptr;
    static inline SecretStore* Secrets = nullptr;
    // The folder for files that belong to the player, and the one with the texts that came with the program.
    static inline std::filesystem::path PersistentDataPath;
    static inline std::filesystem::path Resources;

    static inline std::string Version = "1.0.0";
    // "Android", "iOS" or "Windows"; empty on any other.
    static inline std::string Platform;
    // The same, or what the others are called.
    static std::string PlatformName();

    // What a problem report tells of the machine: an object with "device", "graphics", "cpu", "operatingSystem" and
    // "systemMemorySize".
    static inline std::string SystemInformation = "{}";

    // The same at every start. Whoever knows it can sign in as this device's guest, so it is kept like a password.
    static std::string ID();
    // The two letters of the country that the system is set to, such as "US".
    static std::string Region();
};

}
