/*
 * Loads a small catalogue from JSON text and checks how its items are read, found, replaced,
 * listed and filtered. The fixture is built anew for each test: it registers the types, writes the
 * text to a temporary file and loads that, collecting the paths of errors as it goes. Lists of
 * items are compared as one line of IDs, so their order is checked along with their content. The
 * comparison of filters needs no catalogue and stands by itself.
 */
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "engine/storage/Files.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Databases;
using namespace Wirecat::Core::Filters;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

// A handful of parts, with a broken one among them.
constexpr const char* File = R"({
    "cases": [{"ID": "CS-1", "FormFactors": ["Micro-ATX", "ATX"]}, {"ID": "CS-2", "FormFactors": ["Mini-ITX", "ATX"], "OpenLevel": -1}],
    "motherboards": [
        {"ID": "MB-1", "Socket": "B5", "Slots": {"RAM": 4, "GPU": 2}},
        {"ID": "MB-2", "Socket": "A3", "Slots": {"RAM": 2, "GPU": 1}, "IsServer": true},
        {"ID": "MB-3", "Socket": "B5", "Slots": {"RAM": 4, "GPU": 1}}],
    "cpus": [{"ID": "CP-1", "Socket": "B5", "Price": "dear"}, {"ID": "CP-2", "Socket": "C7", "CoreClock": "4.1 GHz", "ThreadCount": 8}],
    "drives": [
        {"$t": "Wirecat.Core.Databases.ComputerItems.SATA, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null",
         "ID": "ST-1", "Type": "SSD", "Capacity": "500 GB"},
        {"$t": "Wirecat.Core.Databases.ComputerItems.M2, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null",
         "ID": "M2-1", "Capacity": "1 TB"},
        {"$t": "Wirecat.Core.Databases.ComputerItems.SATA, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null",
         "ID": "ST-2", "Type": "HDD", "Capacity": "2 TB"}],
    "coolers": [{"ID": "CL-1", "Sockets": ["C7", "A3"], "RPM": "900-1800 RPM"}, {"ID": "CL-1", "Sockets": ["B5"], "RPM": "600 RPM"}]
})";

struct ComputerItemsDbTest : testing::Test {
    std::filesystem::path Path = std::filesystem::path(testing::TempDir()) / "ComputerItems.json";
    std::vector<std::string> Errors;
    std::shared_ptr<const ComputerItemsDb> Db;

    ComputerItemsDbTest() {
        RegisterTypes();
        Db = Load(File);
    }
    std::shared_ptr<const ComputerItemsDb> Load(std::string_view text) {
        Files::Write(Path, text);
        // A broken entry comes to this callback and loading goes on. Only its path is kept, as
        // that is what the tests compare.
        return CatalogueFile::Load<ComputerItemsDb>(Path, [&](const JsonException& error) { Errors.push_back(error.Path); });
    }
    static std::string IDs(const auto& items) {
        std::string ids;
        for (const auto& item : items) ids += (ids.empty() ? "" : " ") + item->ID;
        return ids;
    }
    // Gives texts in the order in which the catalogue returns the values, so that sizes, clocks
    // and names can all be compared in the same way.
    std::vector<std::string> Distinct(ItemCategory category, const char* path, const ItemFilter& filter = {}) {
        std::vector<std::string> texts;
        for (const AnyValue& value : Db->GetDistinctFieldValues(category, path, filter)) texts.push_back(value.ToText());
        return texts;
    }
};

}

TEST_F(ComputerItemsDbTest, LoadsAllButBrokenEntriesAndNamesThese) {
    // CP-1 has a word for its price. The path leads from the file over the entry to the member.
    EXPECT_THAT(Errors, ElementsAre("ComputerItems.json, CP-1, Price"));
    EXPECT_EQ(IDs(Db->CPUs), "CP-2");
    EXPECT_EQ(Db->CPUs["CP-2"]->CoreClock.MHz(), 4100);
    // The lists follow one another, without CP-1. Both entries called CL-1 are there, although a
    // search by ID finds just one.
    EXPECT_EQ(IDs(Db->GetItems(ItemCategory::All)), "CS-1 CS-2 MB-1 MB-2 MB-3 CP-2 ST-1 M2-1 ST-2 CL-1 CL-1");

    // Text that breaks off is no single bad entry: it throws instead of going to the callback.
    EXPECT_THROW(Load("{\"cpus\": ["), JsonException);
    // Path is a file, so nothing can exist below it.
    EXPECT_THROW(CatalogueFile::Load<ComputerItemsDb>(Path / "missing"), Exception);
}

