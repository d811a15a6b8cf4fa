using System.Diagnostics.CodeAnalysis;
using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Formats amounts with the icon or the name of their currency.
public static partial class TextFormat
{
    const string Between = "  ";

    static string Icon(LineItem item) => GetCurrencyIcon(item.id) ?? "";

    public static string? GetCurrencyIcon(int currencyCode) => LineItemUtils.FindCurrency(currencyCode)?.SpriteIcon;

    /// Returns the colour of an amount that has reached its cap, as six hexadecimal digits.
    public static string GetMaxColor(int currencyCode) =>
        Colors.ToHex(currencyCode is Currency.Water or Currency.FriendTicket or Currency.FriendGift ? Styles.Get<Color>("full") : Colors.TextDefaultDarkBlue);

    // ---- one amount ----

    public static string? ToCurrencyLabelIcon(LineItem item) => GetCurrencyIcon(item.id);
    public static string ToCurrencyValue(LineItem item) => CurrencyFormat(item.c);
    public static string ToCurrencyLabel(LineItem item) => Icon(item) + Icons.nbsp + CurrencyFormat(item.c);
    public static string ToCurrencyLabelBold(LineItem item) => Icon(item) + ToCurrencyLabelBold(item.c);

    public static string ToCurrencyLabelBold(long currencyAmount) => Icons.nbsp + ToBold(CurrencyFormat(currencyAmount));

    public static string ToCurrencyLabelRichIcon(LineItem item, IReadOnlyDictionary<string, object> richTags) =>
        $"{AddRichTags(Icon(item), richTags)} {CurrencyFormat(item.c)}";

    public static string ToCurrencyLabelWithSizedIcon(LineItem item, int iconSize, bool maxOut = false, bool allShorten = false) =>
        WithSizedIcon(item, iconSize, maxOut, CurrencyFormat(item.c, allShorten));

    public static string ToEarnedCurrencyLabelWithSizedIcon(LineItem item, int iconSize, bool maxOut = false) =>
        WithSizedIcon(item, iconSize, maxOut, "+" + CurrencyFormat(item.c));

    static string WithSizedIcon(LineItem item, int iconSize, bool maxOut, string amount)
    {
        if (maxOut) amount = $"<color=#{GetMaxColor(item.id)}>{amount}</color>";
        return $"<size={iconSize}>{Icon(item)}</size>{Icons.nbsp}{amount}";
    }

    /// Returns the currency's name, in the singular or plural. Tokens of a community event have the names that the event gives them.
    public static string? ToCurrencyName(LineItem item) => item.IsCoopToken() && LineItemUtils.ShownCoop is { } coop
        ? item.c == 1 ? coop.CurrencyName : coop.CurrencyNamePlural
        : CurrencyName(item.id, isOne: item.c == 1);

    public static string ToCurrencyLabelWithName(LineItem item) => $"{CurrencyFormat(item.c)} {CurrencyName(item.id, isOne: item.c == 1)}";

    /// Returns a currency's name for the middle of a sentence, where Spanish and French write it in lower case.
    public static string? ToMidSentenceCase(string? name) => GlobalData.LanguageCode is "es" or "fr" ? name?.ToLower(GetCurrentCulture()) : name;

    /// Returns a name in lower case, except in German, where nouns keep their capital.
    [return: NotNullIfNotNull(nameof(name))]
    public static string? ToLowerNoun(string? name) => GlobalData.LanguageCode == "de" ? name : name?.ToLower(GetCurrentCulture());

    static string? CurrencyName(int id, bool isOne) => isOne ? LineItemUtils.FindCurrency(id)?.Name : LineItemUtils.FindCurrency(id)?.NamePlural;

    public static string ToCurrencyRatioString(LineItem item, int targetAmt) => $"{GlobalData.UserData?.Inventory?.GetCount(item) ?? 0}/{targetAmt}";

    // ---- several ----

    public static string ToCurrencyLabel(IEnumerable<LineItem> lineItems, string separator) => string.Join(separator, lineItems.Select(ToCurrencyLabel));
    public static string ToLabel(IEnumerable<LineItem>? list) => string.Join(Between, (list ?? []).Select(ToCurrencyLabel));
    public static string ToLabelRich(IEnumerable<LineItem>? list, IReadOnlyDictionary<string, object> richTags) =>
        string.Join(Between, (list ?? []).Select(item => ToCurrencyLabelRichIcon(item, richTags)));

    /// Joins the amounts with their icons. maxOut says for each amount whether it has reached its cap.
    public static string ToLabelWithSizedIcon(IEnumerable<LineItem>? list, int iconSize, List<bool>? maxOut = null) =>
        string.Join(Between, (list ?? []).Select((item, i) => ToCurrencyLabelWithSizedIcon(item, iconSize, maxOut?[i] ?? false)));

    /// <inheritdoc cref="ToLabelWithSizedIcon"/>
    public static string ToEarnedLabelWithSizedIcon(IEnumerable<LineItem>? list, int iconSize, List<bool>? maxOut = null) =>
        string.Join(Between, (list ?? []).Select((item, i) => ToEarnedCurrencyLabelWithSizedIcon(item, iconSize, maxOut?[i] ?? false)));

    public static string ToLabelWithIconAndCategory(IEnumerable<LineItem>? list, int iconSize, string separator, bool allShorten = false)
    {
        return string.Join(separator, (list ?? []).Select(Describe));

        string? Describe(LineItem item) => item.t switch
        {
            Table.Currency => ToCurrencyLabelWithSizedIcon(item, iconSize, allShorten: allShorten),
            Table.Item when GlobalData.GameData is { } content && content.Items[item.id] is { } row => ToLabel(content.Categories, row.Category),
            Table.SeedPackBox => GlobalData.GameData?.SeedPackBoxes[item.id]?.ShortenedName,
            _ => "",
        };
    }

    // ---- prices ----

    public static string ToStoreCurrencyValue(IReadOnlyCollection<LineItem>? list) =>
        list is not { Count: > 0 } ? "" : CurrencyFormatLong(list.Sum(static item => item.c));

    /// Formats a price in real money, given in hundredths.
    public static string ToStorePrice(IReadOnlyCollection<LineItem>? list) =>
        list is not { Count: > 0 } ? "" : (list.Sum(static item => item.c) / 100m).ToString("C", GetCurrentCulture());

    public static string ToBundlePrice(IReadOnlyList<LineItem>? list, float iconSize) => list is not [{ id: Currency.Diamonds or Currency.Coins }, ..]
        ? ToStorePrice(list)
        : ToLabelRich(list, new OrderedDictionary<string, object> { ["voffset"] = 0, ["cspace"] = 0, ["size"] = iconSize });

    // ---- names for bit masks ----

    public static string ToLabel(List<CategoryData>? rows, long mask) => ToLabel(rows, mask, static row => row.Mask);
    public static string ToLabel(List<MaskData>? rows, long mask) => ToLabel(rows, mask, static row => row.Mask);

    static string ToLabel<T>(List<T>? rows, long mask, Func<T, long> maskOf) where T : CMSData =>
        rows.IsEmpty() || mask == 0 ? "-" : string.Join(", ", rows.Where(row => (maskOf(row) & mask) != 0).Select(static row => row.Name));

    public static string ToLabel(List<ItemTypeData>? rows, long typeId) => (typeId == 0 ? null : rows?.Find(row => row.Id == typeId)?.Name) ?? "-";
}
