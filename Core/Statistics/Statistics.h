/*
 * Holds the record of a player's sessions, play time and payments, along with the name groups that
 * expire by day, week or month and the calendar that dates are taken from. It is nearly plain
 * data: the few methods only answer questions from the fields, and the counting is done by
 * StatisticsService.
 */
#pragma once

#include "Core/Statistics/Calendar.h"
#include "Core/Statistics/PropertyGroups.h"
#include "Core/Statistics/Retention.h"
#include "engine/time/Clock.h"

namespace Wirecat::Core::UserSystem::StatisticsSystem {

// What the player has paid, newest last.
struct Commercials {
    struct Purchase {
        // The product's.
        std::string ID;
        DateTime Date;
        float Price = 0;

        static void Members(auto& type) { type.Field("id", &Purchase::ID).Field("date", &Purchase::Date).Field("price", &Purchase::Price); }
    };

    int AdRevenue = 0;
    std::vector<Purchase> Purchases;
    std::vector<Purchase> Offers;

    // Offers don't count here, only entries in Purchases.
    bool HasMadePurchase() const { return !Purchases.empty(); }

    static void Members(auto& type) {
        type.Field("adRevenue", &Commercials::AdRevenue).Field("purchases", &Commercials::Purchases).Field("offers", &Commercials::Offers);
    }
};

// How long, how often and since when the player plays. Dates are in UTC, and the start of year 1 while there is none.
struct Statistics {
    // Starts as the moment at which the record is constructed, while the other dates start at year
    // 1.
    DateTime CreatedDate = Clock::UtcNow();
    DateTime RegistrationDate;
    DateTime LastSessionDate;
    DateTime FirstSessionDate;
    // In seconds.
    int PlayTime = 0;
    // Raised once as a session is counted, so it is 1 during the first.
    int Sessions = 0;
    // The number of that session, or -1.
    int TutorialSessionCompleted = -1;
    Commercials CommercialStats;
    // The types are qualified because the members bear the same names, which would otherwise hide
    // them within the struct.
    StatisticsSystem::Retention Retention;
    StatisticsSystem::OneTimeProperties OneTimeProperties;
    StatisticsSystem::DailyProperties DailyProperties;
    StatisticsSystem::WeeklyProperties WeeklyProperties;
    StatisticsSystem::MonthlyProperties MonthlyProperties;
    StatisticsSystem::Calendar Calendar;

    bool IsTutorialFinished() const { return TutorialSessionCompleted != -1; }
    // Completed in session 3, this is false while Sessions is 3 and true from 4 on. The test for
    // -1 is needed, since -1 is less than any count of sessions.
    bool TutorCompletedOnPrevSession() const { return TutorialSessionCompleted != -1 && TutorialSessionCompleted < Sessions; }

    static void Members(auto& type) {
        // The strings are apart from the members' names, as "created" for CreatedDate, so renaming
        // a member must leave its string alone.
        type.Field("created", &Statistics::CreatedDate)
            .Field("registration", &Statistics::RegistrationDate)
            .Field("lastSessionDate", &Statistics::LastSessionDate)
            .Field("firstSessionDate", &Statistics::FirstSessionDate)
            .Field("playTime", &Statistics::PlayTime)
            .Field("sessions", &Statistics::Sessions)
            .Field("tutorialSessionCompleted", &Statistics::TutorialSessionCompleted)
            .Field("commercials", &Statistics::CommercialStats)
            .Field("retention", &Statistics::Retention)
            .Field("OneTimeProperties", &Statistics::OneTimeProperties)
            .Field("DailyProperties", &Statistics::DailyProperties)
            .Field("WeeklyProperties", &Statistics::WeeklyProperties)
            .Field("MonthlyProperties", &Statistics::MonthlyProperties)
            .Field("calendar", &Statistics::Calendar);
    }
};

}
