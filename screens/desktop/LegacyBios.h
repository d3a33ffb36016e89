#pragma once

#include "Core/Computer/Computer.h"
#include "Core/Computer/ItemsDataParser.h"
#include "engine/ui/Button.h"
#include "screens/desktop/InfoLine.h"

namespace Wirecat {

// A value of a part that can be stepped up and down, to see how far it would go. Nothing is changed by it.
class OverclockElement : public Component {
public:
    void InitItem(const Core::ComputerSystem::Computer::Reference& itemRef);
    void AddValue() { Step(stepValue); }
    void DecreaseValue() { Step(-stepValue); }
    float CurrentValue() const { return _value; }

    static void Members(auto& type) {
        type.Field("info", &OverclockElement::info)
            .Field("nextButton", &OverclockElement::nextButton)
            .Field("previousButton", &OverclockElement::previousButton)
            .Field("type", &OverclockElement::type)
            .Field("minChangeValue", &OverclockElement::minChangeValue)
            .Field("maxChangeValue", &OverclockElement::maxChangeValue);
    }

protected:
    void OnStart() override;

private:
    using ParseDataType = Core::ComputerSystem::ItemsDataParser::ParseDataType;

    // From where to where this part's value goes, and in what steps.
    void SetLimits(const Core::ComputerSystem::Computer::Reference& itemRef);
    void Step(float by);
    void UpdateInfo() const;

    Ref<Label> info;
    Ref<Button> nextButton, previousButton;
    ParseDataType type = ParseDataType::CoreClock;
    float _value = 0, minChangeValue = 0, maxChangeValue = 0, stepValue = 0;
    std::string valuePrefix;
};

// A line that tells a fact of all parts of a kind, a page for each.
class ContentField : public Component {
public:
    Core::Databases::ItemCategory Category = Core::Databases::ItemCategory::CPU;
    Core::ComputerSystem::ItemsDataParser::ParseDataType ParseData = Core::ComputerSystem::ItemsDataParser::ParseDataType::Model;

    static void Members(auto& type) { type.Field("category", &ContentField::Category).Field("parse", &ContentField::ParseData); }
};

// Fills the lines below it from the computer on the monitor, each time that it is shown. The values follow the part that is turned to.
class ContentFiller : public Component {
public:
    void InitOverclockElements(int index) const;

    static void Members(auto&) {}

protected:
    void OnEnable() override;
};

// The old BIOS: pages of facts, of which one is seen. It only shows; the new one does what players want to have done.
class ContentController : public Component {
public:
    void ActivateContent(std::size_t page) const;

    static void Members(auto& type) { type.Field("_tabs", &ContentController::_tabs).Field("_pages", &ContentController::_pages); }

protected:
    void OnStart() override;

private:
    Ref<GameObject> _tabs, _pages;
};

}
