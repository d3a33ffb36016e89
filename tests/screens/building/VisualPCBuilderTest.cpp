/*
 * Shows computers on the visual bench and checks that the parts appear and that the camera brings
 * their places into view. The fixture writes parts directly into a Computer, with no
 * BuildingManager between, and SetPC hands it to the builder. A test has to fill the computer
 * first, then call SetPC, and wait before it looks at the result.
 */
#include "screens/building/visuals/VisualPCBuilder.h"

#include "engine/motion/Clip.h"
#include "screens/SessionTest.h"
#include "screens/building/BuildingCameraMover.h"
#include "screens/building/RegisterTypes.h"
#include "screens/city/RegisterTypes.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace Wirecat {

using namespace Core::Databases;

namespace {

struct VisualPCBuilderTest : SessionTest {
    using Computer = Core::ComputerSystem::Computer;

    const std::shared_ptr<Computer> PC = std::make_shared<Computer>();
    Ref<VisualPCBuilder> Builder;

    VisualPCBuilderTest() {
        RegisterBuildingTypes();
        RegisterCityTypes();
        Clip::LoadAll(Home / "assets/clips");
        Ground->DestroyChildren();
        Ground->Transform.SetAnchors({0, 0}, {1, 1});
        Layout::Create("parts/Bench", Ground);
        Builder = Ground->GetComponentInChildren<VisualPCBuilder>();
    }

    // The caller chooses parent and slot, and nothing here checks whether the part fits or the
    // slot is taken.
    Computer::Reference Add(const std::string& id, const std::string& parent, int slot = 0) {
        Computer::Reference part = (*ComputerItemsDb::Instance)[id]->CreateReference("test");
        part->SetParent(parent, slot);
        PC->Items.Add(part);
        return part;
    }
    Computer::Reference Remove(const Computer::Reference& part) {
        PC->Items.Remove(part->ID);
        return part;
    }
    // The largest that the catalogue allows.
    void Fill(const char* pcCase, const char* board, int ram, int gpu, int sata, int m2) {
        Add(pcCase, "PC");
        Add(board, "CS");
        Add("CP-01", "MB");
        // Odd and even slots get different parts, so neighbours in the pictures can be told apart.
        // The loops below do the same for graphics cards and SATA drives.
        for (int i = 0; i < ram; i++) Add(i % 2 ? "RM-23" : "RM-01", "MB", i);
        for (int i = 0; i < gpu; i++) Add(i % 2 ? "GP-10" : "GP-05", "MB", i);
        for (int i = 0; i < sata; i++) Add(i % 2 ? "ST-01" : "ST-08", "CS", i);
        for (int i = 0; i < m2; i++) Add("M2-01", "MB", i);
        Add("CL-01", "MB");
        Add("PS-01", "CS");
    }
    std::vector<std::string> Shown() const {
        std::vector<std::string> ids;
        for (const auto& visual : Builder->Items()) ids.push_back(std::string(visual.Item->DatabaseID()));
        return ids;
    }
};

}

TEST_F(VisualPCBuilderTest, ShowsAComputerPartByPart) {
    Save("bench-empty");
    Fill("CS-01", "MB-01", 2, 1, 2, 1);
    // With false the parts come in over time, hence a picture on the way after 0.3 seconds and the
    // count after 1.5 more.
    Builder->SetPC(PC, false);
    Wait(0.3);
    Save("bench-coming");
    Wait(1.5);
    EXPECT_EQ(Shown().size(), PC->Items.Count());
    Save("bench-there");
    // Two sticks fill slots 0 and 1, so slot 2 is the first free one. The graphics card
    // highlighted further down is in its slot.
    Builder->Highlight(ItemCategory::RAM, 2);
    BuildingCameraMover::Instance->MoveCamera(BuildingCameraState::OpenCategory);
    Wait(1);
    Save("bench-free-slot");
    Builder->Highlight(ItemCategory::GPU, 0);
    Wait(0.1);
    Save("bench-outlined");
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(VisualPCBuilderTest, ShowsEachPlaceBesideTheWindowsWhilePartsAreChosen) {
    // The limits of the free area: the place has to end left of 724 and above 952.
    constexpr float windows = 724, keys = 952;
    Fill("CS-05", "MB-18", 8, 4, 7, 4);
    Builder->SetPC(PC, true);
    // Seven SATA drives fill slots 0 to 6, so slot 7 stands for a place that is still empty.
    for (const auto& [category, slot] : {std::pair(ItemCategory::Case, 0), {ItemCategory::Motherboard, 0}, {ItemCategory::PowerSupply, 0},
                                         {ItemCategory::SATA, 0}, {ItemCategory::SATA, 7}}) {
        BuildingCameraMover::Instance->ShowNear(Builder->PlaceOf(category, slot));
        Wait(1);
        // Asked for again, since the camera has moved and the place lies elsewhere on the screen.
        const Rect place = Builder->PlaceOf(category, slot);
        EXPECT_TRUE(place.X > 0 && place.Right() < windows && place.Y > 0 && place.Bottom() < keys) << NameOf(category) << " " << slot;
    }
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(VisualPCBuilderTest, HasRoomForAllThatTheCatalogueAllows) {
    // With case, board, processor, cooler and power supply, the large build has 8 + 4 + 8 + 4 + 5
    // = 29 parts and the small one 2 + 1 + 2 + 1 + 5 = 11.
    for (const auto& [name, pcCase, board, ram, gpu, sata, m2] :
         std::vector<std::tuple<const char*, const char*, const char*, int, int, int, int>>{{"large", "CS-05", "MB-18", 8, 4, 8, 4},
                                                                                            {"small", "CS-10", "MB-09", 2, 1, 2, 1}}) {
        // Both rounds share one Computer. The builder lets go of the old parts first, then they
        // are removed, or the second build would be added to the first.
        Builder->Clear();
        while (PC->Items.Count() > 0) PC->Items.Remove((*PC->Items.begin())->ID);
        Fill(pcCase, board, ram, gpu, sata, m2);
        Builder->SetPC(PC, true);
        Wait(0.1);
        EXPECT_EQ(Shown().size(), PC->Items.Count());
        Save(std::string("bench-") + name);
    }
    EXPECT_THAT(Errors, IsEmpty());
}

}
