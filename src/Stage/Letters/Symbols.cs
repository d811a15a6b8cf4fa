using SkiaSharp;

namespace Stage;

/// A small picture or icon that stands in a text like a letter. Without a colour of its own an icon takes the text's.
public sealed record Symbol(string? Icon = null, Color? Color = null, Picture? Picture = null)
{
    /// Margin of an icon on a coin, as a fraction of the coin's size on each side.
    const float CoinMargin = 0.22f;

    /// Colour of the coin that is drawn behind the icon; null for none.
    public Color? Coin { get; init; }

    internal int? Number { get; init; }

    internal void Draw(SKCanvas canvas, SKRect area, Color color)
    {
        // The number is looked up again, because its picture may have been replaced since the text was parsed.
        if ((Number is { } number ? Symbols.Find(number)?.Picture : Picture) is { IsDisposed: false } picture)
        {
            canvas.DrawImage(picture.Image, area, picture.Sampling, Paints.Picture(color, null));
            return;
        }
        if (Coin is { } coin)
        {
            canvas.DrawOval(area.MidX, area.MidY, area.Width / 2, area.Height / 2, Paints.Fill(coin with { A = coin.A * color.A }, null));
            area.Inflate(-area.Width * CoinMargin, -area.Height * CoinMargin);
        }
        if (Icon is not null) Stage.Icon.Draw(canvas, Icon, area, color);
    }
}

/// Symbols that texts can show inline, by number in a sprite tag or by a private-use character.
public static class Symbols
{
    static readonly Dictionary<int, Symbol> byNumber = [];
    static readonly Dictionary<char, Symbol> byLetter = [];

    /// Redraws all canvases, since texts may show the number already.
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
