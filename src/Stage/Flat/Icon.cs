using Material.Icons;
using SkiaSharp;

namespace Stage;

/// A drawing of one colour, such as "Sprout" or "ThumbUp", as large as fits.
[Kept]
public class Icon : Graphic
{
    /// Icons are drawn on a square of so many units.
    internal const float Grid = 24;

    static readonly Dictionary<string, SKPath> paths = new(StringComparer.OrdinalIgnoreCase);

    string kind = "";

    /// The icon's name. An empty one shows nothing.
    public string Kind { get => kind; set => Set(ref kind, value); }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        if (kind.Length > 0) Draw(canvas, kind, area, Color);
    }

    internal static void Draw(SKCanvas canvas, string kind, SKRect area, Color color)
    {
        area = area.AspectFit(new(1, 1));
        int saved = canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / Grid);
        canvas.DrawPath(PathOf(kind), Paints.Fill(color));
        canvas.RestoreToCount(saved);
    }

    internal static SKPath PathOf(string kind)
    {
        if (paths.TryGetValue(kind, out var path)) return path;
        if (!Enum.TryParse<MaterialIconKind>(kind, ignoreCase: true, out var known) || int.TryParse(kind, out _))
        {
            Output.Warn($"There is no icon \"{kind}\".");
            known = MaterialIconKind.HelpCircleOutline;
        }
        return paths[kind] = SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(known));
    }
}
