/*
 * Writes out two looping pieces as chords and melodies in text, and plays them with the
 * instruments. A piece is a list of parts of eight bars; Band turns their harmony into timed
 * chords once, then renders tune, bass and brushes as separate tracks of the same length. Workshop
 * and Thinking add their own chord playing, give some tracks a room, mix them and run the mix
 * through the tape last. All timing and loudness that varies comes from the one Chance inside
 * Band, so the order in which tracks are made is part of the result.
 */
#include "Effects.h"
#include "Instruments.h"
#include "Sounds.h"

#include <algorithm>
#include <iterator>
#include <sstream>

namespace {

// What sounds for so many beats: the bass note, and the notes of the right hand.
struct Chord {
    double Beats;
    std::string Root;
    std::string Notes;
};
using Chords = std::vector<Chord>;

// A bar a line: the beat on which a note begins, then the note. It sounds until the next.
using Melody = std::vector<std::string>;

enum Backing { Alone, WithBand };
enum Lead { OnPiano, OnKalimba };

// Eight bars, and who plays in them.
struct Part {
    // Harmony and tune are only referred to, so they must outlive the part. The constants below
    // do; a temporary would not.
    const Chords& Harmony;
    const Melody& Tune;
    Backing Band;
    Lead Singer;
};
using Parts = std::vector<Part>;
// The beats of each harmony must add up to these 32, as the Verse's do. Otherwise the chords drift
// away from the tune, which moves on by 32 beats a part whatever the chords say.
constexpr int BeatsABar = 4, BarsAPart = 8, BeatsAPart = BeatsABar * BarsAPart;

// Evening in the workshop.

const Chords Verse{
    {4, "F2", "A3 C4 E4 G4"},   {2, "E2", "G3 Bb3 D4"},      {2, "A1", "G3 C#4 F4"},    {4, "D2", "F3 A3 C4 E4"},
    {2, "C2", "Bb3 D4 Eb4 G4"}, {2, "F2", "A3 D4 Eb4 G4"},   {4, "Bb1", "A3 C4 D4 F4"}, {4, "Bb1", "G3 Bb3 Db4 F4"},
    {2, "A1", "G3 C4 D4 E4"},   {2, "D2", "F#3 Bb3 C4 Eb4"}, {2, "G2", "F3 A3 Bb3 D4"}, {2, "C2", "E3 A3 Bb3 D4"},
};

const Chords Bridge{
    {4, "Bb1", "A3 C4 D4 F4"},   {4, "A1", "G3 C4 D4 E4"},  {4, "G2", "F3 A3 Bb3 D4"},
    {4, "F2", "E3 G3 A3 C4"},    {4, "Eb2", "G3 A3 D4 F4"}, {4, "D2", "F3 A3 C4 E4"},
    {4, "Db2", "F3 Ab3 C4 Eb4"}, {2, "C2", "Bb3 D4 F4 G4"}, {2, "C2", "Bb3 Db4 E4 G4"},
};

const Chords Window{
    {8, "D2", "F3 A3 C4 E4"}, {8, "Bb1", "F3 A3 C4 D4"}, {8, "G2", "F3 Bb3 C4 D4"}, {4, "A1", "G3 C4 D4 E4"}, {4, "C2", "G3 Bb3 D4 F4"},
};

// Without lines there are no notes, but the part still takes its full eight bars.
const Melody Rest;

const Melody First{
    "0.5 C5 1 D5 1.5 E5 2.5 G5", "1 F5 1.5 E5 2 C#5 3 F5", "0 D5 2 A4 2.5 C5 3.5 D5", "1 F5 1.5 Eb5 2 D5 3 C5",
    "0.5 C5 1 D5 1.5 F5 2.5 A5", "1 G5 1.5 F5 2 Db5",      "0 C5 1.5 E5 2 C5 3 Bb4",  "0 A4 2.5 G4 3 A4",
};

const Melody Second{
    "0 G5 1.5 E5 2 C5", "1 D5 1.5 E5 2 F5",          "0.5 E5 1 F5 1.5 E5 2 C5 3 A4", "0.5 Bb4 1 C5 1.5 Eb5 2 D5",
    "0 F5 1.5 D5 2 C5", "0.5 Bb4 1 Db5 1.5 F5 2 G5", "0 E5 1 C5 3 Eb5 3.5 D5",       "0 D5 1.5 Bb4 2 A4",
};

const Melody Third{
    "0 D5 2 F5 3 A5", "0 G5 2.5 E5 3 D5", "0 D5 1 C5 2 A4",   "1 G4 1.5 A4 2 C5 3 E5",
    "0 D5 2 F5 3 G5", "0 E5 2.5 C5 3 A4", "0 Ab4 1 C5 2 Eb5", "0 D5 2 Bb4 3 Db5",
};

// Late, and low; it leaves room.
const Melody Fourth{
    "0 C5 3 A4", "0 Bb4 2 C#5", "0 D5 2.5 C5 3 A4", "0 G4 2 A4 3 C5", "0 D5 3 F5", "0 F5 1 Db5 3 Bb4", "0 C5 2 Bb4 3 C5", "0 D5 2 E5",
};

// An empty line is a silent bar and must stay, since each line moves the time on by four beats.
const Melody Far{"2 E6 3 A5", "", "2 C6 3 D6", "", "2 D6 3 G5", "", "1 E6", "2 F5 3 G5"};

// The puzzle.

const Chords Puzzle{
    {8, "D2", "A3 C4 E4 G4"},
    {8, "Bb1", "A3 C4 D4 F4"},
    {8, "F2", "G3 A3 C4 E4"},
    {8, "C2", "G3 A3 D4 E4"},
};
const Chords PuzzleTurn{
    {8, "G2", "F3 Bb3 C4 D4"}, {8, "A1", "G3 C4 D4 E4"}, {8, "Bb1", "A3 C4 D4 F4"}, {4, "C2", "G3 Bb3 D4 E4"}, {4, "C2", "G3 A3 C4 E4"},
};

const Melody Question{"0 A5 3 G5", "2 E5", "0 F5 3 E5", "2 C5", "0 E5 3 D5", "2 C5 3 A4", "0 D5", "2 E5 3 G5"};
const Melody Answer{"0 D5 3 F5", "1 A5", "0 G5 3 E5", "1 D5", "0 F5 3 D5", "1 C5 3 D5", "0 E5 2 D5", "0 C5 2 E5"};

// A chord in its place in the piece.
struct Played {
    double Beat;
    double Beats;
    std::vector<std::string> Notes;
    double Root;
    double NextRoot;
    Backing Band;
};

// A note of the tune.
struct Sung {
    double Beat;
    double Beats;
    double Pitch;
};

// Strings the chords of all parts into one run, with beats counted from the start of the piece.
std::vector<Played> ReadHarmony(const Parts& parts) {
    std::vector<Played> chords;
    double beat = 0;
    for (const Part& part : parts) {
        for (const Chord& chord : part.Harmony) {
            std::istringstream notes(chord.Notes);
            chords.push_back({beat, chord.Beats, {std::istream_iterator<std::string>(notes), {}}, Hertz(chord.Root), 0, part.Band});
            beat += chord.Beats;
        }
    }
    // Needs the finished list, as each chord looks at the one after it. The last looks at the
    // first, so the bass leads back into the loop.
    for (std::size_t i = 0; i < chords.size(); ++i) chords[i].NextRoot = chords[(i + 1) % chords.size()].Root;
    return chords;
}

std::vector<Sung> ReadTune(const Melody& melody, double start) {
    std::vector<Sung> notes;
    double bar = start;
    for (const std::string& line : melody) {
        std::istringstream text(line);
        double beat = 0;
        // Reads pairs of beat and name until the line runs out. The length stays 0 here, because
        // it depends on the next note, which may be in a later bar.
        for (std::string name; text >> beat >> name;) notes.push_back({bar + beat, 0, Hertz(name)});
        bar += BeatsABar;
    }
    for (std::size_t i = 0; i < notes.size(); ++i) {
        // The last note may sound to the end of the part, as it doesn't know the next part's
        // first. A note on beat 31 gets 1 beat, and one followed by a long gap stops at 3.
        const double end = i + 1 < notes.size() ? notes[i + 1].Beat : start + BeatsAPart;
        notes[i].Beats = std::min(3.0, end - notes[i].Beat);
    }
    return notes;
}

// A small band that plays a piece in a circle. Its players are never quite together, and swing: the second half of each
// beat comes late.
class Band {
public:
    Band(Parts parts, double beatsAMinute, double swing, unsigned seed)
        : _parts(std::move(parts)), _chords(ReadHarmony(_parts)), _beat(60 / beatsAMinute), _swing(swing), _chance(seed) {}

