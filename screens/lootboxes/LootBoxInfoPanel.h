#pragma once

#include "Core/LootBoxes/LootBoxInfo.h"
#include "screens/costs/CostButton.h"
#include "screens/lootboxes/LootBoxReward.h"

namespace Wirecat {

// What a kind of loot box may hold, and how likely it is. Here boxes of that kind are bought and opened.
class LootBoxInfoPanel : public CBehaviour {
public:
    static void Open(Core::UserSystem::LootBoxType type);

    static void Members(auto& type) {
        type.Field("boxName", &LootBoxInfoPanel::_name)
            .Field("card", &LootBoxInfoPanel::_card)
            .Field("icon", &LootBoxInfoPanel::itemIcon)
            .Field("nose", &LootBoxInfoPanel::_nose)
            .Field("hint", &LootBoxInfoPanel::_hint)
            .Field("youHave", &LootBoxInfoPanel::_youHave)
            .Field("have", &LootBoxInfoPanel::_have)
            .Field("lines", &LootBoxInfoPanel::_lines)
            .Field("freeOpenBtn", &LootBoxInfoPanel::_freeOpenBtn)
            .Field("costBtn", &LootBoxInfoPanel::_costBtn)
            .Field("wait", &LootBoxInfoPanel::_wait)
            .Field("closeBtn", &LootBoxInfoPanel::closeBtn);
    }

private:
    void Init(Core::UserSystem::LootBoxType type);
    void AddLine(std::size_t tier, float percent);
    void Refresh();
    void OpenBox();
    void Close();

    Core::UserSystem::LootBoxType lootBoxType{};
    Ref<Label> _name, _youHave, _wait;
    Ref<Image> _card, itemIcon;
    Ref<GameObject> _lines, _have, _hint;
    // The chest itself, which opens like the key below it as long as that costs nothing.
    Ref<Button> _nose;
    Ref<Button> _freeOpenBtn, closeBtn;
    Ref<CostButton> _costBtn;
};

// All parts of one group of rarities.
class RarityContent : public CBehaviour {
public:
    static void Open(const std::string& rarityGroup);

    static void Members(auto& type) {
        type.Field("title", &RarityContent::title).Field("content", &RarityContent::content).Field("closeBtn", &RarityContent::closeBtn);
    }

private:
    void Init(const std::string& rarityGroup);

    Ref<Label> title;
    Ref<GameObject> content;
    Ref<Button> closeBtn;
    std::vector<LootBoxReward::Item> _items;
};

// The key to the player's best unopened loot box, which is there only while they have any.
class LootBoxBtn : public Component {
public:
    static void Members(auto& type) {
        type.Field("key", &LootBoxBtn::_key).Field("chest", &LootBoxBtn::_chest).Field("count", &LootBoxBtn::_count);
    }

protected:
    void OnStart() override;

private:
    void Refresh();

    Ref<Button> _key;
    Ref<Image> _chest;
    Ref<Label> _count;
    Core::UserSystem::LootBoxType _best{};
};

}
