#pragma once

#include "backend/service/SingletonService.h"
#include "engine/storage/AssetBundle.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Asks the web for what doesn't come from the game's own backend: texts, pictures, bundles of assets, the player's country.
// Callbacks run on the main thread; those for which nobody cares may be left out. What it starts ends with the service.
class WebService : public QUELVOAPI::Service::SingletonService<WebService, CBehaviour> {
public:
    using OnText = std::function<void(const std::string& text)>;
    using OnAnswer = std::function<void(bool isSuccess, const std::string& text)>;
    using Form = std::vector<std::pair<std::string, std::string>>;

    void Execute() override {}

    static RoutineHandle GetRequest(std::string uri, OnText onResponse, OnText onError = {});
    static RoutineHandle GetRequest(std::string uri, OnAnswer onResponse);
    // Sends JSON, or the fields of a form.
    static RoutineHandle PostRequest(std::string uri, std::string json, OnAnswer onResponse);
    static RoutineHandle PostRequest(std::string uri, const Form& fields, OnAnswer onResponse);

    // How a longer loading goes: from 0 to 1, as a key with numbers behind it, and the key of what went wrong.
    struct Loading {
        std::function<void(float progress)> OnProgress = {};
        OnText OnStatus = {};
        OnText OnError = {};
    };
    using OnBundle = std::function<void(const std::shared_ptr<const AssetBundle>& bundle)>;
    static RoutineHandle AssetBundleRequest(std::string uri, Loading loading, OnBundle onResponse, OnText onResponseData = {});
    static RoutineHandle LocalAssetBundleRequest(std::filesystem::path file, Loading loading, OnBundle onResponse);
    static RoutineHandle LoadFileAsync(std::filesystem::path file, Loading loading, OnText onResponse);

    // Hands over the file in which the picture lies on this device; it is fetched only once.
    static RoutineHandle LoadImage(std::string uri, std::function<void(const std::filesystem::path& file)> onImage, OnText onError = {});
    // The name of a picture's file: upper-case digits. Letters beyond ASCII are all alike to it.
    static std::string CreateMD5(std::string_view input);

    static void StopLaunchedRoutine(const RoutineHandle& routine) { routine.Stop(); }

    struct IPData {
        std::string Country;
        // "AT"
        std::string CountryCode;
    };
    // Somebody who tells from which country they are asked, and under which key the country's two letters stand in their answer.
    struct IPEndpoint {
        std::string Uri;
        std::string CodeKey;
    };
    // The player's address is nobody's business, so nobody is asked unless the program names them here, and then only where no one
    // else can listen.
    static inline std::vector<IPEndpoint> IPEndpoints;
    static inline std::optional<IPData> CachedIPData;
    // Where nobody can tell, it is the country that the system is set to.
    static RoutineHandle GetIPData(std::function<void(const IPData& data)> onIPData);
};

}
