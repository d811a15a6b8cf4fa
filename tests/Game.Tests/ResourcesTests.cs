using System.Numerics;
using Hollyrest;
using SharedModel;
using SkiaSharp;
using Stage;

/// Loads every template there is, and draws each with sample data as phones, tablets and small windows show it.
/// The pictures lie in artifacts/templates beside the test program, for looking through.
public class ResourcesTests : GameTest
{
    static readonly (string Name, int Width, int Height)[] windows = [("phone", 750, 1624), ("tablet", 960, 1280), ("small", 480, 640)];

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "artifacts", "templates");

    /// Most of the time goes into packing the pictures, which every core can do.
    readonly List<Task> packing = [];

    [Fact]
    public void Every_template_can_be_shown()
    {
        foreach (var (path, template) in Templates.LoadAll())
        {
            Assert.True(template is not null, path);
            if (template.Get<Canvas>() is null && template.Below<Graphic>(inactive: true) is not null) Draw(path, template);
            else template.Copy().DestroyNow();
        }
        Complete(Task.WhenAll(packing));
    }

    [Fact]
    public void Texts_of_templates_are_there_in_every_language()
    {
        var keys = new SortedSet<string>();
        Templates.Translate = key => { keys.Add(key); return key; };
        Templates.Forget();
        Assert.NotEmpty(Templates.LoadAll());
        Assert.Empty(from key in keys from language in GameText.Languages where !GameText.In(language).ContainsKey(key) select $"{key} in {language}");
    }

    /// Screens, popups and rows are used again for other data, once they are cleared.
    [Fact]
    public void Views_keep_nothing_of_what_they_showed_before()
    {
        foreach (var (path, samples) in Samples.All.Where(static one => one.Value.Length > 1))
        {
            var template = Templates.Load(path)!;
            var used = Place(template);
            // The last is what is hardest on them.
            foreach (var (name, data) in samples.Append(samples[0]))
            {
                var fresh = Place(template);
                Assert.True(Picture(template, fresh, data).SequenceEqual(Picture(template, used, data)), $"{path}, {name}, looks different the second time");
                fresh.Above<Canvas>()!.Object.DestroyNow();
                used.Get<Panel>()?.Close();
                used.Get<Layout>()!.Clear();
            }
        }

        static ReadOnlySpan<byte> Picture(SceneObject template, SceneObject shown, object? data)
        {
            if (!IsWhole(template)) shown.Rectangle!.Size = SizeFor(data, template);
            Show(shown, data);
            Frames(3);
            using var picture = shown.Above<Canvas>()!.ToImage(375, 812);
            return picture.PeekPixels().GetPixelSpan().ToArray();
        }
    }

    static SceneObject Place(SceneObject template)
    {
        var canvas = Canvas.Create();
        canvas.OwnSize = (375, 812);
        canvas.MatchHeight = 1;
        return template.Copy(canvas.Object);
    }

    void Draw(string path, SceneObject template)
    {
        // Rows and parts are drawn alone, as wide as a phone gives them room.
        foreach (var (name, data) in Samples.For(path))
            if (!IsWhole(template)) Draw(template, data, 750, (int)SizeFor(data, template).Y + 80, $"{path}, {name}");
            else foreach (var (window, width, height) in name == Samples.Usual ? windows : windows[..1]) Draw(template, data, width, height, $"{path}, {name}, {window}");
    }

    static bool IsWhole(SceneObject template) => template.Get<Panel>() is not null || template.Rectangle!.AnchorMin != template.Rectangle.AnchorMax;

    /// What a list would give it. Rows without a width of their own fill the list.
    static Vector2 SizeFor(object? data, SceneObject template)
    {
        var size = template.Get<Layout>()?.GetSize(new(686, 1624), data) ?? template.Rectangle!.Size;
        return size.X == 100 ? size with { X = 686 } : size;
    }

    void Draw(SceneObject template, object? data, int width, int height, string name)
    {
        var canvas = Canvas.Create();
        canvas.OwnSize = (width, height);
        var shown = template.Copy(canvas.Object);
        if (IsWhole(template)) canvas.MatchHeight = 1;
        else shown.Rectangle!.Size = SizeFor(data, template);
        Show(shown, data);
        Frames(3);
        var picture = canvas.ToImage(width, height, Color.Parse("#CFE3BE"));
        packing.Add(Task.Run(() => Save(picture, Path.Combine(folder, name + ".png"))));
        canvas.Object.DestroyNow();
    }

    static void Save(SKImage picture, string path)
    {
        using (picture)
        using (var png = picture.Encode(SKEncodedImageFormat.Png, 100)) WholeFile.Write(path, png.AsSpan());
    }

    static void Show(SceneObject shown, object? data)
    {
        if (data is not null) shown.Get<Layout>()?.SetData(data);
        shown.Get<Layout>()?.Refresh();
        shown.ActiveSelf = true;
        shown.Get<Panel>()?.Open();
    }
}
