#pragma once

#include "backend-data/Names.h"
#include "engine/collections/OrderedMap.h"
#include "engine/data/Type.h"
#include "engine/objects/Life.h"
#include "engine/values/DateTime.h"

namespace QUELVOAPI::Data {

// What a synced record does on the device, whatever it holds: all of Hashable<T> that needs no T.
//
// Each member has an entry of its own in the device's store, so that a change writes only what it changed. Beside them lie the
// members' checksums, the time of the last change, and the digests of the copies that the backend may have from here.
class HashableRecord : public std::enable_shared_from_this<HashableRecord> {
public:
    HashableRecord() = default;
    // A copy is a record of its own: it knows nothing of what is stored.
    HashableRecord(const HashableRecord& other)
        : std::enable_shared_from_this<HashableRecord>(), ID(other.ID), PackageID(other.PackageID) {}
    HashableRecord& operator=(const HashableRecord& other);
    virtual ~HashableRecord() = default;

    // The account that it belongs to.
    std::string ID;
    // Names a variant that is kept beside others of the same type.
    std::string PackageID;

    // The checksum of each member as it was last saved, or nothing.
    OrderedMap<std::string, std::optional<std::string>> GetFieldsHashes() const;

    // Whether a later version of the game wrote it. This one can't keep all of it, so it never saves it.
    virtual bool IsFromLaterVersion() const { return false; }

    // Tries once more to save a change that the device could not take. For the end of the game, after which nobody does.
    void SaveOwed();

    // What the device's store holds under a key, with a record put together from its members; nothing when there is nothing.
    static std::optional<std::string> Stored(const std::string& key);

protected:
    void Transact(const std::function<void()>& action);

private:
    friend class HashableExtensions;

    virtual const Type& RecordType() const = 0;
    virtual void* Whole() = 0;
    virtual std::shared_ptr<HashableRecord> New() const = 0;

    // The keys of the record's entries in the device's store begin with this one.
    std::string Key() const;
    // These stand behind it: when it was last changed, when it was last posted, and what the backend is known to have.
    static constexpr const char* LocalModifiedMark = "_LocalModified";
    static constexpr const char* OnlineSaveTimeMark = "_OnlineSaveTime";
    static constexpr const char* KnownMark = "_Known";

    // Writes the members that are not as they were last saved, with their checksums.
    void SaveOnDevice();
    // Fills it from the device's copy; says whether there is one.
    bool ReadFromDevice();
    // Fills it from a whole text; says whether that is a record at all.
    bool Read(const std::string& json);
    // Keeps a text aside of which not everything could be read: the next change would destroy it.
    void Check(bool isWhole, const std::string& json);
    // Takes down the digest of a copy that came from here or was taken over here, so that the backend's is known again.
    void Know(const std::string& digest);
    // The text as it was last saved.
    std::string Text() const;

    // Sets a flag for as long as it lives.
    struct Mark {
        explicit Mark(bool& flag) : Flag(flag) { Flag = true; }
        ~Mark() { Flag = false; }
        bool& Flag;
    };

    // What hasn't been compared with the backend's copy is not posted, and keeps the time that it had, so that it never passes
    // for newer than it is. What stands apart is not posted at all.
    enum class Standing { Current, Unknown, Apart };

    // Memory for the next text of a member: to ask the system for it with each change would cost more than the writing.
    std::string _memory;
    // The last such digests: a slow post can arrive after a later one.
    std::string _known;
    Standing _standing = Standing::Current;
    bool _isChanging = false;
    // Whether the last change is not on the device yet.
    bool _isOwed = false;
    bool _isPosting = false;
    // Whether the backend had no room for it the last time.
    bool _lacksRoom = false;
};

}
