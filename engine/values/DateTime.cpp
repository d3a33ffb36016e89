/*
 * Converts between a count of ticks with a kind and the calendar, the local clock and text.
 * Calendar parts come from std::chrono by way of whole days since 1970, and the system's time zone
 * comes in through LocalOffset alone. ToText without a pattern writes a form that Parse reads
 * back, with the zone according to the kind. Parse checks its numbers before it calls Utc, because
 * Utc throws where Parse answers with nothing.
 */
#include "engine/values/DateTime.h"

#include "engine/values/Exception.h"
#include "engine/values/TextReader.h"

#include <ctime>
#include <fmt/format.h>

namespace Engine {

namespace {

using std::chrono::days;
using std::chrono::sys_days;
using std::chrono::year_month_day;

// Days from tick 0 to 1970, the shift between this class's count and that of std::chrono.
constexpr auto DaysBefore1970 = DateTime::UnixEpoch.Ticks() / TimeSpan::TicksPerDay;

sys_days DayOf(const DateTime& date) { return sys_days(days(date.Ticks() / TimeSpan::TicksPerDay - DaysBefore1970)); }
year_month_day CalendarOf(const DateTime& date) { return year_month_day(DayOf(date)); }

// How far the local clock is ahead of UTC at a moment given in UTC. In whole minutes, because ISO 8601 knows no finer
// ones; only dates before time zones had them.
TimeSpan LocalOffset(const DateTime& utc) {
    const auto seconds = static_cast<std::time_t>((utc - DateTime::UnixEpoch).Ticks() / TimeSpan::TicksPerSecond);
    std::tm local{};
    // A moment that the system can't convert counts as UTC.
    if (!localtime_r(&seconds, &local)) return TimeSpan::Zero;
    // tm_gmtoff is in seconds, positive east of Greenwich. The whole division drops the rest: 1172
    // seconds become 19 minutes.
    return TimeSpan(local.tm_gmtoff / 60 * TimeSpan::TicksPerMinute);
}

// "Z", "+02:00" or nothing.
std::string ZoneOf(const DateTime& date) {
    if (date.Kind() == DateTimeKind::Unspecified) return "";
    if (date.Kind() == DateTimeKind::Utc) return "Z";
    const TimeSpan offset = date - date.ToUtc();
    // The sign is taken from the whole offset, because at minus half an hour the hours are 0 and
    // would show none. The parts are written without theirs, so that it stands once.
    return fmt::format("{}{:02}:{:02}", offset < TimeSpan::Zero ? '-' : '+', std::abs(offset.Hours()), std::abs(offset.Minutes()));
}

}

DateTime DateTime::Utc(int year, int month, int day, int hour, int minute, int second, int millisecond) {
    const bool hasTime =
        hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60 && millisecond >= 0 && millisecond < 1'000;
    // DaysInMonth gives 0 for a year or month out of range, so the check of the day covers these
    // as well.
    if (day < 1 || day > DaysInMonth(year, month) || !hasTime) {
        throw ArgumentException(fmt::format("There is no date {}-{}-{} {}:{}:{}.{}", year, month, day, hour, minute, second, millisecond));
    }
    const sys_days date = std::chrono::year(year) / month / day;
    return DateTime((date.time_since_epoch().count() + DaysBefore1970) * TimeSpan::TicksPerDay + hour * TimeSpan::TicksPerHour +
                        minute * TimeSpan::TicksPerMinute + second * TimeSpan::TicksPerSecond + millisecond * TimeSpan::TicksPerMillisecond,
                    DateTimeKind::Utc);
}

// A date of unspecified kind is taken as UTC here, just as ToUtc merely relabels it.
DateTime DateTime::ToLocal() const {
    if (_kind == DateTimeKind::Local) return *this;
    return (*this + LocalOffset(*this)).WithKind(DateTimeKind::Local);
}

DateTime DateTime::ToUtc() const {
    if (_kind != DateTimeKind::Local) return WithKind(DateTimeKind::Utc);
    // The offset belongs to the moment that is sought; a first guess is near enough to tell summer from winter.
    const DateTime guess = *this - LocalOffset(*this);
    // Say the clock goes from +1 to +2 hours at 01:00 UTC. For 01:30 local, the first offset is
    // read at 01:30 UTC and is 2, which gives 23:30 the day before; there the offset is 1, and the
    // result is 00:30 UTC, which is right.
    return (*this - LocalOffset(guess)).WithKind(DateTimeKind::Utc);
}

int DateTime::Year() const { return static_cast<int>(CalendarOf(*this).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).day())); }

