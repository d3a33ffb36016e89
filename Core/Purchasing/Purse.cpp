/*
 * Keeps the player's toy notes in their record and adds new ones by the week. Read works out what
 * has come due but doesn't save it; only Fill and a successful TryPay do. Balance and
 * TimeToNextNote can thus be asked at any time without changing the record.
 */
#include "Core/Purchasing/Purse.h"

#include "Core/Purchasing/PurchaseData.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"

namespace Wirecat::Core::Purchasing {

namespace {

constexpr const char* Key = "toy_notes";
constexpr TimeSpan Week = TimeSpan::FromDays(7);
constexpr int MostAtOnce = 4;
// Prices have two decimals. Counted in hundredths, nothing is lost by rounding.
constexpr int Note = 100;

}

struct Purse::Record {
    int Hundredths = 0;
    DateTime LastNote;

    static void Members(auto& type) { type.Field("left", &Record::Hundredths).Field("last", &Record::LastNote); }
};

Purse::Record Purse::Read() {
    const DateTime now = _user.Statistics->Calendar.Now();
    const JsonValue* saved = _user.IAPData->LogicData.Find(Key);
    if (!saved) return {Note, now};
    auto record = saved->As<Record>();
    const int weeks = static_cast<int>((now - record.LastNote) / Week);
    // After ten weeks only four notes are added, yet the date below moves on by all ten, so the
    // other six don't come later.
    record.Hundredths += std::clamp(weeks, 0, MostAtOnce) * Note;
    // Moved by whole weeks and not to the present, so that a week already begun isn't lost: after
    // 10 days one note is added, and the next is due in 4 days.
    record.LastNote += Week * weeks;
    return record;
}

void Purse::Keep(const Record& record) {
    _user.Change([&](auto& user) { user.IAPData->LogicData[Key] = record; });
}

void Purse::Fill() { Keep(Read()); }

double Purse::Balance() { return static_cast<double>(Read().Hundredths) / Note; }

TimeSpan Purse::TimeToNextNote() { return Read().LastNote + Week - _user.Statistics->Calendar.Now(); }

bool Purse::TryPay(double price) {
    Record record = Read();
    // Rounded, since a cast alone would cut 0.29 * 100, which is slightly less than 29 as a
    // double, down to 28.
    const int amount = static_cast<int>(std::lround(price * Note));
    if (record.Hundredths < amount) return false;
    record.Hundredths -= amount;
    Keep(record);
    return true;
}

}
