using System.Numerics;
using SkiaSharp;
using Stage;

/// A page with every widget, to look at.
static class TestPage
{
    static readonly Color Paper = Color.Parse("#F7F4EA"), Ink = Color.Parse("#2B3A2B"), Quiet = Color.Parse("#6E7F6E"), Track = Color.Parse("#E6E3D5");
    static readonly Color Leaf = Color.Parse("#4E9F3D");
    static readonly Color Bloom = Color.Parse("#EE7F95");
    static readonly Color Sun = Color.Parse("#F5B83D");
    static readonly Color Gem = Color.Parse("#8A6FD1");
    static readonly Color Water = Color.Parse("#6DB7D6");

    public static Canvas Build()
    {
        Symbols.Define(0, new("DiamondStone", Gem));
        Symbols.Define(1, new("Flower", Sun));
        Symbols.Define('\uE006', new("ClockOutline"));

        var canvas = Canvas.Create();
        var paper = Add<Image>(canvas.Object);
        paper.Color = Paper;
        paper.Rectangle.Fill();

        var page = Add<Column>(canvas.Object);
        (page.Padding, page.Spacing, page.Stretch) = (new Edges(32, 56, 32, 0), 24, true);
        (page.Rectangle.AnchorMin, page.Rectangle.AnchorMax, page.Rectangle.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        (page.Rectangle.OffsetMin, page.Rectangle.OffsetMax) = (default, default);

        Purse(page.Object);
        Text(page.Object, "Today's gardens", 44, Ink, bold: true);
        GardenCard(page.Object);
        Collections(page.Object);
        Letters(Card(page.Object, 24).Object);
        return canvas;
    }

    static void Purse(SceneObject page)
    {
        var row = Add<Row>(page);
        (row.Spacing, row.Align) = (14, Alignment.Left);
        var ring = Add<Ring>(row.Object, 64, 64);
        (ring.Thickness, ring.FillAmount, ring.Color, ring.TrackColor) = (6, 0.6f, Leaf, Track);
        var level = Text(ring.Object, "12", 24, Ink, bold: true);
        level.Align = Alignment.Center;
        level.Rectangle.Fill();
        foreach (var (icon, color, amount) in new[] { ("Water", Water, "48"), ("Flower", Sun, "12 450"), ("DiamondStone", Gem, "385") })
        {
            var pill = Raise(Add<Box>(row.Object), 26, 0.1f, 12);
            var inside = pill.Object.Add<Row>();
            (inside.Hug, inside.Padding, inside.Spacing, inside.Align) = (Axes.Both, new(7, 7, 24, 7), 22, Alignment.Left);
            var disc = Add<Box>(pill.Object, 38, 38);
            (disc.Color, disc.Radius) = (color, 19);
            Add<Icon>(disc.Object, 24, 24).Kind = icon;
            Text(pill.Object, amount, 24, Ink, bold: true);
        }
    }

    static void GardenCard(SceneObject page)
    {
        var card = Card(page, 0);
        var picture = Add<Image>(card.Object, 100, 260);
        (picture.Picture, picture.Fit, picture.Radius) = (Meadow(), Fit.Cover, new(32, 32, 0, 0));
        picture.Object.Add<Sizing>().Stretch = true;
        var tag = Add<Box>(picture.Object);
        (tag.Color, tag.Radius) = (Leaf, 22);
        var tagRow = tag.Object.Add<Row>();
        (tagRow.Hug, tagRow.Padding) = (Axes.Both, new(20, 8));
        Text(tag.Object, "Daily", 22, Color.White, bold: true);
        tag.Rectangle.AnchorMin = tag.Rectangle.AnchorMax = tag.Rectangle.Pivot = new(0, 1);
        tag.Rectangle.AnchoredPosition = new(24, -24);

        var below = Add<Row>(card.Object);
        (below.Padding, below.Spacing, below.Align) = (new(28, 20, 24, 24), 16, Alignment.Left);
        var texts = Add<Column>(below.Object);
        texts.Spacing = 10;
        Text(texts.Object, "A Path to the Bench", 36, Ink, bold: true);
        Text(texts.Object, "<color=#4E9F3D>\uE006</color> Temperate spring in Kent", 24, Quiet);
        var steps = Add<Row>(texts.Object);
        steps.Spacing = 10;
        for (int i = 0; i < 5; i++)
        {
            var step = Add<Box>(steps.Object, 24, 24);
            (step.Radius, step.Color) = (12, i < 2 ? Leaf : Track);
            if (i < 2) Add<Icon>(step.Object, 18, 18).Kind = "Check";
        }
        Button(below.Object, "Design", Color.Parse("#69B955"), Leaf);
    }

    static void Collections(SceneObject page)
    {
        var grid = Add<Grid>(page);
        (grid.Columns, grid.Spacing) = (2, new(16, 16));
        foreach (var (name, amount, color) in new[] { ("Meadow", 0.78f, Leaf), ("Gartengestaltungswettbewerb", 1f, Bloom) })
        {
            var card = Card(grid.Object, 24);
            var line = Add<Row>(card.Object);
            (line.Spacing, line.Align) = (12, Alignment.Left);
            var title = Text(line.Object, name, 28, Ink, bold: true);
            (title.Wrap, title.CanTruncate) = (false, true);
            title.Object.Add<Sizing>().Flexible = 1;
            Text(line.Object, $"{amount * 9:0} / 9", 24, Quiet);
            var track = Add<Box>(card.Object, 100, 14);
            (track.Radius, track.Color) = (7, Track);
            track.Object.Add<Sizing>().Stretch = true;
            var bar = Add<Box>(track.Object);
            (bar.Radius, bar.Color, bar.Filling, bar.FillAmount) = (7, color, Filling.Rightwards, amount);
            bar.Rectangle.Fill();
        }
    }

    static void Letters(SceneObject card)
    {
        string[] texts =
        [
            "Plain, <b>bold</b>, <i>slanted</i>, <u>underlined</u>, <color=#EE7F95>pink</color>, "
            + "<size=32>large</size>, <voffset=0.3em><size=60%>up</size></voffset>",
            "Win <sprite=0> 385 and <sprite=1> 12 450 in \uE006 5 h",
            "Donaudampfschifffahrtsgesellschaftskapitänsmützenabzeichen für den Gartengestaltungswettbewerb",
            "حديقة الزهور (Maple 12) في الربيع, 3.5",
            "庭園のベンチへの小道を、春の花で飾りましょう。毎日新しい庭が開きます。",
            "🌷🌻 👩‍🌾 Émile's tulips ❤️ Ελληνικά кириллица हिन्दी",
            "",
        ];
        foreach (string text in texts) Text(card, text, 24, Ink);
        var row = Add<Row>(card);
        row.Spacing = 20;
        row.Even = true;
        var cut = Text(row.Object, "Cut because it is far too long", 24, Quiet);
        (cut.CanTruncate, cut.Wrap) = (true, false);
        var fitted = Text(row.Object, "Shrunk because it is far too long", 24, Quiet);
        (fitted.AutoSize, fitted.MaxSize, fitted.Wrap) = (true, 24, false);

        var view = Add<Box>(card, 100, 80);
        (view.OutlineWidth, view.OutlineColor, view.Radius) = (3, Leaf, 20);
        view.Object.Add<Sizing>().Stretch = true;
        var mask = view.Object.Add<Mask>();
        (mask.Radius, mask.Softness) = (20, new(60, 0));
        var strip = Add<Row>(view.Object, 1200, 80);
        (strip.Spacing, strip.Hug) = (8, Axes.None);
        for (int i = 0; i < 14; i++)
        {
            var slice = Add<Image>(strip.Object, 80, 80);
            (slice.Filling, slice.FillAmount, slice.Color) = (Filling.Clockwise, (i + 1) / 14f, i % 2 == 0 ? Bloom : Water);
        }
        view.Object.Add<CanvasGroup>().Alpha = 0.6f;
    }

    static Box Button(SceneObject under, string text, Color top, Color bottom)
    {
        var button = Raise(Add<Box>(under), 38, 0.2f, 14);
        button.Gradient = new([top, bottom]);
        var row = button.Object.Add<Row>();
        (row.Hug, row.Padding) = (Axes.Both, new(50, 18));
        Text(button.Object, text, 32, Color.White, bold: true);
        return button;
    }

    static Box Card(SceneObject under, float padding)
    {
        var card = Raise(Add<Box>(under), 32, 0.1f, 28);
        var column = card.Object.Add<Column>();
        (column.Padding, column.Spacing) = (padding, padding / 2);
        return card;
    }

    static Box Raise(Box box, float radius, float shadow, float softness)
    {
        box.Radius = radius;
        box.Shadows = [new(Ink.WithAlpha(shadow), new(0, -softness / 4), softness)];
        return box;
    }

    static Label Text(SceneObject under, string text, float size, Color color, bool bold = false)
    {
        var label = Add<Label>(under);
        (label.Text, label.Size, label.Color, label.Bold) = (text, size, color, bold);
        return label;
    }

    static T Add<T>(SceneObject under, float width = 100, float height = 100) where T : Component, new()
    {
        var widget = new SceneObject(typeof(T).Name, under).Add<T>();
        widget.Rectangle.SizeDelta = new(width, height);
        return widget;
    }

    static Picture Meadow()
    {
        using var surface = SKSurface.Create(new SKImageInfo(600, 400));
        surface.Canvas.DrawColor(Color.Parse("#BFD9C8"));
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var (x, y, radius, color) in new[] { (120, 420, 260, "#8CC56B"), (480, 460, 300, "#6DB04F"), (300, 620, 330, "#A6D36F") })
        {
            paint.Color = Color.Parse(color);
            surface.Canvas.DrawCircle(x, y, radius, paint);
        }
        return new(surface.Snapshot());
    }
}