int DateTime::DayOfYear() const {
    const sys_days newYear = CalendarOf(*this).year() / 1 / 1;
    // 1 January is day 1, not 0.
    return static_cast<int>((DayOf(*this) - newYear).count()) + 1;
}

int DateTime::DaysInMonth(int year, int month) {
    if (year < 1 || year > 9999 || month < 1 || month > 12) return 0;
    // Leap years are taken care of by the calendar: February 2024 gives 29.
    const year_month_day last = std::chrono::year(year) / month / std::chrono::last;
    return static_cast<int>(static_cast<unsigned>(last.day()));
}

std::string DateTime::ToText() const {
    std::string text = ToText("yyyy-MM-ddTHH:mm:ss");
    if (const std::int64_t fraction = _ticks % TimeSpan::TicksPerSecond) {
        text += fmt::format(".{:07}", fraction);
        // Cuts the zeros at the end: 1'500'000 ticks are first ".1500000", then ".15". A fraction
        // of zero is left out together with its point.
        text.resize(text.find_last_not_of('0') + 1);
    }
    return text + ZoneOf(*this);
}

std::string DateTime::ToText(std::string_view pattern) const {
    std::string text;
    while (!pattern.empty()) {
        const char letter = pattern[0];
        // Takes a run of the same letter as one part, whose length becomes the width: "d" writes 5
        // and "dd" 05. At the pattern's end nothing else is found, and min limits the run to what
        // is left.
        const std::size_t length = std::min(pattern.find_first_not_of(letter), pattern.size());
        pattern.remove_prefix(length);
        const auto add = [&](int part) { text += fmt::format("{:0{}}", part, length); };
        switch (letter) {
        case 'd':
            add(Day());
            break;
        case 'M':
            add(Month());
            break;
        case 'y':
            add(length <= 2 ? Year() % 100 : Year());
            break;
        case 'H':
            add(Hour());
            break;
        case 'h':
            // Hours 0 and 12 both become 12, and 13 becomes 1: (13 + 11) % 12 + 1.
            add((Hour() + 11) % 12 + 1);
            break;
        case 'm':
            add(Minute());
            break;
        case 's':
            add(Second());
            break;
        case 'f':
            // Cuts and doesn't round: 1'999'999 ticks as "fff" are 199.
            text += fmt::format("{:07}", _ticks % TimeSpan::TicksPerSecond).substr(0, length);
            break;
        case 't':
            text += std::string_view(Hour() < 12 ? "AM" : "PM").substr(0, length);
            break;
        case 'K':
            text += ZoneOf(*this);
            break;
        default:
            // Separators and letters without a meaning, such as the T, are copied. There is no way
            // to quote one that has a meaning.
            text.append(length, letter);
        }
    }
    return text;
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    TextReader reader{text};
    const int year = reader.Number(4, 4);
    reader.Expect('-');
    const int month = reader.Number(2, 2);
    reader.Expect('-');
    const int day = reader.Number(2, 2);

    int hour = 0, minute = 0, second = 0, fraction = 0;
    if (reader.Take('T') || reader.Take(' ')) {
        hour = reader.Number(2, 2);
        reader.Expect(':');
        minute = reader.Number(2, 2);
        if (reader.Take(':')) second = reader.Number(2, 2);
        if (reader.Take('.')) fraction = reader.FractionTicks();
    }

    const bool isUtc = reader.Take('Z');
    const int direction = reader.Take('+') ? 1 : reader.Take('-') ? -1 : 0;
    TimeSpan offset;
    if (direction != 0) {
        offset = TimeSpan(reader.Number(2, 2) * TimeSpan::TicksPerHour);
        // The colon may be missing, so "+0200" is read too.
        reader.Take(':');
        offset += TimeSpan(reader.Number(2, 2) * TimeSpan::TicksPerMinute);
    }

    // Failures while reading are asked about here, once for all the steps above. Text left over at
    // the end also makes it no date.
    if (!reader.Ok || !reader.Rest.empty() || day < 1 || day > DaysInMonth(year, month) || hour > 23 || minute > 59 || second > 59)
        return std::nullopt;
    const DateTime date = Utc(year, month, day, hour, minute, second) + TimeSpan(fraction);
    // A clock ahead of UTC shows a later time, so its offset is subtracted: 12:00+02:00 is 10:00
    // UTC. The result is in this machine's zone; the offset from the text isn't kept.
    if (direction != 0) return (direction > 0 ? date - offset : date + offset).ToLocal();
    return isUtc ? date : date.WithKind(DateTimeKind::Unspecified);
}

}
