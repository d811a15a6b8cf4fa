using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Coop;

/// A team of the player and a neighbour: the tokens that each has added, and the number of levels whose reward the player has claimed.
sealed record Team(long Id, int Slot, int Partner, int PlayerTokens, int PartnerTokens, int ClaimedLevels, DateTime NextVisit)
{
    (int Tokens, LineItemAdjustmentDto[] Rewards)[] Levels => Prices.TeamLevels[Slot];

    public int Tokens => PlayerTokens + PartnerTokens;
    public int Missing => Levels[^1].Tokens - Tokens;
    public bool IsFinished => ClaimedLevels == Levels.Length;

    /// Whether the team needs no more tokens. Some rewards may still be unclaimed.
    public bool IsGrown => Missing <= 0;

    public bool CanClaimReward => !IsFinished && Levels[ClaimedLevels].Tokens <= Tokens;
    public LineItemAdjustmentDto[] NextReward => Levels[ClaimedLevels].Rewards;

    /// Rewards that were reached, but not claimed.
    public IEnumerable<LineItemAdjustmentDto> Left =>
        Levels.Skip(ClaimedLevels).TakeWhile(level => level.Tokens <= Tokens).SelectMany(static level => level.Rewards);

    /// Tokens that the partner may add. The last one of each level is left to the player.
    public int MaxPartnerTokens => Levels.Select(static level => level.Tokens).FirstOrDefault(needed => needed > Tokens) - 1 - Tokens;
}
