using System.Globalization;

namespace Hollyrest.Backend.Content;

/// Formats the sizes of plants for players. All lengths are in centimetres.
static class Measures
{
    const double Inch = 2.54, Foot = 12 * Inch;

    /// Length in inches for small plants, otherwise in feet. The game converts feet to metres by itself where it uses these texts.
    public static string FormatImperial(Range lengths) => lengths.Start.Value < Foot * 0.8 ? Between(lengths, Inch, "\"") : Between(lengths, Foot, "'");

    public static Words Of(Range lengths) => new(language =>
        language == "enUS" ? FormatImperial(lengths)
        : lengths.End.Value < 200 ? $"{lengths.Start}–{lengths.End} cm"
        : string.Create(new CultureInfo(language[..2]), $"{lengths.Start.Value / 100.0:0.#}–{lengths.End.Value / 100.0:0.#} m"));

    static string Between(Range lengths, double unit, string sign)
    {
        double low = Round(lengths.Start.Value / unit), high = Round(lengths.End.Value / unit);
        return low == high ? $"{low}{sign}" : $"{low}{sign}-{high}{sign}";
    }

    /// Rounds large lengths to multiples of 5, since the sizes of plants are only approximate.
    static double Round(double length) => length < 20 ? Math.Round(length) : 5 * Math.Round(length / 5);
}
