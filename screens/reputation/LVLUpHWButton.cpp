#include "screens/reputation/LVLUpHWButton.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Theme.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"

namespace Wirecat {

namespace {

constexpr float SpringSeconds = 0.25f;
constexpr Vec2 ShackleLeap{22, -48};
constexpr float ShackleTurn = 24;
constexpr float OpenAfter = 0.3f;
constexpr float FadeSeconds = 0.4f;

}

void LVLUpHWButton::Set(const Core::Databases::ComputerItems::ComputerItem& item) {
    const auto write = [this](const char* name, const std::string& text) { Object()->Find(name)->GetComponent<Label>()->SetText(text); };
    const std::vector<std::string> rarity = Text::Split(item.Rarity, " ");
    const std::string group = Text::Lower(rarity.front());
    GetComponent<Image>()->SetSprite("ui-tile-" + group);
    Object()->Find("Picture")->GetComponent<Image>()->SetSprite("part-" + item.ID);
    write("Rank", Format("{0}<size=24> {1}</size>", rarity.front().substr(0, 1), rarity.back()));
    Object()->Find("Rank")->GetComponent<Label>()->SetTint(Theme::FindColor(group + "-skirt"));
    write("Points", Format("{0:N0}", item.Points));
    write("Name", Format("<color=#C5E949>{0}</color> {1}", item.Manufacturer, item.Model));
    const auto facts = item.GetSpecialTexts();
    if (!facts.empty()) write("Fact", facts[0].second);
    if (facts.size() > 1) write("Fact2", facts[1].second);
}

void LVLUpHWButton::Unlock() {
    Tween::Move(_shackle.Get(), _shackle->Transform.Position() + ShackleLeap, SpringSeconds).Ease(Easing::OutBack);
    Tween::Rotate(_shackle.Get(), ShackleTurn, SpringSeconds).Ease(Easing::OutBack);
    for (const Ref<GameObject>& scrap : _scraps) {
        const Vec2 place = scrap->Transform.Position();
        scrap->Transform.SetPosition({});
        scrap->SetActive(true);
        Tween::Move(scrap.Get(), place, OpenAfter + FadeSeconds);
    }
    Tween::To(lockCanvasGrp.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 0, FadeSeconds).Delay(OpenAfter);
}

}
