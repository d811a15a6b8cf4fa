namespace Hollyrest.Backend.Content;

/// Steps that are reached one after the other, and what each brings.
sealed record RewardTrack(int Id, string Purpose, (int Needed, LineItemAdjustmentDto[] Rewards)[] Steps) : Fact(Id)
{
    /// Counts the friends whom a player has brought into the game.
    public static RewardTrack Invitations { get; } = new(1, "invitations", Prices.InvitationRewards);

    /// Daily gifts: one track for the days of a week with a gift, and one for the big present after thirty.
    public static RewardTrack DailyGifts { get; } = new(2, "daily gifts", Prices.DailyGiftRewards);
    public static RewardTrack BigPresent { get; } = new(3, "the big present", Prices.BigPresentRewards);

    /// Whether the first step follows the last one.
    public bool IsLoop { get; init; }

    public static IReadOnlyList<RewardTrack> All { get; } = [Invitations, DailyGifts, BigPresent, .. PondOffer.Ways.Select(static way => way.Track)];

    /// Internal name, which players never see.
    public override Words Name => Purpose;
}
