using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Coop;

/// A team of the player and a neighbour: the tokens that each has added, and the number of levels whose reward the player has claimed.
sealed record Team(long Id, int Slot, int Partner, int Mine, int Theirs, int Taken, DateTime NextVisit)
{
    (int Tokens, LineItemAdjustmentDto[] Rewards)[] Levels => Prices.ForTeam[Slot];

    public int Tokens => Mine + Theirs;
    public int Missing => Levels[^1].Tokens - Tokens;
    public bool IsFinished => Taken == Levels.Length;

    /// Whether the team needs no more tokens. Some rewards may still be unclaimed.
    public bool IsGrown => Missing <= 0;

    public bool CanTake => !IsFinished && Levels[Taken].Tokens <= Tokens;
    public LineItemAdjustmentDto[] NextReward => Levels[Taken].Rewards;

    /// Rewards that were reached, but not claimed.
    public IEnumerable<LineItemAdjustmentDto> Left => Levels.Skip(Taken).TakeWhile(level => level.Tokens <= Tokens).SelectMany(static level => level.Rewards);

    /// Tokens that the partner may add. The last one of each level is left to the player.
    public int RoomForPartner => Levels.Select(static level => level.Tokens).FirstOrDefault(needed => needed > Tokens) - 1 - Tokens;
}
