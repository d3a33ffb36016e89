/*
 * Creates a row for an account from a layout, puts it in the given list and fills in its name,
 * note and picture.
 */
#include "screens/account/AccountButton.h"

#include "backend/models/quelvo_id/Account.h"
#include "engine/scene/Layout.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

AccountButton& AccountButton::Add(const Account& account, bool isActive, GameObject* list) {
    GameObject* object = Layout::Create("global/AccountButton", list);
    object->Name = account.ID;
    // The layout must carry an AccountButton, as the component is used unchecked.
    auto& entry = *object->GetComponent<AccountButton>();
    entry.login->SetText(QuelvoID2::NameOf(account));
    const std::string note = QuelvoID2::NoteOf(account);
    entry.data->SetText(note);
    // An empty note is switched off as a whole object.
    entry.data->Object()->SetActive(!note.empty());
    entry.avatar->Show(account.Avatar, account.AvatarBg);
    entry.activeBorder->SetActive(isActive);
    // A guest can't sign in again, so their account can't be removed from the device here.
    entry.removeButton->Object()->SetActive(!isActive && !account.IsAnonymous());
    return entry;
}

}
