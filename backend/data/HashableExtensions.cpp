#include "backend/data/HashableExtensions.h"

#include "backend/QUELVO_API.h"
#include "backend/core/ApiDebugger.h"
#include "backend/core/Device.h"
#include "backend/modules/QUELVOIDModule.h"
#include "backend/modules/TimeStampModule.h"
#include "engine/http/Url.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/time/Clock.h"
#include "engine/values/Encoding.h"
#include "engine/values/Hash.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Data {

namespace {

// Least seconds between two posts of a record.
constexpr double SaveInterval = 60;
// Seconds that the small questions may take, and the transfer of a whole record.
constexpr double Patience = 10;
constexpr double TransferPatience = 120;
constexpr int StatusNotFound = 404, StatusTooLarge = 413, StatusFull = 507;

// The address of a record below the backend's, for its text or for what is known about it.
std::string Path(const char* base, const std::string& type, const std::string& package) {
    return base + Text::Lower(type) + (package.empty() ? "" : "/" + Url::Encode(package));
}
constexpr const char* SaveUrl = "/api/v1/hashable/";
constexpr const char* InfoUrl = "/api/v1/hashable/info/";

// Whether the backend says that it has no copy.
bool IsMissing(const Models::RequestError& error) { return error.responseCode == StatusNotFound && !error.IsForeign; }

// Whether the backend has no room for a copy, be it on its disk or within what a player may store.
bool IsFull(const Models::RequestError& error) {
    return (error.responseCode == StatusTooLarge || error.responseCode == StatusFull) && !error.IsForeign;
}

// The backend knows whose record it is by who has signed in.
bool IsOfActive(const HashableRecord& record) {
    const auto account = QUELVO_API::QUELVOID().AuthorizedAccount();
    return !account || account->ID == record.ID;
}

// Reads what was saved as JSON under a key.
DateTime ReadTime(const std::string& key) { return JSON::From<DateTime>(Device::Settings->Get(key)); }

}

HashableExtensions::Record HashableExtensions::Make(const HashableRecord& like) {
    const Record record = like.New();
    record->ID = like.ID;
    record->PackageID = like.PackageID;
    return record;
}

Core::Request<HashableExtensions::Info> HashableExtensions::GetInfo(const HashableRecord& record) {
    const Core::Request<Info> request({.Path = Path(InfoUrl, record.RecordType().Name(), record.PackageID)});
    request->account = record.ID;
    // A new player has no saved game.
    request->ordinaryStatus = StatusNotFound;
    return request.SetTimeout(Patience);
}

bool HashableExtensions::IsKnown(const Info& info, const HashableRecord& record) {
    return !info.Checksum.empty() && record._known.find(info.Checksum) != std::string::npos;
}

bool HashableExtensions::IsNewer(const Info& info, const HashableRecord& record) {
    // What came from this device can't be newer than what is on it, whatever the clocks say.
    return !IsKnown(info, record) && info.LastModified.ToUtc() > ReadTime(record.Key() + HashableRecord::LocalModifiedMark).ToUtc();
}

Task<> HashableExtensions::Load(Record wanted, bool createsNew, std::function<void(const Record&)> answer,
                                std::function<void(const Models::RequestError&)> fail, OnProgress onProgress) {
    // So that what is saved from now on bears the backend's time.
    QUELVO_API::TimeStamp().Get().SetTimeout(Patience).Execute();

    const Record local = Make(*wanted);
    const bool isStored = local->ReadFromDevice();
    Models::RequestError error;
    // Of a copy that is known to be outdated or damaged the backend is asked however slow it is: whoever played on with it would
    // be told at the next save to load again, and so for ever.
    const bool isDoubted = isStored && !Device::Settings->Has(local->Key() + HashableRecord::LocalModifiedMark);
    if (!isStored || isDoubted || !QUELVO_API::IsOffline()) {
        const auto info = co_await GetInfo(*wanted).ExecuteAsync();
        if (IsMissing(info.Error)) {
            if (isStored || !createsNew) co_return answer(isStored ? local : nullptr);
            const Record fresh = Make(*wanted);
            try {
                fresh->SaveOnDevice();
            } catch (const Exception& fault) {
                // Nobody should begin to play what can't be kept.
                error = {"File save error", "file_save_error", {}};
                error.error = fault.Message();
                co_return fail(error);
            }
            co_return answer(fresh);
        }
        if (info.IsSuccess && isStored && info.Data.IsKnown() && !IsNewer(info.Data, *local)) {
            local->Know(info.Data.Checksum);
            co_return answer(local);
        }
        const auto remote = info.IsSuccess && info.Data.IsKnown() ? co_await Download(wanted, onProgress) : Result::Failure(info.Error);
        if (remote.IsSuccess) {
            // First played with, then saved: a copy that the game can't start with must not replace the device's.
            remote.Data->Know(info.Data.Checksum);
            answer(remote.Data);
            co_return remote.Data->SaveOnDevice();
        }
        error = remote.Error;
    }
    if (!isStored) co_return fail(error);
    if (local->_standing == HashableRecord::Standing::Current) local->_standing = HashableRecord::Standing::Unknown;
    answer(local);
}

