/*
 * Two windows are used as a player would use them, by taps, a drag and typed text. The settings
 * have to work at once in the running game and be found again after a restart. The letter has to
 * survive closing the window, and a text written during the sending must be neither lost nor taken
 * for the one already sent.
 */
#include "Play.h"

#include "backend/core/Device.h"
#include "engine/ui/TextField.h"
#include "foundation/services/Settings.h"
#include "foundation/ui/AudioService.h"

using testing::ContainsRegex;
using testing::HasSubstr;

TEST(SettingsWindow, ChangesTheGameAtOnceAndForGood) {
    const Device device;
    {
        Play play;
        play("wait for Play");
        play("wait 1.5");
        play("tap Settings");
        play("wait 1");
        // The drag has to end at 75 %, which is then looked for in the window, in the volume of
        // the music and in the saved settings.
        play("drag Music 100,0");
        play("tap de");
        play("wait 1");
        EXPECT_THAT(play("tree"), AllOf(HasSubstr("\"Optionen\""), HasSubstr("\"75 %\"")));
        EXPECT_NEAR(Wirecat::AudioService::GetInstance()->GetGroupVolume("BGMusics"), 0.75f, 0.01f);
        play("key Escape");
        play("wait for \"Spielen\"");
    }
    const Play again;
    const auto settings = Wirecat::Settings::Load();
    EXPECT_NEAR(settings.Music, 0.75f, 0.01f);
    EXPECT_EQ(settings.LanguageCode, "de");
}

TEST(SettingsWindow, SendsALetterToTheMakers) {
    const Device device;
    Play play;
    play("wait for Play");
    play("wait 1.5");
    play("tap BugReport");
    play("wait 1");
    // The letter is still empty here, so the window asks for a text instead of sending.
    play("tap Submit");
    play("wait for \"Please enter the text to be reported.\"");
    play("tap Letter");
    play("type \"The cat is warm\"");
    play("tap Close");
    play("wait 1");
    play("tap BugReport");
    play("wait 1");
    EXPECT_THAT(play("tree"), HasSubstr("\"The cat is warm\""));
    const std::string thanks = "wait for \"Thank you! Your letter is kept on this computer, with your progress.\"";
    play("tap Submit");
    // What is written meanwhile is another letter.
    Engine::Driver::Find("Letter")->GetComponent<Engine::TextField>()->SetText("The lamp hums");
    play(thanks);
    // With a new text in it the window has to outlast these five seconds. After the second letter,
    // when nothing new is written, it must be gone within two.
    play("wait 5");
    EXPECT_THAT(play("tree"), HasSubstr("\"The lamp hums\""));
    play("tap Submit");
    play(thanks);
    play("wait 2");
    EXPECT_THAT(play("tree"), Not(HasSubstr("BugReportPanel")));
    // What went along with it.
    EXPECT_THAT(QUELVOAPI::Device::SystemInformation, ContainsRegex("\"processorCount\":[1-9].*\"systemMemorySize\":[1-9]"));
}
