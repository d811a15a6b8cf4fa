using System.Collections.Concurrent;
using System.IO.Hashing;
using System.Text;
using SkiaSharp;

namespace Hollyrest;

/// Draws eight petals around something round, such as a face. The picture for each set of colours is cached, and can be rotated and scaled.
[KeptInCopies]
public sealed class Corolla : Graphic
{
    const int Petals = 8, ImageSize = 400;

    /// Length of a petal, in parts of half the picture.
    const float Length = 0.94f;

    static readonly SKSamplingOptions smoothSampling = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    static readonly ConcurrentDictionary<(Color Color, Color Tip, Color Deep), Task<SKImage>> imageCache = [];

    /// Colours for the body, tip and foot of the petals.
    static readonly string[] sorts =
        ["#9C7FE0 #E4D8FF #5B3FA8", "#F7B43F #FFEFB8 #B86A0E", "#F59A7A #FFE0D0 #B84A30", "#6FBBDD #DDF4FF #2A6E92", "#8CC96B #EAF9D6 #3F7D2C"];

    Color tip = Color.White, deep = Color.Black;

    /// Selects one of the colour sets by the hash of a player's id.
    public string Seed { set => Sort = sorts[XxHash32.HashToUInt32(Encoding.UTF8.GetBytes(value)) % sorts.Length]; }

    /// All three colours, separated by spaces.
    public string Sort
    {
        set
        {
            string[] colors = value.Split(' ');
            (Color, Tip, Deep) = (Color.Parse(colors[0]), Color.Parse(colors[1]), Color.Parse(colors[2]));
            // Starts painting on a worker thread, since each set of colours takes longer than a frame.
            _ = Get(Color, Tip, Deep);
        }
    }

    /// The colour at the petals' upper edges, and the one at their feet.
    public Color Tip { get => tip; set => Set(ref tip, value); }
    public Color Deep { get => deep; set => Set(ref deep, value); }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        var image = Get(Color.WithAlpha(1), tip, deep).GetAwaiter().GetResult();
        canvas.DrawImage(image, area, smoothSampling, Paints.Fill(Color.White.WithAlpha(Color.A)));
    }

    static Task<SKImage> Get(Color color, Color tip, Color deep) =>
        imageCache.GetOrAdd((color, tip, deep), static colors => Task.Run(() => Paint(colors.Color, colors.Tip, colors.Deep)));

    static SKImage Paint(Color color, Color tip, Color deep)
    {
        using var surface = SKSurface.Create(new SKImageInfo(ImageSize, ImageSize));
        var canvas = surface.Canvas;
        canvas.Translate(ImageSize / 2, ImageSize / 2);
        canvas.Scale(ImageSize / 2 * Length);
        for (int i = 0; i < Petals; i++)
        {
            Petal.Draw(canvas, color, tip, deep);
            canvas.RotateDegrees(360f / Petals);
        }
        return surface.Snapshot();
    }
}
