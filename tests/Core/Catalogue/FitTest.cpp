/*
 * Checks which parts may go into a half-built computer and what the player is told about it. The
 * parts are read from short JSON texts, laid on a Workbench and asked through Ask, which turns a
 * FitResult into one line of text. The tests compare that whole line, so the keys, their order,
 * their arguments and the brackets all count. Workbench::Put checks nothing, so a test can also
 * build computers that the rules would refuse.
 */
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/Workbench.h"
#include "Core/Texts.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Databases::ComputerItems;
using ComputerSystem::ComputerError;

namespace {

template <class T> std::shared_ptr<const T> Make(const std::string& json) {
    auto item = std::make_shared<T>();
    FromJson(json, *item, ThrowJsonError);
    return item;
}

const auto Case = Make<PCCase>(R"({"ID": "CS-1", "FormFactors": ["ATX", "Micro-ATX"], "FanSlots": 3})");
const auto SmallCase = Make<PCCase>(R"({"ID": "CS-2", "FormFactors": ["Mini-ITX"]})");
const auto Board = Make<Motherboard>(R"({"ID": "MB-1", "FormFactor": "ATX", "Socket": "B5", "MemoryType": "DDR4", "MemoryMax": "32 GB",
    "Slots": {"RAM": 4, "GPU": 2, "SATA": 2, "M2": 1}, "powerConsumption": "50 W"})");
// Names no slots, which count as 0 in the tests below, and writes its socket with a small letter,
// so that it differs from the processor's B5 in nothing but case.
const auto BareBoard =
    Make<Motherboard>(R"({"ID": "MB-2", "FormFactor": "ATX", "Socket": "b5", "MemoryType": "DDR4", "MemoryMax": "32 GB"})");
const auto Processor = Make<CPU>(R"({"ID": "CP-1", "Socket": "B5", "powerConsumption": "95 W"})");
const auto Module = Make<RAM>(R"({"ID": "RM-1", "MemoryType": "DDR4", "Capacity": "16 GB"})");
const auto SmallModule = Make<RAM>(R"({"ID": "RM-2", "MemoryType": "DDR4", "Capacity": "8 GB"})");
const auto HugeModule = Make<RAM>(R"({"ID": "RM-3", "MemoryType": "DDR4", "Capacity": "64 GB"})");
const auto OldModule = Make<RAM>(R"({"ID": "RM-4", "MemoryType": "DDR3", "Capacity": "8 GB"})");
const auto Card = Make<GPU>(R"({"ID": "GP-1"})");
const auto Disc = Make<SATA>(R"({"ID": "ST-1"})");
const auto Stick = Make<M2>(R"({"ID": "M2-1"})");
const auto Fan = Make<Cooler>(R"({"ID": "CL-1", "Sockets": ["B5", "A3"]})");
const auto OtherFan = Make<Cooler>(R"({"ID": "CL-2", "Sockets": ["A3"]})");
// A computer with the 50 W board and the 95 W processor is reckoned to need 151 W, more than their
// plain sum of 145 W. This supply meets that exactly; the next one is a single watt short.
const auto Supply = Make<PowerSupply>(R"({"ID": "PS-1", "Wattage": "151 W"})");
const auto WeakSupply = Make<PowerSupply>(R"({"ID": "PS-2", "Wattage": "150 W"})");
const auto Grease = Make<ThermalGrease>(R"({"ID": "TG-1"})");

// "yes" or "no", and the keys and arguments of what was said; a mere warning stands in brackets.
std::string Ask(const ComputerItem& item, const Workbench& computer, int slot = 0) {
    // The yes or no comes from the result itself and not from the list: a part that fits may still
    // carry warnings, and a refusal may consist of a bracketed entry alone.
    const FitResult fit = item.CanBeInserted(computer, slot);
    std::string answer = fit ? "yes" : "no";
    for (const ComputerError& error : fit.Errors) {
        std::string text = error.TranslationKey;
        // The player reads which part it is.
        EXPECT_EQ(error.Args.back(), item.Model);
        // The model is the last argument, so its placeholder has the number of arguments before
        // it: with "b5", "B5" and the model that is {2}. The loop below leaves the model out of
        // the answer.
        ExpectText("BUILDING_ERROR/" + text, "{" + std::to_string(error.Args.size() - 1) + "}");
        for (const std::string& argument : std::span(error.Args).first(error.Args.size() - 1)) text += " " + argument;
        answer += error.Type == ComputerError::ErrorType::Logical ? ", (" + text + ")" : ", " + text;
    }
    return answer;
}

}

