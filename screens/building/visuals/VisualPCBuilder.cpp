/*
 * Keeps _visualPC, the list of shown parts and their pictures, in step with a computer. Spawn asks
 * FindDestination for a place, lets CreateVisual build the picture under it, and adds both to the
 * list. Except for the case, places belong to parts that are already listed, so a part that
 * carries others has to come before them. SetPC fills the list either at once through Check or
 * piece by piece through the SpawnItems routine, and InsertItem and RemoveItem may change it while
 * that routine waits.
 */
#include "screens/building/visuals/VisualPCBuilder.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "engine/draw/Canvas.h"
#include "engine/values/Format.h"
#include "engine/values/Log.h"
#include "foundation/time/TimeService.h"
#include "foundation/ui/AudioService.h"
#include "foundation/widgets/Dust.h"
#include "screens/building/visuals/ItemActionsAnimation.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using Core::Databases::ComputerItemsDb;

namespace {

// What a part looks like that nobody has drawn.
const std::map<Core::Databases::ItemCategory, const char*> DefaultByCategory{
    {Core::Databases::ItemCategory::Case, "CS-00U"},   {Core::Databases::ItemCategory::Motherboard, "MB-01U"},
    {Core::Databases::ItemCategory::CPU, "CP-00R"},    {Core::Databases::ItemCategory::RAM, "RM-00N"},
    {Core::Databases::ItemCategory::GPU, "GP-009"},    {Core::Databases::ItemCategory::SATA, "ST-00F"},
    {Core::Databases::ItemCategory::Cooler, "CL-002"}, {Core::Databases::ItemCategory::PowerSupply, "PS-02A"},
    {Core::Databases::ItemCategory::M2, "M2-01C"}};

// How much lower the nearest foot of a case is seen than the far left one.
constexpr float FeetDepth = 77;
constexpr float PauseBetweenParts = 0.05f;
constexpr Color Refused{0xFF, 0x8A, 0x84};

// Where the corner of a case's picture lies: it stands on its feet, however high it is.
Vec2 CornerOf(const Picture& pcCase) { return {-pcCase.Pivot.X, FeetDepth - pcCase.Size.Y}; }

}

void VisualPCBuilder::Prepare(const Computer& computer) {
    Canvas& canvas = *Canvas::Instance;
    for (const Reference& part : computer.Items) {
        const std::string seated = AssetsService::GetSeatedPart(std::string(part->DatabaseID()));
        if (!canvas.Has(seated)) continue;
        // With its cables and its light, and whatever else stands before and behind it.
        canvas.Prepare(seated);
        for (const ScenePlace& layer : canvas.Scene(seated)) {
            if (canvas.Has(layer.Picture)) canvas.Prepare(canvas.Find(layer.Picture));
        }
    }
}

// The old routine is stopped first, so that two of them never fill the list together. Check also
// drops pictures that don't belong to the computer, but SpawnItems only adds, so to show a
// different computer with animation, call Clear before.
void VisualPCBuilder::SetPC(std::shared_ptr<const Computer> computer, bool skipAnimation) {
    _spawning.Stop();
    Prepare(*computer);
    if (skipAnimation)
        Check(*computer);
    else
        _spawning = StartRoutine(SpawnItems(std::move(computer)));
}

// The pointer is taken by value, so the routine itself keeps the computer alive across its pauses.
// After each pause the search starts again from the first part, because an iterator into Items
// might not survive a change made meanwhile.
Routine VisualPCBuilder::SpawnItems(std::shared_ptr<const Computer> computer) {
    std::set<std::string> tried;
    for (;;) {
        // The player may have changed it meanwhile.
        const auto next = std::ranges::find_if(
            computer->Items, [&](const Reference& part) { return Find(part) == _visualPC.end() && !tried.contains(part->ID); });
        if (next == computer->Items.end()) co_return;
        // A part that finds no place never enters _visualPC. Without this note it would be picked
        // again forever, and without a pause, as only a successful Spawn waits. It also keeps a
        // part that was shown and then taken out from coming back by itself.
        tried.insert((*next)->ID);
        if (Spawn(*next, false)) co_await Seconds(PauseBetweenParts);
    }
}

void VisualPCBuilder::Clear() {
    // Stopped before the list is emptied, or the routine would go on filling it.
    _spawning.Stop();
    TurnOffHighlight();
    for (const Visual& visual : _visualPC) {
        if (visual.Handler) visual.Handler->Object()->Destroy();
    }
    _visualPC.clear();
    if (_noCase) _noCase->SetActive(true);
}

// Parts are compared by ID, so one that the routine or an earlier call has already brought in is
// not shown twice.
void VisualPCBuilder::InsertItem(const Reference& reference, bool skipAnimation) {
    if (Find(reference) == _visualPC.end()) Spawn(reference, skipAnimation);
}

