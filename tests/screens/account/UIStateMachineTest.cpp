/*
 * Tests moving between pages and the steps within a page, using two nested state machines built
 * from a small layout. The outer machine shows one page at a time, and the sign-up page carries a
 * machine of its own. The tests change states or go back, then compare the names of the active
 * objects with what should be seen.
 */
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiTest.h"
#include "screens/account/QuelvoIdUIState.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::QuelvoID;

namespace {

// A window of two pages, the second of which has two steps.
struct Machine : UiTest {
    MainStateMachine* Pages = nullptr;
    SignUpStateMachine* Steps = nullptr;

    Machine() {
        Layout::Register<QuelvoIdUIState>();
        Layout::Register<MainStateMachine>();
        Layout::Register<SignUpStateMachine>();
        const GameObject* window = Build(R"(
            <Object name="Window" component="MainStateMachine" states="Choice, LogIn, SignUp">
                <Object name="Choice" component="QuelvoIdUIState" alpha="0" active="false"/>
                <Object name="LogIn" component="QuelvoIdUIState" alpha="0" active="false"/>
                <Object name="SignUp" component="QuelvoIdUIState SignUpStateMachine" states="Email, Code" alpha="0" active="false">
                    <Object name="Email" component="QuelvoIdUIState" alpha="0" active="false"/>
                    <Object name="Code" component="QuelvoIdUIState" alpha="0" active="false"/>
                </Object>
            </Object>)");
        Pages = window->GetComponentInChildren<MainStateMachine>();
        // SignUp is still inactive at this point, so the search has to include inactive objects.
        Steps = window->GetComponentInChildren<SignUpStateMachine>(true);
        Pages->SetState(MainState::LogInSignUp);
    }

    // The names of what is seen in the end, from the page to its step.
    std::string Shown() {
        // Gives the change from one page to the next time to end, since a page on its way out
        // might still be active.
        Wait(0.5);
        std::string shown;
        for (const char* name : {"Choice", "LogIn", "SignUp", "Email", "Code"}) {
            if (Pages->Object()->Find(name)->IsActive()) shown += shown.empty() ? name : std::string(" ") + name;
        }
        return shown;
    }
};

}

// Back is asked of the outer machine only, yet it first takes the inner one from Code to Email and
// then leaves the page. On the first page it does nothing.
TEST_F(Machine, GoesBackThroughTheStepsOfAPageBeforeItLeavesIt) {
    EXPECT_FALSE(Pages->CanGoBack());
    Pages->SetState(MainState::SignUp);
    EXPECT_EQ(Shown(), "SignUp Email");
    Steps->SetState(SignUpState::VerificationCode);
    EXPECT_EQ(Shown(), "SignUp Code");
    Pages->GoBack();
    EXPECT_EQ(Shown(), "SignUp Email");
    Pages->GoBack();
    EXPECT_EQ(Shown(), "Choice");
    Pages->GoBack();
    EXPECT_EQ(Shown(), "Choice");
}

TEST_F(Machine, BeginsAPageWithItsFirstStepAgain) {
    Pages->SetState(MainState::SignUp);
    Steps->SetState(SignUpState::VerificationCode);
    // The second argument drops the way back, as CanGoBack shows below.
    Pages->SetState(MainState::LogIn, true);
    EXPECT_EQ(Shown(), "LogIn");
    EXPECT_FALSE(Pages->CanGoBack());
    Pages->SetState(MainState::SignUp);
    EXPECT_EQ(Shown(), "SignUp Email");
}

// AccountSelect is a valid MainState, but this window has no page for it. The refusal must come
// before anything is hidden.
TEST_F(Machine, StaysWhereItIsWhenThereIsNoSuchPage) {
    try {
        Pages->SetState(MainState::AccountSelect);
        FAIL();
    } catch (const ArgumentException& error) { EXPECT_EQ(error.Message(), "State 'AccountSelect' is not registered."); }
    EXPECT_EQ(Shown(), "Choice");
}