TEST(Fit, StartsWithACaseAndABoard) {
    const Workbench empty;
    EXPECT_EQ(Ask(*Case, empty), "yes");
    EXPECT_EQ(Ask(*Grease, empty), "yes");
    EXPECT_EQ(Ask(*Board, empty), "no, install_case_first");
    EXPECT_EQ(Ask(*Supply, empty), "no, install_case_first");
    EXPECT_EQ(Ask(*Module, empty), "no, install_motherboard_first");
    // These parts answer with another key than memory does, instal_ instead of install_. The two
    // are separate keys, so renaming one means renaming its text as well.
    for (const ComputerItem* item :
         std::initializer_list<const ComputerItem*>{Processor.get(), Card.get(), Disc.get(), Stick.get(), Fan.get()})
        EXPECT_EQ(Ask(*item, empty), "no, instal_motherboard_first") << item->ID;
}

TEST(Fit, TakesOneOfWhatAComputerHasOnce) {
    const Workbench full = Workbench().Put(Case).Put(Board).Put(Processor).Put(Fan).Put(Supply);
    // Slot 1 is free, yet the case is refused: a computer has one case, whichever slot is asked
    // for.
    EXPECT_EQ(Ask(*SmallCase, full, 1), "no, case_is_inserted");
    EXPECT_EQ(Ask(*Board, full), "no, motherboard_is_inserted");
    EXPECT_EQ(Ask(*Processor, full), "no, cpu_is_inserted");
    EXPECT_EQ(Ask(*Fan, full), "no, cooler_is_inserted");
    EXPECT_EQ(Ask(*WeakSupply, full), "no, power_supply_is_inserted");
}

TEST(Fit, GoesByFormFactorAndSocket) {
    EXPECT_EQ(Ask(*Board, Workbench().Put(Case)), "yes");
    // The arguments name what the computer offers first and what the part has second.
    EXPECT_EQ(Ask(*Board, Workbench().Put(SmallCase)), "no, incompatible_formfactor Mini-ITX ATX");
    EXPECT_EQ(Ask(*Processor, Workbench().Put(Board)), "yes");
    // Sockets are compared letter by letter, so b5 and B5 don't match.
    EXPECT_EQ(Ask(*Processor, Workbench().Put(BareBoard)), "no, incompatible_socket b5 B5");
    EXPECT_EQ(Ask(*Fan, Workbench().Put(Board).Put(Processor)), "yes");
    // A cooler may go in before the processor; its absence is only a warning.
    EXPECT_EQ(Ask(*Fan, Workbench().Put(Board)), "yes, (cpu_missing)");
    EXPECT_EQ(Ask(*OtherFan, Workbench().Put(Board)), "no, incompatible_socket B5 A3, (cpu_missing)");
    // The board alone gives one socket error, as above; with the processor in place there is a
    // second one with the same arguments.
    EXPECT_EQ(Ask(*OtherFan, Workbench().Put(Board).Put(Processor)), "no, incompatible_socket B5 A3, incompatible_socket B5 A3");
    EXPECT_EQ(Board->IsCompatibleWith(*SmallCase).Errors[0].DebugError, "Incompatible formfactor. Can be: `Mini-ITX`. Has: `ATX`.");
}

