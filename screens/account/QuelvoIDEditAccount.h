#pragma once

#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "screens/account/AccountPicture.h"
#include "screens/account/AccountPictures.h"
#include "screens/account/QuelvoIdUIState.h"

namespace Wirecat::QuelvoID {

// The account's name and photo. Nothing is kept until it is saved.
class QuelvoIDEditAccount : public QuelvoIdUIState {
public:
    static void Members(auto& type) {
        type.Field("backBtn", &QuelvoIDEditAccount::backBtn)
            .Field("actionBtn", &QuelvoIDEditAccount::actionBtn)
            .Field("nameInputField", &QuelvoIDEditAccount::nameInputField)
            .Field("_picture", &QuelvoIDEditAccount::_picture)
            .Field("_avatarsContent", &QuelvoIDEditAccount::_avatarsContent)
            .Field("_bgsContent", &QuelvoIDEditAccount::_bgsContent);
    }

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnEnter() override;

private:
    // There is a tile for each picture that the service offers; the one that is pressed becomes the choice.
    void ShowTiles();
    void ShowTiles(const Ref<ScrollView>& content, const AccountPictures::Files& pictures, std::string& choice);
    // An account can't be without a name.
    void Validate();
    void ShowChoice();
    void Save();

    Ref<Button> backBtn, actionBtn;
    Ref<TextField> nameInputField;
    Ref<AccountPicture> _picture;
    Ref<ScrollView> _avatarsContent, _bgsContent;
    std::string _avatar, _background;
};

}
