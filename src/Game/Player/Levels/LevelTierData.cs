using Tollmere.Transactions;
using Verrow.Common.Dtos;

namespace Hollyrest;

/// A level: the experience that it takes, and what the player gets on reaching it.
public sealed record LevelTierData(int Level, long RequiredExp, List<LineItem> Rewards)
{
    public static LevelTierData Of(VerrowXpLevelDto level) => new(level.Level, level.RequiredXp, StoreUtilities.ToLineItems(level.Rewards));
}
