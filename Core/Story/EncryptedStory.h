/*
 * Maps each found floppy to a flag that is false until it is decrypted. Events are raised after
 * the map has changed, so listeners already see the new state.
 */
#pragma once

#include "engine/collections/OrderedMap.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// The floppy disks that the player has found, and which of them are decrypted.
class EncryptedStory {
public:
    Event<const std::string&> OnFloppyAdded;
    Event<const std::string&> OnFloppyDecrypted;

    const OrderedMap<std::string, bool>& Floppies() const { return _floppies; }
    bool Contains(const std::string& floppy) const { return _floppies.Contains(floppy); }
    bool IsDecoded(const std::string& floppy) const {
        const bool* isDecoded = _floppies.Find(floppy);
        // False both for a floppy still encrypted and for one never found.
        return isDecoded && *isDecoded;
    }

    void Add(const std::string& floppy) {
        // Adding a known floppy raises no event.
        if (_floppies.Add(floppy, false)) OnFloppyAdded(floppy);
    }
    // One that wasn't found is passed over.
    void SetDecrypted(const std::string& floppy) {
        // The old flag isn't checked, so a repeated call raises the event again;
        // EncryptedStoryManager checks before calling.
        bool* isDecoded = _floppies.Find(floppy);
        if (!isDecoded) return;
        *isDecoded = true;
        OnFloppyDecrypted(floppy);
    }

    static void Members(auto& type) { type.Field("floppies", &EncryptedStory::_floppies); }

private:
    OrderedMap<std::string, bool> _floppies;
};

}
