/*
 * Exchanges a loot box for its parts, then plays their arrival as a chain of coroutines. Open
 * makes the exchange and hands the parts to Init; OnStart starts Reveal, which awaits the chest's
 * fall, its unlocking and then each part in turn. A tap for the next part reaches the routine
 * through _isWaiting, which WaitForTap watches. AddToList alone moves _idx, so each part shown has
 * to pass through it once. Both the end of Reveal and Skip lead to ShowSummary, from which the
 * player closes the screen or goes on to OpenNext.
 */
#include "screens/lootboxes/LootBoxes2.h"

#include "Core/Catalogue/Extensions.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/app/Keyboard.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "engine/values/Random.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ThreadedLogger.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ComputerItemExtensions.h"

namespace Wirecat {

using namespace Core::LootBoxes;
using Core::Databases::ComputerItemsDb;
using Core::UserSystem::LootBoxType;
using Core::UserSystem::User;

namespace {

// Y grows downwards here: the chest starts 620 above its place, and LowRise is subtracted to send
// the cards up.
constexpr Vec2 FallFrom{0, -620};
constexpr float FallSeconds = 0.3f;
// How small its shadow is when it begins to fall.
constexpr float FarShadow = 0.5f;
// On landing the chest sinks 6 below its place and gets 7% wider and 12% flatter, then springs
// back.
constexpr Vec2 Settle{0, 6};
constexpr Vec2 Squash{1.07f, 0.88f};
constexpr float SettleSeconds = 0.06f, StretchSeconds = 0.24f;
constexpr double BeforeFirstTap = 0.25;
// How far the lid breathes, and how long one way takes.
constexpr Vec2 Breath{0, -4};
constexpr float BreathSeconds = 1.5f;
// Where the key and the lid end up, from their places on the closed chest.
constexpr Vec2 KeyLeap{-394, 118};
constexpr float KeyLeapHeight = 160;
// The key flies for 0.36 s, but Unlock awaits only the lid's 0.26 s, so the first part may come
// out while the key is still in the air.
constexpr float KeySeconds = 0.36f;
constexpr double KeyPressSeconds = 0.06;
constexpr Vec2 LidFlight{-335, -83};
constexpr float LidTurn = -21;
constexpr float LidScale = 0.94f;
constexpr float LidSeconds = 0.26f;
constexpr float GlowSeconds = 0.3f;

// A card lives 0.35 + 0.3 + 0.2 = 0.85 s and the next plain one follows after 0.34 s, so up to
// three are in the air at once.
constexpr double LowSpawnInterval = 0.34;
constexpr double HighAutoDelay = 0.6;
constexpr Vec2 ChestMouth{940, 700};
constexpr int LowSpread = 360;
constexpr float LowRise = 420;
constexpr float LowSeconds = 0.35f;
constexpr float LowRest = 0.3f;
constexpr float LowFade = 0.2f;

constexpr float HighSeconds = 0.5f;
constexpr Color Outline{14, 24, 40};
constexpr double HeldBreath = 0.3;
// The chest can't hold a legendary part still.
constexpr int Shivers = 9;
constexpr float ShiverAngle = 1.6f;
constexpr float ShiverSeconds = 0.05f;
constexpr float ScrapsFrom = 0.2f;
constexpr float UnveilSeconds = 0.25f;
// Where there was nothing to admire, the last card only has to be seen.
constexpr double AdmireSeconds = 1.6, GlanceSeconds = 0.7;
constexpr std::size_t MostListed = 5;
constexpr float TurnSeconds = 0.25f;

}

LootBoxes2* LootBoxes2::Open(const Box& lootBox, const Core::Purchasing::PurchaseElement* purchaseElement) {
    auto& managers = Core::UserService::Managers();
    // Without a box the screen takes the look of Basic, but the null is still passed on to
    // Exchange.
    const auto type = lootBox ? lootBox->LootBoxType : LootBoxType::Basic;
    std::vector<Item> rewards = managers.LootBoxesManager->Exchange(lootBox, *managers.ComputerItemsManager, *ComputerItemsDb::Instance);
    // Leaving here also guarantees that _all is never empty on an open screen; ShowSummary calls
    // back() on it without a check.
    if (rewards.empty()) {
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/popup_notspace"));
        return nullptr;
    }
    ThreadedLogger::ActionViaTryCatch([type] {
        User& user = *User::Instance;
        EventLogsAdapter::LogEvent(IAPTags::LootBoxOpened, {{"level", user.LevelData->Level()},
                                                            {"id_opened", type},
                                                            {"balance", user.Wallet->HARD.Value()},
                                                            {"session", user.Statistics->Sessions}});
    });
    auto* window = PrefabsService::OpenUI<LootBoxes2>("LootBoxes2", PrefabType::Global);
    window->Init(type, std::move(rewards), purchaseElement);
    return window;
}

void LootBoxes2::Init(LootBoxType type, std::vector<Item> rewards, const Core::Purchasing::PurchaseElement* element) {
    _type = type;
    _all = std::move(rewards);
    _purchaseElement = element;
    // All pictures are found by the kind's name. A new kind needs the four layers below, the bare
    // name for the badge, and the "-key-down" and "-lid-awake" pictures that Unlock swaps in.
    const std::string chest = "chest-" + NameOf(type);
    _open->SetSprite(chest + "-open");
    _beam->SetSprite(chest + "-beam");
    _lid->SetSprite(chest + "-lid");
    _key->SetSprite(chest + "-key");
    for (const auto& layer : {_open, _beam, _lid, _key}) layer->UseNativeSize();
    _badge->SetSprite(chest);
    _name->SetText(QuelvoLocalization::Translate("CHEST/chest_" + Text::Lower(NameOf(type)) + "_rarity"));
    ShowRays(NameOf(type));
    ShowItemsLeft();
}

void LootBoxes2::OnStart() {
    StartAnim();
    // SetWaiting disables only _nextBtn. The tapButton can be clicked at any time, so a click
    // outside a wait must change nothing.
    for (const auto& button : {tapButton, _nextBtn}) {
        button->OnClick.Add(this, [this] {
            if (_isWaiting) SetWaiting(false);
        });
    }
    skipBtn->OnClick.Add(this, &LootBoxes2::Skip);
    // Whoever is in a hurry leaves with Escape, and has everything all the same.
    Keyboard::Claim(this, [this](const Key& key) {
        // The keys press the buttons themselves, so that keyboard and pointer run the same
        // handlers. Return and Space give true even while nothing waits.
        const bool isNext = key.Name == "Return" || key.Name == "Space", isSkip = key.Name == "Escape";
        if (isSkip) skipBtn->Press();
        if (isNext && _isWaiting) _nextBtn->Press();
        return isNext || isSkip;
    });
    _nextText->SetText(QuelvoLocalization::Translate("CHEST/open"));
    SetWaiting(false);
    StartRoutine(Reveal());
}

void LootBoxes2::ShowItemsLeft() {
    // With 5 parts of which 2 are out, this shows 3 and 5. The subtraction is unsigned and relies
    // on _idx not passing the size, which Reveal's loop condition ensures.
    itemsLeft->SetText(QuelvoLocalization::Translate("CHEST/still_inside", {Readable(_all.size() - _idx), Readable(_all.size())}));
}

void LootBoxes2::SetWaiting(bool isWaiting) {
    _isWaiting = isWaiting;
    _nextBtn->SetInteractable(isWaiting);
}

// Ends in one of two ways. A tap clears _isWaiting and the routine returns at once. If the toggle
// is on and the part may come by itself, the wait is closed here and HighAutoDelay follows; a tap
// during that delay doesn't shorten it. The toggle is read again on each check, so switching it on
// in the middle of a wait works too.
Routine LootBoxes2::WaitForTap(std::string key, bool mayComeByItself) {
    _nextText->SetText(QuelvoLocalization::Translate(key));
    SetWaiting(true);
    co_await Until([this, mayComeByItself] { return !_isWaiting || (mayComeByItself && autoOpenToggle->IsOn()); });
    if (!_isWaiting) co_return;
    SetWaiting(false);
    co_await Seconds(HighAutoDelay);
}

Routine LootBoxes2::Reveal() {
    // Whoever knows what comes presses while it still falls.
    SetWaiting(true);
    // A tap during the fall clears _isWaiting, and then both the pause at the end of Appear and
    // the first WaitForTap are left out.
    co_await Appear();
    _state = OpenState::AwaitFirstTap;
    if (_isWaiting) co_await WaitForTap("CHEST/open", true);
    co_await Unlock();
    _state = OpenState::LowPhaseOpenGlow;
    bool isShowingPrize = false;
    // Nothing here advances _idx: SpawnLow and SpawnHigh do it through AddToList. A branch that
    // skipped them would show the same part for ever.
    while (_idx < _all.size()) {
        const Item item = _all[_idx];
        if (!IsHigh(TierOf(*item))) {
            SpawnLow(item);
            co_await Seconds(LowSpawnInterval);
            continue;
        }
        _state = OpenState::GateWaitingTap;
        ShowRays(std::string(Core::Extensions::GroupOf(item->Rarity)));
        // After a plain card 0.34 + 0.3 = 0.64 s have passed, just before that card starts to fade
        // at 0.65 s. A good part that is first out of the chest needs no such pause.
        if (isShowingPrize || _idx > 0) co_await Seconds(LowRest);
        _automatic->SetActive(true);
        // A legendary part ignores the toggle and comes only on a tap.
        co_await WaitForTap("CHEST/next_part", TierOf(*item) != RarityTier::Legendary);
        co_await SpawnHigh(item);
        isShowingPrize = true;
    }
    co_await Seconds(isShowingPrize ? AdmireSeconds : GlanceSeconds);
    ShowSummary();
}

Routine LootBoxes2::Appear() {
    const Vec2 place = _chest->Transform.Position();
    _chest->Transform.SetPosition(place + FallFrom);
    const Vec2 shadow = _shadow->Transform.Scale();
    _shadow->Transform.SetScale(shadow * FarShadow);
    // The shadow grows with the same time and easing as the fall, so that it is full just as the
    // chest lands.
    Tween::Scale(_shadow.Get(), shadow, FallSeconds).Ease(Easing::InCubic);
    co_await Tween::Move(_chest.Get(), place + Settle, FallSeconds).Ease(Easing::InCubic);
    AudioService::PlaySound("BoxFall1");
    const Vec2 size = _chest->Transform.Scale();
    Tween::Scale(_chest.Get(), size * Squash, SettleSeconds);
    co_await Tween::Move(_chest.Get(), place, SettleSeconds);
    Tween::Scale(_chest.Get(), size, StretchSeconds).Ease(Easing::OutBack);
    // This goes on without end and isn't awaited; Unlock stops it.
    Tween::Move(_lid->Object(), _lid->Object()->Transform.Position() + Breath, BreathSeconds).Ease(Easing::InOutSine).BackAndForth();
    if (_isWaiting) co_await Seconds(BeforeFirstTap);
}

Routine LootBoxes2::Unlock() {
    const std::string chest = "chest-" + NameOf(_type);
    // The breathing has to stop first, or it would pull at the lid's position during the flight.
    // The flight is measured from wherever the lid was at that moment, at most 4 off its place.
    Tween::KillAll(_lid->Object());
    _key->SetSprite(chest + "-key-down");
    co_await Seconds(KeyPressSeconds);
    _key->SetSprite(chest + "-key");
    AudioService::PlaySound("LootBoxOpen");
    Tween::Jump(_key->Object(), _key->Object()->Transform.Position() + KeyLeap, KeyLeapHeight, 1, KeySeconds).Ease(Easing::Linear);
    _lid->SetSprite(chest + "-lid-awake");
    Tween::Rotate(_lid->Object(), LidTurn, LidSeconds).Ease(Easing::OutBack);
    Tween::Scale(_lid->Object(), LidScale, LidSeconds);
    for (const auto& glow : _glows) Tween::To(glow.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, GlowSeconds);
    co_await Tween::Move(_lid->Object(), _lid->Object()->Transform.Position() + LidFlight, LidSeconds).Ease(Easing::OutBack);
}

// Takes the name of a box kind as well as that of a rarity group, so the theme has to know a
// "-light" colour for both.
void LootBoxes2::ShowRays(const std::string& rarity) { _rays->SetTint(Theme::FindColor(Text::Lower(rarity) + "-light")); }

void LootBoxes2::SpawnLow(const Item& item) {
    AudioService::PlaySound("MagicalOpenSfx");
    GameObject* card = Layout::Create("parts/LootCard", rewardsParent.Get());
    card->GetComponent<Image>()->SetSprite(AssetsService::GetInventoryItemRarity(item->Rarity));
    Child<Image>(*card, "Picture").SetSprite(AssetsService::GetIcon(item->ID));
    auto* group = card->GetComponent<CanvasGroup>();
    card->Transform.SetPosition(ChestMouth);
    card->Transform.SetScale({});
    // From the mouth at 940, 700 a card ends at a height of 280, somewhere between 580 and 1300
    // across.
    const Vec2 place = ChestMouth + Vec2{static_cast<float>(Random::Global().Int(-LowSpread, LowSpread)), -LowRise};
    // Growing and rising run together, then the card rests and fades. It removes itself at the
    // end, so nobody else may keep a pointer to it.
    Sequence(card)
        .Append(Tween::Scale(card, 1, LowSeconds).Ease(Easing::OutBack))
        .Join(Tween::Move(card, place, LowSeconds))
        .Wait(LowRest)
        .Append(Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 0, LowFade))
        .OnComplete([card] { card->Destroy(); });
    AddToList(item);
}

