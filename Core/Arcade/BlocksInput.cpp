/*
 * Turns keys and touches into piece actions, at most one for each step. Events only record what
 * happened: presses join a queue, and a finger leaves its position. Update then advances the
 * clocks and turns a drag into steps, so it must run before GetPlayerAction.
 */
#include "Core/Arcade/BlocksInput.h"

#include "engine/app/Keyboard.h"

namespace Wirecat::MiniGames::Blocks {

namespace {

constexpr float TapMaxDuration = 0.25f;
constexpr float TapMaxOffset = 30;
constexpr float SwipeMaxDuration = 0.3f;

const std::map<std::string, PlayerAction, std::less<>> ActionForKey{{"Left", PlayerAction::MoveLeft},
                                                                    {"Right", PlayerAction::MoveRight},
                                                                    {"Down", PlayerAction::MoveDown},
                                                                    {"Up", PlayerAction::Rotate},
                                                                    {"Space", PlayerAction::Fall}};

bool Repeats(PlayerAction action) { return action != PlayerAction::Rotate && action != PlayerAction::Fall; }

}

KeyboardInput::KeyboardInput() {
    Keyboard::OnKey().Add(this, [this](const Key& key) {
        const auto action = ActionForKey.find(key.Name);
        // The system repeats keys as well, in a rhythm of its own.
        if (action == ActionForKey.end() || key.IsRepeated) return;
        // The press is queued apart from the held keys, so a key let go before the next step still
        // acts once.
        _held.insert(key.Name);
        _pressed.push_back({key.Name, action->second});
    });
}

void KeyboardInput::Update(float deltaTime) {
    std::erase_if(_held, [](const std::string& key) { return !Keyboard::IsDown(key); });
    if (!_held.contains(_repeating)) _repeating.clear();
    _untilRepeat -= deltaTime;
}

std::optional<PlayerAction> KeyboardInput::GetPlayerAction() {
    if (!_pressed.empty()) {
        const Press press = std::move(_pressed.front());
        _pressed.pop_front();
        if (Repeats(press.Action)) {
            // The latest press that can repeat takes over from the one before; Rotate and Fall
            // leave it running.
            _repeating = press.Key;
            _untilRepeat = KeyRepeatDelay;
        }
        return press.Action;
    }
    if (_repeating.empty() || _untilRepeat > 0) return std::nullopt;
    // Adding keeps the overrun: with steps of 0.05 the first repeat comes at -0.02, and the next
    // is due after 0.05, not 0.07.
    _untilRepeat += KeyRepeatInterval;
    // The search can't fail, for only keys from the table get into _repeating.
    return ActionForKey.find(_repeating)->second;
}

void TouchInput::Begin(Vec2 position) {
    _initialPosition = _position = position;
    _processedOffset = {};
    _duration = 0;
    _isTouching = true;
    _hasEnded = _moveDownDetected = _isCancelled = false;
}

void TouchInput::Move(Vec2 position) {
    if (_isTouching) _position = position;
}

void TouchInput::End() { _hasEnded = _isTouching; }

void TouchInput::Update(float deltaTime) {
    _playerAction.reset();
    if (!_isTouching) return;
    _duration += deltaTime;
    if (!_isCancelled) FollowDrag();
    // A release waits until the whole drag has become steps.
    if (!_hasEnded || _playerAction) return;
    // A cancelled touch is still followed to its release, but no longer turns or drops a piece.
    if (!_isCancelled) Finish();
    _isTouching = false;
}

void TouchInput::FollowDrag() {
    const Vec2 way = _position - _initialPosition, offset = way - _processedOffset;
    if (std::abs(offset.X) >= BlockSize) {
        // One block is used up for each step, and the slip downwards is dropped. A way of {100,
        // 10} with blocks of 44 gives two steps right, and 12 remain.
        _processedOffset = {_processedOffset.X + std::copysign(BlockSize, offset.X), way.Y};
        _playerAction = offset.X > 0 ? PlayerAction::MoveRight : PlayerAction::MoveLeft;
    }
    // Down counts first: a finger that pulls down often slips a little aside.
    if (offset.Y >= BlockSize) {
        _moveDownDetected = true;
        // The offset dates from before the sideways branch, so way.Y - offset.Y is the old
        // processed height. One block is added to it, and a sideways step found above is
        // overwritten.
        _processedOffset = {way.X, way.Y - offset.Y + BlockSize};
        _playerAction = PlayerAction::MoveDown;
    }
}

void TouchInput::Finish() {
    // A stroke of 50 down within 0.2 seconds is too long for a tap. It has already given one
    // MoveDown, and now it drops the piece.
    if (_duration < TapMaxDuration && (_position - _initialPosition).Length() < TapMaxOffset)
        _playerAction = PlayerAction::Rotate;
    else if (_duration < SwipeMaxDuration && _moveDownDetected)
        _playerAction = PlayerAction::Fall;
}

void UniversalInput::Update(float deltaTime) {
    for (IPlayerInput* input : _inputs) input->Update(deltaTime);
}

std::optional<PlayerAction> UniversalInput::GetPlayerAction() {
    for (IPlayerInput* input : _inputs) {
        // Inputs further back aren't asked, so a keyboard there keeps its press in the queue.
        if (const auto action = input->GetPlayerAction()) return action;
    }
    return std::nullopt;
}

void UniversalInput::Cancel() {
    for (IPlayerInput* input : _inputs) input->Cancel();
}

}
