using System.Numerics;
using Hollyrest;
using SkiaSharp;
using Stage;

namespace Benchmarks;

/// A frame in which a list of ten thousand rows scrolls on, compared with drawing the visible rows straight on Skia.
public sealed class ScrollingList : IMeasure
{
    const int Rows = 10_000, Width = 750, Height = 1624, Frames = 20;
    const float RowHeight = 120, Gap = 16, Step = 30;

    static readonly string[] names = ["Aster", "Tulip", "Cornflower", "Peony", "Foxglove", "Maple", "Birch"];

    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(Width, Height));
    float scrolled;

    public string Name => "list";
    public double Limit => 1.2;

    sealed class NameRow : Layout
    {
        readonly Label name = null!, note = null!;

        public override void Refresh()
        {
            base.Refresh();
            name.Text = note.Text = (string)Data!;
        }
    }

    public double Ratio()
    {
        var (canvas, content) = Build();
        var straight = Straight();
        // Each run has enough frames for several new rows. The best run of each side counts, since noise from other programs exceeds their difference.
        return SideBySide.BestRatio(() => Repeat(Scroll), () => Repeat(straight));

        static void Repeat(Action frame)
        {
            for (int i = 0; i < Frames; i++) frame();
        }

        void Scroll()
        {
            content.AnchoredPosition = new(0, Advance());
            Loop.Step();
            canvas.Draw(surface.Canvas, Width, Height);
        }
    }

    float Advance() => scrolled = (scrolled + Step) % (Rows * (RowHeight + Gap) - Height);

    static (Canvas, Rectangle Content) Build()
    {
        var canvas = Canvas.Create();
        var scroll = Templates.Parse("""
            <ScrollView margin="0"><With><Image color="#F7F4EA"/><Mask/></With><Container anchor="top stretch"/></ScrollView>
            """)!.Copy(canvas.Object).Get<ScrollView>()!;
        var row = Templates.Parse($"""
            <NameRow size="600 {RowHeight}">
              <With><Box color="#FFFFFF" radius="28"/></With>
              <Icon kind="Circle" color="#4E9F3D" anchor="left" size="72 72" margin="24 0 0 0"/>
              <Label field="name" size="28" color="#000000" anchor="top stretch" align="left" height="40" margin="120 20 0 0"/>
              <Label field="note" size="22" color="#000000" anchor="top stretch" align="left" height="30" margin="120 64 0 0"/>
            </NameRow>
            """)!.Get<Layout>()!;
        var list = scroll.Object.Below<Container>()!;
        list.ChildLayout = new ListLayout(new Vector2(Gap), new(32, 0));
        list.PushList(Enumerable.Range(0, Rows).Select(static i => names[i % names.Length]), row);
        return (canvas, scroll.Content);
    }

    Action Straight()
    {
        var paper = new SKPaint { Color = new(0xF7, 0xF4, 0xEA), IsAntialias = true };
        var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        var black = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        var green = new SKPaint { Color = new(0x4E, 0x9F, 0x3D), IsAntialias = true };
        var circle = SKPath.ParseSvgPathData("M12,2A10,10 0 0,0 2,12A10,10 0 0,0 12,22A10,10 0 0,0 22,12A10,10 0 0,0 12,2Z");
        var large = names.Select(static name => SKTextBlob.Create(name, Letters(28))).ToArray();
        var small = names.Select(static name => SKTextBlob.Create(name, Letters(22))).ToArray();
        return () =>
        {
            var onto = surface.Canvas;
            onto.DrawRect(0, 0, Width, Height, paper);
            float top = Advance();
            for (int i = (int)(top / (RowHeight + Gap)); i * (RowHeight + Gap) < top + Height; i++)
            {
                float y = i * (RowHeight + Gap) - top;
                onto.DrawRoundRect(32, y, Width - 64, RowHeight, 28, 28, white);
                onto.Save();
                onto.Translate(56, y + 24);
                onto.Scale(3);
                onto.DrawPath(circle, green);
                onto.Restore();
                onto.DrawText(large[i % names.Length], 152, y + 50, black);
                onto.DrawText(small[i % names.Length], 152, y + 88, black);
            }
        };

        static SKFont Letters(float size) => new(SKTypeface.Default, size) { Subpixel = true, Hinting = SKFontHinting.None };
    }
}
