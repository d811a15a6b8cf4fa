using static Hollyrest.Backend.Sounds.Instruments;
using static Hollyrest.Backend.Sounds.Touches;

namespace Hollyrest.Backend.Sounds;

// Sound design: all sounds are quiet and dry, and pitched ones are in F, like the music. The larger a reward, the fuller its chord.
public sealed partial record Sound
{
    // Loudness of each group of sounds, in decibels.
    const double Touch = -32, Answer = -25, Reward = -21, Great = -19, Place = -33, Song = -11;

    /// Sounds of buttons and popups. Players hear them very often, so they have to be unobtrusive.
    static Sound[] Taps =>
    [
        new("prompt", Answer, static () => Notes(Wood, 0.11, "C5 F5"), 23813),
        new("confirm", Touch, static () => new StereoBuffer().Lay(Knock(520)).Lay(Wood(Pitch("F4")), 0.015, 0.3), 23814),
        new("page", Touch, static () => new StereoBuffer().Lay(Leaves()).Lay(Knock(300), 0.1, 0.25), 23817),
        new("place is free", Touch, static () => new StereoBuffer().Lay(Drop(760)), 23818),
        new("card", Touch, static () => new StereoBuffer().Lay(Leaves(0.3, 5200)).Lay(Knock(380), 0.24, 0.4), 24817),
        new("pop", Touch, static () => new StereoBuffer().Lay(Wood(Pitch("C5"))), 23815),
        new("pop higher", Touch, static () => new StereoBuffer().Lay(Wood(Pitch("D5"))), 25799),
        new("pop highest", Touch, static () => new StereoBuffer().Lay(Wood(Pitch("F5"))), 25800),
        new("petal of the wheel", Touch, static () => new StereoBuffer().Lay(Knock(600), 0, 0.6), 32651),
    ];

    static Sound[] Rewards =>
    [
        new("bought with coins", Answer, static () => Notes(Tine, 0.07, "C5 F5").Lay(Knock(640)), 23810),
        new("bought with diamonds", Answer, static () => Notes(Tine, 0.07, "F5 C6").Lay(Glass(Pitch("A6")), 0.1, 0.15), 23809),
        new("bought together", Reward, static () => Roll(4), 26173),
        new("coins", Answer, static () => Notes(Tine, 0.06, "C5 D5 F5"), 22018),
        new("coins shimmer", Touch, static () => Notes(Glass, 0.05, "C6 D6 F6"), 24828),
        new("diamonds", Answer, static () => Notes(Tine, 0.06, "F5 A5 C6"), 22019),
        new("diamonds shimmer", Touch, static () => Notes(Glass, 0.05, "F6 A6 C7"), 24829),
        new("experience", Answer, static () => Notes(Wood, 0.08, "F4 A4 C5 F5"), 22020),
        new("experience shimmer", Touch, static () => Notes(Glass, 0.05, "A5 C6 F6"), 24830),
        new("water", Answer, static () => Drops(620, 930, 780), 24823, 27361),
        new("water shimmer", Touch, static () => Drops(1240, 1560, 1390, 1860), 27362),
        new("boost", Answer, static () => Notes(Tine, 0.07, "F4 C5 G5").Lay(Leaves(0.3)), 24820),
        new("ticket", Answer, static () => Notes(Tine, 0.09, "A4 D5").Lay(Leaves(0.18, 5600)), 24822),
        new("tokens", Answer, static () => Notes(Tine, 0.06, "A4 D5 F5 A5").Lay(Leaves(0.25, 5600)), 24821),
        new("title", Reward, static () => Roll(4), 24824),
        new("level up", Great, static () => Roll(6).Lay(Leaves(0.8), 0, 0.5), 23816),
        new("grand prize", Great, static () => Roll(7), 24825),
        new("tree appears", Reward, static () => Roll(3).Lay(Leaves(0.9, 3600), 0, 0.8), 24826),
        new("tree planted", Reward, static () => Roll(5).Lay(Leaves(0.7, 3600), 0, 0.8).Lay(Knock(180), 0, 0.8), 24827),
    ];

