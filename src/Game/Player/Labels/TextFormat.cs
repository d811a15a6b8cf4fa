using System.Globalization;

namespace Hollyrest;

/// Formats amounts, prices, rewards, times and dates in the player's language. The results are rich text.
public static partial class TextFormat
{
    /// Returns the culture of the player's language, which may differ from the device's.
    public static CultureInfo GetCurrentCulture() =>
        CultureInfo.GetCultureInfo(Engine.Get<LocManager>()?.LanguageSettings.UserCurrentLanguageDashFullCodes ?? "en-US");

    /// 99,999 as it is, 100K from there on. With allShorten, small amounts are shortened, too.
    public static string CurrencyFormat(long count, bool allShorten = false) => count switch
    {
        <= 99_999 when !allShorten => CurrencyFormatLong(count),
        <= 999_999 => Shorten(count / 1e3f, "0.#", StringConstants.Quantity.K),
        <= 999_999_999 => Shorten(count / 1e6f, "0.##", StringConstants.Quantity.M),
        _ => Shorten(count / 1e9f, "0.##", StringConstants.Quantity.B),
    };

    static string Shorten(float count, string pattern, string unit) => count.ToString(pattern, GetCurrentCulture()) + unit;

    public static string CurrencyFormatLong(long count) => count.ToString("#,0", GetCurrentCulture());

    public static string ToBitString(long l) => Convert.ToString(l, 2).PadLeft(63, '0');
}
