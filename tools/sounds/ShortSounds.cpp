#include "Effects.h"
#include "Instruments.h"
#include "Sounds.h"

// All that rings is tuned to the music: F, G, A, C and D are at home in every bar of it.

namespace {

using Notes = std::vector<std::string_view>;

// A small hard thing snaps.
Mono Click(double hertz, unsigned seed) {
    return Struck({{hertz, 0.048, 0.5}, {hertz * 2.6, 0.035, 0.6}, {hertz * 5.4, 0.025, 0.45}, {hertz * 9.4, 0.014, 0.3}}, 0.0008, 1.5,
                  seed);
}

// A larger one comes to rest: the lower, the heavier and the longer.
Mono Thud(double hertz, unsigned seed) {
    const double ring = 16 / hertz;
    return Struck({{hertz, ring, 0.9}, {hertz * 1.9, ring * 0.8, 0.8}, {hertz * 4.1, ring * 0.5, 0.5}, {hertz * 8.3, ring * 0.3, 0.35}},
                  0.0016, 1, seed);
}

// Little tone, much paper.
Mono Cardboard(double size, unsigned seed) {
    const double hertz = 78 / size;
    return Struck({{hertz, 0.17, 1.2}, {hertz * 1.8, 0.13, 1}, {hertz * 3, 0.09, 0.8}, {hertz * 5.3, 0.06, 0.6}, {hertz * 9.7, 0.04, 0.4}},
                  0.004, 1.5, seed);
}

// A key cap on its way down, and back up when the finger leaves.
Sound Select(int take) {
    Chance chance(100 + take);
    const double size = chance.Between(0.95, 1.05);
    Sound sound;
    sound.Add(0, Thud(186 * size, 110 + take));
    sound.Add(0, Click(1250 * size, 120 + take), 0.3);
    sound.Add(chance.Between(0.026, 0.034), Click(410 * size, 130 + take), chance.Between(0.16, 0.22), 0.05);
    return sound;
}

// A pin goes through paper into cork.
Sound Pin(int take) {
    Sound sound;
    sound.Add(0, Click(1900, 200 + take), 0.3);
    sound.Add(0.022, Thud(240, 210 + take));
    return sound;
}

// Meets its rail, slides along it and sits; the latch snaps a moment later.
Sound Insert(int take) {
    Sound sound;
    sound.Add(0, Breath(0.265, 900, 2300, 1.1, 0.85, 310 + take), 0.3, -0.1);
    sound.Add(0.26, Thud(128, 320 + take));
    sound.Add(0.295, Click(640, 330 + take), 0.45, 0.1);
    return sound;
}

// The same backwards: the latch lets go, and the part leaves with a little air.
Sound Remove(int take) {
    Sound sound;
    sound.Add(0, Click(590, 400 + take), 0.36, 0.1);
    sound.Add(0.03, Thud(190, 410 + take), 0.7);
    sound.Add(0.035, Breath(0.24, 2100, 700, 1.1, 0.2, 420 + take), 0.3, -0.1);
    return sound;
}

// It doesn't fit: it knocks against what is in its way, twice, and the second time lower.
Sound Jam(int take) {
    Sound sound;
    sound.Add(0, Breath(0.24, 900, 1700, 1.1, 0.85, 440 + take), 0.25, -0.1);
    sound.Add(0.24, Thud(196, 450 + take), 0.9);
    sound.Add(0.35, Thud(139, 460 + take), 0.8);
    return sound;
}

// A coin, a gem or a star arrives.
Sound Gain(int take) {
    const double pitch = Hertz(Notes{"F5", "G5", "A5", "C6"}[take]);
    Sound sound;
    sound.Add(0, Marimba(pitch, 0.4), 0.4);
    sound.Add(0.035, Bell(pitch * 2, 0.4), 0.1, 0.2);
    Place(sound, 0.2, 0.7);
    return sound;
}

// A small speaker on a board says that all parts have answered.
Sound Beep(int) {
    Sound sound;
    const double hertz = Hertz("A5");
    sound.Add(0, Struck({{hertz, 0.2, 0.8}, {hertz * 3, 0.15, 0.25}, {hertz * 5, 0.1, 0.1}}, 0.002, 0, 530));
    return sound;
}

// The power button, fans that wake, and the first light.
Sound FinishBuilding(int) {
    Sound sound;
    sound.Add(0, Thud(210, 500), 0.6);
    sound.Add(0.06, Click(840, 501), 0.4);
    sound.Add(0.08, Breath(1.9, 190, 640, 2.2, 0.45, 510), 0.34);
    const Notes notes{"F3", "C4", "G4", "A4", "E5"};
    for (int i = 0; i < 5; ++i) sound.Add(0.32 + i * 0.075, Piano(Hertz(notes[i]), 1.7 - i * 0.1, 0.5), 0.26, i * 0.2 - 0.4);
    sound.Add(0.72, Bell(Hertz("C6"), 1.3), 0.12, 0.3);
    Place(sound, 0.3, 1.3);
    return sound;
}

// The side panel goes back on, and two notes shrug.
Sound CancelBuilding(int) {
    Sound sound;
    sound.Add(0, Thud(105, 600), 0.6);
    sound.Add(0.05, Piano(Hertz("C4"), 0.22, 0.35), 0.36, -0.1);
    sound.Add(0.24, Piano(Hertz("G3"), 0.5, 0.3), 0.4, 0.1);
    Place(sound, 0.2);
    return sound;
}

// A few turns of the ratchet, and it is a better machine.
Sound Upgrade(int) {
    Sound sound;
    for (int i = 0; i < 4; ++i) sound.Add(i * 0.042, Click(430 + i * 26, 700 + i), 0.22 + i * 0.05, -0.15);
    const Notes notes{"C5", "F5", "A5"};
    for (int i = 0; i < 3; ++i) sound.Add(0.17 + i * 0.07, Marimba(Hertz(notes[i]), 0.7), 0.42, i * 0.2 - 0.1);
    sound.Add(0.31, Bell(Hertz("A6"), 0.7), 0.08, 0.3);
    Place(sound, 0.25);
    return sound;
}

// Something large and new rolls into place. Heard together with the one above.
Sound BigUpgrade(int) {
    Sound sound;
    sound.Add(0, Breath(0.3, 220, 900, 1, 0.4, 800), 0.5);
    sound.Add(0.08, Thud(62, 810), 0.9);
    const Notes notes{"F3", "C4", "A4", "G5"};
    for (int i = 0; i < 4; ++i) sound.Add(0.1 + i * 0.02, Piano(Hertz(notes[i]), 1.1, 0.55), 0.25, i * 0.25 - 0.4);
    for (const std::string_view note : {"F4", "C5"}) sound.Add(0.03, Strings(Hertz(note), 1.5, 0.5), 0.35);
    Place(sound, 0.3, 1.2);
    return sound;
}

// A bubble meets the surface; each take a step higher.
Sound Pop(int take) {
    const double pitch = Hertz(Notes{"F4", "G4", "A4", "C5"}[take]);
    Sound sound;
    sound.Add(0, Drop(pitch, pitch * 1.9));
    sound.Add(0.001, Click(900, 900 + take), 0.2);
    Place(sound, 0.18, 0.6);
    return sound;
}

Sound Win(int) {
    Sound sound;
    const Notes run{"C5", "F5", "A5", "C6"}, chord{"F3", "C4", "E4", "A4", "G5"}, glitter{"G6", "C7", "A6"};
    for (int i = 0; i < 4; ++i) {
        sound.Add(i * 0.1, Kalimba(Hertz(run[i]), 0.7), 0.4, i * 0.2 - 0.3);
        sound.Add(i * 0.1, Brush(0.06, 5200, 1000 + i), 0.2, 0.2);
    }
    for (int i = 0; i < 5; ++i) sound.Add(0.42 + i * 0.012, Piano(Hertz(chord[i]), 1.7, 0.55), 0.24, i * 0.2 - 0.4);
    sound.Add(0.42, Bass(Hertz("F2"), 1.2), 0.36);
    sound.Add(0.42, Kick(), 0.5);
    for (int i = 0; i < 3; ++i) sound.Add(0.62 + i * 0.13, Bell(Hertz(glitter[i]), 1.1), 0.09, 0.4 - i * 0.4);
    Place(sound, 0.3, 1.3);
    return sound;
}

// Nobody is told off: the piano sighs and sits down.
Sound Lose(int) {
    Sound sound;
    const Notes sigh{"C5", "Bb4", "G4"};
    for (int i = 0; i < 3; ++i) sound.Add(i * 0.2, Piano(Hertz(sigh[i]), 0.24, 0.4 - i * 0.04), 0.34, 0.15);
    for (const std::string_view note : {"G3", "Db4"}) sound.Add(0.4, Piano(Hertz(note), 0.32, 0.3), 0.22, -0.2);
    for (const std::string_view note : {"F3", "A3", "C4", "F4"}) sound.Add(0.74, Piano(Hertz(note), 1.2, 0.28), 0.24, -0.1);
    sound.Add(0.76, Bass(Hertz("F2"), 0.9), 0.3);
    Place(sound, 0.25, 1.1);
    return sound;
}

// Lands, hops once, and its flaps settle.
Sound BoxFall(int) {
    Sound sound;
    sound.Add(0, Cardboard(1.1, 1110));
    sound.Add(0, Breath(0.12, 1400, 500, 0.8, 0.05, 1120), 0.6);
    sound.Add(0.135, Cardboard(0.85, 1130), 0.33, 0.1);
    sound.Add(0.14, Breath(0.08, 1900, 800, 0.8, 0.1, 1140), 0.25, -0.2);
    sound.Add(0.225, Cardboard(0.7, 1150), 0.12, -0.1);
    Place(sound, 0.16, 0.6, 0.3);
    return sound;
}

// The flaps fly up and warm air comes out. Heard along with each reward, so it stays low and short.
Sound OpenBox(int take) {
    Sound sound;
    sound.Add(0, Cardboard(0.75, 1200 + take), 0.45);
    sound.Add(0.01, Breath(0.42, 420, 2400, 0.9, 0.22, 1210 + take), 0.6, -0.15);
    sound.Add(0.06, Breath(0.34, 700, 3100, 1.1, 0.3, 1220 + take), 0.34, 0.25);
    Place(sound, 0.22);
    return sound;
}

// A pinch of glitter, thrown upwards.
Sound Glitter(int take) {
    const std::vector<Notes> handfuls{
        {"C6", "F6", "A6", "G6", "C7"}, {"A5", "D6", "F6", "A6", "D7"}, {"D6", "G6", "C7", "A6", "F7"}, {"F5", "C6", "G6", "F6", "A6"}};
    Chance chance(1300 + take);
    Sound sound;
    double at = 0;
    for (const std::string_view note : handfuls[take]) {
        sound.Add(at, Bell(Hertz(note), 0.65), chance.Between(0.18, 0.26), chance.Between(-0.6, 0.6));
        at += chance.Between(0.04, 0.07);
    }
    sound.Add(0, Breath(0.3, 2500, 6000, 1.2, 0.3, 1310 + take), 0.1);
    Place(sound, 0.4, 1.2);
    return sound;
}

Sound Reward(int) {
    Sound sound;
    const Notes run{"F4", "A4", "C5", "G5"};
    for (int i = 0; i < 4; ++i) {
        sound.Add(i * 0.065, Marimba(Hertz(run[i]), 0.6), 0.36, i * 0.2 - 0.3);
        sound.Add(0.2 + i * 0.012, Piano(Hertz(run[i]) / 2, 1.1, 0.5), 0.24, 0.3 - i * 0.2);
    }
    sound.Add(0.21, Bell(Hertz("C6"), 1.2), 0.14, 0.2);
    sound.Add(0.28, Bell(Hertz("G6"), 1.1), 0.1, -0.2);
    Place(sound, 0.35, 1.3);
    return sound;
}

// A star climbs, turns once and is there. It comes soon after a reward, and must not be taken for one.
Sound LevelUp(int) {
    constexpr double arrives = 0.9;
    Sound sound;
    sound.Add(0.1, Breath(1, 240, 1900, 1.2, 0.8, 1400), 0.3);
    const Notes stairs{"F4", "G4", "A4", "C5", "D5", "F5"}, chord{"F3", "C4", "A4", "D5", "F5"};
    for (int i = 0; i < 6; ++i) sound.Add(0.2 + i * 0.115, Kalimba(Hertz(stairs[i]), 0.4 + i * 0.06), 0.13 + i * 0.03, i * 0.14 - 0.35);
    for (const std::string_view note : {"F4", "C5"}) sound.Add(0.3, Strings(Hertz(note), 2.6, 0.5), 0.2);
    for (int i = 0; i < 5; ++i) sound.Add(arrives + i * 0.014, Piano(Hertz(chord[i]), 1.8, 0.6), 0.3, i * 0.2 - 0.4);
    sound.Add(arrives, Thud(78, 1410), 0.8);
    sound.Add(arrives + 0.04, Bell(Hertz("F6"), 1.5), 0.13, 0.2);
    sound.Add(arrives + 0.2, Bell(Hertz("A6"), 1.3), 0.08, -0.3);
    Place(sound, 0.32, 1.4);
    return sound;
}

// Breath is held, the lid gives, and the whole attic lights up.
Sound GreatReward(int) {
    constexpr double bloom = 0.3;
    Sound sound;
    sound.Add(0, Breath(0.42, 260, 2600, 1.1, 0.72, 1500), 0.42);
    sound.Add(0, Strings(Hertz("C4"), 0.9, 0.55), 0.3);
    sound.Add(bloom, Thud(52, 1510), 0.7);
    sound.Add(bloom, Bass(Hertz("F2"), 1.8), 0.36);
    const Notes chord{"F3", "C4", "E4", "A4", "C5", "G5"}, glitter{"C6", "E6", "G6", "A6", "C7", "E7", "G6", "C7"};
    for (int i = 0; i < 6; ++i) sound.Add(bloom + i * 0.018, Piano(Hertz(chord[i]), 2.2, 0.65), 0.2, i * 0.16 - 0.4);
    for (const std::string_view note : {"F4", "A4", "E5"}) sound.Add(bloom - 0.3, Strings(Hertz(note), 3, 0.5), 0.24);
    for (int i = 0; i < 8; ++i) sound.Add(bloom + 0.16 + i * 0.105, Bell(Hertz(glitter[i]), 1.3), 0.12 - i * 0.007, i % 2 ? 0.5 : -0.5);
    Place(sound, 0.35, 1.7);
    return sound;
}

// A small throat, whose pitch glides. It may roll its r.
Mono Throat(double seconds, double fromHertz, double toHertz, double roll) {
    constexpr double rollsPerSecond = 27;
    constexpr int overtones = 9;
    Filter chest = Filter::BandPass(850, 1.1), mouth = Filter::BandPass(1900, 1.8);
    Mono sound(static_cast<std::size_t>(seconds * Rate));
    double turns = 0;
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const double time = static_cast<double>(i) / Rate, part = time / seconds;
        turns += fromHertz * std::pow(toHertz / fromHertz, part) / Rate;
        double tone = 0;
        for (int k = 1; k <= overtones; ++k) tone += std::sin(Turn * turns * k) / k;
        const double swell = std::pow(std::sin(Turn / 2 * std::pow(part, 0.7)), 1.5);
        const double rolled = 1 - roll * (0.5 - 0.5 * std::cos(Turn * rollsPerSecond * time));
        const auto voiced = static_cast<float>(tone * swell * rolled);
        sound[i] = 0.25F * voiced + chest(voiced) + 0.5F * mouth(voiced);
    }
    return sound;
}

