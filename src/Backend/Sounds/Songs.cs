using static Hollyrest.Backend.Sounds.Instruments;

namespace Hollyrest.Backend.Sounds;

/// Background music. All of it is in F, like the pitched sound effects, so that they fit together.
static class Songs
{
    public static StereoBuffer MorningWalk()
    {
        const string chords = """
            F2 C3 A3 E4 | A2 E3 C4 G4 | Bb2 F3 D4 A4 | C3 G3 E4 A4 | D3 A3 F4 C5 | A2 E3 C4 G4 | Bb2 F3 D4 A4 | C3 G3 D4 F4 |
            G2 D3 Bb3 A4 | C3 G3 E4 D5 | F2 C3 A3 E4 | D3 A3 F4 C5 | Bb2 F3 D4 A4 | A2 F3 C4 G4 | G2 D3 Bb3 F4 | C3 G3 D4 F4
            """;
        return new Score(beatsPerMinute: 72, beats: 4, bars: 16)
            .Roll(Tine, 0.34, "1 2 3 4 3 2 3 2", chords, side: -0.25)
            .Play(Felt, 0.5, """
                C5 . . A4 G4 . . . | E5 . D5 . C5 . . . | . . D5 . F5 . . E5 | D5 . . . . . G4 A4 |
                C5 . . A4 F4 . . . | E4 . G4 . C5 . . . | D5 . C5 . A4 . . . | G4 . . . . . . . |
                Bb4 . A4 . D5 . . . | C5 . . G4 . . . . | A4 . C5 . E5 . . . | F5 . E5 . C5 . . . |
                D5 . . C5 . A4 . . | C5 . . . A4 . . . | Bb4 . . A4 . G4 . . | G4 . . . . . . .
                """, side: 0.2)
            .AddReverb(0.3);
    }

    public static StereoBuffer Greenhouse()
    {
        const string chords = """
            D3 A3 F4 C5 | D3 A3 F4 C5 | Bb2 F3 D4 A4 | Bb2 F3 D4 A4 | F2 C3 A3 G4 | F2 C3 A3 G4 | C3 G3 E4 D5 | C3 G3 E4 D5 |
            G2 D3 Bb3 A4 | G2 D3 Bb3 A4 | D3 A3 F4 E5 | D3 A3 F4 E5 | Bb2 F3 D4 C5 | Bb2 F3 D4 C5 | C3 G3 F4 D5 | C3 G3 E4 D5
            """;
        return new Score(beatsPerMinute: 88, beats: 3, bars: 32)
            .Roll(Wood, 0.4, "1 3 2 4 2 3", chords, side: 0.25)
            .Play(Felt, 0.42, """
                A4 . . | . . C5 | D5 . . | . C5 A4 | G4 . . | . . A4 | G4 . E4 | . . . |
                Bb4 . . | . . D5 | E5 . . | . D5 C5 | D5 . . | . A4 C5 | G4 . . | . . . |
                F5 . . | . . E5 | D5 . . | . . A4 | C5 . . | . . G4 | E4 . G4 | . . . | D5 . . | . C5 Bb4 | A4 . . | . . F4 | G4 . . | . F4 G4 | A4 . . | G4 . .
                """, side: -0.2)
            .Play(Glass, 0.07, ". . . | . . . | . F6 . | . . . | . . . | . C6 . | . . . | . . D6", side: 0.6)
            .AddReverb(0.3);
    }

    public static StereoBuffer Digging()
    {
        const string chords = "F3 A3 C4 G4 | F3 A3 C4 G4 | D3 A3 C4 F4 | D3 A3 C4 F4 | Bb2 F3 A3 D4 | Bb2 F3 A3 D4 | C3 G3 A3 E4 | C3 G3 A3 D4";
        return new Score(beatsPerMinute: 66, beats: 4, bars: 16)
            .Play(static pitch => Breath(pitch, 8), 0.1, "F3+C4 | . | D3+A3 | . | Bb2+F3 | . | C3+G3 | .")
            .Roll(Wood, 0.34, "1 . 3 2 . 4 . 3", chords, side: -0.3)
            .Play(Tine, 0.3, """
                . . . . C5 . . . | A4 . . . . . . . | . . . . F4 . G4 . | A4 . . . . . . . |
                . . . . D5 . . . | C5 . . A4 . . . . | . . . . G4 . . . | . . . . . . . . |
                . . . . G4 . A4 . | C5 . . . . . . . | . . . . A4 . . . | F4 . . . . . . . |
                . . . . A4 . C5 . | D5 . . . . . . . | . . . . E5 . . . | D5 . . . . . . .
                """, side: 0.3)
            .AddReverb(0.35);
    }

    public static StereoBuffer LongLight() => new Score(beatsPerMinute: 54, beats: 4, bars: 12)
        .Play(static pitch => Breath(pitch, 9), 0.12, "F3+A3+E4 | . | A3+C4+G4 | . | Bb2+F3+D4 | . | G3+Bb3+F4 | . | D3+A3+F4 | . | C3+G3+D4 | .")
        .Play(Felt, 0.4, """
            C5 . . . . . G4 . | . . . . A4 . . . | E5 . . . . . . . | C5 . . G4 . . . . | D5 . . . . . A4 . | . . . . . . . . |
            F5 . . . . . D5 . | . . Bb4 . . . . . | A4 . . . . . . . | C5 . . F4 . . . . | G4 . . . . . . . | . . . . . . . .
            """, side: -0.15)
        .Play(Glass, 0.05, ". . . . . . . . | . . . G6 . . . . | . . . . . . . . | . . . . . C6 . .", side: 0.5)
        .AddReverb(0.4);
}
