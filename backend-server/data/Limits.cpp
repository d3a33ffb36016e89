/*
 * Keeps a count and the time of the last counted try for each subject. Take turns a false from
 * TryTake into a Refusal, while GiveBack takes back one try and Forget drops the subject's whole
 * count.
 */
#include "backend-server/data/Limits.h"

#include "backend-server/http/Call.h"

namespace Server {

namespace {

constexpr std::int64_t Rest = 15 * 60 * 1000;

}

Limits::Limits(std::function<std::int64_t()> now) : _now(std::move(now)) {}

void Limits::Take(const std::string& subject, int most) {
    if (!TryTake(subject, most)) throw Refusal(429, "too_many_tries", "That was too often. Please try again in 15 minutes.");
}

bool Limits::TryTake(const std::string& subject, int most) {
    const std::int64_t now = _now();
    const auto isOver = [now](const auto& entry) { return entry.second.Last + Rest <= now; };
    if (now >= _nextSweep) {
        std::erase_if(_tries, isOver);
        _nextSweep = now + Rest;
    }
    const auto entry = _tries.try_emplace(subject).first;
    // The sweep runs at most once in a quarter of an hour, so a rested entry may still be here and
    // must start again from zero.
    if (isOver(*entry)) entry->second.Count = 0;
    if (entry->second.Count >= most) return false;
    ++entry->second.Count;
    entry->second.Last = now;
    return true;
}

void Limits::GiveBack(const std::string& subject) {
    const auto entry = _tries.find(subject);
    if (entry != _tries.end() && entry->second.Count > 0) --entry->second.Count;
}

void Limits::Forget(const std::string& subject) { _tries.erase(subject); }

}
