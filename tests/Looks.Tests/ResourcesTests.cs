using System.Numerics;
using Hollyrest;
using SharedModel;
using SkiaSharp;
using Stage;

/// Loads every template there is, and draws each with sample data as phones, tablets and small windows show it, and popups as wide ones do, too: in English,
/// and once more in the language that needs the most room. The pictures lie in artifacts/templates beside the test program, for looking through.
/// With ONLY=Waves before the test, those of that folder alone.
public class ResourcesTests : GameTest
{
    static readonly (string Name, int Width, int Height)[] windows = [("phone", 750, 1624), ("tablet", 960, 1280), ("small", 480, 640), ("wide", 1600, 900)];

    /// In wide windows, screens stand in a frame that is no wider than a tablet.
    static (string Name, int Width, int Height)[] WindowsFor(string path) => path.EndsWith("Popup", StringComparison.Ordinal) ? windows : windows[..^1];

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "artifacts", "templates");

    static readonly ILookup<string?, GameText> byEnglish = GameText.All.ToLookup(static text => text["enUS"]);

    /// Most of the time goes into packing the pictures, which every core can do.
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

    /// Screens, popups and rows are used again for other data, once they are cleared.
    [Fact]
    public void Views_keep_nothing_of_what_they_showed_before()
    {
        // What moves would be further on in the older view, and what counts down nearer to its end.
        Loop.TimeScale = 0;
        var now = Loop.UtcNow;
        foreach (var (path, samples) in Samples.All.Where(static one => one.Value.Length > 1))
        {
            var template = Templates.Load(path)!;
            var used = Place(template);
            // The last is what is hardest on them.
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

    /// Where somebody presses what can be pressed, no picture or text above it takes the press and does nothing with it.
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
        // Screens stand there as small pictures, which lead to the large ones.
        "ScreensPage" or "StylesScreen" => true,
        // The steps pass below the second row of rewards.
        "SeasonPassPopup" => pressable.Above<SeasonPassRewardLayout>() is not null,
        // The large picture hides the small level, which would lead to this very popup.
        "ProgressionPopup" => pressable.Above<UserLevelButton>() is not null,
        // Without a player, it has both the settings and what others see there.
        "ProfileScreen" => pressable.Above<SettingsButton>() is not null,
        // Only a garden gives the picker its place below it.
        "DesignScreen" => pressable.Above<SelectionPanel>() is null,
        // Coins and gems don't fill the room that their button has.
        _ => pressable.Above<CurrencyButton>() is not null,
    };

    static bool TakesPresses(SceneObject one) =>
        one.Components.Any(static part => part is IPointerClick or IPointerDown && part is not ScrollView && part.IsActiveAndEnabled);

    /// What takes more than a sixth of the presses on it.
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

    /// Neither beside the window, nor scrolled away, nor yet to appear.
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
            Speak(longest);
            Draw(template, data, windows[0].Width, windows[0].Height, $"{path}, {name}, {longest}", texts);
            Speak("en");
        }
    }

    static bool IsWhole(SceneObject template) => template.Get<Panel>() is not null || template.Rectangle!.AnchorMin != template.Rectangle.AnchorMax;

    /// What a list would give it. Rows without a width of their own fill the list.
    static Vector2 SizeFor(object? data, SceneObject template)
    {
        var size = template.Get<Layout>()?.GetSize(new(686, 1624), DataOf(data)) ?? template.Rectangle!.Size;
        return size.X == 100 ? size with { X = 686 } : size;
    }

    /// Gives the texts in it. With the same texts as before, there is no new picture.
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
        // By then everything has arrived.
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
        WholeFile.Write(Path.Combine(folder, name + ".png"), png.AsSpan());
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