TEST_F(ComputerItemsDbTest, FindsPartsByTheirIDs) {
    // Compares pointers: the whole catalogue and its list of drives lead to the same object.
    EXPECT_EQ((*Db)["M2-1"], Db->Drives["M2-1"]);
    EXPECT_EQ((*Db)[*Db->Motherboards["MB-2"]->CreateReference("shop")]->ID, "MB-2");
    // Of two with one ID the later counts.
    EXPECT_THAT(Db->Coolers["CL-1"]->Socket, ElementsAre("B5"));
    // An unused number, an unknown prefix and an empty ID all give null and don't throw.
    for (const char* id : {"CP-9", "XX-1", ""}) EXPECT_EQ((*Db)[id], nullptr) << id;
}

TEST_F(ComputerItemsDbTest, PutsItemsInThePlaceOfOthers) {
    // This is a copy of the list and not a reference, so the changes below don't reach Db. The
    // last check relies on it.
    auto boards = Db->Motherboards;
    const auto make = [](const char* id, const char* socket) {
        auto board = std::make_shared<ComputerItems::Motherboard>();
        board->ID = id;
        board->Socket = socket;
        return board;
    };
    boards.Set("MB-2", make("MB-2", "D8"));
    boards.Set("MB-9", make("MB-9", "E9"));
    // An ID that is known keeps its place in the order, and a new one goes to the end.
    EXPECT_EQ(IDs(boards), "MB-1 MB-2 MB-3 MB-9");
    EXPECT_EQ(boards["MB-2"]->Socket, "D8");
    EXPECT_EQ(boards["MB-9"]->Socket, "E9");
    EXPECT_EQ(Db->Motherboards["MB-2"]->Socket, "A3") << "the catalogue that was loaded stays as it is";
}

TEST_F(ComputerItemsDbTest, ListsPartsByTheirKind) {
    EXPECT_EQ(IDs(Db->GetItems(ItemCategory::SATA)), "ST-1 ST-2");
    EXPECT_EQ(IDs(Db->GetItems(ItemCategory::Drive)), "ST-1 M2-1 ST-2");
    // CS-2 is left out for its OpenLevel of -1, and MB-2 for being a server board.
    EXPECT_EQ(IDs(Db->Shop(ItemCategory::Case | ItemCategory::Motherboard)), "CS-1 MB-1 MB-3");
}

TEST_F(ComputerItemsDbTest, ListsEachValueOfAMemberOnce) {
    // Each entry of a case's list counts by itself: ATX stands in both cases and is given once.
    EXPECT_THAT(Distinct(ItemCategory::Case, "FormFactor"), ElementsAre("ATX", "Micro-ATX", "Mini-ITX"));
    EXPECT_THAT(Distinct(ItemCategory::Motherboard, "Slots.RAM"), ElementsAre("2", "4"));
    // Sorted by size and not by text, which would put "1 TB" first.
    EXPECT_THAT(Distinct(ItemCategory::Drive, "Capacity"), ElementsAre("500 GB", "1 TB", "2 TB"));
    // Units are powers of 1024: 500 * 2^30 = 536870912000, and 1 TB is 2^40.
    EXPECT_THAT(Distinct(ItemCategory::Drive, "Capacity.Bytes"), ElementsAre("536870912000", "1099511627776", "2199023255552"));
    EXPECT_THAT(Distinct(ItemCategory::Drive, "Category"), ElementsAre("SATA", "M2"));
    EXPECT_THAT(Distinct(ItemCategory::CPU, "CoreClock.Hertz"), ElementsAre("4100000000"));
    EXPECT_THAT(Distinct(ItemCategory::Cooler, "RPM"), ElementsAre("600 RPM", "900-1800 RPM"));
    // Kinds without a socket are passed over as long as some kind in the category has one.
    EXPECT_THAT(Distinct(ItemCategory::All, "Socket"), ElementsAre("A3", "B5", "C7"));
    // Only MB-1 has more than one GPU slot, so its socket is the only one left.
    EXPECT_THAT(Distinct(ItemCategory::All, "Socket", ItemFilter().AddCriterion({"Slots.GPU", Comparison::GreaterThan, 1})),
                ElementsAre("B5"));
    // A member that no kind in the category has is an error here, whereas a filter by such a
    // member just lets nothing through.
    EXPECT_THAT([&] { Distinct(ItemCategory::Case, "Socket"); },
                ThrowsMessage<ArgumentException>("Field path 'Socket' was not found on any database item types assignable to Case."));
}

