namespace Verrow.Common.Constants;

/// Numbers of the content tables in line items and commodity keys.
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
