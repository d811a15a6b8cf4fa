using SkiaSharp;

namespace Hollyrest;

/// A stamp whose icon shows what an inbox message is about. Once it is postmarked, its colours are faded.
[KeptInCopies]
public sealed class Stamp : Graphic
{
    /// Radius of the holes around the paper, and the distance between them.
    const float HoleRadius = 5, HoleDistance = 15.5f;

    /// From the edge of the paper to the picture, and from there to the icon.
    const float Margin = 11, IconMargin = 8;

    static readonly Gradient fadedGradient = Gradient.Parse("#D5D8CB #C3C9BA");
    static readonly Color fadedPaper = Color.Parse("#EFEBDD"), mark = Color.Parse("#5C6E5C73"), fadedIcon = Color.Parse("#7C8A78");

    string kind = "";
    Gradient? gradient;
    bool isPostmarked;

    /// The icon's name.
    public string Kind { get => kind; set => Set(ref kind, value); }

    /// Background of the icon.
    public Gradient? Gradient { get => gradient; set => Set(ref gradient, value); }

    public bool IsPostmarked { get => isPostmarked; set => Set(ref isPostmarked, value); }

    /// The postmark reaches beyond the paper.
    public override SKRect Extent(SKRect area) => area with { Right = area.Right * 1.2f };

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using (var paper = Paper(area)) canvas.DrawPath(paper, Paints.Fill(isPostmarked ? fadedPaper : Color));
        var picture = area;
        picture.Inflate(-Margin, -Margin);
        using (var shader = (isPostmarked ? fadedGradient : gradient)?.ToShader(picture)) canvas.DrawRoundRect(picture, 4, 4, Paints.Fill(Color.White, shader));
        picture.Inflate(-IconMargin, -IconMargin);
        if (kind.Length > 0) Icon.Draw(canvas, kind, picture, isPostmarked ? fadedIcon : Color.White);
        if (isPostmarked) DrawPostmark(canvas, SKRect.Create(area.Width * 0.36f, area.Height * 0.06f, area.Width * 0.76f, area.Height * 0.36f));
    }

    static SKPath Paper(SKRect area)
    {
        using var holes = new SKPathBuilder();
        int across = (int)MathF.Round(area.Width / HoleDistance), down = (int)MathF.Round(area.Height / HoleDistance);
        for (int i = 0; i < across; i++)
            foreach (float y in (ReadOnlySpan<float>)[0, area.Bottom]) holes.AddCircle((i + 0.5f) * area.Width / across, y, HoleRadius);
        for (int i = 0; i < down; i++)
            foreach (float x in (ReadOnlySpan<float>)[0, area.Right]) holes.AddCircle(x, (i + 0.5f) * area.Height / down, HoleRadius);
        using var whole = new SKPathBuilder();
        whole.AddRoundRect(new SKRoundRect(area, 4));
        using SKPath sheet = whole.Detach(), cut = holes.Detach();
        return sheet.Op(cut, SKPathOp.Difference);
    }

    static void DrawPostmark(SKCanvas canvas, SKRect area)
    {
        for (int line = 0; line < 4; line++)
        {
            float y = area.Top + (line + 0.5f) * area.Height / 4;
            using var wave = new SKPathBuilder();
            wave.MoveTo(area.Left, y);
            for (float x = 3; x <= area.Width; x += 3) wave.LineTo(area.Left + x, y + MathF.Sin(x * 0.16f) * 4);
            using var path = wave.Detach();
            canvas.DrawPath(path, Paints.Line(mark, 3.5f, SKStrokeCap.Round));
        }
    }
}