// "Mrrp?"
Sound CatChirp(int take) {
    const Notes ends{"C5", "D5", "A4"};
    Sound sound;
    sound.Add(0, Throat(0.3, Hertz("F4"), Hertz(ends[take]), 0.75), 0.5);
    Place(sound, 0.15, 0.6);
    return sound;
}

// Much air, and a squeak at its end that wasn't meant to be heard.
Sound CatYawn(int take) {
    Sound sound;
    sound.Add(0, Breath(0.95, 700, 1600, 0.8, 0.3, 1700 + take), 1.5);
    sound.Add(0.4, Throat(0.5, Hertz(take ? "G5" : "A5"), Hertz(take ? "C5" : "D5"), 0), 0.07);
    Place(sound, 0.15, 0.6);
    return sound;
}

// Small knocks, too quick to count, in and out with the breath.
Sound CatPurr(int take) {
    constexpr double knocksPerSecond = 25, breathSeconds = 1;
    Chance chance(1720 + take);
    Sound sound;
    for (double at = 0; at < 2 * breathSeconds; at += chance.Between(0.97, 1.03) / knocksPerSecond) {
        const double part = at / breathSeconds, swell = std::abs(std::sin(Turn / 2 * part));
        // Breathing in is higher than breathing out.
        const double size = part < 1 ? 1 : 0.86;
        sound.Add(at,
                  Struck({{118 * size, 0.045, 0.5}, {236 * size, 0.04, 0.8}, {430 * size, 0.03, 1}, {790 * size, 0.02, 0.8}}, 0.003, 0.8,
                         1730 + static_cast<unsigned>(at * knocksPerSecond)),
                  0.15 + 0.85 * swell);
    }
    return sound;
}

