/*
 * Checks a list that tells its listeners what changed, at which place, and which items came and
 * went. Letters holds such a list and turns each notice into a short text, so that a table of
 * cases can compare content and notices after a single change. The other tests cover refused
 * places, changes made from within a listener, equality of records held by pointer, and the speed
 * of removing many at once.
 */
#include "backend-data/core/RangeObservableCollection.h"

#include <gmock/gmock.h>

using namespace QUELVOAPI::Data;
using Engine::ArgumentException;
using testing::ElementsAre;

namespace {

// A record that counts as another one with the same id.
struct Part {
    std::string Id;

    bool operator==(const Part& other) const { return Id == other.Id; }
};

std::vector<char> Of(std::string_view letters) { return {letters.begin(), letters.end()}; }

// Writes down what a list of letters tells, as "Add 2 xyz".
struct Letters : Engine::Listener {
    RangeObservableCollection<char> List;
    std::vector<std::string> Told;

    // The list gets its first letters before anyone listens, so they are not told. It keeps the
    // address of this object, which must therefore stay in place.
    explicit Letters(std::string_view letters) : List(Of(letters)) { List.CollectionChanged.Add(this, &Letters::Tell); }

    std::string Text() const { return {List.begin(), List.end()}; }

    // Old items come before new ones: setting place 1 of AB to X gives "Replace 1 BX". A Reset has
    // a negative place and no items, which leaves just its name.
    void Tell(const CollectionChange<char>& change) {
        // The action is used as an index, so the names must stand in the order of the enum.
        static constexpr std::array names{"Add", "Remove", "Replace", "Reset"};
        std::string text = names.at(static_cast<int>(change.Action));
        if (change.StartingIndex >= 0) text += " " + std::to_string(change.StartingIndex) + " ";
        text.append(change.OldItems.begin(), change.OldItems.end());
        text.append(change.NewItems.begin(), change.NewItems.end());
        Told.push_back(text);
    }
};

}

template <> struct std::hash<Part> {
    // Parts that are equal must have equal hashes, so this uses the Id alone, as == does.
    std::size_t operator()(const Part& part) const { return std::hash<std::string>()(part.Id); }
};

TEST(RangeObservableCollection, TellsEachChangeOnce) {
    using List = RangeObservableCollection<char>;
    struct Case {
        std::string Before;
        std::function<void(List&)> Change;
        std::string After;
        std::vector<std::string> Told;
    };
    // Removing one item takes its first match, removing a list of items the last: from ABA, A
    // leaves BA but {A} leaves AB. Items that lay side by side are told as one Remove in list
    // order, so CB from ABCD gives "Remove 1 BC", while scattered ones give a single Reset. AAAX
    // finds two matches in ABAB and ignores the rest. Adding or removing nothing is silent, but
    // clearing an empty list is told.
    const std::vector<Case> cases{
        {"AB", [](List& list) { list.Add('C'); }, "ABC", {"Add 2 C"}},
        {"AB", [](List& list) { list.AddRange(Of("CDE")); }, "ABCDE", {"Add 2 CDE"}},
        {"AB", [](List& list) { list.AddRange(Of("")); }, "AB", {}},
        {"AB", [](List& list) { list.AddRange(list.ToVector()); }, "ABAB", {"Add 2 AB"}},
        {"AB", [](List& list) { list.Set(1, 'X'); }, "AX", {"Replace 1 BX"}},
        {"ABA", [](List& list) { list.Remove('A'); }, "BA", {"Remove 0 A"}},
        {"ABCD", [](List& list) { list.Remove(Of("CB")); }, "AD", {"Remove 1 BC"}},
        {"ABCDE", [](List& list) { list.Remove(Of("AC")); }, "BDE", {"Reset"}},
        {"ABA", [](List& list) { list.Remove(Of("A")); }, "AB", {"Remove 2 A"}},
        {"ABAB", [](List& list) { list.Remove(Of("AAAX")); }, "BB", {"Reset"}},
        {"AB", [](List& list) { list.Remove(Of("XY")); }, "AB", {}},
        {"ABCD", [](List& list) { list.RemoveRange(1, 0); }, "ABCD", {}},
        {"AB", [](List& list) { list.ReplaceAll(Of("B")); }, "B", {"Reset"}},
        {"", [](List& list) { list.Clear(); }, "", {"Reset"}},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.Before + " -> " + test.After);
        Letters letters(test.Before);
        test.Change(letters.List);
        EXPECT_EQ(letters.Text(), test.After);
        EXPECT_EQ(letters.Told, test.Told);
    }
}

