#pragma once

#include "engine/values/Log.h"
#include "screens/catalogue/HWButtonBaseView.h"

namespace Wirecat {

// A tile that shows one part of a list and passes the taps on it to that part's keeper, a ComputerItemKeeper. Lists with many
// parts set the same tile again and again.
template <class Keeper> class HWButtonBase : public HWButtonBaseView {
public:
    std::shared_ptr<Keeper> ItemKeeper;

    virtual void Set(std::shared_ptr<Keeper> itemKeeper) {
        ItemKeeper = std::move(itemKeeper);
        Initialize(*ItemKeeper->Item);
    }

protected:
    void OnCreate() override {
        HWButtonBaseView::OnCreate();
        _button->OnShortTap.Add(this, [this] { OnShortTap(); });
        _button->OnLongTap.Add(this, [this] { OnLongTap(); });
    }

    // Whoever hears of a tap may make a new list, so the keeper is held on to.
    virtual void OnShortTap() {
        if (const auto keeper = ItemKeeper) keeper->InvokeOnShortTap();
    }
    virtual void OnLongTap() {
        const auto keeper = ItemKeeper;
        if (!keeper) return;
        keeper->InvokeOnLongTap();
        Log::Info(keeper->Item->ID + " long tapped");
    }
};

// Whether parts are chosen one by one or several together. The inventory switches it.
struct MultiSelect {
    static inline bool IsActive = false;
};

// A tile that can be chosen. It has a ring then, and a tick while several are chosen together.
template <class Keeper> class SelectHWButton : public HWButtonBase<Keeper> {
public:
    void Set(std::shared_ptr<Keeper> itemKeeper) override {
        if (this->ItemKeeper) this->ItemKeeper->OnSelectedStateChange.RemoveAll(this);
        HWButtonBase<Keeper>::Set(std::move(itemKeeper));
        OnSelectChange(this->ItemKeeper->IsSelected());
        this->ItemKeeper->OnSelectedStateChange.Add(this, &SelectHWButton::OnSelectChange);
    }

private:
    void OnSelectChange(bool isSelected) {
        this->Switch("Chosen", isSelected);
        this->Switch("Ticked", isSelected && MultiSelect::IsActive);
    }
};

}