// The arcade's old machines have small loudspeakers. These come several times a second, so they are hardly more than a tick.
Sound ArcadeMove(int take) {
    Sound sound;
    sound.Add(0, Thud(440, 1600 + take), 0.5);
    sound.Apply(Stereo(Filter::LowPass(3500)));
    return sound;
}

Sound ArcadeTurn(int take) {
    Sound sound;
    sound.Add(0, Drop(Hertz("C5"), Hertz("F5")), 0.5);
    sound.Add(0, Click(1250, 1620 + take), 0.3);
    return sound;
}

Sound ArcadeDrop(int take) {
    Sound sound;
    sound.Add(0, Thud(118, 1640 + take));
    sound.Add(0.01, Click(420, 1650 + take), 0.3);
    return sound;
}

// Ten windows go dark, one after the other.
Sound ArcadeRow(int) {
    const Notes run{"C5", "D5", "F5", "G5", "A5", "C6", "D6", "F6", "G6", "A6"};
    Sound sound;
    for (int i = 0; i < 10; ++i) sound.Add(i * 0.03, Marimba(Hertz(run[i]), 0.3), 0.3, i * 0.1 - 0.45);
    sound.Add(0.33, Thud(96, 1660), 0.7);
    Place(sound, 0.2);
    return sound;
}

