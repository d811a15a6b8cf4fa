using System.Numerics;
using Stage;

/// A page of controls as a game would dress them, worked by a finger from top to bottom.
public class SettingsPageTests : TouchTest
{
    static readonly Color ink = Color.Parse("#2B3A2B"), quiet = Color.Parse("#6E7F6E"), leaf = Color.Parse("#4E9F3D"), line = Color.Parse("#E6E3D5");

    readonly TextField name, diary;
    readonly Slider volume;
    readonly Toggle night;
    readonly DropDown language;
    readonly ScrollView list;

    public SettingsPageTests()
    {
        Paint(Root, new(0, 0, 750, 1624), Color.Parse("#F7F4EA"), 0);
        name = MakeField(new(32, 1450, 686, 88), "Your name");
        diary = MakeField(new(32, 1230, 686, 190), "What grew today?");
        diary.Kind = TextKind.Lines;
        (diary.Label!.Align, diary.Placeholder!.Align) = (Alignment.TopLeft, Alignment.TopLeft);
        volume = MakeSlider(new(32, 1130, 500, 64));
        night = MakeToggle(new(600, 1130, 118, 64));
        list = MakeList(new(32, 40, 686, 540));
        language = MakeDropDown(new(32, 1000, 686, 88));
    }

    [Fact]
    public void Every_control_answers_the_finger_and_the_keys()
    {
        Finger.Tap(name);
        Keyboard.Type("Zoë van den Berg");
        Finger.Tap(diary);
        Keyboard.Type("Tulips and a very long line that has to go on below.");
        Keyboard.Press(Key.Enter);
        Keyboard.Type("花が咲いた");
        Frames(60);
        Finger.Hold(diary.Rectangle.WorldArea.Position + new Vector2(60, 150), diary.Rectangle.WorldArea.Position + new Vector2(300, 110));
        Pointers.Release(0);
        Save("controls-writing");
        Finger.Tap(volume.Rectangle.WorldArea.Position + new Vector2(350, 32));
        Finger.Tap(night);
        Finger.Drag(new(300, 100), new(300, 260));
        Finger.Tap(language);
        Frames(30);
        Save("controls-open");
        Finger.Tap(language.List!.Children[2]);
        Frames(30);
        Save("controls-chosen");

        Assert.Equal("Zoë van den Berg", name.Text);
        Assert.Equal(2, diary.Text.Count(letter => letter == '\n') + 1);
        Assert.Equal(0.7f, volume.Value, 0.01f);
        Assert.True(night.IsOn);
        Assert.Equal("Deutsch", language.Caption!.Text);
        Assert.False(language.List.ActiveSelf);
        Assert.InRange(list.Content.AnchoredPosition.Y, 140, 700);
    }

    /// For the eye: the pictures lie beside the tests' output.
    void Save(string picture) => Root.Get<Canvas>()!.SavePng(Path.Combine(AppContext.BaseDirectory, "artifacts", $"{picture}.png"), 750, 1624);

    TextField MakeField(Rect place, string hint)
    {
        var frame = Paint(Root, place, Color.White, 24);
        (frame.OutlineWidth, frame.OutlineColor) = (2, line);
        var field = frame.Add<TextField>();
        var inside = new SceneObject("inside", frame.Object);
        inside.Rectangle!.Fill(20);
        inside.Add<Mask>();
        field.Selection = Fill<Highlight>(inside);
        field.Selection.Color = leaf.WithAlpha(0.25f);
        field.Label = Fill<Label>(inside);
        field.Label.Color = ink;
        field.Placeholder = Fill<Label>(inside);
        (field.Placeholder.Text, field.Placeholder.Color) = (hint, quiet);
        field.Caret = Paint(inside, new(0, 0, 3, 40), leaf, 0).Rectangle;
        return field;
    }

