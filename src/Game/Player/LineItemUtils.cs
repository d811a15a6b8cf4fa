using System.Globalization;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Dtos;

namespace Hollyrest;

/// Classifies and converts line items.
public static partial class LineItemUtils
{
    public static bool IsCurrency(this LineItem item) => item.t == Table.Currency;
    public static bool IsItem(this LineItem item) => item.t == Table.Item;
    public static bool IsTitle(this LineItem item) => item.t == Table.Title;
    public static bool IsStoreListing(this LineItem item) => item.t == Table.StoreListings;
    public static bool IsNurture(this LineItem item) => item.t == Table.Nurture;
    public static bool IsSeedPackBox(this LineItem item) => item.t == Table.SeedPackBox;

    public static bool IsDiamonds(this LineItem item) => Is(item, Currency.Diamonds);
    public static bool IsCoins(this LineItem item) => Is(item, Currency.Coins);
    public static bool IsCoinsOrDiamonds(this LineItem item) => item.IsCoins() || item.IsDiamonds();
    public static bool IsTrees(this LineItem item) => Is(item, Currency.Trees);
    public static bool IsWater(this LineItem item) => Is(item, Currency.Water);
    public static bool IsSproutBoost(this LineItem item) => Is(item, Currency.BoostSprout);
    public static bool IsGuaranteeNewBoost(this LineItem item) => Is(item, Currency.GuaranteeNew);
    public static bool IsXp(this LineItem item) => Is(item, Currency.StoreXP);
    public static bool IsCoopToken(this LineItem item) => item is { t: Table.Currency, id: Currency.CoopToken1 or Currency.CoopToken2 or Currency.CoopToken3 };
    public static bool IsGift(this LineItem item) => Is(item, Currency.FriendGift);
    public static bool IsSpins(this LineItem item) => Is(item, Currency.WheelSpin);

    static bool Is(LineItem item, int currency) => item.t == Table.Currency && item.id == currency;

    // ---- lists ----

    /// The first such entry's count; others don't add to it.
    public static long CoinCount(this IEnumerable<LineItem> list) => list.FirstOrDefault(IsCoins).c;
    public static long DiamondCount(this IEnumerable<LineItem> list) => list.FirstOrDefault(IsDiamonds).c;
    public static long CoopTokenCount(this IEnumerable<LineItem> list) => list.FirstOrDefault(IsCoopToken).c;

    public static bool ContainsCurrency(this IEnumerable<LineItem> list, int type) => list.Any(item => Is(item, type));
    public static bool ContainsCurrency(this IEnumerable<LineItem> list) => list.Any(IsCurrency);
    public static bool ContainsTable(this IEnumerable<LineItem> list, int table) => list.Any(item => item.t == table);
    public static bool ContainsItems(this IEnumerable<LineItem> list) => list.Any(IsItem);

    public static List<LineItem> ToLineItemList(IReadOnlyDictionary<string, long>? counts) =>
        [.. (counts ?? new Dictionary<string, long>()).Select(static one => new LineItem(one.Key, one.Value))];

    /// Parses the amounts in a setting. The first one that is invalid is logged, and the rest is skipped.
    public static List<LineItem> ToLineItemList(IReadOnlyDictionary<string, object?>? counts)
    {
        var items = new List<LineItem>();
        try
        {
            foreach (var (key, count) in counts ?? new Dictionary<string, object?>()) items.Add(new(key, Convert.ToInt64(count, CultureInfo.InvariantCulture)));
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException) { Log.LogException(exception); }
        return items;
    }

    /// Parses a commodity key. An invalid one is logged and gives the default.
    public static LineItem ToLineItem(string? commodityKey, int quantity)
    {
        try { return StoreUtilities.ToLineItem(new UserDecorationDto { Key = commodityKey, Quantity = quantity }); }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            Log.LogException(exception);
            return default;
        }
    }

    public static bool IsDiamondsEnough(LineItem needed) => (GlobalData.UserData?.Inventory?.GetCount(Table.Currency, Currency.Diamonds) ?? 0) >= needed.c;
}
