#pragma once

#include "Core/Arcade/BlocksGame.h"
#include "engine/values/Geometry.h"

namespace Wirecat::MiniGames::Blocks {

// The rhythm in which what is held repeats itself, in seconds.
constexpr float KeyRepeatDelay = 0.18f;
constexpr float KeyRepeatInterval = 0.07f;

// The arrows and the space bar. Those that move a piece repeat themselves while they are held. No press is lost, however many
// come in one frame.
class KeyboardInput : public IPlayerInput, public Listener {
public:
    KeyboardInput();

    void Update(float deltaTime) override;
    std::optional<PlayerAction> GetPlayerAction() override;
    void Cancel() override { _repeating.clear(); }
    // What was pressed while the game stood still wasn't meant for it.
    void Forget() { _pressed.clear(); }
    // A piece that can't be seen yet must not be dropped by a key that was pressed once too often.
    void ForgetFall() {
        std::erase_if(_pressed, [](const Press& press) { return press.Action == PlayerAction::Fall; });
    }

private:
    struct Press {
        std::string Key;
        PlayerAction Action;
    };

    std::deque<Press> _pressed;
    std::set<std::string> _held;
    // The key that repeats itself, or "", and the time until it does.
    std::string _repeating;
    float _untilRepeat = 0;
};

// A finger or the mouse on the board: drawn aside or down it takes the piece along, block by block, a tap turns it, and a quick
// stroke down drops it.
class TouchInput : public IPlayerInput {
public:
    // How far a finger goes for one step.
    float BlockSize = 44;

    void Begin(Vec2 position);
    void Move(Vec2 position);
    void End();

    void Update(float deltaTime) override;
    std::optional<PlayerAction> GetPlayerAction() override { return _playerAction; }
    void Cancel() override { _isCancelled = _isTouching; }

private:
    void FollowDrag();
    void Finish();

    Vec2 _initialPosition, _position;
    // The part of the way that has become steps.
    Vec2 _processedOffset;
    float _duration = 0;
    bool _isTouching = false;
    bool _hasEnded = false;
    bool _moveDownDetected = false;
    // The piece that it held has landed.
    bool _isCancelled = false;
    std::optional<PlayerAction> _playerAction;
};

// Several inputs at once. Of those that act in the same step the first one is heard.
class UniversalInput : public IPlayerInput {
public:
    explicit UniversalInput(std::vector<IPlayerInput*> inputs) : _inputs(std::move(inputs)) {}

    void Update(float deltaTime) override;
    std::optional<PlayerAction> GetPlayerAction() override;
    void Cancel() override;

private:
    std::vector<IPlayerInput*> _inputs;
};

}
