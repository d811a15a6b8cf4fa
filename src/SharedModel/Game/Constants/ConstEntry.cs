namespace Verrow.Common.Constants;

public static class ConstEntry
{
    public const string EntriesCountFlag = "entriesCountFlag";
    public const int EntriesCountRange = 5;

    /// Minimum score, in stars, for the first prize and for both prizes.
    public const int StarsForPrize = 4, StarsForBoth = 5;

    public static int CountPrizes(float stars) => stars >= StarsForBoth ? 2 : stars >= StarsForPrize ? 1 : 0;
}