Task<HashableExtensions::Result> HashableExtensions::Download(Record wanted, OnProgress onProgress) {
    const Core::Request<std::string> address({.Path = Path(SaveUrl, wanted->RecordType().Name(), wanted->PackageID)});
    address->account = wanted->ID;
    const auto link = co_await address.SetTimeout(Patience).ExecuteAsync();
    if (!link.IsSuccess) co_return Result::Failure(link.Error);
    const Core::Request<std::string> download({.Url = link.Data, .NeedAuth = false});
    download.OnProgress(std::move(onProgress));
    const auto copy = co_await download.SetTimeout(TransferPatience).ExecuteAsync();
    if (!copy.IsSuccess) co_return Result::Failure(copy.Error);
    const Record record = Make(*wanted);
    if (!record->Read(copy.Data)) co_return Result::Failure(Models::RequestError::ConnectionError(link.Data, 0, "The answer is no record"));
    co_return Result::Success(record);
}

void HashableExtensions::Save(HashableRecord& record) {
    record.SaveOnDevice();
    ApiDebugger::Log("[HSH] Local save " + record.RecordType().Name() + ":" + record.ID);
    if (IsPostDue(record)) Post(record.shared_from_this()).Forget();
}

bool HashableExtensions::IsPostDue(const HashableRecord& record) {
    // One at a time, so that an older copy never arrives after a newer one.
    if (record._isPosting || record._standing == HashableRecord::Standing::Apart) return false;
    if (!IsOfActive(record)) return false;
    const double passed = (Clock::UtcNow() - ReadTime(record.Key() + HashableRecord::OnlineSaveTimeMark).ToUtc()).TotalSeconds();
    return passed < 0 || passed > SaveInterval;
}

Task<> HashableExtensions::Post(Record record) {
    const HashableRecord::Mark mark(record->_isPosting);
    const std::string key = record->Key();
    const auto info = co_await GetInfo(*record).ExecuteAsync();
    if (!IsOfActive(*record) || (!info.IsSuccess && !IsMissing(info.Error))) co_return;
    // A game that was left open changes its record all the time, so the times say nothing about who has played.
    const bool isCompared = record->_standing == HashableRecord::Standing::Current && !info.Data.Checksum.empty();
    if (info.IsSuccess && (isCompared ? !IsKnown(info.Data, *record) : IsNewer(info.Data, *record))) {
        record->_standing = HashableRecord::Standing::Apart;
        Device::Settings->Delete(key + HashableRecord::LocalModifiedMark);
        ApiDebugger::ForceLogError("[HSH] Another device has saved since: its copy is taken at the next load");
        co_return OnTakenOver();
    }
    record->_standing = HashableRecord::Standing::Current;

    const Core::Request<std::string> request(
        {.Method = Core::Method::POST,
         .Path = Path(SaveUrl, record->RecordType().Name(), record->PackageID),
         .Body = JSON::Object().AddJson("Hashable", record->Text()).Add("Values", record->GetFieldsHashes())});
    const std::string checksum = ToHex(Hash::Sha256(*request->content));
    // We note it before it is sent: the answer may be lost, or come when the game has ended.
    record->Know(info.Data.Checksum);
    record->Know(checksum);
    Device::Settings->Set(key + HashableRecord::KnownMark, record->_known);
    request->account = record->ID;
    const auto answer = co_await request.SetTimeout(TransferPatience).ExecuteAsync();
    const std::string name = record->RecordType().Name() + ":" + record->ID;
    if (!answer.IsSuccess) {
        ApiDebugger::Log("[HSH] Online save <color=red><b>FAILED</b></color> " + name + "\n" + JSON::To(answer.Error));
        if (IsFull(answer.Error) && !std::exchange(record->_lacksRoom, true)) OnNoRoom();
        co_return;
    }
    record->_lacksRoom = false;
    Device::Settings->Write({{key + HashableRecord::OnlineSaveTimeMark, JSON::To(Clock::UtcNow())},
                             {key + HashableRecord::LocalModifiedMark, JSON::To(Modules::TimeStampModule::UtcNow().ToLocal())}});
    ApiDebugger::Log("[HSH] Online save " + name);
}

}
