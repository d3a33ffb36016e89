#include "Core/Story/Floppies.h"
#include "Core/Story/EncryptedStory.h"
#include "Core/User/User.h"
#include "engine/world/Collider.h"
#include "screens/city/WorkshopTest.h"

using namespace Wirecat;

using FloppiesTest = WorkshopTest;

// One after the other; each only when the one before it is found.
TEST_F(FloppiesTest, LieAboutInTheOrderOfTheStory) {
    const auto& story = *User->EncryptedStory;
    Save("floppies-first");
    for (std::size_t i = 0; i < Core::Story::Floppy::All().size(); ++i) {
        const std::string id(Core::Story::Floppy::All()[i].Id);
        GameObject* floppy = Find(("Floppy" + std::to_string(i + 1)).c_str());
        ASSERT_TRUE(floppy && floppy->IsSelfActive()) << id;
        if (GameObject* next = Find(("Floppy" + std::to_string(i + 2)).c_str())) EXPECT_FALSE(next->IsSelfActive()) << id;
        floppy->GetComponent<Collider>()->OnClick();
        EXPECT_TRUE(story.Contains(id));
        EXPECT_FALSE(floppy->IsSelfActive());
        Frames(1);
        if (i == 0 || i == 1) Save("floppies-" + id);
    }
}
