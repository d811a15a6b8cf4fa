namespace Verrow.Common.Constants;

public static class ConstEntry
{
    public const string EntriesCountFlag = "entriesCountFlag";
    public const int EntriesCountRange = 5;
}
