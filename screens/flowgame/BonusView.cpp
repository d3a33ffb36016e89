/*
 * Shows the stock or price of three bonuses, spends them, and trades collected pieces for a hint.
 * A press first passes CanUse, then goes straight to Use when there is stock, or through
 * PriceQuestion when there is none. Use lets a picture fly to its target and raises OnBonusUsed.
 * Refresh reads the counts afresh from the player's record, while the pieces found in this level
 * are held only in _found.
 */
#include "screens/flowgame/BonusView.h"

#include "Core/FlowGame/FlowGameManager.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "screens/costs/PriceQuestion.h"

namespace Wirecat {

using Core::FlowGame::FlowGameManager;
using Core::UserSystem::User;

namespace {

// OnStart and Refresh walk the layout's lists in this order, while Press and Use index them with
// the enum's own number. Both orders must agree, and AmountFormats and AmountColors must follow
// them too.
constexpr std::array Types{BonusView::BonusType::AdditionalTime, BonusView::BonusType::AdditionalMoves, BonusView::BonusType::PathHint};
// What flies with them, and in which colour. A hint has no amount.
constexpr std::array<std::string_view, 3> AmountFormats{"+{0}\u00A0s", "+{0:N0}", ""};
constexpr std::array AmountColors{Color{0x5D, 0xE3, 0xFF}, Color{0xD0, 0xFF, 0x3E}, Color{0xFF, 0xEE, 0x53}};
constexpr float FlightSeconds = 0.6f, FlightHeight = 90, BounceSeconds = 0.2f, Bounce = 1.1f;

// Made anew for each call, so it works on the user who is current at that moment.
FlowGameManager Rules() { return FlowGameManager(*User::Instance); }

// Draws the eye to something for a moment.
void Bump(GameObject& object) {
    Tween::To(&object, 1, Bounce, BounceSeconds, [&object](float size) { object.Transform.SetScale({size, size}); }).BackAndForth(2);
}

}

void BonusView::OnStart() {
    for (std::size_t i = 0; i < Types.size(); ++i) {
        _names[i]->SetText(
            QuelvoLocalization::Translate("FLOW_GAME/add_" + NameOf(Types[i]), {Readable(Rules().BonusOf(Types[i]).Amount)}));
        _keys[i]->OnClick.Add(this, [this, type = Types[i]] { Press(type); });
    }
    _puzzleBtn->OnClick.Add(this, &BonusView::TradePuzzles);
    User::Instance->FlowGameData->ActivitiesData.HintPuzzles.OnCountChanged.Add(this, [this](int, int) { Refresh(); });
    Refresh();
}

void BonusView::Begin(int puzzles) {
    _found = puzzles;
    Refresh();
}

void BonusView::Press(BonusType type) {
    if (!CanUse || !CanUse(type)) return;
    if (Rules().GetBonusCount(type) > 0) return Use(type);
    const std::string& what = _names[static_cast<std::size_t>(type)]->Text();
    auto* question = PriceQuestion::AskOrPay(this, FlowGameManager::BonusOf(type).Gems, what, [this, type] { Use(type); });
    // With no question open there is no answer to wait for, so OnAsk is not raised and stays
    // paired with OnAnswer.
    if (!question) return;
    OnAsk();
    question->OnClose.Add(this, [this] { OnAnswer(); });
}

void BonusView::Use(BonusType type) {
    // The level may have moved on while the question was open, so CanUse is asked again, and
    // before TryUseBonus, which is not reached when it refuses.
    if (!CanUse(type) || !Rules().TryUseBonus(type)) return;
    const auto i = static_cast<std::size_t>(type);
    Fly("flow_game_bonuses-" + NameOf(type), _keys[i]->Object()->Transform.RootPosition(), *_targets[i],
        Format(AmountFormats[i], Rules().BonusOf(type).Amount), AmountColors[i]);
    OnBonusUsed(type);
    Refresh();
}

void BonusView::AddPuzzle(Vec2 from) {
    // Changes only the "+n" text; the bar shows the player's own HintPuzzles, which this leaves
    // alone.
    ++_found;
    Fly("flow_game_puzzles-bonus_puzzle", from, *_puzzlePicture);
    Refresh();
}

void BonusView::TradePuzzles() {
    if (!Rules().TryBuyHint()) {
        // Draws the eye to the line that says how many pieces are missing.
        Bump(*_puzzleNote->Object());
        return;
    }
    AudioService::PlaySound("Flow_Game_Upgrade");
    Bump(*_puzzleBtn->Object());
    Refresh();
}

void BonusView::Refresh() {
    for (std::size_t i = 0; i < Types.size(); ++i) {
        const int count = Rules().GetBonusCount(Types[i]);
        // With 3 in stock the label reads ×3 and the price object is hidden; with none it shows
        // the gems and the price object appears.
        _prices[i]->SetActive(count < 1);
        _counts[i]->SetText(count < 1 ? Readable(FlowGameManager::BonusOf(Types[i]).Gems) : Format("×{0:N0}", count));
    }
    const int puzzles = User::Instance->FlowGameData->ActivitiesData.HintPuzzles.Count();
    _puzzles->SetText(Format("{0:N0}/{1:N0}", puzzles, FlowGameManager::HintCost));
    _puzzlesFound->SetText(_found ? Format("+{0:N0}", _found) : "");
    // The cast keeps the fraction. If HintCost were 10, 4 pieces would fill 0.4 of the bar, and 13
    // would be held at 1.
    _puzzleFill->SetFill(std::min(1.0f, static_cast<float>(puzzles) / FlowGameManager::HintCost));
    _puzzleNote->SetText(QuelvoLocalization::Translate(puzzles < FlowGameManager::HintCost ? "FLOW_GAME/puzzle_get_x_to_path_hint"
                                                                                           : "FLOW_GAME/puzzle_trade",
                                                       {Readable(FlowGameManager::HintCost)}));
}

void BonusView::Fly(const std::string& sprite, Vec2 from, GameObject& target, const std::string& amount, Color color) {
    GameObject* flying = Layout::Create("parts/FlyingBonus", Object());
    flying->GetComponent<Image>()->SetSprite(sprite);
    auto* label = &Child<Label>(*flying, "Amount");
    label->SetText(amount);
    label->SetTint(color);
    flying->Transform.SetRootPosition(from);
    // Half the size is a point in the target's own space; ToRoot carries it into the root space in
    // which the jump runs.
    const Vec2 goal = target.Transform.ToRoot() * (target.Transform.Size() / 2);
    Tween::Jump(flying, goal, FlightHeight, 1, FlightSeconds, Tween::Space::Root).OnComplete([flying, &target] {
        flying->Destroy();
        Bump(target);
    });
}

}
