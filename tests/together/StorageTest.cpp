/*
 * Checks how the storage client chooses between its own copies and two providers, against a real
 * backend whose content folder the tests write to. The fixture writes a configuration, restarts
 * the client with it and publishes one file; Publish then changes what the backend serves, and Get
 * sums up one download as text. Fault, inherited from TogetherTest, spoils the answers of one
 * provider, told apart by path. The number of requests matters as much as the content: in the
 * default mode a fresh download takes one for the checksum and one for the file.
 */
#include "backend/modules/StorageModule.h"

#include "backend/extensions/AssetBundleExtensions.h"
#include "engine/storage/Files.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "together/TogetherTest.h"

using namespace QUELVOAPI;
using Engine::Files::Read;
using Engine::Files::Write;
using Models::Storage::StorageResponseProviderStatus;
using Models::Storage::StorageResponseSource;
using Modules::StorageDownloadManyMode;
using Modules::StorageDownloadSingleMode;
using Modules::StorageUploadSingleMode;

namespace {

using Numbers = std::vector<int>;

// The backend's files are to be had from two providers.
struct StorageTest : TogetherTest {
    StorageTest() {
        const std::string provider = R"({"name": "NAME", "downloadScheme": "{backend}/api/storage/NAME/{0}",
            "uploadScheme": "{backend}/api/storage/NAME/{0}", "metaScheme": "{backend}/api/storage-info/NAME/{0}",
            "metaMethod": "get", "metaField": "Checksum", "nodesDelimiter": "/"})";
        // NAME stands in the provider's name and in its schemes, so one template yields two
        // providers with paths of their own, such as /api/storage/first and
        // /api/storage-info/first.
        const auto called = [&](const char* name) { return Engine::Text::Replace(provider, "NAME", name); };
        Write(Folder / "quelvo-api-configuration.production",
              R"({"projectID": "game", "restURL": "{backend}", "quelvoIdRestURL": "{backend}/id/{0}", "authMethod": 1,
                  "storageConfiguration": {"providers": [)" +
                  called("first") + "," + called("second") + "]}}");
        Device::Resources = Folder;
        // Comes after the configuration is written and Resources points to it, so that the client
        // starts with both providers.
        Restart();
        Publish("[1]");
    }

    // The backend's ContentFolder is Folder/content, so the new text is served without starting
    // the backend again.
    void Publish(const std::string& text) const { Write(Folder / "content/files/Offers/Single.json", text); }

    static auto Offers(StorageDownloadSingleMode mode = StorageDownloadSingleMode::DownloadOrCache) {
        return QUELVO_API::Storage().Download<Numbers>(mode).Child("Offers/Single.json");
    }
    // What comes, from where, and how many requests it took: "1 Remote 2".
    std::string Get(StorageDownloadSingleMode mode = StorageDownloadSingleMode::DownloadOrCache) {
        // Requests made earlier, for instance by a sign-in, must not count.
        Backend.Requests.clear();
        const auto answer = Ask(Offers(mode));
        if (!answer.IsSuccess) return answer.Error.Key;
        return Engine::Format("{0} {1} {2}", answer.Data.Content.at(0), Engine::NameOf(answer.Data.Source), Backend.Requests.size());
    }
};

}

TEST_F(StorageTest, AFileIsDownloadedAgainOnlyWhenItHasChanged) {
    EXPECT_EQ(Get(), "1 Remote 2");
    Restart();
    // The copy outlives a restart, and one request for the checksum is enough to find it still
    // good.
    EXPECT_EQ(Get(), "1 Local 1");
    Publish("[2]");
    // CacheOrDownload takes the copy without asking, and so still gives the old 1.
    EXPECT_EQ(Get(StorageDownloadSingleMode::CacheOrDownload), "1 Local 0");
    EXPECT_EQ(Get(StorageDownloadSingleMode::Download), "2 Remote 1");
    // Download left the copy as it was. This call therefore finds another checksum and fetches the
    // 2 once more, and only the next one is Local.
    EXPECT_EQ(Get(), "2 Remote 2");
    EXPECT_EQ(Get(), "2 Local 1");

    EXPECT_EQ(Modules::StorageModule::GetCacheSize().B(), 3u);
    bool isDeleted = false;
    Modules::StorageModule::DeleteCache([&] { isDeleted = true; });
    EXPECT_TRUE(isDeleted);
    EXPECT_EQ(Modules::StorageModule::GetCacheSize().B(), 0u);
    EXPECT_EQ(Get(StorageDownloadSingleMode::CacheOrDownload), "2 Remote 1");
    // What CacheOrDownload has fetched doesn't spare this call a download either.
    EXPECT_EQ(Get(), "2 Remote 2");
}

