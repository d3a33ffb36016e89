/*
 * Checks how a loader runs named steps that wait for each other, and how success, failure and
 * progress pass between them. Graph builds the steps from a list; their bodies only write their
 * names to Ran, so a step stays unfinished until the test reports for it with SetSuccess,
 * SetProgress or SetFailed. The tests then compare Ran, Completed and Progress with what those
 * reports should have caused.
 */
#include "backend-data/core/AsyncOperationLoader.h"

#include <gtest/gtest.h>

using namespace QUELVOAPI::Data;

namespace {

// A graph of steps that the test reports for, and what happened to it.
struct Graph {
    AsyncOperationLoader Loader;
    std::map<std::string, AsyncOperationLoader::Operation> Steps;
    std::vector<std::string> Ran;
    int Completed = 0;
    float Progress = 0;

    // The callbacks keep the address of this graph, so it must stay where it was made. A step has
    // to be listed after those it waits for, since Steps.at throws on a name without an entry.
    explicit Graph(std::initializer_list<std::pair<std::string, std::vector<std::string>>> steps) {
        for (const auto& [name, waits] : steps) {
            Steps[name] = AsyncOperationLoader::Make([this, name](auto&) { Ran.push_back(name); }, name);
            for (const std::string& other : waits) Steps[name]->AddWaitFor(Steps.at(other));
        }
        for (const auto& [name, waits] : steps) Loader.Add(Steps[name]);
        Loader.OnProgress([this](float progress) { Progress = progress; }).OnComplete([this](auto&) { Completed++; });
    }
};

using Names = std::vector<std::string>;

}

TEST(AsyncOperationLoader, StartsAStepWhenAllThatItWaitsForHaveSucceeded) {
    Graph graph{{"A", {}}, {"B", {}}, {"C", {"A", "B"}}, {"D", {"C"}}};
    graph.Loader.Execute();
    EXPECT_EQ(graph.Ran, (Names{"A", "B"}));
    graph.Steps["A"]->SetSuccess();
    graph.Steps["B"]->SetProgress(0.5f);
    // A counts as 1, B as 0.5, C and D as 0, shared among four steps: 0.375.
    EXPECT_FLOAT_EQ(graph.Progress, 1.5f / 4);
    graph.Steps["B"]->SetSuccess();
    // Reporting success twice must not start C twice.
    graph.Steps["B"]->SetSuccess();
    EXPECT_EQ(graph.Ran, (Names{"A", "B", "C"}));
    graph.Steps["C"]->SetSuccess();
    EXPECT_EQ(graph.Completed, 0);
    graph.Steps["D"]->SetSuccess();
    EXPECT_EQ(graph.Completed, 1);
    EXPECT_TRUE(graph.Loader.IsSuccess());
}

TEST(AsyncOperationLoader, AFailureSpreadsToAllThatNeedTheStepButNotFromAnOptionalOne) {
    Graph graph{{"A", {}}, {"Optional", {}}, {"B", {"A", "Optional"}}, {"C", {"Optional"}}, {"D", {"B"}}};
    graph.Steps["Optional"]->CanBeFailed = true;
    graph.Loader.Execute();
    graph.Steps["A"]->SetFailed(std::make_exception_ptr(Engine::Exception("no")));
    // A has failed already, but B is settled only once Optional has reported as well.
    EXPECT_FALSE(graph.Steps["B"]->IsCompleted());
    graph.Steps["Optional"]->SetFailed();
    EXPECT_EQ(graph.Ran, (Names{"A", "Optional", "C"}));
    // Optional is not named as a cause, because it may fail. D names B, which it waits for
    // directly, and not A, where the trouble began.
    EXPECT_EQ(Engine::MessageOf(graph.Steps["B"]->Exception()), "Failed operations: A");
    EXPECT_EQ(Engine::MessageOf(graph.Steps["D"]->Exception()), "Failed operations: B");
    graph.Steps["C"]->SetSuccess();
    EXPECT_EQ(graph.Completed, 1);
    EXPECT_TRUE(graph.Loader.IsFailed());
}

TEST(AsyncOperationLoader, StartsAStepOnceWhateverItsDependencyReports) {
    int ran = 0;
    const auto first = AsyncOperationLoader::Make([](auto& step) { step.SetSuccess(); }, "First");
    const auto second = AsyncOperationLoader::Make([&](auto&) { ran++; }, "Second");
    second->AddWaitFor(first);
    AsyncOperationLoader loader;
    loader.Add(first).Add(second).Execute();
    // First had succeeded within its own body, so this is a second report.
    first->SetSuccess();
    EXPECT_EQ(ran, 1);
    // It never reported: another go begins with it, too.
    loader.Execute();
    EXPECT_EQ(ran, 2);
}
