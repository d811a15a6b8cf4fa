using SkiaSharp;

namespace Stage;

/// A small picture or icon that stands in a text like a letter. Without a colour of its own an icon takes the text's.
public sealed record Symbol(string? Icon = null, Color? Color = null, Picture? Picture = null)
{
    /// The share of the icon's size that is left free on each side, where it lies on a coin.
    const float Rim = 0.22f;

    /// Makes a coin of it, in this colour.
    public Color? Coin { get; init; }

    internal int? Number { get; init; }

    internal void Draw(SKCanvas canvas, SKRect area, Color color)
    {
        // The number may stand for another picture by now.
        if ((Number is { } number ? Symbols.Find(number)?.Picture : Picture) is { IsDisposed: false } picture)
        {
            canvas.DrawImage(picture.Image, area, picture.Sampling, Paints.Picture(color, null));
            return;
        }
        if (Coin is { } coin)
        {
            canvas.DrawOval(area.MidX, area.MidY, area.Width / 2, area.Height / 2, Paints.Fill(coin with { A = coin.A * color.A }, null));
            area.Inflate(-area.Width * Rim, -area.Height * Rim);
        }
        if (Icon is not null) Stage.Icon.Draw(canvas, Icon, area, color);
    }
}

/// The symbols that texts may use: by number in a sprite tag, or by a letter that no font has.
public static class Symbols
{
    static readonly Dictionary<int, Symbol> byNumber = [];
    static readonly Dictionary<char, Symbol> byLetter = [];

    /// A picture shows at once in the texts that name it already.
    public static void Define(int number, Symbol symbol)
    {
        byNumber[number] = symbol with { Number = number };
        foreach (var canvas in Canvas.All) Canvas.Touch(canvas.Object);
    }

    public static void Define(char letter, Symbol symbol) => byLetter[letter] = symbol;

    internal static Symbol? Find(int number) => byNumber.GetValueOrDefault(number);

    internal static Symbol? Find(char letter) =>
        char.GetUnicodeCategory(letter) == System.Globalization.UnicodeCategory.PrivateUse ? byLetter.GetValueOrDefault(letter) : null;
}