TEST_F(StorageTest, WhereOneProviderFailsTheNextHelpsOut) {
    const std::pair<const char*, StubBackend::Answer> faults[] = {
        {"/api/storage-info/first", {.Status = 500}}, {"/api/storage-info/first", {.Body = "<html>"}},
        {"/api/storage-info/first", {.CutAfter = 0}}, {"/api/storage/first", {.Status = 404}},
        {"/api/storage/first", {.Body = "<html>"}},   {"/api/storage/first", {.Body = "[1]", .CutAfter = 40}},
        {"/api/storage/first", {.IsSilent = true}},
    };
    for (const auto& [path, answer] : faults) {
        // The Get that ends a round leaves a copy from the first provider, which could otherwise
        // answer in the next round.
        Modules::StorageModule::DeleteCache([] {});
        // The prefix /api/storage/first does not match /api/storage-info/first, so a fault hits
        // either the checksum or the file, and the second provider stays whole.
        Fault = [&](const auto& request) { return request.Path.starts_with(path) ? std::optional(answer) : std::nullopt; };
        const auto download = Offers();
        // A silent provider is given up only when the time is over, so a short timeout keeps that
        // round short.
        const auto got = Ask(download.SetTimeout(0.3));
        ASSERT_TRUE(got.IsSuccess) << path << answer.Body;
        EXPECT_EQ(got.Data.Name, "second");
        EXPECT_EQ(got.Data.Content, Numbers{1});
        // The request that ran is the one SetTimeout returned, yet the outcome is read from
        // download: the two share their status.
        EXPECT_EQ(download.status->ProviderStatuses.at("first"), StorageResponseProviderStatus::Failed);
        EXPECT_EQ(download.status->ProviderStatuses.at("second"), StorageResponseProviderStatus::Success);
        // Nothing of the fault is left.
        Fault = nullptr;
        // What the second provider delivered doesn't count as a copy of the first one's file:
        // checksum and file are both requested again.
        EXPECT_EQ(Get(), "1 Remote 2");
    }

    Fault = [](const auto&) { return StubBackend::Answer{.Status = 503}; };
    EXPECT_EQ(Get(), "fatal_providers_error");
}

TEST_F(StorageTest, ABadCopyIsReplaced) {
    // Copies lie under STORAGE, then the provider's name, then the path of the file.
    const std::filesystem::path copy = Folder / "STORAGE/first/Offers/Single.json";
    Get();
    EXPECT_EQ(Read(copy), "[1]");
    // Cut short, the copy no longer parses, although the backend's checksum is the same as before.
    Write(copy, "[1");
    // The broken copy costs one request more than a plain download. The call after it still
    // downloads, and the third finds a copy it can use.
    EXPECT_EQ(Get(), "1 Remote 3");
    EXPECT_EQ(Get(), "1 Remote 2");
    EXPECT_EQ(Get(), "1 Local 1");

    // One that can't be written doesn't keep the file from the player, and nobody takes it for written.
    Engine::Files::Delete(Folder / "STORAGE/first");
    // A file in the folder's place makes it impossible to create the copy below it. The second Get
    // would be Local if the failed write had been recorded as done.
    Write(Folder / "STORAGE/first", "no folder");
    EXPECT_EQ(Get(), "1 Remote 2");
    EXPECT_EQ(Get(), "1 Remote 2");
}

