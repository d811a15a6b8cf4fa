namespace Tollmere.Econ;

/// The tables that line items point into.
public static class Table
{
    public const int None = 0;
    public const int Currency = 1;
    public const int Item = 2;
    public const int Title = 4;
    public const int StoreListings = 5;
    public const int Nurture = 6;
    public const int SeedPackBox = 7;
}

/// The ids in the table of currencies.
public static class Currency
{
    public const int None = 0;
    public const int Diamonds = 1;
    public const int Coins = 2;
    public const int DiamondAndCoins = 3;
    public const int Trees = 4;

    /// One for each time that others have used what the player owns, until he hears of it.
    public const int Borrowed = 5;
    public const int Water = 7;
    public const int SproutToken = 8;
    public const int BoostSprout = 9;
    public const int GuaranteeNew = 10;
    public const int StoreXP = 11;
    public const int CoopToken1 = 12;
    public const int WateringCan = 13;
    public const int CoopToken2 = 14;
    public const int CoopToken3 = 15;
    public const int FriendTicket = 17;
    public const int FriendGift = 18;
    public const int WheelSpin = 19;

    public static int GetCurrencyCode(string name) =>
        typeof(Currency).GetField(name)?.GetRawConstantValue() as int? ?? throw new ArgumentException("No currency found with name " + name);
}