void VisualPCBuilder::RemoveItem(const Reference& reference) {
    const auto found = Find(reference);
    if (found == _visualPC.end()) return;
    // A copy, since erasing invalidates the iterator while the handler is still needed when the
    // animation ends.
    const Visual visual = *found;
    // The entry goes at once and the picture only after its animation. Meanwhile FindIn already
    // reports the slot as free, and the same part can be inserted again with a new picture.
    _visualPC.erase(found);
    if (_noCase && reference->Category() == ItemCategory::Case) _noCase->SetActive(true);
    if (visual.Handler) visual.Handler->GetComponent<ItemActionsAnimation>()->Remove([visual] { visual.Handler->Object()->Destroy(); });
}

void VisualPCBuilder::RefuseItem(const std::string& id, int slot, ItemCategory obstacle) {
    const auto inTheWay =
        std::ranges::find_if(_visualPC, [&](const Visual& visual) { return visual.Handler && visual.Item->Category() == obstacle; });
    // Holds the handler and not the iterator, because this may run after _visualPC has changed. If
    // no part of the obstacle's category is shown, nothing blinks.
    const auto accuse = [visual = inTheWay == _visualPC.end() ? nullptr : inTheWay->Handler] {
        if (visual) visual->Blink(Refused);
    };
    GameObject* destination = FindDestination(Core::Databases::ItemsIDPrefix::GetCategoryById(id), slot);
    // This picture is never added to _visualPC, so neither Items nor FindDestination knows of it;
    // it lives only until the second callback below destroys it.
    const Ref<ItemVisualPlacementHandler> visual = destination ? CreateVisual(id, destination) : nullptr;
    // With no place or no picture to animate, the obstacle blinks right away, and there is no
    // sound.
    if (!visual) return accuse();
    AudioService::PlaySound("PC_Detail_Jam");
    visual->GetComponent<ItemActionsAnimation>()->Refuse(
        [=] {
            visual->GetComponent<Sprite>()->SetTint(Refused);
            accuse();
        },
        [visual] { visual->Object()->Destroy(); });
}

// A picture stays only if its part is still in the computer and it hangs in the very place that
// FindDestination gives now. A part that was moved from slot 0 to slot 1 is therefore destroyed
// here and built anew by the last loop.
void VisualPCBuilder::Check(const Computer& computer) {
    const auto isThere = [&](const Visual& visual) {
        const auto part = std::ranges::find(computer.Items, visual.Item->ID, &Core::ComputerItemReference::ID);
        return part != computer.Items.end() && visual.Handler &&
               visual.Handler->Object()->Parent() == FindDestination((*part)->Category(), (*part)->Slot);
    };
    // The index moves on only past entries that stay, since erasing shifts the next one into the
    // same position. Once a part that carries others is gone, FindDestination no longer offers its
    // places, so parts listed after it that sat in them are dropped in their turn.
    for (std::size_t i = 0; i < _visualPC.size();) {
        if (isThere(_visualPC[i])) {
            i++;
            continue;
        }
        if (_visualPC[i].Handler) _visualPC[i].Handler->Object()->Destroy();
        _visualPC.erase(_visualPC.begin() + static_cast<std::ptrdiff_t>(i));
    }
    // Pictures that were kept are skipped by InsertItem. The others come in the order of Items,
    // and each needs its carrier to be there by then.
    for (const Reference& part : computer.Items) InsertItem(part, true);
}

bool VisualPCBuilder::Spawn(const Reference& reference, bool skipAnimation) {
    const ItemCategory category = reference->Category();
    GameObject* destination = FindDestination(category, reference->Slot);
    ItemVisualPlacementHandler* visual = destination ? CreateVisual(std::string(reference->DatabaseID()), destination) : nullptr;
    if (!visual) {
        // Only the missing place is reported here; CreateVisual has already logged a missing
        // picture.
        if (!destination) Log::Warning("Could not find destination for: " + NameOf(category) + " '" + reference->ID + "'");
        return false;
    }
    if (category == ItemCategory::Case) {
        const Picture& front = *visual->Picture().Shown();
        // The pivot cancels out sideways, so the case always stands at X 0. For a picture 500 high
        // with its pivot at Y 450, Y becomes 77 - 500 + 450 = 27.
        visual->Object()->Transform.SetPosition(CornerOf(front) + front.Pivot);
        if (_noCase) _noCase->SetActive(false);
    }
    // Listed before the animation starts, so the next part can already find its place in this one.
    _visualPC.push_back({reference, visual});
    visual->GetComponent<ItemActionsAnimation>()->Insert([this, visual = Ref(visual)] { Puff(*visual); }, skipAnimation);
    return true;
}

