using System.Numerics;
using SkiaSharp;

namespace Stage;

/// A veil with a soft opening over what is lit.
[Kept]
public sealed class Spotlight : Graphic
{
    Vector2 middle, reach = new(300);
    float core = 0.4f;

    /// Of the opening, measured from the pivot.
    public Vector2 Middle { get => middle; set => Set(ref middle, value); }

    /// How far the light reaches to the sides, and upwards and down.
    public Vector2 Reach { get => reach; set => Set(ref reach, value); }

    /// The share of its reach in which nothing is veiled.
    public float Core { get => core; set => Set(ref core, value); }

    internal override bool FadesByColor => true;

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        var own = Rectangle.Area;
        canvas.Translate(middle.X - own.XMin, own.YMax - middle.Y);
        canvas.Scale(reach.X, reach.Y);
        using var shader = Fading.Around(Color, core);
        area.Offset(own.XMin - middle.X, middle.Y - own.YMax);
        canvas.DrawRect(new(area.Left / reach.X, area.Top / reach.Y, area.Right / reach.X, area.Bottom / reach.Y), Paints.Fill(Color.White, shader));
    }
}
