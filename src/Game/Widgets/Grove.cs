using SkiaSharp;

namespace Hollyrest;

/// Trees behind the edge of a Hill that has the same place and the same rise.
[KeptInCopies]
public sealed class Grove : Graphic
{
    /// Circles that form a tree's crown: their places from the ground up and their radii, in parts of the tree's height.
    static readonly (float X, float Y, float Radius)[] crown =
        [(-0.22f, 0.52f, 0.2f), (0.22f, 0.5f, 0.21f), (-0.1f, 0.74f, 0.21f), (0.12f, 0.72f, 0.22f), (0, 0.56f, 0.25f)];

    float rise = 30, distance = 120, size = 120;
    IReadOnlyList<Color> colors = [Color.Parse("#8FBF77"), Color.Parse("#A5CE8C")];

    public float Rise { get => rise; set => Set(ref rise, value); }

    /// Average distance from one tree to the next.
    public float Distance { get => distance; set => Set(ref distance, value); }

    /// Average height of the trees.
    public float Size { get => size; set => Set(ref size, value); }

    public IReadOnlyList<Color> Colors { get => colors; set => Set(ref colors, value); }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        // Fixed seed, so that each frame shows the same trees.
        var dice = new Random(colors.Count + (int)size);
        for (float x = area.Left; x < area.Right; x += distance * (0.5f + dice.NextSingle()))
        {
            float across = (x - area.Left) / area.Width, ground = area.Top + rise * (1 - 4 * across * (1 - across));
            DrawTree(canvas, x, ground + size * 0.08f, size * (0.75f + 0.5f * dice.NextSingle()), colors[dice.Next(colors.Count)]);
        }
    }

    void DrawTree(SKCanvas canvas, float x, float ground, float height, Color color)
    {
        int saved = canvas.Save();
        canvas.Translate(x, ground);
        canvas.Scale(height, -height);
        canvas.DrawRect(-0.03f, 0, 0.06f, 0.5f, Paints.Fill(Color.Lerp(color, Color.Parse("#7A5B46"), 0.6f)));
        // Light comes from the upper left.
        using var shader = SKShader.CreateRadialGradient(new(-0.16f, 0.84f), 0.7f,
            [Color.Lerp(color, Color.White, 0.35f), color, Color.Lerp(color, Color.Black, 0.14f)], SKShaderTileMode.Clamp);
        foreach (var (ballX, ballY, radius) in crown) canvas.DrawCircle(ballX, ballY, radius, Paints.Fill(Color, shader));
        canvas.RestoreToCount(saved);
    }
}