ItemVisualPlacementHandler* VisualPCBuilder::CreateVisual(const std::string& id, GameObject* parent) const {
    // A saved game may name parts that no longer exist.
    const auto item = (*ComputerItemsDb::Instance)[id];
    ItemVisualPlacementHandler* visual = item ? ItemVisualPlacementHandler::Create(id, parent) : nullptr;
    // The category is read from the ID and not from the item, so it is known even for a part that
    // the catalogue doesn't have.
    const ItemCategory category = Core::Databases::ItemsIDPrefix::GetCategoryById(id);
    if (!visual) {
        Log::Error(NameOf(category) + " '" + id + "' not found");
        // Reached both by an ID missing from the catalogue and by one for which no picture could
        // be created. A memory module then shows as "RM-00N"; a category without an entry, such as
        // ThermalGrease, gives null.
        const auto usual = DefaultByCategory.find(category);
        if (usual == DefaultByCategory.end()) return nullptr;
        visual = ItemVisualPlacementHandler::Create(usual->second, parent);
    }
    // Spawn, RemoveItem and RefuseItem use this component without checking for it, so every
    // picture made here needs it, the usual ones included.
    if (visual) visual->Object()->AddComponent<ItemActionsAnimation>();
    return visual;
}

// The first listed part that has places for the category decides alone: if it lacks the slot, the
// answer is null and no other part is asked. Whether the place is taken plays no role, as Check
// and PlaceOf also look for places in use. For a case the slot is ignored.
GameObject* VisualPCBuilder::FindDestination(ItemCategory category, int slot) const {
    if (category == ItemCategory::Case) return _caseParent.Get();
    for (const Visual& visual : _visualPC) {
        if (!visual.Handler || !visual.Handler->ContainsForCategory(category)) continue;
        GameObject* place = visual.Handler->Place(category, slot);
        if (!place) Log::Error(Format("Slot with index {0} for {1} not found", slot, NameOf(category)));
        return place;
    }
    return nullptr;
}

std::vector<VisualPCBuilder::Visual>::iterator VisualPCBuilder::Find(const Reference& reference) {
    return std::ranges::find(_visualPC, reference->ID, [](const Visual& visual) { return visual.Item->ID; });
}

const ItemVisualPlacementHandler* VisualPCBuilder::FindIn(ItemCategory category, int slot) const {
    const auto found = std::ranges::find_if(_visualPC, [&](const Visual& visual) {
        return visual.Handler && visual.Item->Category() == category && visual.Item->Slot == slot;
    });
    return found == _visualPC.end() ? nullptr : found->Handler.Get();
}

void VisualPCBuilder::Highlight(ItemCategory category, int slot) {
    if (category == ItemCategory::Case) return TurnOffHighlight();
    const auto* part = FindIn(category, slot);
    // The highlighter gets either the part in the slot or, when that is free, the empty place, but
    // never both. The place may be null too, if nothing that is shown offers it.
    _categoriesHighlighter.HighLight(category, part, part ? nullptr : FindDestination(category, slot));
}

Rect VisualPCBuilder::PlaceOf(ItemCategory category, int slot) const {
    const GameObject* place = FindDestination(category, slot);
    if (!place) return {};
    const auto* part = FindIn(category, slot);
    // A free slot is measured by the picture of an empty seat of its category, so it has a size
    // before any part sits there.
    const Picture& picture = part ? *part->Picture().Shown() : Canvas::Instance->Find("seat-free-" + NameOf(category));
    // The part itself may still be on its way.
    const Vec2 corner = part && category == ItemCategory::Case ? CornerOf(picture) : Vec2{} - picture.Pivot;
    const Affine toRoot = place->Transform.ToRoot();
    // Two opposite corners are enough as long as the transform only shifts and scales. With a
    // corner at (-10, -20), a size of 40 by 60, and a transform that doubles and then adds 100,
    // they land on (80, 60) and (160, 180), which gives a rectangle 80 wide and 120 high.
    const Vec2 first = toRoot * corner, last = toRoot * (corner + picture.Size);
    return {first.X, first.Y, last.X - first.X, last.Y - first.Y};
}

// The callback gets the live list as it is at the time of the call, with whatever came or went
// during the wait. Whoever wants to keep it must copy it, since the next insertion or removal
// changes it.
void VisualPCBuilder::GetItems(std::function<void(const std::vector<Visual>&)> use) {
    if (!_spawning.IsRunning()) return use(_visualPC);
    TimeService::WaitUntil([this] { return !_spawning.IsRunning(); }, [this, use = std::move(use)] { use(_visualPC); }, this);
}

void VisualPCBuilder::Puff(const ItemVisualPlacementHandler& visual) const {
    const Picture& picture = *visual.Picture().Shown();
    const Vec2 corner = Vec2{} - picture.Pivot;
    Dust::Puff(visual.Object()->Parent(), {corner.X, corner.Y, picture.Size.X, picture.Size.Y});
}

}
