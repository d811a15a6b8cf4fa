namespace Verrow.Common.Constants;

public static class ConstEntry
{
    public const string EntriesCountFlag = "entriesCountFlag";
    public const int EntriesCountRange = 5;

    /// So many stars bring the first prize, and so many the second one, too.
    public const int StarsForPrize = 4, StarsForBoth = 5;

    public static int CountPrizes(float stars) => stars >= StarsForBoth ? 2 : stars >= StarsForPrize ? 1 : 0;
}
