#pragma once

#include "backend-data/models/Retention.h"
#include "engine/collections/OrderedMap.h"

namespace QUELVOAPI::Data::UserSystem {

// How long, how often and since when a player plays, what they paid, and how they built. Means and sums are written for others
// to read, and follow from the rest. Dates are the start of year 1 while there is none.
struct Statistics {
    struct Commercials {
        struct Purchase {
            std::string ID;
            DateTime Date;
            // With its currency, as the store shows it.
            std::string Price;

            static void Members(auto& type) {
                type.Field("id", &Purchase::ID).Field("date", &Purchase::Date).Field("price", &Purchase::Price);
            }
        };

        int AdRevenue = 0;
        int PaymentsCount = 0;
        float TotalSpend = 0;
        DateTime LastPaymentTime;
        std::vector<Purchase> Purchases;
        std::vector<std::string> PurchasedPacks;

        float AvgCheck() const { return PaymentsCount < 1 ? 0 : TotalSpend / static_cast<float>(PaymentsCount); }

        static void Members(auto& type) {
            type.Field("adRevenue", &Commercials::AdRevenue)
                .Field("paymentsCount", &Commercials::PaymentsCount)
                .Field("totalSpend", &Commercials::TotalSpend)
                .Field("lastPayment", &Commercials::LastPaymentTime)
                .Property("avgCheck", &Commercials::AvgCheck, nullptr, "AvgCheck")
                .Field("purchases", &Commercials::Purchases)
                .Field("purchasedPacks", &Commercials::PurchasedPacks);
        }
    };

    struct Building {
        // How often a computer was handed over that an order didn't ask for, by the order's number.
        OrderedMap<int, int> InsertWrongPcByOrder;

        std::int64_t InsertWrongPcCount() const {
            std::int64_t sum = 0;
            for (const auto& [order, count] : InsertWrongPcByOrder) sum += count;
            return sum;
        }

        static void Members(auto& type) {
            type.Field("insertWrongPcByOrder", &Building::InsertWrongPcByOrder)
                .Property("InsertWrongPcCount", &Building::InsertWrongPcCount);
        }
    };

    DateTime RegistrationDate;
    DateTime LastSessionDate;
    StatisticsSystem::Retention Retention;
    // In seconds.
    int PlayTime = 0;
    int Sessions = 0;
    Commercials CommercialStats;
    Building BuildingStats;

    // In whole seconds.
    float MeanSessionTime() const { return Sessions < 1 ? 0 : static_cast<float>(PlayTime / Sessions); }

    static void Members(auto& type) {
        type.Field("registrationDate", &Statistics::RegistrationDate)
            .Field("lastSessionDate", &Statistics::LastSessionDate)
            .Field("retention", &Statistics::Retention)
            .Field("playTime", &Statistics::PlayTime)
            .Property("meanSessionTime", &Statistics::MeanSessionTime, nullptr, "MeanSessionTime")
            .Field("sessions", &Statistics::Sessions)
            .Field("commercials", &Statistics::CommercialStats)
            .Field("building", &Statistics::BuildingStats);
    }
};

}
