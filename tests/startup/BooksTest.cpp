/*
 * Presses random keys in the windows of the shop, the store and the inventory, and compares money
 * and parts before and after each press. Money may go down just when the key under the pointer is
 * still the one that the series of presses began with, and by an amount that the window showed.
 * Parts may go just when such a press brought in SOFT, and no part may be there twice. Keys picks
 * among what is open, KeyAt tells what a press would meet, and Books holds the state on each side
 * of it.
 */
#include "Play.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Inventory/Inventory.h"
#include "engine/app/PointerInput.h"
#include "engine/ui/Control.h"
#include "engine/ui/Label.h"
#include "engine/values/Random.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/shop/ShopController.h"
#include "screens/store/IAPStoreController.h"

using namespace Wirecat;
using Core::UserSystem::CurrencyType;
using Core::UserSystem::User;
using testing::Contains;

namespace {

// The windows in which one buys and sells.
const std::array<std::function<void()>, 3> Ways{[] { ShopController::Open(); }, [] { IAPStoreController::Open(); },
                                                [] { PrefabsService::OpenUI("Inventory", PrefabType::Local); }};
// Half of the presses go to keys that pay, sell or close.
constexpr std::array Deeds{"Accept", "Buy", "Close", "Confirm", "Refresh", "Sell", "SellMode", "Sale", "All"};

// What the player has at one moment. It is filled when it is made, so one is made before a press
// and another after it.
struct Books {
    std::map<CurrencyType, float> Money;
    // By their own IDs.
    std::vector<std::string> Parts;

