/*
 * Shows one computer as a set of cards and draws an animated line from each card to its part in
 * the picture. Open hands out a single shared window, and Init stores the computer, fills the
 * cards and starts a routine that adds the lines a little later. The helpers read the stored
 * computer, so they work only after Init has set it. A click on a card leads either to the
 * specification of its part or to a list of all parts of its kind.
 */
#include "screens/building/overview/ComputerOverview.h"

#include "Core/Mining/MiningMath.h"
#include "engine/ui/Theme.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/ItemSpecification.h"

namespace Wirecat {

using Core::Databases::ComputerItemsDb;
using Core::Databases::ComputerItems::Motherboard;
namespace ComputerExtensions = Core::ComputerSystem::ComputerExtensions;
namespace MiningMath = Core::UserSystem::Mining::MiningMath;

namespace {

// The window has come in by then.
constexpr float ShowSeconds = 0.25f;
// The three steps of a line, played one after another: its start, the line itself, its end mark.
// Together they take 0.54 seconds.
constexpr float StartSeconds = 0.12f;
constexpr float LineSeconds = 0.3f;
constexpr float EndSeconds = 0.12f;
// Eight bright lines would hide the parts that they lead to, so only that of the card under the pointer is.
// With the empty rims of its picture.
constexpr float LineThickness = 7;
constexpr float FaintLine = 0.5f;

// The place on a part at which its line ends, by fractions of its picture. What lies below another part is pointed at beside that.
Vec2 PointOn(Core::Databases::ItemCategory category) {
    // Fractions may lie outside 0 to 1 to point beside the picture: for a CPU drawn 100 by 40, the
    // point is (-36, 60).
    switch (category) {
    case Core::Databases::ItemCategory::CPU:
        return {-0.36f, 1.5f};
    case Core::Databases::ItemCategory::Motherboard:
        return {0.95f, 0.06f};
    case Core::Databases::ItemCategory::GPU:
        return {0.32f, 0.62f};
    case Core::Databases::ItemCategory::Cooler:
        return {0.3f, 0.3f};
    default:
        return {0.5f, 0.5f};
    }
}

}

ComputerOverview* ComputerOverview::Open() {
    if (!_instance) _instance = PrefabsService::OpenUI<ComputerOverview>("ComputerOverview", PrefabType::Global);
    return _instance.Get();
}

void ComputerOverview::OnCreate() {
    closeBtn->OnClick.Add(this, [this] {
        // Cleared before the window goes, so that the next Open makes a new one. The check keeps a
        // window from clearing a reference to another.
        if (_instance == this) _instance = nullptr;
        RmDropFromPool();
    });
    for (const Ref<OverviewItemView>& card : computerItems) card->OnClick.Add(this, &ComputerOverview::OnCardClick);
}

void ComputerOverview::Init(const Computer& pc) {
    // Must come first, since GetItems and GetSlotsCountByCategory below read it.
    _pc = pc;
    rawImage->RenderComputer(pc);
    const auto cases = GetItems(ItemCategory::Case);
    _name->SetText(cases.empty() ? "" : cases.front()->Model);
    pcPower->SetScore(*pc);
    pcWatage->SetText(Readable(ComputerExtensions::GetPowerConsumption(*pc)));
    pcMiningPerMinute->SetText(Format("{0:N0}", MiningMath::ProfitOf(ComputerExtensions::GetTotalScore(*pc).Points)));
    _miningTime->SetText(QuelvoLocalization::Translate("BUILDING_MENU/in_hours", {Readable(MiningMath::CycleHours)}));
    for (const Ref<OverviewItemView>& card : computerItems)
        card->Init(GetItems(card->Category()), GetSlotsCountByCategory(card->Category()));
    itemsShorOverview->Object()->SetActive(false);
    // Init can run again on an open window. The old lines go, and a routine still waiting is
    // stopped, or it would draw a second set.
    linesRoot->DestroyChildren();
    _highlighting.Stop();
    _highlighting = StartRoutine(HighlightAllCategories());
}

std::vector<OverviewItemView::Item> ComputerOverview::GetItems(ItemCategory category) const {
    auto parts = _pc->GetItemReferences(category);
    // Ordered by slot, with parts of equal slot left in their order. The cards rely on this when
    // they choose between equally rare parts.
    std::ranges::stable_sort(parts, {}, &Core::ComputerItemReference::Slot);
    std::vector<OverviewItemView::Item> items;
    for (const auto& part : parts) items.push_back(ComputerItemsDb::Instance->GetItem(*part));
    return items;
}

int ComputerOverview::GetSlotsCountByCategory(ItemCategory category) const {
    const auto boards = GetItems(ItemCategory::Motherboard);
    // Without a board, or when the item isn't a Motherboard, each kind counts as having one slot,
    // so no card shows a counter.
    const auto* board = boards.empty() ? nullptr : dynamic_cast<const Motherboard*>(boards.front().get());
    if (!board) return 1;
    switch (category) {
    case ItemCategory::RAM:
        return board->Slots.RAM;
    case ItemCategory::GPU:
        return board->Slots.GPU;
    case ItemCategory::Drive:
        // Both kinds of connector take drives: 4 SATA and 2 M2 make 6 places.
        return board->Slots.SATA + board->Slots.M2;
    default:
        return 1;
    }
}

void ComputerOverview::OnCardClick(const OverviewItemView& card) {
    // The counter depends on slots, not parts, so a single part on a board with several slots
    // still opens the list. A card without parts can't be clicked, so Shown isn't null here.
    if (!card.HasCounter()) return ItemSpecification::Open()->Set(card.Shown());
    // The list comes in from the half of the window in which the card lies; both centres are taken
    // in root coordinates.
    const bool isLeft = card.Object()->Transform.RootRect().Center().X < Object()->Transform.RootRect().Center().X;
    itemsShorOverview->ShowItems(GetItems(card.Category()), isLeft);
}

Routine ComputerOverview::HighlightAllCategories() {
    // HighlightPart reads positions once, so lines drawn while the window still moves would end in
    // the wrong places.
    co_await Seconds(ShowSeconds);
    for (const Ref<OverviewItemView>& card : computerItems) HighlightPart(*card);
}

std::optional<Vec2> ComputerOverview::FindPart(ItemCategory category) const {
    const VisualPCBuilder::Visual* first = nullptr;
    for (const auto& visual : rawImage->Builder()->Items()) {
        // Kinds are matched by shared bits. Of the matching parts that have a picture the lowest
        // slot wins: slots 2, 0 and 1 give 0.
        if (visual.Handler && visual.Item->Category() & category && (!first || visual.Item->Slot < first->Item->Slot)) first = &visual;
    }
    if (!first) return std::nullopt;
    const Transform& picture = first->Handler->Picture().Object()->Transform;
    return picture.ToRoot() * (picture.Size() * PointOn(category));
}

void ComputerOverview::HighlightPart(const OverviewItemView& card) {
    const auto part = card.Category() == ItemCategory::Case ? std::nullopt : FindPart(card.Category());
    if (!part) return;
    // Both ends are known in root coordinates, but the line is a child of linesRoot and is placed
    // in that one's own.
    const Affine toLines = linesRoot->Transform.ToRoot().Inverse();
    const Vec2 from = toLines * card.LineStart()->Transform.RootPosition(), to = toLines * *part, way = to - from;

    GameObject* line = GameObject::Create(card.Object()->Name + " Line", linesRoot.Get());
    auto* stroke = line->AddComponent<Image>();
    stroke->BlocksPointer = false;
    stroke->SetSprite("end-line");
    stroke->SetTint(Theme::FindColor("text").WithAlpha(FaintLine));
    card.GetComponent<Button>()->OnStateChange.Add(
        stroke, [stroke](Control::State state) { stroke->SetAlpha(state == Control::State::Normal ? FaintLine : 1); });
    // The pivot at the middle of the left end makes the line turn and grow from the card. A way of
    // (30, 40) gives a width of 50 and an angle of about 53 degrees; the scale of 0 in X hides it
    // until its turn.
    line->Transform.SetPivot({0, 0.5f});
    line->Transform.SetSizeDelta({way.Length(), LineThickness});
    line->Transform.SetPosition(from);
    line->Transform.SetRotation(std::atan2(way.Y, way.X) * 180 / std::numbers::pi_v<float>);
    line->Transform.SetScale({0, 1});

    GameObject* end = GameObject::Create(card.Object()->Name + " Part", linesRoot.Get());
    auto* mark = end->AddComponent<Image>();
    mark->BlocksPointer = false;
    mark->SetSprite("end-mark");
    mark->UseNativeSize();
    end->Transform.SetPosition(to);
    end->Transform.SetScale({});

    card.LineStart()->Transform.SetScale({});
    Sequence(line)
        .Append(Tween::Scale(card.LineStart(), 1, StartSeconds))
        .Append(Tween::Scale(line, {1, 1}, LineSeconds))
        .Append(Tween::Scale(end, 1, EndSeconds).Ease(Easing::OutBack));
}

}
