/*
 * Stands between the drawer and the syringe: the drawer's movements place the syringe, and its
 * fill reports set the percentage and go on through OnTGFill. Init starts a tube afresh and has to
 * come before any painting, since SetPercentage reads the tube it stores. The tube's own amount is
 * only read here.
 */
#include "screens/building/thermal-grease/ThermalGreaseSpreading.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "engine/draw/Canvas.h"
#include "engine/values/Format.h"
#include "engine/values/Number.h"

namespace Wirecat {

namespace {

// The kit has a patch of each paste.
Color ColorOf(const std::string& id) {
    // The first pixel of the patch stands for the whole. Its top byte is dropped: 0x00C0A080 gives
    // 192, 160, 128. Without a patch the result is a default Color.
    const std::string patch = "paste-" + id;
    if (!Canvas::Instance->Has(patch)) return {};
    const std::uint32_t pixel = Canvas::Instance->Read(patch).Pixels.front();
    return {static_cast<std::uint8_t>(pixel >> 16), static_cast<std::uint8_t>(pixel >> 8), static_cast<std::uint8_t>(pixel)};
}

}

void ThermalGreaseSpreading::OnCreate() {
    drawer->onFillAmountChanged.Add(this, &ThermalGreaseSpreading::SetPercentage);
    drawer->OnPointerMoved.Add(this, [this](Vec2 place) { syringeFill->Object()->Transform.SetRootPosition(place); });
    ShowPercentage(0);
}

void ThermalGreaseSpreading::Init(const Reference& tgReference) {
    _tgReference = tgReference;
    _tgConsumed = false;
    _tgLeft = tgReference->GetTGAmount();
    const Color paste = ColorOf(std::string(tgReference->DatabaseID()));
    // A tube with half a share left can cover half the processor; with a full share or more the
    // limit is 1.
    drawer->MaxFill = std::min(1.0f, _tgLeft / EconomyMetricsProvider::TGConsumptionPerCpu);
    drawer->Clear(paste);
    syringeFill->Object()->SetActive(true);
    syringeFill->SetColor(paste);
    syringeFill->SetFillAmount(_tgLeft);
    ShowPercentage(0);
}

void ThermalGreaseSpreading::SetPercentage(float percent) {
    // The exchange returns the old flag, so the share is taken once for each Init, and later
    // movements change only the percentage. If the share were 0.25, a tube with 0.1 would come to
    // -0.15, which is raised to 0.
    if (!std::exchange(_tgConsumed, true)) {
        const double left = Number::RoundToEven(_tgReference->GetTGAmount() - EconomyMetricsProvider::TGConsumptionPerCpu, 4);
        _tgLeft = static_cast<float>(std::max(left, 0.0));
        syringeFill->SetFillAmount(_tgLeft);
    }
    ShowPercentage(percent);
    OnTGFill(percent, _tgLeft);
}

void ThermalGreaseSpreading::ShowPercentage(float percent) const {
    // The value is a part of 1: 0.25 is written as 25 and fills a quarter of the bar.
    percentText->SetText(ReadablePercent(percent * 100));
    _progress->SetFill(percent);
}

}
