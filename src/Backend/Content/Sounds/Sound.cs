namespace Hollyrest.Backend.Content;

/// What can be heard, with the numbers under which the game asks for it. Quiet and dry, and the larger a reward, the fuller its chord.
sealed record Sound(string Name, Func<Tune> Compose, params int[] Numbers)
{
    public static IReadOnlyList<Sound> All { get; } =
    [
        // ---- hands on wood ----
        new("click", static () => new Tune().Bar(3, lasts: 0.25), 23813),
        new("confirm", static () => new Tune().Run(0.07, 3, 10), 23814),
        new("open", static () => new Tune().Rustle(lasts: 0.16).Bar(-2, 0.03, 0.25, 0.4), 23817),
        new("card turns", static () => new Tune().Rustle(lasts: 0.28, bright: 0.8).Bar(5, 0.2, 0.3, 0.4), 24817),
        new("pop", static () => new Tune().Bar(7, lasts: 0.3), 23815),
        new("pop higher", static () => new Tune().Bar(10, lasts: 0.3), 25799),
        new("pop highest", static () => new Tune().Bar(14, lasts: 0.3), 25800),
        new("bought with coins", static () => new Tune().Run(0.06, 12, 7, 15), 23810),
        new("bought with diamonds", static () => new Tune().Run(0.06, 19, 15, 22), 23809),
        new("bought together", static () => new Tune().Run(0.07, 3, 7, 10, 15, 19), 26173),

        // ---- what was earned ----
        new("coins", static () => new Tune().Run(0.05, 15, 19, 22), 22018),
        new("coins shimmer", static () => new Tune().Run(0.04, 22, 27, 31, 34), 24828),
        new("diamonds", static () => new Tune().Run(0.05, 19, 22, 27), 22019),
        new("diamonds shimmer", static () => new Tune().Run(0.04, 27, 31, 34, 39), 24829),
        new("experience", static () => new Tune().Rustle(lasts: 0.2).Run(0.06, 7, 10, 14), 22020),
        new("experience shimmer", static () => new Tune().Run(0.04, 19, 22, 26, 31), 24830),
        new("water", static () => new Tune().Drip(7).Drip(12, 0.11).Drip(10, 0.2), 24823, 27361),
        new("water shimmer", static () => new Tune().Drip(19).Drip(24, 0.07).Drip(22, 0.13).Drip(27, 0.19), 27362),
        new("boost", static () => new Tune().Run(0.05, 3, 10, 15), 24820),
        new("ticket", static () => new Tune().Rustle(lasts: 0.12, bright: 0.9).Run(0.06, 10, 15), 24822),
        new("tokens", static () => new Tune().Rustle(lasts: 0.12, bright: 0.9).Run(0.05, 10, 15, 19, 22), 24821),
        new("title", static () => new Tune().Run(0.09, 3, 10, 7, 15), 24824),
        new("level up", static () => new Tune().Run(0.09, 3, 7, 10, 15).Chord(0.4, 3, 10, 15, 19), 23816),
        new("pass opened", static () => new Tune().Run(0.09, -2, 3, 7, 10).Chord(0.4, -2, 5, 10, 14), 24825),
        new("tree appears", static () => new Tune().Rustle(lasts: 0.6).Run(0.1, -9, -2, 3), 24826),
        new("tree planted", static () => new Tune().Rustle(lasts: 0.5).Run(0.12, -9, -2, 3, 7).Chord(0.55, -9, 3, 10), 24827),
        new("wheel", static () => new Tune().Run(0.03, 3, 3, 3, 3, 3, 3, 3, 3), 32651),

        // ---- stars ----
        new("third star", static () => new Tune().Chord(0, 3, 10), 23811),
        new("fourth star", static () => new Tune().Chord(0, 3, 10, 15), 24818),
        new("fifth star", static () => new Tune().Run(0.06, 3, 7, 10).Chord(0.2, 3, 10, 15, 19, 22), 24819),
        new("stars", static () => new Tune().Run(0.05, 10, 15, 22), 26109),
        new("stars shimmer", static () => new Tune().Run(0.04, 22, 26, 31, 34), 26110),

        // ---- from seed to bloom ----
        new("seed", static () => new Tune().Rustle(lasts: 0.3).Bar(-9, 0.1), 22205),
        new("shoot", static () => new Tune().Rustle(lasts: 0.2).Run(0.08, -9, -2), 22207),
        new("sprout", static () => new Tune().Run(0.08, -9, -2, 3), 22208),
        new("bud", static () => new Tune().Run(0.08, -9, -2, 3, 7), 22209),
        new("bloom", static () => new Tune().Run(0.08, -9, -2, 3, 7, 10).Chord(0.45, -9, 3, 10, 15), 22210),
        new("full bloom", static () => new Tune().Run(0.08, -9, -2, 3, 7, 10, 15).Chord(0.55, -9, 3, 10, 15, 19), 22282),
        new("common plant", static () => new Tune().Chord(0, 3, 10), 24813),
        new("uncommon plant", static () => new Tune().Run(0.07, 3, 7).Chord(0.15, 3, 10), 24816),
        new("rare plant", static () => new Tune().Run(0.07, 3, 7, 10).Chord(0.22, 3, 10, 15), 24814),
        new("epic plant", static () => new Tune().Run(0.07, -2, 3, 7, 10).Chord(0.3, -2, 3, 10, 15), 24815),
        new("legendary plant", static () => new Tune().Run(0.08, -9, -2, 3, 7, 10, 15).Chord(0.5, -9, -2, 3, 10, 15, 19), 26111),
        new("watering can", static () => new Tune().Drip(3).Drip(7, 0.08).Drip(5, 0.15).Drip(10, 0.23).Drip(8, 0.3).Drip(12, 0.38)),
        new("watering can again", static () => new Tune().Drip(5).Drip(3, 0.07).Drip(8, 0.16).Drip(7, 0.22).Drip(12, 0.31).Drip(10, 0.37)),
        new("box opens", static () => new Tune().Rustle(lasts: 0.4, bright: 0.9).Run(0.06, 3, 10, 15)),
    ];

    /// Any of these will do, each time another one.
    public static IReadOnlyList<Choice> Choices { get; } =
    [
        new(1025, ["watering can", "watering can again"]),
        new(1026, ["box opens"]),
    ];

    public sealed record Choice(int Id, string[] Sounds) : Fact(Id)
    {
        public override Words Name => Sounds[0];
    }
}