    Slider MakeSlider(Rect place)
    {
        var slider = new SceneObject("volume", Root).Add<Slider>();
        Put(slider.Rectangle, place);
        slider.Add<NoLooks>();
        var track = Paint(slider.Object, new(0, 26, place.Width, 12), line, 6).Object;
        slider.Fill = Paint(track, new(0, 0, 0, 12), leaf, 6).Rectangle;
        slider.Handle = Paint(track, new(0, 0, 44, 44), Color.White, 22, shadow: true).Rectangle;
        (slider.Handle.Pivot, slider.Handle.AnchoredPosition) = (new(0.5f), new(0, 6));
        return slider;
    }

    Toggle MakeToggle(Rect place)
    {
        var toggle = Paint(Root, place, line, 32).Add<Toggle>();
        toggle.Mark = Paint(toggle.Object, new(0, 0, place.Width, place.Height), leaf, 32).Object;
        Paint(toggle.Mark, new(place.Width - 58, 6, 52, 52), Color.White, 26);
        return toggle;
    }

    DropDown MakeDropDown(Rect place)
    {
        var menu = Paint(Root, place, Color.White, 24, shadow: true).Add<DropDown>();
        menu.Caption = Write(menu.Object, new(28, 0, 500, 88), "");
        menu.List = Paint(menu.Object, new(0, -12, place.Width, 300), Color.White, 24, shadow: true).Object;
        menu.List.Rectangle!.Pivot = new(0, 1);
        menu.List.Add<Column>();
        menu.Row = Paint(menu.List, new(0, 0, place.Width, 76), Color.White, 24).Add<DropDownRow>();
        menu.Row.Label = Write(menu.Row.Object, new(28, 0, 500, 76), "");
        menu.Row.Mark = Paint(menu.Row.Object, new(620, 26, 24, 24), leaf, 12).Object;
        menu.Options = ["English", "Deutsch", "Français"];
        return menu;
    }

    ScrollView MakeList(Rect place)
    {
        var view = Paint(Root, place, Color.White, 32, shadow: true).Add<ScrollView>();
        view.Add<Mask>().Radius = 32;
        view.SoftEdge = 60;
        var content = new SceneObject("content", view.Object);
        content.Rectangle!.AnchorMin = content.Rectangle.AnchorMax = content.Rectangle.Pivot = new(0, 1);
        (content.Rectangle.AnchoredPosition, content.Rectangle.Size) = (default, new(place.Width, 1600));
        for (int i = 0; i < 20; i++) Write(content, new(28, 1600 - 80 * (i + 1), 600, 80), $"Bed {i + 1}");
        return view;
    }

    sealed class NoLooks : Graphic
    {
        public override void Draw(SkiaSharp.SKCanvas canvas, SkiaSharp.SKRect area) { }
    }

    static void Put(Rectangle rectangle, Rect place)
    {
        rectangle.AnchorMin = rectangle.AnchorMax = rectangle.Pivot = Vector2.Zero;
        (rectangle.AnchoredPosition, rectangle.Size) = (place.Position, place.Size);
    }

    static Box Paint(SceneObject under, Rect place, Color color, float radius, bool shadow = false)
    {
        var box = new SceneObject("box", under).Add<Box>();
        Put(box.Rectangle, place);
        (box.Color, box.Radius) = (color, radius);
        if (shadow) (box.ShadowColor, box.ShadowOffset, box.ShadowSoftness) = (ink.WithAlpha(0.14f), new(0, -5), 20);
        return box;
    }

    static Label Write(SceneObject under, Rect place, string text)
    {
        var label = new SceneObject("text", under).Add<Label>();
        Put(label.Rectangle, place);
        (label.Text, label.Color, label.ReceivesPointer) = (text, ink, false);
        return label;
    }

    static T Fill<T>(SceneObject under) where T : Graphic, new()
    {
        var graphic = new SceneObject(typeof(T).Name, under).Add<T>();
        graphic.Rectangle.Fill();
        return graphic;
    }
}