Sound ArcadeCount(int) {
    Sound sound;
    sound.Add(0, Marimba(Hertz("F4"), 0.5), 0.6);
    sound.Add(0, Click(700, 1670), 0.3);
    return sound;
}

// Up when a game begins or goes on, down when it stands still.
Sound ArcadeSteps(std::initializer_list<std::string_view> notes) {
    Sound sound;
    double start = 0;
    for (const std::string_view note : notes) {
        sound.Add(start, Marimba(Hertz(note), 0.45), 0.5);
        start += 0.07;
    }
    sound.Add(0, Click(900, 1680), 0.25);
    return sound;
}
Sound ArcadeStart(int) { return ArcadeSteps({"F4", "A4", "C5", "F5"}); }
Sound ArcadePause(int) { return ArcadeSteps({"C5", "F4"}); }
Sound ArcadeResume(int) { return ArcadeSteps({"F4", "C5"}); }

}

std::vector<Recipe> ShortSounds() {
    return {
        {"Select", -23, 6, Select},
        {"Pin_Unpin", -23, 2, Pin},
        {"PC_Detail_Insert", -19, 3, Insert},
        {"PC_Detail_Remove", -21, 3, Remove},
        {"PC_Detail_Jam", -20, 2, Jam},
        {"Gain", -21, 4, Gain},
        {"PC_Beep", -22, 1, Beep},
        {"Finish_building", -14, 1, FinishBuilding},
        {"Cancel_building", -17, 1, CancelBuilding},
        {"Upgrade", -18, 1, Upgrade},
        {"Flow_Game_Upgrade", -15, 1, BigUpgrade},
        {"FlowGamePop", -18, 4, Pop},
        {"Flow_Game_Win", -14, 1, Win},
        {"Flow_Game_Lose", -16, 1, Lose},
        {"BoxFall1", -15, 1, BoxFall},
        {"LootBoxOpen", -19, 3, OpenBox},
        {"MagicalOpenSfx", -18, 4, Glitter},
        {"legreward", -15, 1, Reward},
        {"legrewardLong", -13, 1, GreatReward},
        {"Cat_Chirp", -22, 3, CatChirp},
        {"Cat_Yawn", -22, 2, CatYawn},
        {"Cat_Purr", -22, 2, CatPurr},
        {"LevelUp", -15, 1, LevelUp},
        {"Arcade_Move", -27, 4, ArcadeMove},
        {"Arcade_Turn", -22, 2, ArcadeTurn},
        {"Arcade_Drop", -20, 3, ArcadeDrop},
        {"Arcade_Row", -17, 1, ArcadeRow},
        {"Arcade_Count", -18, 1, ArcadeCount},
        {"Arcade_Start", -17, 1, ArcadeStart},
        {"Arcade_Pause", -19, 1, ArcadePause},
        {"Arcade_Resume", -19, 1, ArcadeResume},
    };
}
