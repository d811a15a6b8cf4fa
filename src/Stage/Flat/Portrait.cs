using SkiaSharp;

namespace Stage;

/// Draws the avatar for a seed, such as a player's id. Without a seed, only the background is drawn.
[KeptInCopies]
public sealed class Portrait : Graphic
{
    /// Side of the square on which the face's paths are drawn.
    const float Grid = 100;

    static readonly Color
        ink = Color.Parse("#2B2A2E"), blush = Color.Parse("#F0707A"), shadeTint = Color.Parse("#8A3A2C"), emptyBackground = Color.Parse("#E3F0DC");

    /// Cache of parsed paths. Each thread has its own, because the server also draws portraits on its threads.
    [ThreadStatic] static Dictionary<string, SKPath>? paths;

    string seed = "";
    AvatarLook look = AvatarLook.For("");

    public string Seed
    {
        get => seed;
        set
        {
            look = AvatarLook.For(value);
            Set(ref seed, value);
        }
    }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        float size = Math.Min(area.Width, area.Height);
        int saved = canvas.Save();
        canvas.Translate(area.MidX - size / 2, area.MidY - size / 2);
        canvas.Scale(size / Grid);
        canvas.ClipPath(Find("M0 50A50 50 0 0 1 100 50A50 50 0 0 1 0 50Z"), antialias: true);
        Draw(new(canvas, Color.A));
        canvas.RestoreToCount(saved);
    }

    void Draw(Brush brush)
    {
        var (skin, hair, shirt, cut, hat) = (look.Skin, look.Hair, look.Shirt, look.Cut, look.Hat);
        var ground = seed.Length == 0 ? emptyBackground : look.Ground;
        brush.Fill("M0 0H100V100H0Z", Light(ground, 0.25f), ground);
        if (seed.Length == 0) return;
        if (hat == AvatarLook.Hats.Straw) DrawBrim(brush);
        if (hat != AvatarLook.Hats.Scarf) DrawHairBehind(brush, cut, hair);
        brush.Fill("M8 104C10 82 28 75 50 75S90 82 92 104Z", Light(shirt, 0.12f), shirt);
        brush.Fill("M42 62H58V76C58 82 42 82 42 76Z", Deep(skin, 0.28f), Deep(skin, 0.1f));
        brush.Fill("M36 77C42 85 58 85 64 77L61 74C56 80 44 80 39 74Z", Light(shirt, 0.5f), Light(shirt, 0.3f));
        if (hat == AvatarLook.Hats.Scarf)
            brush.Fill("M24 50C22 20 78 20 76 50C78 70 70 82 50 84C30 82 22 70 24 50Z", Light(look.HatColor, 0.15f), Deep(look.HatColor, 0.1f));
        else
        {
            brush.Oval(28.5f, 52, 4, 5.5f, Deep(skin, 0.08f));
            brush.Oval(71.5f, 52, 4, 5.5f, Deep(skin, 0.18f));
        }
        brush.Fill("M28 47C28 29 38 24 50 24S72 29 72 47C72 63 62 72 50 72S28 63 28 47Z", Light(skin, 0.12f), Deep(skin, 0.1f));
        if (look.HasBeard)
            brush.Fill("M28 52C30 56 34 58 38 57C44 54 56 54 62 57C66 58 70 56 72 52C72 68 62 76 50 76S28 68 28 52Z", hair, Deep(hair, 0.25f));
        DrawFace(brush, skin);
        if (hat == AvatarLook.Hats.Scarf)
            brush.Fill("M27 48C26 26 38 20 50 20S74 26 73 48C70 34 62 29 50 29S30 34 27 48Z", Light(look.HatColor, 0.3f), look.HatColor);
        else DrawFringe(brush, cut, hair);
        if (hat == AvatarLook.Hats.Straw) DrawFlower(brush, 69, 28);
        if (hat == AvatarLook.Hats.Cap) DrawCap(brush);
        if (look.HasGlasses) DrawGlasses(brush);
    }

    static void DrawFace(Brush brush, Color skin)
    {
        brush.Oval(34.5f, 57, 4.6f, 3, blush.WithAlpha(0.42f));
        brush.Oval(65.5f, 57, 4.6f, 3, blush.WithAlpha(0.42f));
        foreach (float x in (ReadOnlySpan<float>)[41, 59])
        {
            brush.Oval(x, 49.5f, 2.5f, 3.5f, ink);
            brush.Oval(x - 0.8f, 48, 0.8f, 1, Color.White);
        }
        brush.Oval(50, 55, 2.3f, 1.9f, Deep(skin, 0.2f));
        brush.Line("M44.5 61C47 64.6 53 64.6 55.5 61", Color.Lerp(Deep(skin, 0.4f), shadeTint, 0.5f), 1.7f);
    }

    static void DrawHairBehind(Brush brush, AvatarLook.Cuts cut, Color hair)
    {
        Color light = Light(hair, 0.14f), deep = Deep(hair, 0.15f);
        switch (cut)
        {
            case AvatarLook.Cuts.Long: brush.Fill("M26 42C18 56 22 70 18 84C26 92 38 88 40 78H60C62 88 74 92 82 84C78 70 82 56 74 42Z", light, deep); break;
            case AvatarLook.Cuts.Bob: brush.Fill("M26 36C18 50 19 64 24 72C32 74 36 70 37 64H63C64 70 68 74 76 72C81 64 82 50 74 36Z", light, deep); break;
            case AvatarLook.Cuts.Bun: brush.Oval(50, 15, 11, 10, light, deep); break;
            case AvatarLook.Cuts.Curls:
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(25, 44), (75, 44), (22, 56), (78, 56), (27, 66), (73, 66)])
                    brush.Oval(x, y, 10, 10, light, deep);
                break;
        }
    }

    void DrawFringe(Brush brush, AvatarLook.Cuts cut, Color hair)
    {
        Color light = Light(hair, 0.22f), deep = hair;
        if (cut == AvatarLook.Cuts.Curls && look.Hat == AvatarLook.Hats.None)
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(32, 32), (68, 32), (40, 25), (60, 25), (50, 22)]) brush.Oval(x, y, 10, 9, light, deep);
        else brush.Fill(cut switch
        {
            AvatarLook.Cuts.Short => "M26 46C23 24 38 17 52 18S77 26 74 46C72 40 70 37 67 34C58 38 44 38 36 32C31 36 28 40 26 46Z",
            AvatarLook.Cuts.Bob => "M25 48C22 24 36 18 50 18S78 24 75 48C73 44 72 42 71 39C60 41 40 41 29 39C28 42 27 44 25 48Z",
            _ => "M25 50C21 25 37 18 50 18S79 25 75 50C73 42 66 36 54 29C46 37 33 40 28 42C27 45 26 47 25 50Z",
        }, light, deep);
    }

    static void DrawBrim(Brush brush)
    {
        brush.Fill("M2 40C0 24 26 12 52 12S100 22 98 36C96 50 74 56 50 57S4 54 2 40Z", Color.Parse("#FBE6A6"), Color.Parse("#D9B968"));
        brush.Fill("M30 18C32 7 68 6 71 17C62 13 40 13 30 18Z", Color.Parse("#FFEFB8"), Color.Parse("#F2D383"));
    }

    static void DrawFlower(Brush brush, float x, float y)
    {
        for (int i = 0; i < 6; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 6);
            brush.Oval(x + cosine * 4.4f, y + sine * 4.4f, 3, 3, Color.White, Color.Parse("#ECE6DC"));
        }
        brush.Oval(x, y, 2.7f, 2.7f, Color.Parse("#FFC53D"), Color.Parse("#EE9420"));
    }

    void DrawCap(Brush brush)
    {
        var color = look.HatColor;
        brush.Oval(50, 9, 6, 6, Color.White, Light(color, 0.6f));
        brush.Fill("M27 36C25 17 36 11 50 11S75 17 73 36Z", Light(color, 0.2f), color);
        brush.Fill("M25 31C34 27 66 27 75 31C77 34 77 38 75 41C66 37 34 37 25 41C23 38 23 34 25 31Z", Light(color, 0.45f), Light(color, 0.2f));
    }

    static void DrawGlasses(Brush brush)
    {
        var frame = Color.Parse("#4A3A34");
        brush.Line("M33 50A7.5 7.5 0 1 1 48 50A7.5 7.5 0 1 1 33 50Z", frame, 1.5f);
        brush.Line("M52 50A7.5 7.5 0 1 1 67 50A7.5 7.5 0 1 1 52 50Z", frame, 1.5f);
        brush.Line("M48 49C49 47.6 51 47.6 52 49M33 49L28 47M67 49L72 47", frame, 1.5f);
    }

    static Color Light(Color color, float share) => Color.Lerp(color, Color.White, share);
    static Color Deep(Color color, float share) => Color.Lerp(color, shadeTint, share);

    static SKPath Find(string path) => (paths ??= []).TryGetValue(path, out var known) ? known : paths[path] = SKPath.ParseSvgPathData(path);

    /// Fills shapes with a gradient that is lighter at the top.
    readonly record struct Brush(SKCanvas Canvas, float Alpha)
    {
        public void Fill(string path, Color top, Color bottom)
        {
            var shape = Find(path);
            using var shader = new Gradient([top, bottom], -14).ToShader(shape.Bounds);
            Canvas.DrawPath(shape, Paints.Fill(Color.White.WithAlpha(Alpha), shader));
        }

        public void Oval(float x, float y, float across, float upright, Color top, Color? bottom = null)
        {
            var area = new SKRect(x - across, y - upright, x + across, y + upright);
            using var shader = bottom is { } low ? new Gradient([top, low], -14).ToShader(area) : null;
            Canvas.DrawOval(area, Paints.Fill(bottom is null ? top with { A = top.A * Alpha } : Color.White.WithAlpha(Alpha), shader));
        }

        public void Line(string path, Color color, float width) =>
            Canvas.DrawPath(Find(path), Paints.Line(color with { A = color.A * Alpha }, width, SKStrokeCap.Round));
    }
}
