/*
 * Checks that the verifier accepts a true deep copy and names the first thing wrong with a spoiled
 * one. Each case takes a fresh copy of one Cellar, damages a single field and expects one exact
 * message. The second test does the same with fields that are declared as ignored or shared.
 */
#include "foundation/helpers/DeepCopyVerifier.h"

#include "engine/collections/OrderedMap.h"
#include "engine/data/DeepCopy.h"
#include "engine/data/Types.h"
#include "engine/values/Exception.h"

#include <gmock/gmock.h>

using namespace Wirecat;

namespace {

// The virtual destructor makes the type polymorphic, so what a Crate pointer really holds can be
// told at run time.
struct Crate {
    virtual ~Crate() = default;
    std::string Label = "books";
    static void Members(auto& type) { type.Field("label", &Crate::Label, "Label"); }
};
// It adds no data, so a Chest and a Crate with the same label differ in nothing but their type.
struct Chest : Crate {
    static void Members(auto& type) { Crate::Members(type); }
};

// It has as many entries as the bottles in Cellar, so the counts agree and the missing "water" is
// what gets reported.
const OrderedMap<std::string, int> OtherBottles{{"milk", 2}, {"wine", 1}};

// The fields cover a plain value, lists, a map, a pointer to a derived type and null pointers,
// both inside a list and alone.
struct Cellar {
    int Depth = 3;
    std::vector<std::string> Words{"dark", ""};
    std::vector<std::shared_ptr<Crate>> Boxes{std::make_shared<Crate>(), nullptr};
    OrderedMap<std::string, int> Bottles{{"milk", 2}, {"water", 1}};
    std::shared_ptr<Crate> Best = std::make_shared<Chest>();
    std::shared_ptr<Crate> None;

    // The third argument is the name that appears in the messages and in the Ignored and Shared
    // lists.
    static void Members(auto& type) {
        type.Field("depth", &Cellar::Depth, "Depth").Field("words", &Cellar::Words, "Words").Field("boxes", &Cellar::Boxes, "Boxes");
        type.Field("bottles", &Cellar::Bottles, "Bottles").Field("best", &Cellar::Best, "Best").Field("none", &Cellar::None, "None");
    }
};

}

TEST(DeepCopyVerifier, NamesWhatACopyLacksOrShares) {
    Types::Register<Crate, Crate>("Crate");
    Types::Register<Chest, Crate>("Chest");
    const Cellar cellar;
    EXPECT_NO_THROW(DeepCopyVerifier::AssertAllSerializedFieldsCopied(cellar, DeepCopy(cellar)));

    struct Case {
        std::function<void(Cellar& copy)> Spoil;
        const char* Problem;
    };
    // Boxes[0] gets the original's own pointer, so the contents are equal and just the sharing is
    // wrong. Boxes[1] starts as null, and filling it is as much a mismatch as emptying Best.
    const std::vector<Case> cases{
        {[](Cellar& copy) { copy.Depth = 4; }, "Cellar: field 'Depth' value mismatch."},
        {[](Cellar& copy) { copy.Words.pop_back(); }, "Cellar: field 'Words' count mismatch (2 vs 1)."},
        {[](Cellar& copy) { copy.Words[1] = "damp"; }, "Cellar: field 'Words'[1] value mismatch."},
        {[&](Cellar& copy) { copy.Boxes[0] = cellar.Boxes[0]; }, "Cellar: field 'Boxes'[0] wasn't deep-copied (same reference)."},
        {[](Cellar& copy) { copy.Boxes[1] = std::make_shared<Crate>(); }, "Cellar: field 'Boxes'[1] not copied (null mismatch)."},
        {[](Cellar& copy) { copy.Bottles = OtherBottles; }, "Cellar: field 'Bottles' missing key 'water' in copy."},
        {[](Cellar& copy) { copy.Best = std::make_shared<Crate>(); }, "Cellar: field 'Best' type mismatch after copy (Chest vs Crate)."},
        {[](Cellar& copy) { copy.Best = nullptr; }, "Cellar: field 'Best' not copied (null mismatch)."},
    };
    for (const auto& [spoil, problem] : cases) {
        Cellar copy = DeepCopy(cellar);
        spoil(copy);
        try {
            DeepCopyVerifier::AssertAllSerializedFieldsCopied(cellar, copy);
            // This is reached when the verifier lets the damage pass; without it such a case would
            // succeed silently.
            ADD_FAILURE() << problem;
        } catch (const Exception& error) { EXPECT_EQ(error.Message(), problem); }
    }
}

TEST(DeepCopyVerifier, MindsWhatIsMarked) {
    const Cellar cellar;
    Cellar copy = DeepCopy(cellar);
    copy.Depth = 4;
    copy.Best = cellar.Best;
    // Depth differs and Best is the very same object, and each would fail if it weren't named
    // here.
    EXPECT_NO_THROW(DeepCopyVerifier::AssertAllSerializedFieldsCopied(cellar, copy, {.Ignored = {"Depth"}, .Shared = {"Best"}}));
    copy.Best = std::make_shared<Chest>();
    // Shared demands the same object instead of merely allowing it, so a separate Chest is refused
    // even with equal contents.
    EXPECT_THROW(DeepCopyVerifier::AssertAllSerializedFieldsCopied(cellar, copy, {.Ignored = {"Depth"}, .Shared = {"Best"}}), Exception);
}
