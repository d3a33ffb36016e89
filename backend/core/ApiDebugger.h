#pragma once

#include "backend-data/Names.h"

namespace Engine {
class HttpTransfer;
}

namespace QUELVOAPI {

namespace Core {
class RequestCore;
}

// The log of the backend's client. It can be switched off; what is forced is written all the same. Of requests it tells the
// address and the outcome, but never a header or a secret.
class ApiDebugger {
public:
    static constexpr std::string_view TAG = "<b><color=#43A047>[QUELVOAPI]</color></b>";
    static inline bool LogEnabled = false;

    static void Log(std::string_view message);
    static void LogWarning(std::string_view message);
    static void LogError(std::string_view message);
    static void ForceLog(std::string_view message);
    static void ForceLogError(std::string_view message);

    // The transfer may be missing.
    static void Log(const Core::RequestCore& request, const HttpTransfer* transfer);
    static void ForceLog(const Core::RequestCore& request, const HttpTransfer* transfer);
    static void ForceLogError(const Core::RequestCore& request, const HttpTransfer* transfer);

private:
    static std::string GenerateLog(const Core::RequestCore& request, const HttpTransfer* transfer);
};

}
