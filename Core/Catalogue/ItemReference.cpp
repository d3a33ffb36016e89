/*
 * Works out what an owned copy is from its ID, and keeps its changeable facts in AdditionalData
 * under fixed keys. The kind is derived from the ID, so an ID must be set before grease is read or
 * written. Getters check the kind of the JSON value they find and fall back to a default, so a
 * missing or odd entry doesn't throw; only the wrong category does. Sorting and equality rest on
 * the ID too.
 */
#include "Core/Catalogue/ItemReference.h"

#include "engine/values/Exception.h"
#include "engine/values/Number.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat::Core {

using Databases::ItemCategory;

namespace {

// These keys are written out with AdditionalData. Under a changed key, values stored earlier would
// no longer be found.
constexpr std::string_view TG_AMMOUNT_KEY = "tg_amount";
constexpr std::string_view APPLIED_TG_KEY = "applied_tg";
constexpr std::string_view ORDER_KEY = "order_id";
constexpr std::string_view USED_KEY = "used";

void CheckIsGrease(const ComputerItemReference& reference) {
    if (reference.Category() != ItemCategory::ThermalGrease) throw ArgumentException("Wrong reference. Should be Thermal Grease");
}

void CheckIsProcessor(const ComputerItemReference& reference) {
    if (reference.Category() != ItemCategory::CPU) throw ArgumentException("Wrong reference. Should be CPU");
}

}

// Stamps the grease with the server time of this call.
AppliedThermalGreaseData AppliedThermalGreaseData::Create(float amount, std::string tgDbId) {
    return {amount, std::move(tgDbId), ServerTime::Now()};
}

// Cuts the ID before its second dash: "cpu-12-0345" has dashes at 3 and 6, which gives "cpu-12".
// The first dash may be neither the first nor the last character. The view points into ID, so it
// must not outlive the reference or a change of its ID.
std::string_view ItemReference::DatabaseID() const {
    const std::size_t first = ID.find('-');
    if (first == std::string::npos || first == 0 || first == ID.size() - 1) throw Exception("ID format is invalid: No first dash found.");
    const std::size_t second = ID.find('-', first + 1);
    if (second == std::string::npos) throw Exception("ID format is invalid: No second dash found.");
    return std::string_view(ID).substr(0, second);
}

void ComputerItemReference::SetParent(std::string parentID, int slot) {
    Parent = std::move(parentID);
    Slot = slot;
}

// A tube without a stored number counts as full, so a new one needs no entry.
float ComputerItemReference::GetTGAmount() const {
    CheckIsGrease(*this);
    const JsonValue* amount = AdditionalData.Find(TG_AMMOUNT_KEY);
    return amount && amount->Kind() == JsonKind::Number ? amount->As<float>() : 1;
}

void ComputerItemReference::SetTGAmount(float amount) {
    CheckIsGrease(*this);
    // Rounded before it is stored, so GetTGAmount may return a slightly different number from the
    // one given.
    AdditionalData[TG_AMMOUNT_KEY] = Number::RoundToEven(amount, 4);
}

AppliedThermalGreaseData ComputerItemReference::GetAppliedTG() const {
    CheckIsProcessor(*this);
    const JsonValue* grease = AdditionalData.Find(APPLIED_TG_KEY);
    AppliedThermalGreaseData data;
    // Goes through JSON text to fill the struct. Without a stored object the data keeps its
    // default values.
    if (grease && grease->Kind() == JsonKind::Object) FromJson(ToJson(*grease), data);
    return data;
}

void ComputerItemReference::SetAppliedTG(const AppliedThermalGreaseData& grease) {
    CheckIsProcessor(*this);
    AdditionalData[APPLIED_TG_KEY] = grease;
}

std::string ComputerItemReference::GetOrderId() const {
    const JsonValue* orderId = AdditionalData.Find(ORDER_KEY);
    return orderId && orderId->Kind() == JsonKind::Text ? orderId->Text() : std::string();
}

void ComputerItemReference::SetOrderId(const std::string& orderId) { AdditionalData[ORDER_KEY] = orderId; }
// Takes the whole entry away, after which GetOrderId returns an empty text and IsOrderPart is
// false.
void ComputerItemReference::RemoveIsOrderPart() { AdditionalData.Remove(ORDER_KEY); }

// The presence of the key decides, not its value: even a stored false would count as used.
bool ComputerItemReference::IsPartUsed() const { return AdditionalData.Contains(USED_KEY); }
void ComputerItemReference::SetPartUsed() { AdditionalData[USED_KEY] = true; }

void ComputerItemReference::ReadJson(const JsonView& json) {
    json.ReadMembers(*this);
    // Called only for its exception; the result isn't needed.
    DatabaseID();
}

std::weak_ordering ComputerItemReference::operator<=>(const ComputerItemReference& other) const {
    if (ID == other.ID) return std::weak_ordering::equivalent;
    // False sorts before true, so the reference with an empty ID comes after the other.
    if (ID.empty() || other.ID.empty()) return ID.empty() <=> other.ID.empty();
    const auto order = Databases::ItemsIDPrefix::GetOrderById(ID) <=> Databases::ItemsIDPrefix::GetOrderById(other.ID);
    // Within one kind the whole ID decides, so two different IDs never compare as equivalent, in
    // line with operator==.
    return order != 0 ? order : ID <=> other.ID;
}

}
