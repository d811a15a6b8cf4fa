using System.Numerics;
using Hollyrest;
using SharedModel;
using SkiaSharp;
using Stage;

/// Draws every template with sample data, as it looks on phones, on tablets and in small windows, and popups in wide windows, too. Each is drawn in English and
/// in the language that needs the most room.
/// The pictures are in artifacts/templates beside the test program, to be checked by eye. ONLY=Waves before the test limits it to the templates in that folder.
public class ResourcesTests : GameTest
{
    static readonly (string Name, int Width, int Height)[] windows = [("phone", 750, 1624), ("tablet", 960, 1280), ("small", 480, 640), ("wide", 1600, 900)];

    /// Windows to draw a template in. Screens are never wider than on a tablet, so only popups are drawn in the wide one.
    static (string Name, int Width, int Height)[] WindowsFor(string path) => path.EndsWith("Popup", StringComparison.Ordinal) ? windows : windows[..^1];

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "artifacts", "templates");

    static readonly ILookup<string?, GameText> byEnglish = GameText.All.ToLookup(static text => text["enUS"]);

    /// PNG compression takes most of the time, so it runs on all cores.
    readonly List<Task> packing = [];

    public ResourcesTests()
    {
        ImageLoader.Request = static (_, address, _) => SamplePictures.Load(address);
        Samples.FillAllManagers();
    }

    [Fact]
    public void Every_template_can_be_shown()
    {
        var templates = Templates.LoadAll(Environment.GetEnvironmentVariable("ONLY") ?? "");
        Assert.NotEmpty(templates);
        foreach (var (path, template) in templates)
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

    /// Views are pooled: after they were cleared they are reused for other data.
    [Fact]
    public void Views_keep_nothing_of_what_they_showed_before()
    {
        // Time stands still, because animations and countdowns would be further on in the reused view.
        Loop.TimeScale = 0;
        var now = Loop.UtcNow;
        foreach (var (path, samples) in Samples.All.Where(static one => one.Value.Length > 1))
        {
            var template = Templates.Load(path)!;
            var used = Place(template);
            // The first sample comes again after the last, which is the most extreme one.
            foreach (var (name, data) in samples.Append(samples[0]))
            {
                var fresh = Place(template);
                using SKImage first = ToPicture(template, fresh, data), again = ToPicture(template, used, data);
                if (!Pixels(first).SequenceEqual(Pixels(again)))
                {
                    Save(first, $"{path}, {name}, the first time");
                    Save(again, $"{path}, {name}, the second time");
                    Assert.Fail($"{path}, {name}, looks different the second time: see the pictures in {folder}");
                }
                fresh.Above<Canvas>()!.Object.DestroyNow();
                used.Get<Panel>()?.Close();
                used.Get<Layout>()!.Clear();
            }
        }

        SKImage ToPicture(SceneObject template, SceneObject shown, object? data)
        {
            TakeNewDevice();
            Loop.UtcNow = now;
            if (!IsWhole(template)) shown.Rectangle!.Size = SizeFor(data, template);
            Show(shown, data);
            Frames(3);
            return shown.Above<Canvas>()!.ToImage(375, 812);
        }

        static ReadOnlySpan<byte> Pixels(SKImage picture) => picture.PeekPixels().GetPixelSpan();
    }

    static SceneObject Place(SceneObject template)
    {
        var canvas = Canvas.Create();
        canvas.OwnSize = (375, 812);
        canvas.MatchHeight = 1;
        return template.Copy(canvas.Object);
    }

    /// No image or text may lie above something that can be pressed and swallow its presses.
    [Fact]
    public void Whatever_can_be_pressed_takes_presses_all_over()
    {
        var covered = new SortedSet<string>();
        foreach (var (path, template) in Templates.LoadAll(Environment.GetEnvironmentVariable("ONLY") ?? ""))
        {
            if (template!.Get<Canvas>() is not null || template.Below<Graphic>(inactive: true) is null) continue;
            foreach (var (_, data) in Samples.For(path))
            {
                var canvas = Canvas.Create();
                canvas.MatchHeight = 1;
                var shown = template.Copy(canvas.Object);
                if (!IsWhole(template)) shown.Rectangle!.Size = SizeFor(data, template);
                Show(shown, data);
                Frames(3, seconds: 0.5);
                foreach (var pressable in shown.AllBelow<Component>().Select(static one => one.Object).Distinct().Where(TakesPresses).ToList())
                    if (pressable.IsActive && pressable.Get<Button>() is not { CanReact: false } && !IsMeantToBeCovered(path, pressable) && FindCover(pressable) is { } cover)
                        covered.Add($"{path}: {pressable.Name} in {pressable.Parent?.Name} lies below {cover}");
                canvas.Object.DestroyNow();
            }
        }
        Assert.True(covered.Count == 0, string.Join("\n", covered));
    }

    static bool IsMeantToBeCovered(string path, SceneObject pressable) => Path.GetFileName(path) switch
    {
        // These pages show small pictures of screens, which open the screens themselves.
        "ScreensPage" or "StylesScreen" => true,
        // The steps pass below the second row of rewards.
        "SeasonPassPopup" => pressable.Above<SeasonPassRewardLayout>() is not null,
        // The large picture hides the small level, which would lead to this very popup.
        "ProgressionPopup" => pressable.Above<UserLevelButton>() is not null,
        // Without a player, the screen shows both its settings button and what other players see in its place.
        "ProfileScreen" => pressable.Above<SettingsButton>() is not null,
        // The picker only gets its place below the garden when a garden is open.
        "DesignScreen" => pressable.Above<SelectionPanel>() is null,
        // Coins and gems don't fill the room that their button has.
        _ => pressable.Above<CurrencyButton>() is not null,
    };

    static bool TakesPresses(SceneObject one) =>
        one.Components.Any(static part => part is IPointerClick or IPointerDown && part is not ScrollView && part.IsActiveAndEnabled);

    /// Names of the views that take more than a sixth of the presses on this one, or null.
    static string? FindCover(SceneObject pressable)
    {
        const int Steps = 7;
        var area = pressable.Rectangle!.WorldArea;
        if (area.Width < 1 || area.Height < 1) return null;
        var covers = new List<string>();
        int seen = 0;
        for (int i = 0; i < Steps * Steps; i++)
        {
            var point = new Vector2(area.XMin + area.Width * (i % Steps + 0.5f) / Steps, area.YMin + area.Height * (i / Steps + 0.5f) / Steps);
            if (!IsSeen(pressable, point) || Pointers.At(point) is not { } top) continue;
            seen++;
            var taker = top;
            while (taker is not null && !TakesPresses(taker)) taker = taker.Parent;
            if (taker is null || taker != pressable && taker.Holds(pressable)) covers.Add($"{top.Parent?.Name}/{top.Name}");
        }
        return covers.Count * 6 > seen ? string.Join(", ", covers.Distinct()) : null;
    }

    /// Whether the point is inside the window, not clipped by a mask and not transparent.
    static bool IsSeen(SceneObject item, Vector2 point)
    {
        if (!new Rect(0, 0, Machine.ScreenWidth, Machine.ScreenHeight).Contains(point)) return false;
        for (var one = item; one is not null; one = one.Parent)
            if (one.Get<CanvasGroup>() is { Alpha: 0 } || one.Get<Mask>() is { Enabled: true } && !one.Rectangle!.WorldArea.Contains(point)) return false;
        return true;
    }

    void Draw(string path, SceneObject template)
    {
        foreach (var (name, data) in Samples.For(path))
        {
            List<string> texts = [];
            foreach (var (window, width, height) in name == Samples.Usual && IsWhole(template) ? WindowsFor(path) : windows[..1])
                texts = Draw(template, data, width, height, IsWhole(template) ? $"{path}, {name}, {window}" : $"{path}, {name}");
            string longest = GameText.Languages.MaxBy(language => texts.Sum(text => byEnglish[text].FirstOrDefault()?[language]?.Length))![..2];
            if (longest == "en") continue;
            SwitchLanguage(longest);
            Draw(template, data, windows[0].Width, windows[0].Height, $"{path}, {name}, {longest}", texts);
            SwitchLanguage("en");
        }
    }

    static bool IsWhole(SceneObject template) => template.Get<Panel>() is not null || template.Rectangle!.AnchorMin != template.Rectangle.AnchorMax;

    /// Size that a list would give the template. Rows without a width of their own fill the list.
    static Vector2 SizeFor(object? data, SceneObject template)
    {
        var size = template.Get<Layout>()?.GetSize(new(686, 1624), DataOf(data)) ?? template.Rectangle!.Size;
        return size.X == 100 ? size with { X = 686 } : size;
    }

    /// Draws the template and returns its texts. No picture is saved if they are the same as before.
    List<string> Draw(SceneObject template, object? data, int width, int height, string name, List<string>? before = null)
    {
        // Rows and parts are drawn alone, as wide as a phone gives them room.
        if (!IsWhole(template)) height = (int)SizeFor(data, template).Y + 80;
        var canvas = Canvas.Create();
        canvas.OwnSize = (width, height);
        // Popups fit themselves into the window as they come up.
        if (IsWhole(template)) canvas.MatchHeight = 1;
        var shown = template.Copy(canvas.Object);
        if (!IsWhole(template)) shown.Rectangle!.Size = SizeFor(data, template);
        Show(shown, data);
        // Opening animations have ended by then.
        Frames(3, seconds: 0.5);
        var texts = shown.AllBelow<Label>().Select(static label => label.Text).ToList();
        if (before is null || !texts.SequenceEqual(before))
        {
            var picture = canvas.ToImage(width, height, Color.Parse("#CFE3BE"));
            packing.Add(Task.Run(() => { using (picture) Save(picture, name); }));
        }
        canvas.Object.DestroyNow();
        return texts;
    }

    static void Save(SKImage picture, string name)
    {
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        AtomicFile.Write(Path.Combine(folder, name + ".png"), png.AsSpan());
    }

    static object? DataOf(object? sample) => sample is Func<object> make ? make() : sample;

    static void Show(SceneObject shown, object? data)
    {
        shown.Get<Layout>()?.SetData(DataOf(data));
        shown.Get<Layout>()?.Refresh();
        shown.ActiveSelf = true;
        shown.Get<Panel>()?.Open();
    }
}
