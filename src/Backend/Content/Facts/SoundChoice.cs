namespace Hollyrest.Backend.Content;

/// Sounds between which the game alternates.
sealed record SoundChoice(int Id, params string[] Sounds) : Fact(Id)
{
    // The game knows these by their numbers.
    public static IReadOnlyList<SoundChoice> All { get; } =
    [
        new(1022, "digging", "long light"),
        new(1023, "morning walk", "greenhouse"),
        new(1025, "watering can", "watering can again"),
        new(1026, "box of seeds"),
    ];

    public override Words Name => Sounds[0];
}