TEST(RangeObservableCollection, RefusesPlacesThatAreNotThere) {
    Letters letters("ABCD");
    // Place 3 exists, but 3 + 2 goes past the end at 4. The whole call is refused, and D stays.
    EXPECT_THROW(letters.List.RemoveRange(3, 2), ArgumentException);
    EXPECT_THROW(letters.List.RemoveRange(-1, 2), ArgumentException);
    EXPECT_ANY_THROW(letters.List.Set(4, 'X'));
    EXPECT_ANY_THROW(letters.List[-1]);
    EXPECT_EQ(letters.Text(), "ABCD");
    EXPECT_TRUE(letters.Told.empty());
}

TEST(RangeObservableCollection, IsChangedByItsOnlyListenerButNotUnderTheEarsOfOthers) {
    RangeObservableCollection<char> list(Of("ab"));
    const auto alone = list.CollectionChanged.Add([&] {
        // Adding x calls this listener again, within the first call. The list has four items by
        // then, which ends the recursion.
        if (list.Count() < 4) list.Add('x');
    });
    list.Add('c');
    EXPECT_EQ(std::string(list.begin(), list.end()), "abcx");
    // Must go first, or it would add to the list and count as one of the listeners below.
    list.CollectionChanged.Remove(alone);

    int heard = 0;
    // With a second listener the list refuses to change during a notice. The exception is caught
    // here, so the other one still hears of d, and the list keeps all five items.
    list.CollectionChanged.Add([&] { EXPECT_THROW(list.Clear(), Engine::Exception); });
    list.CollectionChanged.Add([&] { ++heard; });
    list.Add('d');
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(list.Count(), 5);
}

TEST(RangeObservableCollection, FindsRecordsByTheirOwnEqualityElseByIdentity) {
    // Gives the same content at another address, which tells equality from identity.
    const auto copy = [](const auto& record) { return std::make_shared<std::remove_cvref_t<decltype(*record)>>(*record); };
    const auto a = std::make_shared<Part>("A"), b = std::make_shared<Part>("B");
    RangeObservableCollection<std::shared_ptr<Part>> parts({a, nullptr, b});
    // Part has an ==, so a copy finds the original; a null pointer matches only null.
    EXPECT_EQ(parts.IndexOf(copy(b)), 2);
    EXPECT_EQ(parts.IndexOf(nullptr), 1);
    parts.Remove(std::vector<std::shared_ptr<Part>>{copy(a), nullptr});
    EXPECT_THAT(parts, ElementsAre(b));

    // Without an == of its own, a record is found only by its own pointer.
    struct Plain {};
    const auto plain = std::make_shared<Plain>();
    RangeObservableCollection<std::shared_ptr<Plain>> plains({plain});
    EXPECT_FALSE(plains.Remove(copy(plain)));
    EXPECT_TRUE(plains.Remove(plain));
}

TEST(RangeObservableCollection, RemovesHalfAnInventoryWithinAMillisecond) {
    std::vector<std::shared_ptr<Part>> all, sold;
    for (int i = 0; i < 1'500; ++i) {
        // The ids differ only near their end, which makes comparing them slow. Starting at 100'000
        // keeps them equally long.
        all.push_back(std::make_shared<Part>("CP-001-0123456789abcdef0123456789" + std::to_string(100'000 + i)));
        if (i % 2 == 0) sold.push_back(std::make_shared<Part>(*all.back()));
    }
    auto fastest = std::chrono::nanoseconds::max();
    for (int run = 0; run < 20; ++run) {
        RangeObservableCollection<std::shared_ptr<Part>> parts(all);
        int told = 0;
        parts.CollectionChanged.Add([&] { ++told; });
        const auto start = std::chrono::steady_clock::now();
        // Searching the list anew for each of the 750 sold parts could take over a million
        // comparisons.
        parts.Remove(sold);
        // Other work on the machine can only make a run slower, so the fastest one says the most.
        fastest = std::min<std::chrono::nanoseconds>(fastest, std::chrono::steady_clock::now() - start);
        ASSERT_EQ(parts.Count(), 750);
        ASSERT_EQ(told, 1);
    }
    RecordProperty("microseconds", static_cast<int>(fastest.count() / 1'000));
    EXPECT_LT(fastest, std::chrono::milliseconds(1));
}
