using System.Globalization;

namespace Hollyrest.Backend.Content;

/// How tall things are, in centimetres, as players read it.
static class Measures
{
    const double Inch = 2.54, Foot = 12 * Inch;

    /// The game itself turns feet into metres where these are used.
    public static string InFeet(Range lengths) => lengths.Start.Value < Foot * 0.8 ? Between(lengths, Inch, "\"") : Between(lengths, Foot, "'");

    public static Words Of(Range lengths) => new(language =>
        language == "enUS" ? InFeet(lengths)
        : lengths.End.Value < 200 ? $"{lengths.Start}–{lengths.End} cm"
        : string.Create(new CultureInfo(language[..2]), $"{lengths.Start.Value / 100.0:0.#}–{lengths.End.Value / 100.0:0.#} m"));

    static string Between(Range lengths, double unit, string sign)
    {
        double low = Rounded(lengths.Start.Value / unit), high = Rounded(lengths.End.Value / unit);
        return low == high ? $"{low}{sign}" : $"{low}{sign}-{high}{sign}";
    }

    /// Nobody measures a tree to the foot.
    static double Rounded(double length) => length < 20 ? Math.Round(length) : 5 * Math.Round(length / 5);
}
