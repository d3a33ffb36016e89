/*
 * Sends requests to a stub backend and checks what the service hands on: plain answers, bundles,
 * cached pictures and the country of the user. Answers holds the reply for a path, and a path that
 * isn't in it gets 404. The handlers of the tests write into Told, and Finish lets the requests
 * run out and returns what has gathered there. Since the lists are mostly compared whole, a
 * handler that is called once too often fails the test too.
 */
#include "foundation/ui/WebService.h"

#include "backend/ClientTest.h"
#include "backend/modules/StorageModule.h"
#include "engine/storage/Files.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// A single pixel.
const std::string Picture = *FromBase64("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==");

struct WebServiceTest : ClientTest {
    std::vector<std::string> Told;
    std::map<std::string, StubBackend::Answer> Answers;

    WebServiceTest() {
        GameObject::Create("Web")->AddComponent<WebService>();
        Frame();
        // Looks the path up when the request comes, so a test can change an answer between two
        // requests.
        Backend.OnRequest = [this](const auto& request) {
            const auto answer = Answers.find(request.Path);
            return answer == Answers.end() ? StubBackend::Answer{.Status = 404, .Body = "nothing"} : answer->second;
        };
    }
    ~WebServiceTest() override {
        // The endpoints and the cached country are static and would outlive the test: a cached
        // Austria would answer the next one without a request.
        WebService::IPEndpoints.clear();
        WebService::CachedIPData.reset();
    }

    auto Tell(std::string what) {
        return [this, what](const std::string& text) { Told.push_back(what + text); };
    }
    auto TellAnswer() {
        return [this](bool isSuccess, const std::string& text) { Told.push_back((isSuccess ? "+" : "-") + text); };
    }
    // What is told until all is quiet.
    std::vector<std::string> Finish() {
        for (int i = 0; i < 40; i++) Settle();
        // Hands over what was told and leaves Told empty, so a test sees only what came since the
        // last Finish.
        return std::exchange(Told, {});
    }
    std::vector<std::string> LoadImage(const std::string& path) {
        WebService::LoadImage(
            Backend.Address + path, [this](const std::filesystem::path& file) { Told.push_back(Files::Read(file)); }, Tell("error "));
        return Finish();
    }
};

}

TEST_F(WebServiceTest, AsksAndHandsOnTheAnswer) {
    Answers["/cats"] = {.Body = "Tom"};
    WebService::GetRequest(Backend.Address + "/cats", Tell(""));
    EXPECT_THAT(Finish(), ElementsAre("Tom"));
    WebService::GetRequest(Backend.Address + "/dogs", Tell(""), Tell("error "));
    EXPECT_THAT(Finish(), ElementsAre(HasSubstr("error 404")));
    WebService::GetRequest(Backend.Address + "/dogs", TellAnswer());
    EXPECT_THAT(Finish(), ElementsAre("-"));

    WebService::PostRequest(Backend.Address + "/cats", R"({"name":"Zoë"})", TellAnswer());
    EXPECT_THAT(Finish(), ElementsAre("+Tom"));
    EXPECT_EQ(Backend.Requests.back().Header("Content-Type") + Backend.Requests.back().Body, R"(application/json{"name":"Zoë"})");
    WebService::PostRequest(Backend.Address + "/dogs", "{}", TellAnswer());
    // This overload hands on the body of a failed answer. The one with fields, and GetRequest,
    // give an empty text instead.
    EXPECT_THAT(Finish(), ElementsAre("-nothing"));
    WebService::PostRequest(Backend.Address + "/dogs", {{"name", "Tom & Zoë"}, {"age", "3"}}, TellAnswer());
    EXPECT_THAT(Finish(), ElementsAre("-"));
    // The fields keep their order. A space becomes %20 and not +, the & inside the name %26, and ë
    // its two UTF-8 bytes C3 AB, so the only bare & is the one between the fields.
    EXPECT_EQ(Backend.Requests.back().Body, "name=Tom%20%26%20Zo%C3%AB&age=3");

    Answers["/silent"] = {.IsSilent = true};
    const RoutineHandle routine = WebService::GetRequest(Backend.Address + "/silent", Tell(""), Tell("error "));
    Frame();
    WebService::StopLaunchedRoutine(routine);
    EXPECT_THAT(Finish(), ElementsAre());
}

