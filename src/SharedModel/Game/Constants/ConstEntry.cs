namespace Verrow.Common.Constants;

public static class ConstEntry
{
    public const string EntriesCountFlag = "entriesCountFlag";
    public const int EntriesCountRange = 5;

    /// Minimum score, in stars, for the first prize and for both prizes.
    public const int StarsForFirstPrize = 4, StarsForBothPrizes = 5;

    public static int CountPrizes(float stars) => stars >= StarsForBothPrizes ? 2 : stars >= StarsForFirstPrize ? 1 : 0;
}
