#pragma once

#include "backend/core/Request.h"
#include "backend/data/Hashable.h"
#include "engine/objects/Event.h"

namespace QUELVOAPI::Data {

// Moves synced records between the device and the backend. No older copy ever takes the place of a newer one: where the backend
// can't tell about its copy, the device's is played with, but not posted until the two have been compared.
class HashableExtensions {
public:
    // Finds the newest copy of the record with the ID and the PackageID of the given one, and answers with it. Only when the
    // backend says that there is none, a new one is made, or, for one that is not to be the Instance, the answer is null. It
    // becomes the Instance before the caller's callbacks run. Without any copy, an error of the backend is the request's.
    template <class T> static Core::Request<std::shared_ptr<T>> Load(const std::shared_ptr<T>& record, bool setAsInstance) {
        const Core::RequestsWrapper<std::shared_ptr<T>> wrapper([record, setAsInstance](const auto& request) {
            const auto answer = [request](const Record& loaded) { request.Response(std::static_pointer_cast<T>(loaded)); };
            Load(
                record, setAsInstance, answer, [request](const auto& error) { request.Error(error); },
                [request](const auto& progress) { request.Progress(progress); })
                .Forget();
        });
        if (setAsInstance) wrapper.OnResponse([](const std::shared_ptr<T>& loaded) { T::SetInstance(loaded); });
        return wrapper;
    }

    // Saves a record on the device, and posts it when the last time is long enough ago and nobody else has saved since.
    static void Save(HashableRecord& record);

    // Another device has saved since: its copy is the one that counts, and what is changed here is lost at the next load.
    static inline Event<> OnTakenOver;
    // A change could not be saved on the device. The next one tries again.
    static inline Event<> OnSaveFailed;
    // The backend has no room for a record, which is on this device alone until there is some. It isn't said again with each try.
    static inline Event<> OnNoRoom;

private:
    // What the backend says of its copy. Not every backend has checksums.
    struct Info {
        DateTime LastModified;
        std::string Checksum;
        // An answer without a time says nothing.
        bool IsKnown() const { return LastModified > DateTime::MinValue; }

        static void Members(auto& type) { type.Field("lastModified", &Info::LastModified).Field("checksum", &Info::Checksum); }
    };

    using Record = std::shared_ptr<HashableRecord>;
    using OnProgress = std::function<void(const Addons::RequestProgress&)>;
    static Task<> Load(Record wanted, bool createsNew, std::function<void(const Record&)> answer,
                       std::function<void(const Models::RequestError&)> fail, OnProgress onProgress);
    using Result = Core::ResponseResult<Record>;
    // Gets the backend's copy.
    static Task<Result> Download(Record wanted, OnProgress onProgress);
    static Task<> Post(Record record);
    // An empty record of the same type, for the same player.
    static Record Make(const HashableRecord& like);
    static Core::Request<Info> GetInfo(const HashableRecord& record);
    static bool IsPostDue(const HashableRecord& record);
    // Whether the backend's copy came from this device, or was taken over here.
    static bool IsKnown(const Info& info, const HashableRecord& record);
    // Whether somebody else has saved a newer copy than the device's.
    static bool IsNewer(const Info& info, const HashableRecord& record);
};

}
