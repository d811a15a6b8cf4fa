using System.Globalization;
using System.Text.RegularExpressions;

namespace Hollyrest;

/// The developers' console, over everything else: the log, typed commands, and folders of things to try and to watch.
/// Release builds have none.
public partial class DebugMenu : Layout
{
    const int MaxSuggestions = 20;

    readonly Label categoryLabel = null!, outputLabel = null!;
    readonly TextField inputField = null!;
    readonly Container container = null!;
    readonly SceneObject backButton = null!;
    readonly ScrollView outputScrollRect = null!;

    readonly Dictionary<string, Layout?> layouts = [];
    string currentLocation = "";

    static DebugMenu? instance;

    /// Run when an empty line is submitted.
    public static Action? TestAction { get; set; }

    public static DebugMenu? Instance => instance.OrNull()
        ?? LoadDebugMenu(Canvas.All.Select(static canvas => canvas.Get<CanvasLayers>()).FirstOrDefault(static layers => layers is not null)?.Root.Object);

    public static bool IsActive => instance.Exists() && instance.Object.IsActive;

    public static DebugMenu? LoadDebugMenu(SceneObject? parent)
    {
        if (!BuildSettings.IsDebugBuild || parent is null) return null;
        instance = CreateUtils.Create(parent, nameof(DebugMenu), active: false)?.Get<DebugMenu>();
        if (instance is null) return null;
        EventManager.AddListener(InputEvent.OnDebugPressed, ToggleDebug);
        Log.AddLogger(HandleLog);
        AddButton("Console/Clear", ClearOutput, -11);
        AddButton("Console/Copy", CopyOutput, -10);
        AddCounter<FPSCounter>("FPS");
        AddCounter<DebugVersionUIHandler>("version");
        return instance;

        void AddCounter<T>(string name) where T : DebugOverlay, new() => SceneObject.Flat(name, parent).Add<T>();
    }

    /// Removes the console and everything that was registered.
    public static new void Clear()
    {
        EventManager.RemoveListener(InputEvent.OnDebugPressed, ToggleDebug);
        Log.RemoveLogger(HandleLog);
        instance = null;
        ClearMenu();
        // The log is kept for the console that is created after a restart.
        if (!Engine.IsStopping) ClearOutput();
    }

    public static void ToggleDebug(object? _)
    {
        if (Instance is not { } menu) return;
        menu.Object.ActiveSelf = !menu.Object.ActiveSelf;
        if (IsActive) menu.inputField.Focus();
    }

    // ---- the panel ----

    public override void OnCreate() => container.ChildLayout = new ListLayout(new(0, 20), new(0, 20));

    public override void OnStart()
    {
        if (Pool.Global is { } global) container.Pool.Transform = global.Transform;
    }

    public override void OnEnable()
    {
        SetDirty();
        ScrollToEnd();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (isOutputNew) UpdateOutput();
        if (Keyboard.IsPressedThisFrame(Key.Enter)) Submit();
        if (Keyboard.IsPressedThisFrame(Key.K)) ClearOutput();
        if (Keyboard.Command && Keyboard.IsPressedThisFrame(Key.C))
        {
            CopyOutput();
            Output.Info("copied!");
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        UpdateOutput();
        backButton.ActiveSelf = currentLocation.Length > 0;
        categoryLabel.Text = GetButtonName(currentLocation);
        container.Clear();
        if (OptionsIn(currentLocation) is { } options)
        {
            foreach (var option in options) container.Push(option, TemplateOf(option.Layout));
            container.PushSpace(200);
        }
        else if (currentLocation.Length > 0) OnBackPressed();
    }

    Layout? TemplateOf(string layout)
    {
        if (!layouts.TryGetValue(layout, out var template)) layouts[layout] = template = CreateUtils.Load<Layout>(null, layout);
        return template;
    }

    public static void SetLocation(string path)
    {
        if (!instance.Exists()) return;
        instance.currentLocation = path;
        instance.SetDirty();
    }

    public static void GoBack() => instance.OrNull()?.OnBackPressed();

    public void OnBackPressed() => SetLocation(GetDirectoryName(currentLocation));

    // ---- typed commands ----

    public static string? InputText => instance.OrNull()?.inputField.Text.Trim();
    public static int InputInt => int.TryParse(InputText, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// The focused text field receives the key that toggles the console as a character, so the console is closed here.
    void OnTyped(string text)
    {
        if (!text.Contains('`')) return;
        inputField.Text = text.Replace("`", "");
        ToggleDebug(null);
    }

    void OnSubmitted(string _)
    {
        Submit();
        // The text field loses the focus on every submit.
        MainThread.Post(inputField.Focus);
    }

    void Submit()
    {
        string text = inputField.Text.Trim();
        if (text.Length == 0)
        {
            Output.Info("Test");
            TestAction?.Invoke();
            return;
        }
        inputField.Text = "";
        if (!Do(text)) inputField.Text = text;
    }

    /// Presses an entry with its argument in the text field, and restores the field afterwards.
    void PressWithInput(string text, DebugOption option)
    {
        string before = inputField.Text;
        inputField.Text = text;
        try { option.Press(); }
        finally { inputField.Text = before; }
    }

    /// Paths of the entries that contain the words.
    public static IEnumerable<string> Find(string words) => debugOptions.Keys.Where(path =>
        !path.EndsWith(FolderMark) && GetButtonName(path) != BackName && path.Contains(words, StringComparison.OrdinalIgnoreCase));

    /// Whether the text begins with the secret key of an account: a GUID, with or without hyphens.
    public static bool IsSecret(string text) => Secret().IsMatch(text);

    [GeneratedRegex("^[a-f0-9]{8}-?[a-f0-9]{4}-?[a-f0-9]{4}-?[a-f0-9]{4}-?[a-f0-9]{12}")] private static partial Regex Secret();

    /// Runs a typed line: either a command, or the path of an entry followed by the input it reads from the field. False if neither exists.
    public static bool Do(string line)
    {
        // Tries the longest path first, since both paths and input may contain spaces.
        for (int end = line.Length; end > 0; end = line.LastIndexOf(' ', end - 1))
        {
            if (!debugOptions.TryGetValue(line[..end], out var option)) continue;
            if (end == line.Length || instance.OrNull() is not { } menu) option.Press();
            else menu.PressWithInput(line[(end + 1)..], option);
            return true;
        }
        string[] words = line.Split(' ', 2);
        if (!commands.ContainsKey(words[0].ToLowerInvariant()))
        {
            bool isSecret = IsSecret(words[0]);
            Output.Info($"{(isSecret ? "A secret is" : words[0])} not recognized");
            if (!isSecret && Find(line).Take(MaxSuggestions).ToList() is { Count: > 0 } alike) Output.Info("But there is:\n" + string.Join("\n", alike));
            return false;
        }
        DoCommand(words[0], words.ElementAtOrDefault(1));
        return true;
    }
}
