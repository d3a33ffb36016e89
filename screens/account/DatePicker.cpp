#include "screens/account/DatePicker.h"

#include "engine/time/Clock.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::QuelvoID {

namespace {

constexpr int Months = 12;
// Later years are not taken for a birthday.
constexpr int YoungestAge = 3;

std::vector<std::string> Numbers(int from, int to) {
    std::vector<std::string> numbers;
    for (int number = from; number <= to; number++) numbers.push_back(std::to_string(number));
    return numbers;
}

}

void DatePicker::OnStart() {
    const DateTime today = Clock::UtcNow().ToLocal();
    std::vector<std::string> months;
    for (const std::string& month : Numbers(1, Months)) months.push_back(QuelvoLocalization::Translate("QUELVO_ID/month_" + month));
    monthScroll->SetLabels(std::move(months));
    monthScroll->Select(today.Month() - 1);
    yearScroll->SetLabels(Numbers(minYear, today.Year()));
    yearScroll->Select(today.Year() - minYear);
    FitDays();
    dayScroll->Select(today.Day() - 1);

    for (const Ref<PickerWheel>& wheel : {monthScroll, yearScroll}) wheel->OnSelect.Add(this, &DatePicker::FitDays);
    for (const Ref<PickerWheel>& wheel : {dayScroll, monthScroll, yearScroll}) wheel->OnSelect.Add(this, [this] { OnChange(); });
    OnChange();
}

void DatePicker::FitDays() { dayScroll->SetLabels(Numbers(1, DateTime::DaysInMonth(Year(), Month()))); }

std::optional<DateTime> DatePicker::Date() const {
    const int day = std::min(dayScroll->Selected() + 1, DateTime::DaysInMonth(Year(), Month()));
    const DateTime date = DateTime::Utc(Year(), Month(), day);
    const int year = Year() + YoungestAge;
    const DateTime firstRead = DateTime::Utc(year, Month(), std::min(day, DateTime::DaysInMonth(year, Month())));
    return firstRead <= Clock::UtcNow().Date() ? std::optional(date) : std::nullopt;
}

}