    // New and used parts go into one list, so a part that merely moves from one to the other
    // doesn't count as gone. The list must be sorted, as Compare searches it with includes and
    // adjacent_find.
    Books() {
        User& user = *User::Instance;
        for (const auto currency : {CurrencyType::SOFT, CurrencyType::HARD}) Money[currency] = (*user.Wallet)[currency].Value();
        for (const auto& part : user.Inventory->ComputerItems) Parts.push_back(part->ID);
        for (const auto& part : user.Inventory->UsedComputerItems) Parts.push_back(part->ID);
        std::ranges::sort(Parts);
    }
};

// There is money for many purchases, and there are parts to sell: each entry gives one new and one
// used part, eight in all. RM-01 stands there twice, so equal parts exist that differ by nothing
// but their own IDs.
void MakeRich() {
    User::Instance->Change([](User& user) {
        user.Wallet->SOFT.SetValue(50'000);
        user.Wallet->HARD.SetValue(3'000);
        for (const char* id : {"RM-01", "RM-01", "CP-01", "GP-11"}) {
            const auto& item = (*Core::Databases::ComputerItemsDb::Instance)[id];
            user.Inventory->ComputerItems.ForceAdd(item->CreateReference("test"));
            const auto used = item->CreateReference("test");
            used->SetPartUsed();
            user.Inventory->UsedComputerItems.ForceAdd(used);
        }
    });
}

Vec2 PlaceOf(const Control* key) { return key->Object()->Transform.RootRect().Center(); }

// The object on top is often a text or picture inside a key, so the way goes up to the nearest
// parent that has a Control. The result is null if nothing lies there or no parent has one.
Control* KeyAt(Vec2 place) {
    GameObject* object = PointerInput::Pick(place);
    while (object && !object->GetComponent<Control>()) object = object->Parent();
    return object ? object->GetComponent<Control>() : nullptr;
}

// The keys of all open windows, also of those that lie below others: what is pressed in their places may uncover them.
std::vector<Control*> Keys(Random& random) {
    const auto isDeed = [](const Control* key) { return std::ranges::find(Deeds, key->Object()->Name) != Deeds.end(); };
    std::vector<Control*> keys = PrefabsController::Instance->Object()->GetComponentsInChildren<Control>();
    // A covered key stays in the list as long as some key lies on top at its centre. Places where
    // a press would meet no key are dropped.
    std::erase_if(keys, [](const Control* key) { return KeyAt(PlaceOf(key)) == nullptr; });
    // Without any_of, a window that has none of the Deeds would leave an empty list here, and the
    // step would pass without a press.
    if (random.Int(0, 2) == 0 && std::ranges::any_of(keys, isDeed)) std::erase_if(keys, std::not_fn(isDeed));
    return keys;
}

// All that is written on the window around a key.
std::vector<std::string> Read(const GameObject* object) {
    while (object->Parent() && object->Parent() != PrefabsController::Instance->Object()) object = object->Parent();
    // The object is now the whole window, the one directly below the PrefabsController, so a price
    // counts wherever in the window it is written.
    std::vector<std::string> texts;
    for (const Label* label : object->GetComponentsInChildren<Label>()) texts.push_back(label->ShownText());
    return texts;
}

void Press(Play& play, Vec2 place) {
    PointerInput& pointer = *PointerInput::Instance;
    pointer.Move(place);
    pointer.Press();
    play("wait 0.05");
    pointer.Release();
    play("wait 0.25");
}

// What a press has changed.
void Compare(const Books& before, const Books& after, const std::vector<std::string>& said, bool isMeant) {
    for (const auto& [currency, amount] : before.Money) {
        // Each currency is looked at by itself. What was gained gives a negative number here and
        // is passed over.
        const float paid = amount - after.Money.at(currency);
        if (paid <= 0) continue;
        EXPECT_TRUE(isMeant) << "it took " << paid << " for a press that was meant for what lay there before";
        // The sum must be the whole text of one label, written without decimals and with its
        // thousands grouped. A price that merely occurs within a longer text doesn't count.
        EXPECT_THAT(said, Contains(Format("{0:N0}", paid)));
    }
    // A sale is known by more SOFT after a meant press. Otherwise all earlier parts must still be
    // there: with A and B before, A, B and C after is a purchase and passes, while A and C fails.
    const bool isSold = isMeant && after.Money.at(CurrencyType::SOFT) > before.Money.at(CurrencyType::SOFT);
    EXPECT_TRUE(isSold || std::ranges::includes(after.Parts, before.Parts)) << "parts are gone";
    EXPECT_EQ(std::ranges::adjacent_find(after.Parts), after.Parts.end()) << "a part is there twice";
}

}

// Somebody walks through the windows in which one buys and sells, and presses most keys more than once.
TEST(Books, BalanceHoweverHastilyOnePresses) {
    for (const int seed : {3, 4, 16}) {
        SCOPED_TRACE(seed);
        Random random(static_cast<std::uint32_t>(seed));
        const Device device;
        Play play;
        play("wait for Play");
        play("wait 1");
        play("tap Play");
        play("wait 4");
        MakeRich();
        for (int step = 0; step < 150; ++step) {
            const std::vector<Control*> keys = Keys(random);
            if (keys.empty()) {
                // A new window is opened just when none is left. If one is there but has no key to
                // press yet, the step waits for it.
                if (PrefabsController::Instance->Object()->Children().empty()) random.Pick(Ways)();
                play("wait 0.6");
                continue;
            }
            // The place is kept and not the key, since a press may take the key away and put
            // another one there.
            const Vec2 place = PlaceOf(random.Pick(keys));
            // What lies on top in that place is what the series is meant for. It may be another
            // key than the one picked, as covered keys are in the list too.
            const Ref<Control> meant = KeyAt(place);
            for (int presses = random.Int(1, 4); presses > 0; --presses) {
                const Ref<Control> pressed = KeyAt(place);
                SCOPED_TRACE(pressed ? pressed->Object()->Name : "nothing");
                // The texts are read before the press, because the press may close the window that
                // showed the price.
                const std::vector<std::string> said = pressed ? Read(pressed->Object()) : std::vector<std::string>();
                const Books before;
                Press(play, place);
                Compare(before, Books(), said, pressed == meant);
            }
            play("wait 0.6");
        }
    }
}
