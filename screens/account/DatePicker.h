#pragma once

#include "engine/values/DateTime.h"
#include "screens/account/PickerWheel.h"

namespace Wirecat::QuelvoID {

// A day, a month and a year on three wheels. They begin with today, which counts as no birthday, as does every day on which
// somebody was born who can't read yet.
class DatePicker : public Component {
public:
    Event<> OnChange;

    std::optional<DateTime> Date() const;

    static void Members(auto& type) {
        type.Field("dayScroll", &DatePicker::dayScroll)
            .Field("monthScroll", &DatePicker::monthScroll)
            .Field("yearScroll", &DatePicker::yearScroll)
            .Field("minYear", &DatePicker::minYear);
    }

protected:
    void OnStart() override;

private:
    int Year() const { return minYear + yearScroll->Selected(); }
    int Month() const { return monthScroll->Selected() + 1; }
    // The wheel has as many days as the month.
    void FitDays();

    Ref<PickerWheel> dayScroll, monthScroll, yearScroll;
    int minYear = 2018;
};

}