// The part is taken by value, because it is still needed after the routine has been suspended
// several times.
Routine LootBoxes2::SpawnHigh(Item item) {
    const bool isLegendary = TierOf(*item) == RarityTier::Legendary;
    // The same objects serve every prize, so the text, tint and scraps of the one before must be
    // reset first.
    _prizeText->SetAlpha(0);
    _prize->SetAlpha(1);
    _prizeIcon->SetSprite(AssetsService::GetIcon(item->ID));
    // Only its outline at first.
    _prizeIcon->SetTint(Outline);
    _scraps->SetActive(false);
    GameObject* icon = _prizeIcon->Object();
    icon->Transform.SetScale({});
    co_await Tween::Scale(icon, 1, HighSeconds).Ease(Easing::OutBack);
    if (isLegendary) co_await Shiver();
    AudioService::PlaySound("legrewardLong");
    co_await Seconds(HeldBreath);
    _scraps->SetActive(true);
    _scraps->Transform.SetScale({ScrapsFrom, ScrapsFrom});
    Tween::Scale(_scraps.Get(), 1, HighSeconds).Ease(Easing::OutBack);
    const auto write = [this](const char* name, const std::string& text) { Child<Label>(*_prizeText->Object(), name).SetText(text); };
    write("Rank", AssetsService::GetRarityName(item->Rarity));
    write("Maker", item->Manufacturer);
    write("Model", item->Model);
    write("Kind", QuelvoLocalization::Translate(Core::Databases::TranslationKeyOf(item->Category())));
    write("Points", Format("{0:N0}", item->Points));
    Child<Image>(*_prizeText->Object(), "RankTile").SetSprite(AssetsService::GetInventoryItemRarity(item->Rarity));
    // Each channel goes from the outline's value to 255: red starts at 14 and is 134 halfway. The
    // text fades in over the same time, so awaiting the text covers both.
    Tween::To(this, 0, 1, UnveilSeconds, [this](float part) {
        const auto lit = [part](std::uint8_t dark) { return static_cast<std::uint8_t>(std::lerp(static_cast<float>(dark), 255.0F, part)); };
        _prizeIcon->SetTint({lit(Outline.R), lit(Outline.G), lit(Outline.B)});
    });
    // Listed only now, since the line and the count would give the part away while it is still an
    // outline.
    AddToList(item);
    co_await Tween::To(_prizeText.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, UnveilSeconds);
}