TEST_F(WebServiceTest, LoadsBundlesAndFilesAndNamesWhatFails) {
    Files::Write(Folder / "assets/level", "seven");
    // With -C the entry is called level and not by its whole path, and level is the name that
    // tellLevel looks for in the bundle.
    ASSERT_EQ(
        std::system(("tar --format=ustar -C '" + (Folder / "assets").string() + "' -cf '" + Folder.string() + "/pack' level").c_str()), 0);
    const WebService::Loading loading{.OnProgress = {}, .OnStatus = Tell(""), .OnError = Tell("error ")};
    const auto tellLevel = [this](const std::shared_ptr<const AssetBundle>& bundle) { Told.emplace_back(bundle->All().at("level")); };

    Answers["/pack"] = {.Body = Files::Read(Folder / "pack")};
    Answers["/letter"] = {.Body = "Dear Tom"};
    WebService::AssetBundleRequest(Backend.Address + "/pack", loading, tellLevel);
    auto told = Finish();
    EXPECT_THAT(told.front(), HasSubstr("loading_game_data_from_server 0.00MB / "));
    // How many steps of progress come before depends on the transfer, so only the last two lines
    // are fixed.
    EXPECT_THAT(std::span(told).last(2), ElementsAre("unpacking_game_data_from_server 100%", "seven"));
    WebService::LocalAssetBundleRequest(Folder / "pack", loading, tellLevel);
    EXPECT_THAT(Finish(), ElementsAre("loading_game_data_from_device 100%", "unpacking_game_data_from_device 100%", "seven"));

    WebService::AssetBundleRequest(Backend.Address + "/letter", loading, tellLevel);
    EXPECT_EQ(Finish().back(), "error assetbundle_load_create_error");
    WebService::AssetBundleRequest(Backend.Address + "/nothing", loading, tellLevel);
    EXPECT_EQ(Finish().back(), "error assetbundle_request_process_not_success");
    WebService::LocalAssetBundleRequest(Folder / "assets/level", loading, tellLevel);
    EXPECT_EQ(Finish().back(), "error local_assetbundle_request_create_error");
    WebService::LocalAssetBundleRequest(Folder / "nowhere", loading, tellLevel);
    EXPECT_THAT(Finish(), ElementsAre("error load_file_path_not_found"));
}

TEST_F(WebServiceTest, FetchesAPictureOnceAndAgainWhenItIsDamaged) {
    Answers["/tom.png"] = {.Body = Picture};
    Answers["/letter"] = {.Body = "Dear Tom"};
    EXPECT_THAT(LoadImage("/tom.png"), ElementsAre(Picture));
    EXPECT_THAT(LoadImage("/tom.png"), ElementsAre(Picture));
    EXPECT_EQ(Backend.Requests.size(), 1);

    const auto file = QUELVOAPI::Modules::StorageModule::ImageCacheFilePath() / WebService::CreateMD5(Backend.Address + "/tom.png");
    // The file is still there but cut after 30 bytes, so its presence alone must not spare the
    // request.
    Files::Write(file, Picture.substr(0, 30));
    EXPECT_THAT(LoadImage("/tom.png"), ElementsAre(Picture));
    EXPECT_EQ(Backend.Requests.size(), 2);

    EXPECT_THAT(LoadImage("/letter"), ElementsAre("error This is no picture"));
    EXPECT_THAT(LoadImage("/nothing"), ElementsAre(HasSubstr("error 404")));
    // Only the picture is in the cache: neither the letter nor the failed answer leaves a file
    // behind.
    EXPECT_EQ(Files::List(file.parent_path()).size(), 1);

    EXPECT_EQ(WebService::CreateMD5("abc"), "900150983CD24FB0D6963F7D28E17F72");
    // A letter outside ASCII is hashed as a single ?, even ë with its two bytes.
    EXPECT_EQ(WebService::CreateMD5("Zoë"), WebService::CreateMD5("Zo?"));
}

TEST_F(WebServiceTest, LearnsTheCountryOnlyFromThoseItMayAsk) {
    const auto ask = [this] {
        WebService::GetIPData([this](const WebService::IPData& data) { Told.push_back(data.Country + " " + data.CountryCode); });
        return Finish();
    };
    const std::string region = QUELVOAPI::Device::Region();
    EXPECT_THAT(ask(), ElementsAre(region + " " + region));

    Answers["/json/"] = {.Body = R"({"country":"Austria"})"};
    WebService::IPEndpoints = {
        {"http://example.org/json", "code"}, {Backend.Address + "/json/", "countryCode"}, {Backend.Address + "/json", "country_code"}};
    EXPECT_THAT(ask(), ElementsAre(region + " " + region));
    // One endpoint answers without the field that was named for its code, the other with 404. Both
    // are asked, and the region of the device stands in for country and code.
    EXPECT_EQ(Backend.Requests.size(), 2);

    Answers["/json"] = {.Body = R"({"country":"Austria","country_code":"AT"})"};
    EXPECT_THAT(ask(), ElementsAre("Austria AT"));
    Answers.clear();
    EXPECT_THAT(ask(), ElementsAre("Austria AT"));
    // The second round took two more requests, so the region had not been cached. The last took
    // none, though the backend had no answers left: Austria came from the cache.
    EXPECT_EQ(Backend.Requests.size(), 4);
}
