#include "foundation/widgets/TimeSpanConverters.h"

#include "engine/values/Format.h"

namespace Wirecat {

namespace {

int WholeHours(TimeSpan time) { return static_cast<int>(time.TotalHours()); }

}

std::string TimeSpanConverters::TotalHours(TimeSpan time) {
    return Format("{0:00}:{1:00}:{2:00}", WholeHours(time), time.Minutes(), time.Seconds());
}

std::string TimeSpanConverters::TotalTime(TimeSpan time) {
    if (time.Days() >= 1) return Format("{0}D {1}H", time.Days(), time.Hours());
    if (time.Hours() >= 1) return Format("{0:00}H:{1:00}min", time.Hours(), time.Minutes());
    return Format("{0:00}min:{1:00}S", time.Minutes(), time.Seconds());
}

std::string TimeSpanConverters::FullView(TimeSpan time) {
    return Format("{0}:{1:D2}:{2:D2}", WholeHours(time), time.Minutes(), time.Seconds());
}

}