    static Sound[] Stars =>
    [
        new("results", Answer, static () => Notes(Felt, 0.16, "C4 F4 A4"), 23812),
        new("three stars", Reward, static () => Roll(3), 23811),
        new("four stars", Reward, static () => Roll(5), 24818),
        new("five stars", Great, static () => Roll(7), 24819),
        new("stars", Answer, static () => Notes(Tine, 0.06, "A4 C5 F5"), 26109),
        new("stars shimmer", Touch, static () => Notes(Glass, 0.05, "C6 F6 A6"), 26110),
    ];

    /// Sounds of growing plants, and of opening seed packs.
    static Sound[] Nursery =>
    [
        new("seed", Answer, static () => new StereoBuffer().Lay(Knock(190)).Lay(Leaves(0.35, 2400), 0.05, 0.8), 22205),
        new("shoot", Answer, static () => Growing("F4"), 22207),
        new("sprout", Answer, static () => Growing("F4 A4"), 22208),
        new("bud", Answer, static () => Growing("F4 A4 C5"), 22209),
        new("bloom", Reward, static () => Growing("F4 A4 C5 E5 G5"), 22210),
        new("full bloom", Great, static () => Growing("F4 A4 C5 E5 G5 C6").Add(Roll(5)), 22282),
        new("common plant", Reward, static () => Roll(2), 24813),
        new("uncommon plant", Reward, static () => Roll(3), 24816),
        new("rare plant", Reward, static () => Roll(4), 24814),
        new("epic plant", Great, static () => Roll(6), 24815),
        new("legendary plant", Great, static () => Roll(8), 26111),
        new("watering can", Answer, static () => Watering(1)),
        new("watering can again", Answer, static () => Watering(2)),
        new("box of seeds", Answer, static () => new StereoBuffer().Lay(Leaves(0.45, 3800)).Lay(Knock(260), 0.3).Lay(Tine(Pitch("C5")), 0.36, 0.35)),
    ];

    /// Sounds of items in a garden: short ones for placing them, and loops that items such as fountains play.
    static Sound[] Things =>
    [
        new("leaves", Touch, static () => new StereoBuffer().Lay(Leaves(0.4, 3900, 1)).Lay(Knock(170), 0.06, 0.35)),
        new("more leaves", Touch, static () => new StereoBuffer().Lay(Leaves(0.34, 4700, 2)).Lay(Knock(190), 0.04, 0.35)),
        new("wood", Touch, static () => new StereoBuffer().Lay(Knock(250)).Lay(Knock(270, 2), 0.07, 0.5)),
        new("clay", Touch, static () => new StereoBuffer().Lay(Clay()).Lay(Knock(210), 0, 0.4)),
        new("stone", Touch, static () => new StereoBuffer().Lay(Knock(880)).Lay(Knock(140, 2), 0, 0.7).Lay(Leaves(0.16, 1500), 0.03, 0.7)),
        new("metal", Touch, static () => new StereoBuffer().Lay(Metal(620)).Lay(Knock(230), 0, 0.6)),
        new("cloth", Touch, static () => new StereoBuffer().Lay(Leaves(0.45, 1100))),
        new("wings", Touch,
            static () => new StereoBuffer().Lay(Leaves(0.09, 1800)).Lay(Leaves(0.09, 1900, 2), 0.1, 0.8).Lay(Leaves(0.09, 2000, 3), 0.19, 0.6)
                .Lay(Leaves(0.09, 2100, 4), 0.27, 0.4)),
        new("splash", Touch, static () => Drops(430, 700, 560, 980)),
        new("fire", Place, AmbientLoops.Fire),
        new("fountain", Place, AmbientLoops.Fountain),
        new("wind chime", Place, AmbientLoops.Chime),
        new("canes", Place, AmbientLoops.Canes),
    ];

