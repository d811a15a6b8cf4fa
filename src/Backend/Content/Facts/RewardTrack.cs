namespace Hollyrest.Backend.Content;

/// Steps that are reached one after the other, and what each brings.
sealed record RewardTrack(int Id, string Purpose, (int Needed, LineItemAdjustmentDto[] Rewards)[] Steps) : Fact(Id)
{
    /// By the friends that somebody has brought into the game.
    public static RewardTrack ForInviting { get; } = new(1, "invitations", Prices.ForInviting);

    /// By the days of a week on which a gift was fetched, and by gifts.
    public static RewardTrack ForDays { get; } = new(2, "daily gifts", Prices.ForDays);
    public static RewardTrack ForThirtyGifts { get; } = new(3, "the big present", Prices.ForThirtyGifts);

    /// After the last step comes the first.
    public bool BeginsAgain { get; init; }

    public static IReadOnlyList<RewardTrack> All { get; } = [ForInviting, ForDays, ForThirtyGifts, .. Crossing.Ways.Select(static way => way.Track)];

    /// No player reads it.
    public override Words Name => Purpose;
}
