/*
 * Checks the table of experience per level, then the service that ties the managers to one user at
 * a time. The service tests set up the interior database first, add the component, update the
 * world once and only then initialize with a user. They clear the database again at the end
 * because it is shared through a static.
 */
#include "Core/Session/UserService.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/FlowGame/EnergyData.h"
#include "Core/FlowGame/EnergyManager.h"
#include "Core/PlayerTest.h"
#include "Core/Reputation/ExperiencePerLevelProvider.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Statistics/Statistics.h"

using namespace Wirecat;
using namespace Wirecat::Core;

TEST(ExperiencePerLevelProvider, AsksForMoreWithEachFewLevels) {
    const ExperiencePerLevelProvider table;
    // Pairs on both sides of a step show where it lies: 41 asks for 65 and 42 for 70. From 140 on
    // it stays at 125, and levels below 1 ask for 1.
    for (const auto& [level, experience] :
         {std::pair(-1, 1), {0, 1}, {1, 15}, {2, 20}, {3, 25}, {41, 65}, {42, 70}, {139, 120}, {140, 125}, {200, 125}})
        EXPECT_EQ(table.GetRequiredExp(level), experience) << level;
    int all = 0;
    // The sum also catches a wrong value at a level not listed above.
    for (int level = 1; level <= table.MaxLevel(); ++level) all += table.GetRequiredExp(level);
    EXPECT_EQ(all, 11640);
}

using UserServiceTest = PlayerTest;

TEST_F(UserServiceTest, HasOneSessionAtATime) {
    Databases::Interior::InteriorItemsDb::Instance = std::make_shared<Databases::Interior::InteriorItemsDb>();
    EXPECT_THROW(UserService::Managers(), Exception);
    GameObject::Create("User")->AddComponent<UserService>();
    World::Update();
    // The component alone is not enough: without a user there are still no managers.
    EXPECT_THROW(UserService::Managers(), Exception);

    UserService::Instance->Initialize(User);
    // Level 1 asks for 15 and level 2 for another 20, so 20 in all reach level 2 but not 3.
    User->Change([](auto& user) { user.LevelData->AddExperience(20, "test", false); });
    EXPECT_EQ(User->LevelData->Level(), 2);

    const auto next = std::make_shared<UserSystem::User>();
    next->ID = "B";
    UserService::Instance->Initialize(next);
    // Takes all the energy of the new user. The first one must keep his 50.
    EXPECT_TRUE(UserService::Managers().EnergyManager->TrySubtractEnergy(50));
    EXPECT_EQ(next->EnergyData->Value(), 0);
    EXPECT_EQ(User->EnergyData->Value(), 50);
    // The old session has to let go of its user's events, or it would go on reacting to him.
    EXPECT_FALSE(User->EnergyData->OnEnergyChanged.HasHandlers());
    Databases::Interior::InteriorItemsDb::Instance = nullptr;
}

TEST_F(UserServiceTest, KnowsSinceWhenSomebodyPlays) {
    Databases::Interior::InteriorItemsDb::Instance = std::make_shared<Databases::Interior::InteriorItemsDb>();
    GameObject::Create("User")->AddComponent<UserService>();
    World::Update();
    auto& statistics = User->Statistics;
    UserService::Instance->Initialize(User);
    EXPECT_EQ(statistics->RegistrationDate, statistics->CreatedDate);

    // A save from before that was noted, and before the record knew when it was made.
    const DateTime first = statistics->CreatedDate - TimeSpan::FromDays(40);
    // Without a registration date the first session stands in for it.
    statistics->RegistrationDate = {}, statistics->FirstSessionDate = first;
    UserService::Instance->Initialize(User);
    EXPECT_EQ(statistics->RegistrationDate, first);
    // Once noted, the date stays, even if the first session now lies a day earlier.
    statistics->FirstSessionDate = first - TimeSpan::FromDays(1);
    UserService::Instance->Initialize(User);
    EXPECT_EQ(statistics->RegistrationDate, first);
    Databases::Interior::InteriorItemsDb::Instance = nullptr;
}