    /// Ambient loops, under the names of the gardens that play them.
    static Sound[] Places =>
    [
        new("A Path to the Bench", Place, AmbientLoops.Birds),
        new("Maple and Ember", Place, AmbientLoops.Embers),
        new("The Blue Courtyard", Place, AmbientLoops.Courtyard),
        new("Dry River", Place, AmbientLoops.Desert),
        new("Lotus Steps", Place, AmbientLoops.Pond),
        new("Above the Harbour", Place, AmbientLoops.Harbour),
    ];

    /// Sounds for entering a garden, which depend on its climate.
    static Sound[] Ways =>
    [
        new("garden gate", Answer,
            static () => new StereoBuffer().Lay(Metal(1150), 0, 0.35).Lay(Knock(240), 0.05).Lay(Leaves(0.5, 4300), 0.16, 0.5).Lay(Knock(150, 2), 0.52, 0.7)),
        new("steps on gravel", Answer, static () => Steps(1900)),
        new("wet leaves", Answer, static () => Drops(880, 1240, 1010, 1460).Lay(Leaves(0.6, 3100), 0.04, 0.9)),
    ];

    static Sound[] Music =>
    [
        new("morning walk", Song, Songs.MorningWalk),
        new("greenhouse", Song, Songs.Greenhouse),
        new("digging", Song, Songs.Digging),
        new("long light", Song, Songs.LongLight),
    ];

    // ---- building blocks ----

    static StereoBuffer Notes(Func<double, float[]> instrument, double apart, string notes)
    {
        var buffer = new StereoBuffer();
        foreach (var (i, note) in notes.Split(' ').Index()) buffer.Lay(instrument(Pitch(note)), i * apart, 1, 0.3 * (i % 3 - 1));
        return buffer;
    }

    /// A rising arpeggio with the given number of notes.
    static StereoBuffer Roll(int notes)
    {
        string[] chord = ["F3", "C4", "A4", "E5", "G4", "C5", "G5", "C6"];
        var buffer = new StereoBuffer();
        foreach (var (i, note) in chord.Take(notes).Order(Comparer<string>.Create(static (one, other) => Pitch(one).CompareTo(Pitch(other)))).Index())
            buffer.Lay(Felt(Pitch(note)), 0.05 * i, 0.8, 0.25 * (i % 3 - 1)).Lay(Tine(Pitch(note)), 0.05 * i, 0.5, -0.25 * (i % 3 - 1));
        return buffer.Place(0.2, 1.2);
    }

    static StereoBuffer Growing(string notes) => Notes(Wood, 0.1, notes).Lay(Leaves(0.12 + 0.1 * notes.Length / 3, 3400), 0, 0.6);

    static StereoBuffer Drops(params double[] pitches)
    {
        var buffer = new StereoBuffer();
        foreach (var (i, pitch) in pitches.Index()) buffer.Lay(Drop(pitch), 0.085 * i, 1 - 0.12 * i, 0.3 * (i % 3 - 1));
        return buffer;
    }

    /// Three footsteps, each further away than the last.
    static StereoBuffer Steps(double pitch)
    {
        var buffer = new StereoBuffer();
        for (int i = 0; i < 3; i++) buffer.Lay(Leaves(0.24, pitch, i + 1), 0.42 * i, 1 - 0.25 * i).Lay(Knock(110, i + 1), 0.42 * i + 0.03, 0.5 - 0.12 * i);
        return buffer;
    }

    static StereoBuffer Watering(int seed)
    {
        var random = new Random(seed);
        var buffer = new StereoBuffer().Lay(Leaves(0.9, 2600, seed), 0, 0.5);
        for (double at = 0.05; at < 0.9; at += 0.012 + 0.03 * random.NextDouble())
            buffer.Lay(Drop(600 + 1500 * random.NextDouble(), 0.06), at, Math.Sin(Math.PI * at / 0.95) * random.NextDouble() * 0.5, random.NextDouble() - 0.5);
        return buffer;
    }
}
