namespace Hollyrest.Backend.Content;

/// Steps that are reached one after the other, and what each brings.
sealed record RewardTrack(int Id, string Purpose, (int Needed, LineItemAdjustmentDto[] Rewards)[] Steps) : Fact(Id)
{
    /// By the friends that somebody has brought into the game.
    public static RewardTrack ForInviting { get; } = new(1, "invitations", Prices.ForInviting);

    public static IReadOnlyList<RewardTrack> All { get; } = [ForInviting];

    /// No player reads it.
    public override Words Name => Purpose;
}
