using Hollyrest.Backend.Content;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Economy;

/// Creates amounts of commodities, for prices and rewards. The key of a commodity consists of the number of its table and its id there.
static class Goods
{
    public static readonly string ExperienceKey = Key(ConstTables.Currency, ConstCurrency.StoreXP), WaterKey = Key(ConstTables.Currency, ConstCurrency.Water),
        CoinsKey = Key(ConstTables.Currency, ConstCurrency.Cash);

    public static string Key(int table, int id) => $"{table}_{id}";

    public static LineItemAdjustmentDto Some(string? key, long quantity) => new() { CommodityKey = key, Quantity = quantity };

    public static LineItemAdjustmentDto Currency(int id, long quantity) => Some(Key(ConstTables.Currency, id), quantity);

    public static LineItemAdjustmentDto Coins(long quantity) => Currency(ConstCurrency.Cash, quantity);
    public static LineItemAdjustmentDto Diamonds(long quantity) => Currency(ConstCurrency.Diamonds, quantity);
    public static LineItemAdjustmentDto Water(long quantity) => Currency(ConstCurrency.Water, quantity);
    public static LineItemAdjustmentDto Item(int id, long quantity) => Some(Key(ConstTables.Items, id), quantity);
    public static LineItemAdjustmentDto SeedPackBox(SeedBox box, long quantity) => Some(Key(ConstTables.SeedPackBox, box.Id), quantity);
    public static LineItemAdjustmentDto SeedPack(Seed seed, long quantity) => Some(seed.PackKey, quantity);
}
