/*
 * Checks that references and event handlers stay correct while objects die around them: a Ref
 * turns empty when its target is destroyed, and an Event calls its handlers in order, passes over
 * those whose owner is gone and copes with changes made during a call.
 */
#include "engine/objects/Event.h"

#include "engine/values/Exception.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct Hearer : Listener {
    std::vector<int> Heard;
    void Hear(int value) { Heard.push_back(value); }
    void HearNothing() { Heard.push_back(-1); }
};

}

TEST(Ref, ReadsAsEmptyFromTheMomentOfDestruction) {
    auto hearer = std::make_unique<Hearer>();
    const Ref<Hearer> ref = hearer.get();
    const Ref<Listener> base = ref;
    EXPECT_TRUE(ref && base);
    hearer.reset();
    EXPECT_FALSE(ref || base);
    EXPECT_EQ(ref.Get(), nullptr);
    EXPECT_THROW((void)ref->Heard, Exception);
    // Its place in the table is taken again, by somebody else.
    const Hearer other;
    EXPECT_FALSE(ref);
}

TEST(Event, CallsHandlersInOrderOfAddingAndRemovesOneAtATime) {
    Event<int> event;
    Hearer first, second;
    event.Add(&first, &Hearer::Hear);
    // Added twice, it is called twice, and a single Remove takes away just one of the two.
    event.Add(&first, &Hearer::Hear);
    event.Add(&second, &Hearer::HearNothing);
    event(1);
    event.Remove(&first, &Hearer::Hear);
    // This pair was never added, so second keeps its other handler.
    event.Remove(&second, &Hearer::Hear);
    event(2);
    EXPECT_EQ(first.Heard, (std::vector{1, 1, 2}));
    EXPECT_EQ(second.Heard, (std::vector{-1, -1}));
}

TEST(Event, SurvivesEverythingThatAHandlerMayDo) {
    auto event = std::make_unique<Event<int>>();
    std::vector<std::string> calls;
    auto owner = std::make_unique<Hearer>();
    int self = 0;
    self = event->Add([&](int value) {
        calls.push_back("first " + std::to_string(value));
        event->Remove(self);
        event->Add([&] { calls.push_back("late"); });
        if (value == 1) (*event)(2);
        owner.reset();
        event.reset();
    });
    event->Add(owner.get(), [&] { calls.push_back("owned"); });
    event->Add([&] { calls.push_back("last"); });
    (*event)(1);
    // The inner call with 2 says "owned", "last" and "late", as the first handler has removed
    // itself. Back in the outer call the owner is gone and "late" was added too late for it, which
    // leaves "last", called even though the event is destroyed.
    EXPECT_EQ(calls, (std::vector<std::string>{"first 1", "owned", "last", "late", "last"}));
}

TEST(Event, CopiesHaveNoHandlersAndAssignmentKeepsThoseOfTheTarget) {
    Event<int> event;
    Hearer hearer;
    event.Add(&hearer, &Hearer::Hear);
    Event<int> copy = event;
    copy(1);
    event = copy;
    event(2);
    EXPECT_EQ(hearer.Heard, std::vector{2});
}
