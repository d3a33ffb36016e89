/*
 * Keeps the keys that are down, the one claim on them and a clipboard of its own in variables of
 * this file, which the static methods share. A press is offered to the claimant first and reaches
 * the listeners of OnKey only if it isn't taken, while text goes straight to those of OnText.
 * Errors thrown while answering are logged and go no further.
 */
#include "engine/app/Keyboard.h"

#include "engine/values/Log.h"

#include <SDL.h>

namespace Engine {

namespace {

std::set<std::string, std::less<>> Down;
Life Claimant;
std::function<bool(const Key&)> Take;
std::string OwnClipboard;

template <class Call> void Guard(Call call) {
    try {
        call();
    } catch (...) { Log::Exception("A key was answered with an error", std::current_exception()); }
}

}

Event<const Key&>& Keyboard::OnKey() {
    static Event<const Key&> event;
    return event;
}

Event<const std::string&>& Keyboard::OnText() {
    static Event<const std::string&> event;
    return event;
}

bool Keyboard::IsDown(std::string_view name) { return Down.contains(name); }

void Keyboard::Press(const std::string& name, bool control, bool shift) {
    // The insertion fails for a name that is already down, so a second Press("A") with no Release
    // in between counts as repeated.
    const Key key{name, control, shift, !Down.insert(name).second};
    bool isTaken = false;
    Guard([&] {
        // It may hand the claim on while it answers.
        if (const auto take = Take; take && Claimant.IsAlive()) isTaken = take(key);
    });
    if (!isTaken) Guard([&] { OnKey()(key); });
}

void Keyboard::Release(const std::string& name) { Down.erase(name); }

void Keyboard::Type(const std::string& text) {
    Guard([&] { OnText()(text); });
}

void Keyboard::Claim(const Listener* owner, std::function<bool(const Key&)> take) {
    Claimant = owner->GetLife();
    Take = std::move(take);
}

void Keyboard::Unclaim(const Listener* owner) {
    // An owner whose claim was replaced in the meantime must not end that of its successor.
    if (Claimant == owner->GetLife()) Take = nullptr;
}

std::string Keyboard::Clipboard() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return OwnClipboard;
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
    return text ? text.get() : "";
}

void Keyboard::SetClipboard(const std::string& text) {
    if (SDL_WasInit(SDL_INIT_VIDEO))
        SDL_SetClipboardText(text.c_str());
    else
        OwnClipboard = text;
}

}
