#pragma once

#include "Core/Session/ManagerBase.h"
#include "Core/Story/EncryptedStory.h"

namespace Wirecat::Core::Managers {

// The floppy disks of the story, which are found one by one and then decrypted on a computer of the player's.
class EncryptedStoryManager : public ManagerBase {
public:
    explicit EncryptedStoryManager(Session session) : ManagerBase(std::move(session)) {}

    bool ContainsFloppy(const std::string& floppy) const { return User().EncryptedStory->Contains(floppy); }
    bool IsFloppyDecoded(const std::string& floppy) const { return User().EncryptedStory->IsDecoded(floppy); }

    void AddFloppy(const std::string& floppy);
    // Says whether it is decrypted now; only what was found can be.
    bool SetFloppyDecrypted(const std::string& floppy);
};

}
