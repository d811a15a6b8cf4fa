using System.Numerics;
using Stage;

namespace Flat;

/// A page with every widget, to look at.
static class TestPage
{
    static readonly Color Ink = Color.Parse("#2B3A2B"), Leaf = Color.Parse("#4E9F3D"), Quiet = Color.Parse("#6E7F6E");

    public static Canvas Build()
    {
        Symbols.Define(0, new("DiamondStone", Color.Parse("#8A6FD1")));
        Symbols.Define(1, new("Flower", Color.Parse("#F5B83D")));
        Symbols.Define('\uE006', new("ClockOutline"));
        var canvas = Canvas.Create();
        var paper = Put<Image>(canvas.Object, new(0, 0, 0, 0));
        paper.Color = Color.Parse("#F7F4EA");
        paper.Rectangle.Fill();

        var card = Card(canvas.Object, new(32, 240, 686, 520));
        var title = Put<Label>(card.Object, new(28, 350, 500, 50));
        (title.Text, title.Size, title.Bold, title.Color) = ("A Path to the Bench", 36, true, Ink);
        var icon = Put<Icon>(card.Object, new(28, 410, 28, 28));
        (icon.Kind, icon.Color) = ("WeatherPartlyCloudy", Leaf);
        var button = Put<Box>(card.Object, new(452, 420, 210, 76));
        (button.Radius, button.Gradient) = (38, new(Color.Parse("#69B955"), Leaf));
        (button.ShadowColor, button.ShadowOffset, button.ShadowSoftness) = (Color.Black.WithAlpha(0.2f), new(0, -6), 16);
        var text = Put<Label>(button.Object, new(0, 0, 210, 76));
        (text.Text, text.Size, text.Bold, text.Align) = ("Design", 32, true, Alignment.Center);
        var ring = Put<Ring>(canvas.Object, new(32, 60, 64, 64));
        (ring.Thickness, ring.FillAmount, ring.Color, ring.TrackColor) = (6, 0.6f, Leaf, Color.Parse("#E6E3D5"));
        Letters(Card(canvas.Object, new(32, 800, 686, 780)).Object);
        return canvas;
    }

    static void Letters(SceneObject card)
    {
        string[] texts =
        [
            "Plain, <b>bold</b>, <i>slanted</i>, <u>underlined</u>, <color=#EE7F95>pink</color>, <size=36>large</size>, <voffset=0.3em><size=60%>up</size></voffset>",
            "Win <sprite=0> 385 and <sprite=1> 12 450 in \uE006 5 h",
            "Donaudampfschifffahrtsgesellschaftskapitänsmützenabzeichen für den Gartengestaltungswettbewerb",
            "حديقة الزهور (Maple 12) في الربيع, 3.5",
            "庭園のベンチへの小道を、春の花で飾りましょう。毎日新しい庭が開きます。",
            "🌷🌻 👩‍🌾 Émile's tulips ❤️ Ελληνικά кириллица हिन्दी",
        ];
        float y = 24;
        foreach (string text in texts)
        {
            var label = Put<Label>(card, new(28, y, 630, 100));
            (label.Text, label.Color, label.Align) = (text, Ink, Alignment.TopLeft);
            label.Rectangle.Height = label.PreferredHeight;
            y += label.Rectangle.Height + 16;
        }
        var cut = Put<Label>(card, new(28, y, 300, 40));
        (cut.Text, cut.Color, cut.Cut, cut.Wrap) = ("Cut because it is far too long", Quiet, true, false);
        var fitted = Put<Label>(card, new(358, y, 300, 40));
        (fitted.Text, fitted.Color, fitted.AutoSize, fitted.Wrap) = ("Shrunk because it is far too long", Quiet, true, false);
    }

    static Box Card(SceneObject under, Rect place)
    {
        var card = Put<Box>(under, place);
        card.Radius = 32;
        (card.ShadowColor, card.ShadowOffset, card.ShadowSoftness) = (Color.Parse("#2B3A2B").WithAlpha(0.12f), new(0, -6), 28);
        return card;
    }

    /// Places a new object so far right of and below the parent's upper left corner.
    static T Put<T>(SceneObject under, Rect place) where T : Component, new()
    {
        var widget = new SceneObject(typeof(T).Name, under).Add<T>();
        var rectangle = widget.Rectangle;
        rectangle.AnchorMin = rectangle.AnchorMax = rectangle.Pivot = new(0, 1);
        rectangle.SizeDelta = place.Size;
        rectangle.AnchoredPosition = new(place.X, -place.Y);
        return widget;
    }
}
