/*
 * Says a random translated line from a numbered group and shows it with a short pop. Greetings and
 * purchase remarks share one flag and one last index, so a request that comes while a line is
 * still being read is dropped, not queued.
 */
#include "screens/shop/ShopDialog.h"

#include "engine/motion/Tween.h"
#include "engine/values/Random.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

namespace {

constexpr int GreetingCount = 8;
constexpr int BuyCount = 8;
constexpr float ReadSeconds = 2.5f;
constexpr float PopSeconds = 0.22f;
constexpr float PopFrom = 0.9f;

}

void ShopDialog::OnStart() {
    actionBtn->OnClick.Add(this, &ShopDialog::ShowRandomGreetingDialog);
    ShowRandomGreetingDialog();
}

void ShopDialog::ShowRandomGreetingDialog() { Say("SHOP/greeting_", GreetingCount); }
void ShopDialog::ShowRandomBuyDialog() { Say("SHOP/bought_", BuyCount); }

void ShopDialog::Say(const std::string& group, int count) {
    if (std::exchange(_inProgress, true)) return;
    Delay(ReadSeconds, [this] { _inProgress = false; });
    // Never the same line twice running.
    const int line = (_lastLine + Random::Global().Int(1, count)) % count;
    _lastLine = line;
    // The index runs from 0 but the keys from 1, so index 7 reads greeting_8.
    description->SetText(QuelvoLocalization::Translate(group + std::to_string(line + 1)));
    Object()->Transform.SetScale({PopFrom, PopFrom});
    Tween::Scale(Object(), 1, PopSeconds).Ease(Easing::OutBack);
}

}