TEST(Fit, OfMemoryGoesByTypeSizeAndSlots) {
    EXPECT_EQ(Ask(*Module, Workbench().Put(Board).Put(Module, 0), 1), "yes");
    EXPECT_EQ(Ask(*Module, Workbench().Put(Board).Put(Module, 0), 0), "no, slot_busy");
    EXPECT_EQ(Ask(*OldModule, Workbench().Put(Board)), "no, incompatible_memory_type DDR4 DDR3");
    // 16 + 16 + 8 GB make 40 GB on a board that takes 32 GB. The type and the slot are fine, so
    // the amount alone leads to "no", although its error is of the Logical type.
    EXPECT_EQ(Ask(*SmallModule, Workbench().Put(Board).Put(Module, 0).Put(Module, 1), 2), "no, (unsupported_memory_amount 32 GB 40 GB)");
    // The module is too large by itself and also brings the total over the limit, so both are
    // told.
    EXPECT_EQ(Ask(*HugeModule, Workbench().Put(Board)),
              "no, (incompatible_memory_size 32 GB 64 GB), (unsupported_memory_amount 32 GB 64 GB)");
    Workbench full = Workbench().Put(Board);
    for (int slot = 0; slot < 4; ++slot) full.Put(SmallModule, slot);
    // The old module also has the wrong type and asks for the busy slot 0, but once all four slots
    // are taken that is the only thing told.
    EXPECT_EQ(Ask(*OldModule, full), "no, not_enough_slots");
}

TEST(Fit, OfCardsAndDrivesGoesByTheirOwnSlots) {
    EXPECT_EQ(Ask(*Card, Workbench().Put(Board).Put(Card, 0), 1), "yes");
    EXPECT_EQ(Ask(*Card, Workbench().Put(Board).Put(Card, 0), 0), "no, slot_busy");
    EXPECT_EQ(Ask(*Card, Workbench().Put(BareBoard)), "no, no_gpu_slots, not_enough_gpu_slots 0 0");
    // Both are drives, but a disc in SATA slot 0 doesn't occupy M2 slot 0.
    EXPECT_EQ(Ask(*Stick, Workbench().Put(Board).Put(Disc, 0), 0), "yes");
    // The arguments are the same here because both SATA slots of the board are in use.
    EXPECT_EQ(Ask(*Disc, Workbench().Put(Board).Put(Disc, 0).Put(Disc, 1), 2), "no, not_enough_sata_slots 2 2");
    EXPECT_EQ(Ask(*Stick, Workbench().Put(BareBoard)), "no, no_m2_slots, not_enough_m2_slots 0 0");
}

TEST(Fit, WarnsOfTooLittlePower) {
    const Workbench computer = Workbench().Put(Case).Put(Board).Put(Processor);
    EXPECT_EQ(Ask(*Supply, computer), "yes");
    EXPECT_EQ(Ask(*WeakSupply, computer), "yes, (not_enough_power)");
    EXPECT_EQ(WeakSupply->CanBeInserted(computer, 0).Errors[0].DebugError, "Not enough power. Needed: 151 W. Got: 150 W");
}

TEST(ComputerItem, TellsItsFactsInTheirOrder) {
    const auto keys = [](const ComputerItem& item) {
        std::string keys;
        // Cuts off the common prefix and joins the keys in the order they come, so a moved field
        // fails the test just as a missing one does.
        for (const auto& [key, value] : item.VisualizeFields()) keys += key.substr(std::string("ITEMS_INFO/").size()) + " ";
        return keys;
    };
    EXPECT_EQ(keys(*Processor), "manufacturer model rarity category color socket is_server core_count thread_count core_clock boost_clock "
                                "integrated_graphics thermal_conduction power ");
    EXPECT_EQ(keys(*Grease), "manufacturer model rarity category color thermal_conduction capacity ");
    // The case lists two form factors, but only ATX is shown on it.
    EXPECT_THAT(Case->GetSpecialTexts(), testing::ElementsAre(std::pair(0, "ATX")));
    // The stick was given no capacity and shows zero bytes, with a space that doesn't break.
    EXPECT_THAT(Stick->GetSpecialTexts(), testing::ElementsAre(std::pair(2, "SSD M.2"), std::pair(3, "0\u00A0B")));
}
