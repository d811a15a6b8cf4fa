using Verrow.Common;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Economy;

/// Everything that players can own or spend.
static class Commodities
{
    static readonly TimeSpan halfAnHour = TimeSpan.FromMinutes(30);

    static readonly CommodityDto[] all =
    [
        Currency(ConstCurrency.Diamonds, "Diamond", "Diamonds"),
        Currency(ConstCurrency.Cash, "Coin", "Coins"),
        Currency(ConstCurrency.OTP, "Tree", "Trees"),
        Currency(ConstCurrency.Borrowed, "Borrow token", "Borrow tokens"),
        Currency(ConstCurrency.RezozoReveToken, "Garden pass token", "Garden pass tokens"),
        Currency(ConstCurrency.Water, "Water", "Water", cap: 12, oneMoreEvery: halfAnHour),
        Currency(ConstCurrency.Sprout, "Sprout token", "Sprout tokens"),
        Currency(ConstCurrency.SproutBoost, "Sprout boost", "Sprout boosts"),
        Currency(ConstCurrency.GuaranteeNewBoost, "New plant boost", "New plant boosts"),
        Currency(ConstCurrency.StoreXP, "Experience point", "Experience"),
        Currency(ConstCurrency.CoopToken, "Community token", "Community tokens"),
        Currency(ConstCurrency.WaterCan, "Watering can", "Watering cans"),
        Currency(ConstCurrency.GlassToken, "Glass token", "Glass tokens"),
        Currency(ConstCurrency.TulipToken, "Tulip token", "Tulip tokens"),
        Currency(ConstCurrency.FriendTicket, "Friend ticket", "Friend tickets", cap: ConstGifting.DefaultFriendTicketsCap),
        Currency(ConstCurrency.FriendGift, "Friend gift", "Friend gifts"),
        Currency(ConstCurrency.Spin, "Spin", "Spins"),

        Item(1, "Flower bed", "Flower beds"),
        Item(2, "Bench", "Benches"),
        Item(3, "Cherry tree", "Cherry trees"),
        Item(4, "Linden tree", "Linden trees"),
        Item(5, "Box bush", "Box bushes"),
        Item(6, "Lavender", "Lavender"),
        Item(7, "Potted hosta", "Potted hostas"),
        Item(8, "Potted flowers", "Potted flowers"),

        SeedPackBox(1, "Meadow seeds", "Meadow seeds"),
        SeedPackBox(2, "Woodland seeds", "Woodland seeds"),
        SeedPackBox(3, "Orchard seeds", "Orchard seeds"),
    ];

    static readonly Dictionary<string, CommodityDto> byKey = all.ToDictionary(static commodity => commodity.Key!);

    /// What a new player begins with.
    public static IReadOnlyList<(LineItemAdjustmentDto Item, LedgerEntryType Reason)> Beginnings { get; } =
    [
        (Goods.Coins(1000), VerrowLedgerEntryType.StartingCoins),
        (Goods.Diamonds(25), VerrowLedgerEntryType.StartingDiamonds),
        (Goods.Water(12), LedgerEntryType.InitialCappedInventoryRefil),
    ];

    public static CommodityManifestResponse<CommodityDto> Manifest { get; } = new() { AllCommodities = byKey, Version = Messages.VersionOf(all) };

    public static IEnumerable<string> Keys => byKey.Keys;

    public static CommodityDto? Find(string? key) => key is null ? null : byKey.GetValueOrDefault(key);

    static CommodityDto Currency(int id, string name, string names, long? cap = null, TimeSpan? oneMoreEvery = null)
    {
        var currency = Make("Currencies", ConstTables.Currency, id, name, names);
        (currency.Cap, currency.HardCapped) = (cap, cap is not null);
        (currency.RechargeTime, currency.RechargeAmount) = (oneMoreEvery, oneMoreEvery is null ? null : 1);
        return currency;
    }

    static CommodityDto Item(int id, string name, string names) => Make("Items", ConstTables.Items, id, name, names);

    static CommodityDto SeedPackBox(int id, string name, string names) => Make("SeedPackBoxes", ConstTables.SeedPackBox, id, name, names);

    static CommodityDto Make(string category, int table, int id, string name, string names) =>
        new() { Key = Goods.Key(table, id), CategoryKey = category, Name = name, PluralName = names };
}