Routine LootBoxes2::Shiver() {
    // Nine turns, left and right by 1.6, end off centre; the tenth brings the chest upright.
    // Together they take 0.5 s.
    for (int i = 0; i < Shivers; ++i) co_await Tween::Rotate(_chest.Get(), i % 2 == 0 ? ShiverAngle : -ShiverAngle, ShiverSeconds);
    co_await Tween::Rotate(_chest.Get(), 0, ShiverSeconds);
}

void LootBoxes2::AddToList(const Item& item) {
    ++_idx;
    ShowItemsLeft();
    // The oldest line makes room, so the list holds the latest five.
    if (listContent->Children().size() == MostListed) listContent->Children().front()->Destroy();
    GameObject* line = Layout::Create("parts/LootLine", listContent.Get());
    Child<Image>(*line, "Tile").SetSprite(AssetsService::GetInventoryItemRarity(item->Rarity));
    Child<Image>(*line, "Picture").SetSprite(AssetsService::GetIcon(item->ID));
    Child<Label>(*line, "Maker").SetText(item->Manufacturer);
    Child<Label>(*line, "Model").SetText(item->Model);
}

// With no free box of this kind, or no room for its parts, this screen stays and only the
// summary's buttons are refreshed. Otherwise the next screen is opened before this one begins to
// leave.
void LootBoxes2::OpenNext() {
    const Box box = Core::UserService::Managers().LootBoxesManager->GetFreeLootBox(_type);
    LootBoxes2* next = box ? Open(box, _purchaseElement) : nullptr;
    if (!next) return lootBoxGetAllReward->RefreshButtons();
    // What the player has chosen holds for all boxes in a row.
    next->autoOpenToggle->SetOnSilently(autoOpenToggle->IsOn());
    // Reveal shows the toggle only at the first good part. If it is already on, it has to be there
    // from the start, so that it can be switched off.
    next->_automatic->SetActive(autoOpenToggle->IsOn());
    EndAnim([this] { DestroyMySelf(); });
}

