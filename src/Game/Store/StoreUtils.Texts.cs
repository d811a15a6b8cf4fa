using System.Globalization;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// Texts for prices, amounts and tags.
public static partial class StoreUtils
{
    const int ReferencePriceIconSize = 18;

    public static string GetPriceString(StoreItemData? item, float iconSize) => item switch
    {
        null => "",
        { Costs.Count: > 0 } => TextFormat.ToBundlePrice(item.Costs, iconSize),
        { SaleLabel: "Free" } => StringConstants.Free,
        { SaleLabel: "Claim" } => StringConstants.Claim,
        _ => item.SaleLabel ?? "",
    };

    /// Price before the discount.
    public static string GetReferencePriceString(StoreItemData? item) =>
        item?.StoreListing?.OriginalListing is { } original ? GetPriceString(new StoreItemData().Set(original, null), ReferencePriceIconSize) : "";

    /// Whether to show the price before the discount, next to a text on how much the player saves.
    public static bool HasReferencePrice(StoreItemData? item) =>
        item?.StoreListing?.OriginalListing is not null && !string.IsNullOrEmpty(item.ReferencePricePointText);

    public static Color GetColor(StoreItemData item) => StoreValues.SaleColors.GetValueOrDefault(Upper(item.SaleLabel));

    public static string GetLocalizedTag(StoreItemData item) =>
        StoreValues.SaleColors.ContainsKey(Upper(item.SaleLabel)) ? StoreValues.GetSaleLabel(Upper(item.SaleLabel)) : Loc.Get(item.SaleLabel!, item.SaleLabel!);

    static string Upper(string? label) => label?.ToUpper(CultureInfo.InvariantCulture) ?? "";

    public static string ToRewardString(StoreItemData item) => TextFormat.ToStoreCurrencyValue(item.Rewards);
    public static string ToFallbackRewardString(StoreItemData item) => TextFormat.ToStoreCurrencyValue(item.FallbackRewards);

    /// Total of all rewards, as an amount of the last one's kind.
    public static LineItem CombinedRewards(StoreItemData item) =>
        item.Rewards is [.., var last] ? last with { c = item.Rewards.Sum(static reward => reward.c) } : default;
}
