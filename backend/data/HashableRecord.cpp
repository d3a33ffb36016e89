/*
 * Keeps a record in the device's key-value store, with an entry and a SHA-256 checksum for a
 * member, and notices on reading when one was damaged. Transact runs a change and hands the record
 * to HashableExtensions::Save, which comes back to SaveOnDevice and may then start a post. What is
 * posted is read from the store and not from the fields, so the save has to come first. The
 * standing decides whether a save moves the time of the last change.
 */
#include "backend/data/HashableRecord.h"

#include "backend-data/core/DataDebugger.h"
#include "backend-data/core/ExceptionExtensions.h"
#include "backend/core/Device.h"
#include "backend/data/HashableExtensions.h"
#include "backend/json/JSON.h"
#include "backend/modules/TimeStampModule.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/values/Encoding.h"
#include "engine/values/Hash.h"

namespace QUELVOAPI::Data {

namespace {

// It stands between the record's key and a member's: for its text, and for its checksum.
constexpr const char* MemberMark = "/";
constexpr const char* ChecksumMark = ".";
constexpr const char* DamagedMark = "_Damaged";
// Letters of the eight digests that are remembered, each with a blank before it.
constexpr std::size_t MostKnown = 8 * 65;

// Logs what can't be read of a record, and takes down that it isn't whole.
JsonErrorHandler Note(bool& isWhole) {
    return [&isWhole](const JsonException& error) {
        isWhole = false;
        DataDebugger::LogError("A record is damaged: " + error.Path + ": " + error.Message());
    };
}

}

HashableRecord& HashableRecord::operator=(const HashableRecord& other) {
    ID = other.ID;
    PackageID = other.PackageID;
    return *this;
}

// User with the ID 42 gives "Hashable$User#42", and with the PackageID "a" it gives
// "Hashable$User$a#42". A type that is renamed no longer finds what it saved.
std::string HashableRecord::Key() const {
    return "Hashable$" + RecordType().Name() + (PackageID.empty() ? "" : "$" + PackageID) + "#" + ID;
}

void HashableRecord::Transact(const std::function<void()>& action) {
    if (_isChanging) return action();
    {
        // The mark is gone before the save, and also when the action throws. If it stayed, later
        // changes would count as nested and not be saved.
        const Mark mark(_isChanging);
        action();
    }
    try {
        // Set before the save and cleared by SaveOnDevice only behind its write, so that a failure
        // leaves it for SaveOwed.
        _isOwed = true;
        HashableExtensions::Save(*this);
    } catch (const std::exception& error) {
        DataDebugger::LogError("Hashable save error: " + ExceptionExtensions::GetFullExceptionAsString(std::current_exception()));
        HashableExtensions::OnSaveFailed();
    }
}

void HashableRecord::SaveOwed() {
    if (!_isOwed) return;
    try {
        SaveOnDevice();
    } catch (const std::exception& error) { DataDebugger::LogError(std::string("The last changes are lost: ") + error.what()); }
}

void HashableRecord::SaveOnDevice() {
    if (IsFromLaterVersion()) return;
    const std::string key = Key();
    std::vector<KeyValueStore::Change> changes;
    for (const Member& member : RecordType().Members()) {
        std::string entry = key + MemberMark + member.Key, text = MemberJson(Whole(), member, std::move(_memory));
        // One that can't be written stays as it was.
        if (text.empty() || Device::Settings->Holds(entry, text)) {
            _memory = std::move(text);
            continue;
        }
        // The memory of a long text is for long ones.
        if (text.size() < text.capacity() / 4) _memory = std::exchange(text, std::string(text));
        // The checksum has to be made first: the next line moves the text away.
        changes.push_back({key + ChecksumMark + member.Key, ToHex(Hash::Sha256(text))});
        changes.push_back({std::move(entry), std::move(text)});
    }
    // When Post has found a newer copy and deleted this time, a save must not bring it back:
    // because it is missing, Load asks the backend even when offline.
    if (_standing == Standing::Current)
        changes.push_back({key + LocalModifiedMark, JSON::To(Modules::TimeStampModule::UtcNow().ToLocal())});
    changes.push_back({key + KnownMark, _known});
    Device::Settings->Write(std::move(changes));
    _isOwed = false;
    for (KeyValueStore::Change& change : changes) {
        if (change.Value->capacity() > _memory.capacity()) _memory = std::move(*change.Value);
    }
}

bool HashableRecord::ReadFromDevice() {
    const std::string key = Key();
    // With the mark behind it, the key of ID 4 doesn't also find the entries of ID 42.
    if (Device::Settings->KeysWith(key + MemberMark).empty()) return false;
    bool isWhole = true, hasAllMembers = true;
    for (const Member& member : RecordType().Members()) {
        const std::string text = Device::Settings->Get(key + MemberMark + member.Key);
        const std::string checksum = Device::Settings->Get(key + ChecksumMark + member.Key);
        // A disk can change a digit, and the text still reads well.
        if (!checksum.empty() && checksum != ToHex(Hash::Sha256(text))) {
            DataDebugger::LogError("A record is damaged: " + member.Key + " isn't what was saved");
            isWhole = hasAllMembers = false;
        }
        if (text.empty() || member.IsReadOnly) continue;
        member.Change(Whole(), [&](void* value) { hasAllMembers &= FromJson(text, value, *member.Type, Note(isWhole)); });
    }
    _known = Device::Settings->Get(key + KnownMark);
    if (!hasAllMembers) {
        // From now on any copy that the backend has is better.
        _known.clear();
        // Without this time Load asks the backend. Had the digests stayed, IsKnown could still
        // recognise the backend's copy, and Load would keep the damaged one.
        Device::Settings->Delete(key + LocalModifiedMark);
    }
    Check(isWhole, *Stored(key));
    return true;
}

bool HashableRecord::Read(const std::string& json) {
    // The ID is emptied so that one found afterwards must have come from the text.
    const std::string id = std::exchange(ID, ""), package = PackageID;
    bool isWhole = true;
    const bool isRecord = FromJson(json, Whole(), RecordType(), Note(isWhole)) && !ID.empty();
    // The names are put back before Check, which builds its key from them.
    ID = id;
    PackageID = package;
    if (isRecord) Check(isWhole, json);
    return isRecord;
}

void HashableRecord::Check(bool isWhole, const std::string& json) {
    if (IsFromLaterVersion()) _standing = Standing::Apart;
    if (isWhole) return;
    // With another text under _Damaged1 and nothing under _Damaged2, this one goes to _Damaged2.
    // The same text is kept once, however often it is read.
    for (int number = 1;; ++number) {
        const std::string key = Key() + DamagedMark + std::to_string(number);
        if (Device::Settings->Get(key) == json) return;
        if (!Device::Settings->Has(key)) return Device::Settings->Set(key, json);
    }
}

void HashableRecord::Know(const std::string& digest) {
    if (digest.empty()) return;
    const std::string entry = " " + digest;
    // The backend's copy stays the same while posts fail: they must not push it out, or it would pass for another device's.
    if (const std::size_t place = _known.find(entry); place != std::string::npos) _known.erase(place, entry.size());
    _known += entry;
    // A SHA-256 digest takes 64 letters and its blank. A ninth makes 585, which is 65 above the
    // 520 allowed, so the oldest goes from the front.
    if (_known.size() > MostKnown) _known.erase(0, _known.size() - MostKnown);
}

// Post sends this with GetFieldsHashes. Both read the store, so they fit each other even when a
// later change has failed to save.
std::string HashableRecord::Text() const {
    JSON::Object object;
    const std::string key = Key() + MemberMark;
    for (const Member& member : RecordType().Members()) {
        const std::string text = Device::Settings->Get(key + member.Key);
        if (!text.empty()) object.AddJson(member.Key, text);
    }
    return object.Text();
}

OrderedMap<std::string, std::optional<std::string>> HashableRecord::GetFieldsHashes() const {
    OrderedMap<std::string, std::optional<std::string>> hashes;
    const std::string key = Key() + ChecksumMark;
    for (const Member& member : RecordType().Members()) {
        const std::string hash = Device::Settings->Get(key + member.Key);
        hashes[member.Key] = hash.empty() ? std::nullopt : std::optional(hash);
    }
    return hashes;
}

std::optional<std::string> HashableRecord::Stored(const std::string& key) {
    if (Device::Settings->Has(key)) return Device::Settings->Get(key);
    const std::string prefix = key + MemberMark;
    const std::vector<std::string> members = Device::Settings->KeysWith(prefix);
    if (members.empty()) return std::nullopt;
    JSON::Object object;
    // This goes by the keys found and not by the type, so a member that the type no longer has is
    // kept too.
    for (const std::string& member : members) object.AddJson(member.substr(prefix.size()), Device::Settings->Get(member));
    return object.Text();
}

}