void LootBoxes2::Skip() {
    // Reveal must stop before the summary comes, or it would go on bringing out parts behind it.
    // Nothing is lost, as the summary gets all of _all and not just what was shown.
    StopRoutines();
    for (const char* sound : {"LootBoxOpen", "MagicalOpenSfx", "legrewardLong", "legreward"}) AudioService::StopSound(sound);
    EventLogsAdapter::LogEvent(IAPTags::LootBoxSkiped);
    ShowSummary();
}

void LootBoxes2::ShowSummary() {
    // Reveal and Skip can both arrive here; only the first gets through, so the handlers below are
    // added once.
    if (std::exchange(_state, OpenState::Finished) == OpenState::Finished) return;
    SetWaiting(false);
    Keyboard::Unclaim(this);
    ShowRays(std::string(Core::Extensions::GroupOf(_all.back()->Rarity)));
    // A skip may come before Unlock has lit these.
    for (const auto& glow : _glows) glow->SetAlpha(1);
    // The pile is there before the chest has gone.
    _stage->Interactable = _stage->BlocksPointer = false;
    // Input is cut off at once, but the stage is deactivated only after it has faded out.
    Tween::To(_stage.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 0, TurnSeconds).OnComplete([this] {
        _stage->Object()->SetActive(false);
    });
    auto* summary = lootBoxGetAllReward->GetComponent<CanvasGroup>();
    summary->SetAlpha(0);
    Tween::To(summary, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, TurnSeconds);
    lootBoxGetAllReward->OnClose.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    lootBoxGetAllReward->OnGetOneMore.Add(this, &LootBoxes2::OpenNext);
    lootBoxGetAllReward->Init(_all, _type, _purchaseElement);
}

}
