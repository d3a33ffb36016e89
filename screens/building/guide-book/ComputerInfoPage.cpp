/*
 * Fills the guide book's page about the computer on the bench. Both triggers, the page being shown
 * and the computer changing while it is open, lead to InitComponentsInfo, which builds the rows
 * anew from ComponentInfo::Describe and does not patch single ones. UpdateStats then writes score,
 * mining and power, and the picture is drawn last.
 */
#include "screens/building/guide-book/ComputerInfoPage.h"

#include "Core/Computer/ComputerExtensions.h"
#include "Core/Mining/MiningMath.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/building/BuildingUIController.h"
#include "screens/building/guide-book/ComponentInfo.h"
#include "screens/building/guide-book/GuideBook.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using Core::Databases::ComputerItemsDb;
using Core::Databases::ItemCategory;
namespace ComputerExtensions = Core::ComputerSystem::ComputerExtensions;
namespace MiningMath = Core::UserSystem::Mining::MiningMath;

namespace {

constexpr const char* Enough = "#23886A";
constexpr const char* TooMuch = "#C4302F";

void Write(GameObject& line, std::string_view label, const std::string& text) { Child<Label>(line, label).SetText(text); }

}

void ComputerInfoPage::OnCreate() {
    GetComponent<GuideBookCategooryInfo>()->OnShown.Add(this, &ComputerInfoPage::InitComponentsInfo);
    // Updated only while the page is open; OnShown does the rest.
    if (auto* bench = BuildingUIController::Instance.Get()) {
        // If there is no bench when the page is created, nothing is listened to, and the page is
        // brought up to date by OnShown alone.
        bench->GetCurrentPC().OnComputerChanged.Add(this, [this] {
            if (IsActive()) InitComponentsInfo();
        });
    }
}

void ComputerInfoPage::InitComponentsInfo() {
    const auto* bench = BuildingUIController::Instance.Get();
    // Without a bench a newly made computer is used, so the code below needs no test for null.
    const auto computer = bench ? bench->GetCurrentPC().Computer() : std::make_shared<Core::ComputerSystem::Computer>();
    const auto blocks = ComponentInfo::Describe(*computer, *ComputerItemsDb::Instance);
    infoPanel->SetActive(!blocks.empty());
    noItemsPanel->SetActive(blocks.empty());
    // The old rows go first, or each refresh would add another set below them.
    componentsContent->DestroyChildren();
    for (const ComponentInfo::Block& block : blocks) {
        GameObject* head = Layout::Create("parts/SheetHead", componentsContent.Get());
        Write(*head, "Name", QuelvoLocalization::Translate(TranslationKeyOf(block.Category)));
        Child<Image>(*head, "Sign").SetSprite(AssetsService::GetCategoryIcon(block.Category));
        for (const ComponentInfo::Row& row : block.Rows) {
            GameObject* line = Layout::Create("parts/SheetLine", componentsContent.Get());
            Write(*line, "Title", row.Title);
            // Values of 16 and 64 become "16 / 64"; with an empty first value the second stands
            // alone. A card's name has neither, so its value is blank.
            Write(*line, "Value", row.Value1.empty() ? row.Value2 : row.Value1 + " / " + row.Value2);
        }
    }
    // Without blocks the stat texts keep what they last said, but the picture is still drawn.
    if (!blocks.empty()) UpdateStats(*computer);
    _picture->RenderComputer(computer);
}

void ComputerInfoPage::UpdateStats(const Core::ComputerSystem::Computer& computer) const {
    const auto score = ComputerExtensions::GetTotalScore(computer);
    scoreText->SetText(score.Text);
    miningText->SetText(Format("{0:N0} / {1} h", MiningMath::ProfitOf(score.Points), MiningMath::CycleHours));
    const auto drawn = static_cast<std::int64_t>(ComputerExtensions::GetPowerConsumption(computer).Watts);
    const auto supply = computer.GetItemReference(ItemCategory::PowerSupply);
    // The result is null if there is no supply, if the database does not know it, or if the item
    // is of another type. The wattage given then counts as 0.
    const auto item = std::dynamic_pointer_cast<const Core::Databases::ComputerItems::PowerSupply>(
        supply ? (*ComputerItemsDb::Instance)[*supply] : nullptr);
    const auto given = static_cast<std::int64_t>(item ? item->Wattage.Watts : 0);
    // With 450 W drawn and 400 W given the first number is in the TooMuch colour; at exactly 450 W
    // given it is in Enough. The no-break spaces keep a number and its unit on one line.
    powerText->SetText(
        Format("<color={0}>{1}\u00A0W</color><color=#33241C> / {2}\u00A0W</color>", given < drawn ? TooMuch : Enough, drawn, given));
}

}
