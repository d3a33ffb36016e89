/*
 * Checks requests against the player's story and refuses those that don't fit before anything is
 * changed.
 */
#include "Core/Story/EncryptedStoryManager.h"

#include "Core/Session/Reasons.h"
#include "Core/Story/EncryptedStory.h"

namespace Wirecat::Core::Managers {

void EncryptedStoryManager::AddFloppy(const std::string& floppy) {
    if (ContainsFloppy(floppy))
        Refuse(EncryptedStoryReasons::FloppyAlreadyAdded);
    else
        User().Change([&](auto& user) { user.EncryptedStory->Add(floppy); });
}

bool EncryptedStoryManager::SetFloppyDecrypted(const std::string& floppy) {
    if (!ContainsFloppy(floppy)) return Refuse(EncryptedStoryReasons::FloppyNotFound);
    // One decrypted earlier still counts as success, but is skipped so that its event isn't raised
    // twice.
    if (!IsFloppyDecoded(floppy)) User().Change([&](auto& user) { user.EncryptedStory->SetDecrypted(floppy); });
    return true;
}

}
