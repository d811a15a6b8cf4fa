namespace Hollyrest;

// Registry of the console's entries and commands. Static, so that features can register them before the console exists.
public partial class DebugMenu
{
    const string TogglePrefix = "DEBUG_TOGGLE_", FolderMark = " >", BackName = "< Back";

    static readonly Dictionary<string, Action<string?>> commands = [];
    static readonly Dictionary<string, DebugOption> debugOptions = [];
    static readonly Dictionary<string, List<string>> menuLists = [];

    /// An entry in a folder of the console. Layout names the template of its row.
    public sealed record DebugOption(string Path, string Layout, object? Payload, int SortOrder)
    {
        public void Press()
        {
            if (Payload is Action action) action();
            else (Payload as DebugButton.LayoutData)?.OnPressedAction?.Invoke();
        }

        public override string ToString() => $"{Layout} {Path} {Payload} {SortOrder}";
    }

    public static void AddButton(string path, Action action, int sortOrder = 0) => Add(nameof(DebugButton), path, action, sortOrder);
    public static void AddButton(string path, DebugButton.LayoutData data, int sortOrder = 0) => Add(nameof(DebugButton), path, data, sortOrder);
    public static void AddLabel(string path, Func<string> value, int sortOrder = 0) => Add(nameof(DebugLabel), path, value, sortOrder);

    public static void AddToggle(string path, Func<bool> getter, Action<bool> setter, int sortOrder = 0) =>
        AddButton(path, new DebugButton.LayoutData(() => setter(!getter()), () => $"{GetButtonName(path)} {getter()}"), sortOrder);

    /// A toggle whose state is saved. The setter is called at once with the saved value, or else with the default.
    public static void AddToggle(string path, Action<bool>? setter, bool defaultValue, int sortOrder = 0)
    {
        Set(Get());
        AddToggle(path, Get, Set, sortOrder);

        bool Get() => GetToggleValue(path, defaultValue);
        void Set(bool on)
        {
            LocalStorage.SaveConfig(TogglePrefix + path, on);
            setter?.Invoke(on);
        }
    }

    public static bool GetToggleValue(string path, bool defaultValue) => LocalStorage.GetConfig(TogglePrefix + path, defaultValue);

    public static void Add(string layout, string path, object? payload, int sortOrder = 0)
    {
        if (!BuildSettings.IsDebugBuild) return;
        if (debugOptions.ContainsKey(path))
        {
            Output.Error("Debug already exists at " + path);
            return;
        }
        string folder = GetDirectoryName(path);
        AddPath(folder);
        if (!menuLists.TryGetValue(folder, out var list)) menuLists[folder] = list = [];
        list.Add(path);
        debugOptions[path] = new(path, layout, payload, sortOrder);
    }

    /// Adds a folder, with an entry in its parent folder that opens it and an entry that leads back.
    static void AddPath(string folder)
    {
        if (folder.Length == 0 || !menuLists.TryAdd(folder, [])) return;
        AddButton(folder + FolderMark, () => SetLocation(folder));
        AddButton($"{folder}/{BackName}", GoBack, int.MinValue);
    }

    /// Takes an entry away, or a folder with everything in it. A folder that is left empty goes as well.
    public static void Remove(string path)
    {
        string asFolder = path.EndsWith(FolderMark, StringComparison.Ordinal) ? path[..^FolderMark.Length] : path;
        if (menuLists.TryGetValue(asFolder, out var inside))
            foreach (string one in inside.ToArray()) Remove(one);
        debugOptions.Remove(path);
        TakeOut(path, GetDirectoryName(path));
    }

    static void TakeOut(string path, string folder)
    {
        if (!menuLists.TryGetValue(folder, out var list)) return;
        list.Remove(path);
        if (list is [var last] && GetButtonName(last) == BackName)
        {
            debugOptions.Remove(last);
            list.Clear();
        }
        if (list.Count > 0 || folder.Length == 0) return;
        menuLists.Remove(folder);
        Remove(folder + FolderMark);
    }

    public static void SetOrderIndex(string path, int order)
    {
        if (debugOptions.TryGetValue(path, out var option)) debugOptions[path] = option with { SortOrder = order };
        else Output.Error("no option at path " + path);
    }

    public static bool OptionExists(string path) => debugOptions.ContainsKey(path);

    /// The entries of a folder in the order they are shown; null when there is no such folder.
    internal static List<DebugOption>? OptionsIn(string folder) => menuLists.TryGetValue(folder, out var list)
        ? [.. list.InsertionSort(static (a, b) => debugOptions[a].SortOrder.CompareTo(debugOptions[b].SortOrder)).Select(static path => debugOptions[path])]
        : null;

    /// Adds a typed command. The rest of the line is its argument.
    public static void AddCommand(string name, Action<string?> command)
    {
        if (!commands.TryAdd(name.ToLowerInvariant(), command)) Output.Error("Command already exists at " + name);
    }

    public static void DoCommand(string name, string? argument)
    {
        if (BuildSettings.IsDebugBuild && commands.TryGetValue(name.ToLowerInvariant(), out var command)) command(argument);
    }

    /// Removes everything before a restart, which registers it again.
    public static void ClearMenu()
    {
        commands.Clear();
        debugOptions.Clear();
        menuLists.Clear();
    }

    public static string GetDirectoryName(string path) => path.LastIndexOf('/') is var slash and >= 0 ? path[..slash] : "";
    public static string GetButtonName(string path) => path[(path.LastIndexOf('/') + 1)..];
}