    // For ten parts at 74 beats a minute this is 320 beats, about 259 seconds. Tracks that are
    // mixed should all start from here, so that their lengths agree.
    Sound Silence() const { return Sound::Loop(static_cast<double>(_parts.size()) * BeatsAPart * _beat); }
    const std::vector<Played>& Harmony() const { return _chords; }
    // Each call moves the shared source on. One call more or less shifts the timing and loudness
    // drawn after it, in later tracks too.
    double Between(double low, double high) { return _chance.Between(low, high); }
    double Seconds(double beats) const { return beats * _beat; }
    // Stretches the first half of a beat to the swing's share and squeezes the second into what is
    // left; 0.5 would be straight. With 0.59 at 74 beats a minute, beat 2.5 becomes 2.59 beats, or
    // 2.1 seconds, before the small random shift. That shift differs at each call and can put beat
    // 0 slightly before the start.
    double At(double beat) {
        const double whole = std::floor(beat), part = beat - whole;
        const double swung = part < 0.5 ? part * 2 * _swing : _swing + (part - 0.5) * 2 * (1 - _swing);
        return (whole + swung) * _beat + Between(-0.007, 0.008);
    }

    Sound Tune();
    Sound WalkingBass();
    Sound Brushes();

private:
    // Must stay declared ahead of the chords, which are read from it: members are set up in the
    // order of their declaration.
    Parts _parts;
    std::vector<Played> _chords;
    double _beat;
    double _swing;
    Chance _chance;
};

Sound Band::Tune() {
    Sound track = Silence();
    double start = 0;
    for (const Part& part : _parts) {
        // The tune is read with beats counted from the start of the piece, so the notes can go
        // straight to At.
        for (const Sung& note : ReadTune(part.Tune, start)) {
            const double force = Between(0.35, 0.55);
            const Mono sound = part.Singer == OnPiano ? Piano(note.Pitch, Seconds(note.Beats * 0.96), force) : Kalimba(note.Pitch, force);
            track.Add(At(note.Beat), sound, 0.42, 0.2);
        }
        start += BeatsAPart;
    }
    return track;
}

// It walks with the band: root, fifth, and the half tone beside the next root. Alone it only holds the root.
Sound Band::WalkingBass() {
    Sound track = Silence();
    for (const Played& chord : _chords) {
        if (chord.Band == Alone) {
            track.Add(At(chord.Beat), Bass(chord.Root, Seconds(chord.Beats * 0.9)), 0.26);
            continue;
        }
        for (double beat = 0; beat < chord.Beats; beat += BeatsABar) {
            // Only a chord of a full bar has room for the fifth. The root then holds 2.3 beats and
            // ends before the fifth at 2.5; in a chord of two beats it holds 1.4 and leaves the
            // last half beat to the leading note.
            const bool whole = chord.Beats >= BeatsABar;
            track.Add(At(chord.Beat + beat), Bass(chord.Root, Seconds(whole ? 2.3 : 1.4)), 0.38);
            if (whole) track.Add(At(chord.Beat + beat + 2.5), Bass(chord.Root * 1.5, Seconds(0.9)), 0.28);
        }
        // 0.944 and 1.059 are half a tone down and up. The bass comes from below when the next
        // root is higher, otherwise from above: from F2 to E2 it passes through F2 once more.
        track.Add(At(chord.Beat + chord.Beats - 0.5), Bass(chord.NextRoot * (chord.NextRoot > chord.Root ? 0.944 : 1.059), Seconds(0.4)),
                  0.3);
    }
    return track;
}

Sound Band::Brushes() {
    Sound track = Silence();
    for (std::size_t bar = 0; bar < _parts.size() * BarsAPart; ++bar) {
        if (_parts[bar / BarsAPart].Band == Alone) continue;
        const double first = static_cast<double>(bar) * BeatsABar;
        // Sixteen seeds are set aside for each bar. The strokes below use 1, 3, 4 to 11, 14 and
        // 15, so no two in the piece share the same noise. More strokes in a bar need seeds that
        // are still free.
        const auto seed = static_cast<unsigned>(bar * 16);
        track.Add(At(first), Kick(), 0.55);
        track.Add(At(first + (bar % 2 ? 2.5 : 1.5)), Kick(), 0.4);
        if (bar % 4 == 3) track.Add(At(first + 3.5), Kick(), 0.3);
        for (const int back : {1, 3}) track.Add(At(first + back), Brush(0.2, 1900, seed + back), Between(0.5, 0.62), 0.1);
        // The odd eighths fall between the beats: they are softer, and At makes them late.
        for (int eighth = 0; eighth < 8; ++eighth) {
            track.Add(At(first + eighth * 0.5), Brush(0.07, 6200, seed + 4 + eighth), Between(0.7, 1.2) * (eighth % 2 ? 0.12 : 0.19), -0.3);
        }
        // The hand that stirs.
        track.Add(At(first + 1.2), Breath(1.3, 2600, 3600, 0.8, 0.5, seed + 14), 0.1, -0.15);
        track.Add(At(first + 3.2), Breath(1.3, 3600, 2600, 0.8, 0.5, seed + 15), 0.1, 0.15);
    }
    return track;
}

// Rain far off, and dust in the groove.
Sound Evening(Band& band) {
    Sound track = band.Silence();
    Mono rain(track.Frames.size());
    for (const double side : {-0.8, 0.8}) {
        // The noise is drawn anew for each side. The same noise on both would sit in the middle
        // instead of spreading wide.
        for (float& drop : rain) drop = static_cast<float>(band.Between(-1, 1));
        track.Add(0, rain, 0.014, side);
    }
    // Filtered before the dust is added, so the crackles keep their bright edge.
    track.Apply(Stereo(Filter::BandPass(1300, 0.4)));
    const double length = static_cast<double>(rain.size()) / Rate;
    // The step is at least 0.05 seconds, so the loop ends, and each crackle gets a seed of its own
    // from its time in milliseconds. On average there are about two a second.
    for (double at = 0; at < length; at += band.Between(0.05, 0.9)) {
        track.Add(at, Struck({{band.Between(900, 2600), 0.004, 1}}, 0.0004, 1, static_cast<unsigned>(at * 1000)), band.Between(0.004, 0.02),
                  band.Between(-0.7, 0.7));
    }
    return track;
}

// The workshop at nine in the evening: an electric piano, a bass, brushes, and a tape that has been played often.
Sound Workshop(int) {
    Band band({{Verse, Rest, Alone, OnKalimba},
               {Verse, First, WithBand, OnKalimba},
               {Verse, Second, WithBand, OnKalimba},
               {Bridge, Third, WithBand, OnPiano},
               {Verse, Rest, WithBand, OnPiano},
               {Verse, Fourth, WithBand, OnPiano},
               {Window, Far, Alone, OnKalimba},
               {Verse, First, WithBand, OnPiano},
               {Bridge, Third, WithBand, OnKalimba},
               {Verse, Second, WithBand, OnPiano}},
              74, 0.59, 8);
    Sound piano = band.Silence();
    for (const Played& chord : band.Harmony()) {
        // The fingers fall one after another; halfway through, two of them remember the chord.
        double at = band.At(chord.Beat);
        for (std::size_t finger = 0; finger < chord.Notes.size(); ++finger) {
            const double pitch = Hertz(chord.Notes[finger]);
            piano.Add(at, Piano(pitch, band.Seconds(chord.Beats * 0.94), band.Between(0.3, 0.5)), 0.2,
                      -0.35 + 0.2 * static_cast<double>(finger));
            at += band.Between(0.008, 0.022);
            if (finger < 2) continue;
            // Not in each bar at the same moment.
            constexpr double moments[] = {2.5, 1.5, 2.5, 3};
            // Chosen by the bar in which the chord begins. A chord of two beats only gets its echo
            // where the moment is 1.5; one of eight beats gets it in both of its bars.
            const double moment = moments[static_cast<int>(chord.Beat / BeatsABar) % 4];
            for (double again = moment; again < chord.Beats; again += BeatsABar) {
                piano.Add(band.At(chord.Beat + again), Piano(pitch, 0.5, band.Between(0.15, 0.3)), 0.16, 0.1);
            }
        }
    }
    piano.Apply(Stereo(Filter::LowPass(6000)));
    Sway(piano, 4.2, 0.16);
    Place(piano, 0.22, 1.4, 0.35);
    Sound tune = band.Tune();
    Place(tune, 0.35, 1.6, 0.4);
    Sound brushes = band.Brushes();
    Place(brushes, 0.08, 0.6, 0.4);
    // The bass and the rain are made here, in this order, and go in without a room. The list is
    // worked through from left to right, so the draws from the band keep their order.
    for (const Sound& track : {tune, brushes, band.WalkingBass(), Evening(band)}) piano.Add(track);
    piano.Apply(Stereo(Filter::HighShelf(1600, 8)));
    // The tape comes after the mix, so that all tracks waver as one and loud moments are rounded
    // together.
    Tape(piano, 0.0007, 1.1, 8000);
    return piano;
}

// This is music to think by: a thumb piano goes in small circles, never twice the same in a row, over slow strings.
Sound Thinking(int) {
    Band band({{Puzzle, Rest, Alone, OnPiano},
               {Puzzle, Question, WithBand, OnPiano},
               {PuzzleTurn, Answer, WithBand, OnPiano},
               {Puzzle, Question, WithBand, OnPiano},
               {PuzzleTurn, Rest, Alone, OnPiano},
               {Puzzle, Rest, WithBand, OnPiano},
               {PuzzleTurn, Answer, WithBand, OnKalimba}},
              92, 0.53, 9);
    // Each row is an order in which to pick from a chord's notes. As the numbers go up to 3, each
    // chord played here needs four notes; the three-note chords of the Verse would not do.
    constexpr int circles[][8] = {{0, 2, 1, 3, 2, 1, 3, 2}, {0, 1, 2, 3, 1, 3, 2, 1}, {1, 3, 2, 0, 3, 1, 2, 3}, {0, 2, 3, 1, 2, 3, 1, 0}};
    Sound kalimba = band.Silence(), strings = kalimba;
    for (const Played& chord : band.Harmony()) {
        for (int eighth = 0; eighth < chord.Beats * 2; ++eighth) {
            // The bar counts from the start of the piece. Adding the number of the part below
            // shifts the circles, so that each part starts one further on: bar 0 takes the first,
            // bar 8 the second.
            const int step = eighth % 8, bar = static_cast<int>(chord.Beat + eighth * 0.5) / BeatsABar;
            // Here and there a finger rests.
            if (band.Between(0, 1) < (step % 2 ? 0.3 : 0.08)) continue;
            const double pitch = 2 * Hertz(chord.Notes[circles[(bar + bar / BarsAPart) % 4][step]]);
            kalimba.Add(band.At(chord.Beat + eighth * 0.5), Kalimba(pitch, band.Between(0.3, 0.6)), step ? band.Between(0.12, 0.19) : 0.24,
                        step % 2 ? 0.35 : -0.35);
        }
        for (const int note : {0, 2}) {
            // Starts 0.6 seconds early and ends 1.6 seconds late, so that neighbouring chords melt
            // into each other. It uses Seconds rather than At, as such slow fades need neither
            // swing nor shift.
            strings.Add(band.Seconds(chord.Beat) - 0.6, Strings(Hertz(chord.Notes[note]), band.Seconds(chord.Beats) + 2.2, 0.45), 0.17,
                        note ? 0.4 : -0.4);
        }
    }
    Place(kalimba, 0.35, 1.6, 0.45);
    strings.Apply(Stereo(Filter::LowPass(1800)));
    Sound tune = band.Tune();
    Place(tune, 0.35, 1.6, 0.4);
    Sound brushes = band.Brushes();
    Place(brushes, 0.12, 0.7, 0.4);
    // The brushes are turned down here, after their room was added, so the echoes shrink with
    // them.
    kalimba.Add(brushes, 0.7);
    for (const Sound& track : {strings, tune, band.WalkingBass()}) kalimba.Add(track);
    kalimba.Apply(Stereo(Filter::HighShelf(1600, 8)));
    Tape(kalimba, 0.0004, 1.1, 9500);
    return kalimba;
}

}

// The name is both the file's name and what the command line's NAME is compared with. One take
// each means that no number is added to it.
std::vector<Recipe> Music() { return {{"bgSound", -22, 1, Workshop}, {"Flow_Game_bgSound", -22, 1, Thinking}}; }
