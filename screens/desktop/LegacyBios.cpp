/*
 * Shows the computer's parts as pages of facts, beside values that can be stepped up and down.
 * When ContentFiller is enabled it gives each line a page for every part found in the catalogue;
 * turning a page passes its index to InitOverclockElements, which sets the values to that part.
 * ContentController shows one page at a time and colours its tab.
 */
#include "screens/desktop/LegacyBios.h"

#include "Core/Catalogue/CPU.h"
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/GPU.h"
#include "Core/Catalogue/RAM.h"
#include "engine/scene/Child.h"
#include "engine/ui/Image.h"
#include "engine/values/Number.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using namespace Core::ComputerSystem;
using namespace Core::Databases;
using ItemsDataParser::ParseDataType;

namespace {

constexpr Color Chosen{0x33, 0xE0, 0x7A}, Other{0x0E, 0x2A, 0x1A}, Dark{0x06, 0x14, 0x0C};
// A sum of steps misses its end by a hair.
constexpr float Hair = 1e-4f;
constexpr float VoltageStep = 0.01f;

}

void OverclockElement::OnStart() {
    if (nextButton) OnPress(nextButton, this, [this] { AddValue(); });
    if (previousButton) OnPress(previousButton, this, [this] { DecreaseValue(); });
}

void OverclockElement::InitItem(const Computer::Reference& itemRef) {
    // The limits come first, since the lowest value is what is shown if nothing is stored or the
    // stored text is no number.
    SetLimits(itemRef);
    _value = minChangeValue;
    // Values that were set in the old BIOS, before the new one existed.
    if (const JsonValue* stored = itemRef->AdditionalData.Find(NameOf(type) + "_overclock"))
        _value = Number::Parse<float>(stored->Text()).value_or(_value);
    UpdateInfo();
}

void OverclockElement::SetLimits(const Computer::Reference& itemRef) {
    const auto item = (*ComputerItemsDb::Instance)[itemRef->DatabaseID()];
    // Only the step and the unit are set here; the lowest and highest voltage stay as the fields
    // have them.
    if (type == ParseDataType::_powerConsumption) {
        stepValue = VoltageStep;
        valuePrefix = " V";
        return;
    }
    // Lets the value go past the boost clock by a fixed amount. A processor with 3600 and a boost
    // of 4600 goes from 3600 to 5100 in steps of 100.
    const auto set = [this](float step, auto lowest, auto highest, float beyond) {
        stepValue = step;
        minChangeValue = static_cast<float>(lowest.MHz());
        maxChangeValue = static_cast<float>(highest.MHz()) + beyond;
    };
    valuePrefix = " MHz";
    const bool isCore = type == ParseDataType::CoreClock;
    if (const auto* cpu = dynamic_cast<const ComputerItems::CPU*>(item.get())) set(100, cpu->CoreClock, cpu->BoostClock, 500);
    if (const auto* card = dynamic_cast<const ComputerItems::GPU*>(item.get()))
        isCore ? set(50, card->CoreClock, card->BoostClock, 200) : set(50, card->MemoryClock, card->MemoryBoostClock, 500);
    if (const auto* module = dynamic_cast<const ComputerItems::RAM*>(item.get()))
        set(100, module->MemoryClock, module->MemoryBoostClock, 500);
}

void OverclockElement::Step(float by) {
    _value += by;
    UpdateInfo();
}

void OverclockElement::UpdateInfo() const {
    info->SetText(ReadableAmount(Format("{0}", _value) + valuePrefix));
    // A button is shown only if a whole step still fits. Without the hair, going from 1.29 to a
    // limit of 1.3 could come out just above it and hide the button one step early.
    if (nextButton) nextButton->Object()->SetActive(_value + stepValue <= maxChangeValue + Hair);
    if (previousButton) previousButton->Object()->SetActive(_value - stepValue >= minChangeValue - Hair);
}

void ContentFiller::OnEnable() {
    if (!MonitorController::Instance) return;
    const Computer& computer = *MonitorController::Instance->Session()->Computer();
    for (const auto* field : Object()->GetComponentsInChildren<ContentField>(true)) {
        auto* line = field->GetComponent<InfoLine>();
        line->ClearInfo();
        std::vector<ItemsDataParser::Item> items;
        for (const auto& reference : computer.GetItemReferences(field->Category)) {
            if (auto item = (*ComputerItemsDb::Instance)[reference->DatabaseID()]) items.push_back(std::move(item));
        }
        // A kind of which there is no part leaves its line cleared.
        if (items.empty()) continue;
        for (const std::string& text : ItemsDataParser::DataParseList(field->ParseData, items))
            line->AddInfoLine(text, [this](int index) { InitOverclockElements(index); });
    }
    // ClearInfo has put the lines back to their first page, so the values start with the first
    // part too.
    InitOverclockElements(0);
}

void ContentFiller::InitOverclockElements(int index) const {
    // The first field below decides which kind of part the values belong to, whichever line was
    // turned.
    const auto* first = Object()->GetComponentInChildren<ContentField>(true);
    const auto parts = MonitorController::Instance->Session()->Computer()->GetItemReferences(first->Category);
    // Also covers a computer without such a part; the values then stay as they were.
    if (index >= std::ssize(parts)) return;
    for (auto* element : Object()->GetComponentsInChildren<OverclockElement>(true)) element->InitItem(parts[index]);
}

void ContentController::OnStart() {
    for (GameObject* tab : _tabs->Children()) OnPress(tab->GetComponent<Button>(), this, [this, tab] { ActivateContent(tab->Index()); });
    ActivateContent(0);
}

void ContentController::ActivateContent(std::size_t page) const {
    for (GameObject* tab : _tabs->Children()) {
        const bool isChosen = tab->Index() == page;
        tab->GetComponent<Image>()->SetTint(isChosen ? Chosen : Other);
        Child<Label>(*tab, "Caption").SetTint(isChosen ? Dark : Chosen);
    }
    // Tabs and pages belong together by their index alone, so both must be in the same order.
    for (GameObject* each : _pages->Children()) each->SetActive(each->Index() == page);
}

}