TEST_F(StorageTest, EveryProviderAnswersForItself) {
    Fault = [](const auto& request) -> std::optional<StubBackend::Answer> {
        // The checksum path and the file path of the first provider both contain /first/, so it
        // fails at whichever is asked for.
        if (request.Path.find("/first/") == request.Path.npos) return std::nullopt;
        return StubBackend::Answer{.Status = 500, .Body = R"({"key": "broken"})"};
    };
    const auto got =
        Ask(QUELVO_API::Storage().DownloadMany<Numbers>(StorageDownloadManyMode::DownloadOrCacheEveryProvider).Child("Offers/Single.json"));
    ASSERT_EQ(got.Data.size(), 2u);
    // The results keep the providers' order in the configuration, and the key comes out of the
    // body of the 500.
    EXPECT_EQ(got.Data[0].Error.Key, "broken");
    EXPECT_FALSE(got.Data[0].IsSuccess);
    EXPECT_EQ(got.Data[1].Content, Numbers{1});
}

TEST_F(StorageTest, ABundleBringsManyAssetsAtOnce) {
    using Core::AssetBundles;
    using Extensions::AssetBundleExtensions;
    const auto publish = [&](const std::string& numbers) {
        Write(Folder / "assets/levels/one.json", numbers);
        Write(Folder / "assets/levels/two.json", "[2]");
        // Packs the folder together with its name, which is why an asset is found as
        // levels/one.json.
        const std::string pack = "tar --format=ustar -C '" + (Folder / "assets").string() + "' -cf '" + Folder.string() + "/bundle' levels";
        ASSERT_EQ(std::system(pack.c_str()), 0);
        Write(Folder / "content/files/bundles/levels", Read(Folder / "bundle"));
    };
    const auto get = [&] {
        return Ask(QUELVO_API::Storage().Download<AssetBundles::Bundle>(StorageDownloadSingleMode::DownloadOrCache).Child("bundles/levels"));
    };
    publish("[1]");
    const AssetBundles::Bundle bundle = get().Data.Content;
    ASSERT_TRUE(bundle);
    // The bundle is registered under the last node of its path.
    EXPECT_EQ(AssetBundles::Registry.at("levels"), bundle);
    EXPECT_EQ(AssetBundleExtensions::Unpack<Numbers>(*bundle, "levels/one.json"), Numbers{1});
    EXPECT_EQ(AssetBundleExtensions::UnpackAll<std::string>(*bundle), (std::vector<std::string>{"[1]", "[2]"}));
    EXPECT_THROW(AssetBundleExtensions::Unpack<Numbers>(*bundle, "levels/three.json"), Engine::Exception);

    publish("[3]");
    EXPECT_TRUE(get().IsSuccess);
    // The new bundle has taken the place of the old one under the same name, so a lookup by name
    // gives the 3.
    EXPECT_EQ(AssetBundleExtensions::Unpack<Numbers>(*AssetBundles::Registry.at("levels"), "levels/one.json"), Numbers{3});

    // What is no bundle, or only a part of one, leaves the one that is there.
    const std::string whole = Read(Folder / "bundle");
    // A tar consists of blocks of 512 bytes: here the folder's header, then a header and a content
    // block for each file. 700 bytes end within the first file's header, 2048 right after the
    // second file's header and before its content.
    for (const std::string& bytes : {std::string("no bundle"), whole.substr(0, 700), whole.substr(0, 2048), std::string()}) {
        Write(Folder / "content/files/bundles/levels", bytes);
        EXPECT_FALSE(get().IsSuccess) << bytes.size();
    }
    // The folder has an entry of its own in the tar, which doesn't count as an asset.
    EXPECT_EQ(AssetBundles::Registry.at("levels")->All().size(), 2u);
}

