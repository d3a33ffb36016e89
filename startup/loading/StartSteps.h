#pragma once

#include "Core/Forward.h"
#include "backend-data/core/AsyncOperationLoader.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// All that has to be done before one can play: a graph of named steps, in which each says what it waits for. A new service gets
// a line in BuildGraph. The loading screen executes it and shows how it goes on.
class StartSteps : public CBehaviour {
public:
    enum class Outcome {
        Ready,
        // The player has to sign in, or to try another account.
        NeedsAccount,
        // The backend no longer lets this version in.
        VersionIsClosed,
        // A later version of the game has saved the player's record.
        SaveIsLater,
        Failed,
    };

    // From 0 to 1.
    Event<float> OnProgress;
    Event<Outcome> OnComplete;

    void Execute();
    // Why the player couldn't be signed in.
    std::exception_ptr AccountProblem() const { return _signIn->Exception(); }

private:
    using Graph = QUELVOAPI::Data::AsyncOperationLoader;
    using Action = std::function<void(Graph::AsyncOperation&)>;

    Routine Load();
    void BuildGraph();
    // Adds a step to the graph. It can't hang: it fails when its action has not reported in time.
    Graph::Operation Step(const std::string& name, const std::vector<Graph::Operation>& waitsFor, Action action);
    // Does a step's action after so many frames.
    Routine Begin(Graph::AsyncOperation* step, Action action, int frames);
    // Fails a step when it has neither ended nor got on for too long.
    Routine Watch(Graph::AsyncOperation* step);
    void SignIn(Graph::AsyncOperation& step);
    void CheckVersion(Graph::AsyncOperation& step);
    void LoadUser(Graph::AsyncOperation& step);
    static Routine LoadOffers(Graph::AsyncOperation* step);
    static Routine BeginSession(std::shared_ptr<Core::UserSystem::User> user, Graph::AsyncOperation* step);
    Outcome Result() const;

    std::unique_ptr<Graph> _graph;
    Graph::Operation _signIn;
    // How many steps wait for no other.
    int _atOnce = 0;
    // When the player's record last came a little nearer.
    double _lastProgress = 0;
    // Why only a newer version of the game can go on, when it is so.
    std::optional<Outcome> _newVersion;
};

}
