using System.Collections.Concurrent;
using Material.Icons;
using SkiaSharp;

namespace Stage;

/// A drawing of one colour, such as "Sprout" or "ThumbUp", as large as fits.
[KeptInCopies]
public class Icon : Graphic
{
    /// Icons are drawn on a square of so many units.
    internal const float Grid = 24;

    static readonly ConcurrentDictionary<string, SKPath> paths = new(StringComparer.OrdinalIgnoreCase);

    string kind = "";

    /// The icon's name. An empty one shows nothing.
    public string Kind { get => kind; set => Set(ref kind, value); }

    internal override bool CanFadeByColor => true;

    /// Reads the collection, which takes as long as a few frames. Any thread will do.
    public static void Prepare() => PathOf("Sprout");

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        if (kind.Length > 0) Draw(canvas, kind, area, Color);
    }

    public static void Draw(SKCanvas canvas, string kind, SKRect area, Color color)
    {
        area = area.AspectFit(new(1, 1));
        int saved = canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / Grid);
        canvas.DrawPath(PathOf(kind), Paints.Fill(color));
        canvas.RestoreToCount(saved);
    }

    internal static SKPath PathOf(string kind) => paths.GetOrAdd(kind, Read);

    static SKPath Read(string kind)
    {
        if (!Enum.TryParse<MaterialIconKind>(kind, ignoreCase: true, out var known) || !Enum.IsDefined(known) || char.IsDigit(kind[0]))
        {
            Output.Warn($"There is no icon \"{kind}\".");
            known = MaterialIconKind.HelpCircleOutline;
        }
        return SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(known));
    }
}
