using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Coop;

/// The player and a neighbour, what each has added, and how many levels the player was rewarded for.
sealed record Team(long Id, int Slot, int Partner, int Mine, int Theirs, int Taken, DateTime NextVisit)
{
    (int Tokens, LineItemAdjustmentDto[] Rewards)[] Levels => Prices.ForTeam[Slot];

    public int Tokens => Mine + Theirs;
    public int Missing => Levels[^1].Tokens - Tokens;
    public bool IsFinished => Taken == Levels.Length;

    /// Finished or about to be: everything is there that it takes.
    public bool IsGrown => Missing <= 0;

    public bool CanTake => !IsFinished && Levels[Taken].Tokens <= Tokens;
    public LineItemAdjustmentDto[] NextReward => Levels[Taken].Rewards;

    /// All that was reached and not taken.
    public IEnumerable<LineItemAdjustmentDto> Left => Levels.Skip(Taken).TakeWhile(level => level.Tokens <= Tokens).SelectMany(static level => level.Rewards);

    /// Partners leave the last of each level to the player.
    public int RoomForPartner => Levels.Select(static level => level.Tokens).FirstOrDefault(needed => needed > Tokens) - 1 - Tokens;
}
