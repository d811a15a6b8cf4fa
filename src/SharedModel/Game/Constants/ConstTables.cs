namespace Verrow.Common.Constants;

/// The content tables, as line items and keys number them.
public static class ConstTables
{
    public const int None = 0;
    public const int Currency = 1;
    public const int Items = 2;
    public const int Challenges = 3;
    public const int Titles = 4;
    public const int StoreListings = 5;
    public const int Nurture = 6;
    public const int SeedPackBox = 7;
}