TEST_F(ComputerItemsDbTest, FiltersByWhatPartsAre) {
    const auto passing = [&](auto... criteria) {
        ItemFilter filter;
        (filter.AddCriterion(criteria), ...);
        return IDs(Db->GetItems(ItemCategory::All, filter));
    };
    using Is = FilterCriterion;
    // Conditions on different members must all hold: MB-3 has the socket, too, but only one GPU
    // slot.
    EXPECT_EQ(passing(Is("Socket", Comparison::Equals, "B5"), Is("Slots.GPU", Comparison::GreaterThanOrEqual, 2)), "MB-1");
    // The second condition on a member takes the place of the first. If both had to hold, nothing
    // would pass, and if either were enough, MB-1 and MB-3 would be here as well.
    EXPECT_EQ(passing(Is("Socket", Comparison::Equals, "B5"), Is("Socket", Comparison::Equals, "A3")), "MB-2 CL-1");
    // What has no socket is not of another one.
    EXPECT_EQ(passing(Is("Socket", Comparison::NotEquals, "B5")), "MB-2 CP-2 CL-1");
    // One match is enough: no case has E-ATX, but CS-2 has Mini-ITX.
    EXPECT_EQ(passing(Is("FormFactor", Comparison::In, std::vector<std::string>{"Mini-ITX", "E-ATX"})), "CS-2");
    // Numbers are compared by value, so the integer types in a condition may be mixed.
    EXPECT_EQ(passing(Is("Slots.RAM", Comparison::In, std::int64_t{2}, 3)), "MB-2");
    EXPECT_EQ(passing(Is("Slots.RAM", Comparison::NotIn, 2, 3)), "MB-1 MB-3");
    // Both ends belong to the range: ST-1 has just 500 GB, and M2-1 is itself the upper end.
    EXPECT_EQ(
        passing(Is("Capacity", Comparison::Range, ComputerItems::ItemsDetails::MemorySize::Parse("500 GB"), Db->Drives["M2-1"]->Capacity)),
        "ST-1 M2-1");
    // 2^40 bytes are exactly 1 TB, so M2-1 isn't less and stays out.
    EXPECT_EQ(passing(Is("Capacity.Bytes", Comparison::LessThan, std::uint64_t{1} << 40)), "ST-1");
    EXPECT_EQ(passing(Is("Type", Comparison::Equals, ComputerItems::SATA::DriveType::SSD)), "ST-1");
    EXPECT_EQ(passing(Is("Category", Comparison::Equals, ItemCategory::M2)), "M2-1");
    // Even NotEquals passes nothing if the member doesn't exist.
    EXPECT_EQ(passing(Is("Nothing", Comparison::NotEquals, 1)), "");
}

TEST(ItemFilter, IsTheSameWhateverTheOrderOfItsConditions) {
    const FilterCriterion socket("Socket", Comparison::In, "B5", "A3"), turned("Socket", Comparison::In, "A3", "B5"),
        slots("Slots.GPU", Comparison::Equals, 2);
    const ItemFilter filter = ItemFilter().AddCriterion(socket).AddCriterion(slots);
    // Neither the order of the conditions nor that of the values after In makes a difference.
    EXPECT_EQ(filter, ItemFilter().AddCriterion(slots).AddCriterion(turned));
    EXPECT_NE(filter, ItemFilter().AddCriterion(slots));
    EXPECT_NE(filter, ItemFilter().AddCriterion(slots).AddCriterion({"Socket", Comparison::In, "A3"}));
    // The text, unlike the comparison, keeps the order in which conditions and values were given.
    EXPECT_EQ(filter.ToText(), "Socket In B5, A3\nSlots.GPU Equals 2");
}
