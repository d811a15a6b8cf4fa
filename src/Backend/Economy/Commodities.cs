using Hollyrest.Backend.Content;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Economy;

/// Everything that players can own or spend.
static class Commodities
{
    static readonly CommodityDto[] all =
    [
        .. Currency.All.Select(static currency => Make("Currencies", ConstTables.Currency, currency, currency.Plural, currency.Cap, currency.RechargeTime)),
        .. Items.All.Select(static item => Make("Items", ConstTables.Items, item, item.Name)),
        .. Title.All.Select(static title => Make("Titles", ConstTables.Titles, title, title.Name, cap: 1)),
        .. Seed.All.Select(static seed => Make("SeedPacks", ConstTables.Nurture, seed, seed.Name)),
        .. SeedBox.All.Select(static box => Make("SeedPackBoxes", ConstTables.SeedPackBox, box, box.Name)),
    ];

    static readonly Dictionary<string, CommodityDto> byKey = all.ToDictionary(static commodity => commodity.Key!);

    public static CommodityManifestResponse<CommodityDto> Manifest { get; } = new() { AllCommodities = byKey, Version = Messages.VersionOf(all) };

    public static IEnumerable<string> Keys => byKey.Keys;

    public static CommodityDto? Find(string? key) => key is null ? null : byKey.GetValueOrDefault(key);

    public static bool CanBeGiven(LineItemAdjustmentDto? reward) => reward is { Quantity: > 0 } && Find(reward.CommodityKey) is not null;

    static CommodityDto Make(string category, int table, Fact fact, Words plural, long? cap = null, TimeSpan? oneMoreEvery = null) => new()
    {
        Key = Goods.Key(table, fact.Id), CategoryKey = category, Name = $"{fact.Name}", PluralName = $"{plural}",
        Cap = cap, HardCapped = cap is not null, RechargeTime = oneMoreEvery, RechargeAmount = oneMoreEvery is null ? null : 1,
    };
}