TEST_F(StorageTest, UploadsGoWhereTheyCanBeHadAgain) {
    const auto upload = [&](const std::string& path, const std::string& bytes) {
        const auto request = QUELVO_API::Storage().Upload(StorageUploadSingleMode::UploadSingleProvider, Core::Bytes(bytes));
        request->NeedAuth = true;
        return Ask(request.Child(path));
    };
    // Nobody is signed in yet and the upload demands it, so neither provider takes it.
    EXPECT_EQ(upload("a", "nobody's").Error.Key, "fatal_providers_error");
    SignIn();
    // The token has run out meanwhile.
    Modules::AuthenticationModule::TOKEN = "old";
    // The length is given because the zero byte would otherwise end the text. 0xFF is never valid
    // UTF-8, so the bytes come back equal only if nobody treats them as text.
    const std::string bytes("a\0\xff\n", 4);
    // The space, ?, # and ä need escaping in a URL, and %2e has to stay three characters instead
    // of turning into a dot.
    const auto sent = upload("logs/ä b?#%2e.log", bytes);
    ASSERT_TRUE(sent.IsSuccess);
    EXPECT_EQ(sent.Data.Name, "first");
    EXPECT_EQ(Ask(Core::Request<std::string>({.Url = sent.Data.Content.DownloadURL})).Data, bytes);

    const auto many = Ask(QUELVO_API::Storage().UploadMany(std::string("both")).Child("logs/2"));
    EXPECT_TRUE(many.Data.at(0).IsSuccess && many.Data.at(1).IsSuccess);
    EXPECT_TRUE(Ask(QUELVO_API::Storage().Delete("logs/2")).IsSuccess);
    // The URL from before the deletion shows that the file is gone at the provider, not just in
    // the client.
    EXPECT_FALSE(Ask(Core::Request<std::string>({.Url = many.Data.at(0).Content.DownloadURL})).IsSuccess);

    // Only for this device.
    EXPECT_TRUE(Ask(QUELVO_API::Storage().Upload(StorageUploadSingleMode::UploadLocal, Numbers{9}).Child("Offers/Single.json")).IsSuccess);
    EXPECT_EQ(Get(StorageDownloadSingleMode::CacheOrDownload), "9 Local 0");
}

TEST_F(StorageTest, NoPathLeadsOutOfTheStorage) {
    // Without a sign-in the uploads could fail for that reason alone and say nothing about paths.
    // Its own requests are cleared, because the test expects none to follow.
    SignIn();
    Backend.Requests.clear();
    // Copies lie in STORAGE/first, from where ../../secret is this very file. It holds a valid
    // list, so a download that reached it would succeed.
    Write(Folder / "secret", "[1]");
    for (const char* path : {"../../secret", "a/../../secret", "..", "./secret"}) {
        for (const auto mode : {StorageDownloadSingleMode::Download, StorageDownloadSingleMode::CacheOrDownload})
            EXPECT_FALSE(Ask(QUELVO_API::Storage().Download<Numbers>(mode).Child(path)).IsSuccess) << path;
        for (const auto mode : {StorageUploadSingleMode::UploadLocal, StorageUploadSingleMode::UploadSingleProvider})
            EXPECT_FALSE(Ask(QUELVO_API::Storage().Upload(mode, std::string("[2]")).Child(path)).IsSuccess) << path;
        // Delete refuses the path while the request is being built, so it throws instead of ending
        // in a failed result.
        EXPECT_THROW(QUELVO_API::Storage().Delete(path), Engine::Exception);
    }
    EXPECT_TRUE(Backend.Requests.empty());
    // An upload that got out would have left [2] here.
    EXPECT_EQ(Read(Folder / "secret"), "[1]");
}

TEST_F(StorageTest, APathIsPutTogetherNodeByNode) {
    const auto request = QUELVO_API::Storage().Download<std::string>(StorageDownloadSingleMode::Download);
    EXPECT_EQ(request.Child("a/b").VersionChild().GetPath(), "a/b/" + Device::Version);
    // Child and Backward change the request they are called on, const or not. Two nodes back from
    // a/b/VERSION leave a; of the next two, the first empties the path and the second changes
    // nothing.
    EXPECT_EQ(request.Backward().Backward().GetPath(), "a");
    EXPECT_EQ(request.Backward().Backward().GetPath(), "");
    EXPECT_THROW(request.PlatformChild(), Engine::Exception);
    const Models::StorageConfiguration::Provider provider{.DownloadScheme = "http://a/?file={0}", .NodesDelimiter = "%2F"};
    // Each node is escaped by itself, then joined by the delimiter as it stands: a%20b, %2F, c.
    // Escaping the whole afterwards would turn the delimiter into %252F.
    EXPECT_EQ(provider.GetDownloadPath("a b/c"), "http://a/?file=a%20b%2Fc");
}
