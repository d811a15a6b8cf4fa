using Verrow.Common.Constants;

namespace Tollmere.Econ;

/// The tables that line items point into.
public static class Table
{
    public const int None = ConstTables.None;
    public const int Currency = ConstTables.Currency;
    public const int Item = ConstTables.Items;
    public const int Title = ConstTables.Titles;
    public const int StoreListings = ConstTables.StoreListings;
    public const int Nurture = ConstTables.Nurture;
    public const int SeedPackBox = ConstTables.SeedPackBox;
}

/// The ids in the table of currencies.
public static class Currency
{
    public const int None = ConstCurrency.None;
    public const int Diamonds = ConstCurrency.Diamonds;
    public const int Coins = ConstCurrency.Cash;
    public const int DiamondAndCoins = ConstCurrency.DiamondsAndCoins;
    public const int Trees = ConstCurrency.OTP;

    /// One token for each time that a friend or a club member has borrowed one of the player's items, until the player is told about it.
    public const int Borrowed = ConstCurrency.Borrowed;
    public const int Water = ConstCurrency.Water;
    public const int SproutToken = ConstCurrency.Sprout;
    public const int BoostSprout = ConstCurrency.SproutBoost;
    public const int GuaranteeNew = ConstCurrency.GuaranteeNewBoost;
    public const int StoreXP = ConstCurrency.StoreXP;
    public const int CoopToken1 = ConstCurrency.CoopToken;
    public const int WateringCan = ConstCurrency.WaterCan;
    public const int CoopToken2 = ConstCurrency.GlassToken;
    public const int CoopToken3 = ConstCurrency.TulipToken;
    public const int FriendTicket = ConstCurrency.FriendTicket;
    public const int FriendGift = ConstCurrency.FriendGift;
    public const int WheelSpin = ConstCurrency.Spin;

    public static int GetCurrencyCode(string name) =>
        typeof(Currency).GetField(name)?.GetRawConstantValue() as int? ?? throw new ArgumentException("No currency found with name " + name);
}
