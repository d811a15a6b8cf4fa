using System.Globalization;
using Tollmere.Econ;

namespace Hollyrest;

/// Console entries of the design screen: random gardens, the order of the picker, and any item in any slot.
public class DesignScreenDebug : Component
{
    const string kButtonPath = "Design Screen";

    static readonly List<string> columns = [.. ItemData.Columns, "height", "spread"];

    enum Order { OFF, DESC, ASC }

    /// Sort key of the picker: a column of the content or a comparison, and the value that items display while it is active.
    sealed record SortingKey(string Name, string? Column, Comparison<ItemData>? Compare, Func<ItemData, string?>? Show)
    {
        public Order Order { get; set; }
    }

    readonly SortingKey[] sortingButtons =
    [
        new("Dim X (Width)", "dimensionX", null, static item => Show(item.Size.X)),
        new("Dim Y (Height)", "dimensionY", null, static item => Show(item.Size.Y)),
        new("Dim Z (Depth)", "dimensionZ", null, static item => Show(item.Size.Z)),
        new("Spread", "spread", null, static item => item.GetDetailsData()?.Spread),
        new("Height", "height", null, static item => item.GetDetailsData()?.Height),
        new("Radius", "radius", null, static item => Show(item.Radius)),
        new("costType", null, static (a, b) => GetPrimaryCostType(a).CompareTo(GetPrimaryCostType(b)), null),
        new("costAmount", null, static (a, b) => GetPrimaryCostAmount(a).CompareTo(GetPrimaryCostAmount(b)), null),
    ];

    static DesignManager? Manager => Engine.Get<DesignManager>();
    static DesignData? Design => GlobalData.DesignData;

    SelectionPanel Picker => Get<DesignScreen>()!.SelectionPanel;

    static string Show(float size) => size.ToString("0.00", CultureInfo.InvariantCulture);

    public static int GetPrimaryCostType(ItemData item) => item.Costs.FirstOrDefault().t;
    public static long GetPrimaryCostAmount(ItemData item) => item.Costs.FirstOrDefault().c;

    // ---- entries and shortcuts ----

    public override void OnEnable()
    {
        if (Engine.IsRunning) AddDebug();
    }

    public override void OnDisable()
    {
        if (Engine.IsRunning) DebugMenu.Remove(kButtonPath + " >");
    }

    void AddDebug()
    {
        if (!BuildSettings.IsDebugBuild || Design is not { } design) return;
        Add("Clear Design", ClearDesign);
        Add("Revert To EntryData", static () => Manager?.UpdateDesign());
        Add("Shuffle Templates", Shuffle);
        Add("Shuffle With Owned", ShuffleWithOwned);
        foreach (var key in sortingButtons)
            DebugMenu.AddButton($"{kButtonPath}/Sorting/{key.Name}", new DebugButton.LayoutData(() => ToggleSorting(key), () => $"{key.Name}: {key.Order}"));
        Add("Sorting/Query", SortItemsWithSQLQuery);
        var scene = design.SceneData.Object;
        DebugMenu.AddToggle($"{kButtonPath}/Sizing Grid", () => scene.Get<SizingGridController>() is { Enabled: true },
            on => scene.GetOrAdd<SizingGridController>().Enabled = on);
        foreach (var spawner in design.SceneData.Spawners)
        {
            string path = $"{kButtonPath}/Spawners/{spawner.Name}";
            while (DebugMenu.OptionExists(path)) path += " ";
            DebugMenu.AddButton(path, () => DebugLoadItem(spawner, DebugMenu.InputText));
        }
        DebugMenu.SetOrderIndex($"{kButtonPath}/Spawners >", -10);
        DebugMenu.SetOrderIndex(kButtonPath + " >", -10);

        static void Add(string name, Action action)
        {
            if (!DebugMenu.OptionExists($"{kButtonPath}/{name}")) DebugMenu.AddButton($"{kButtonPath}/{name}", action);
        }
    }

    public override void OnUpdate()
    {
        if (Keyboard.IsPressedThisFrame(Key.S) && Keyboard.IsDown(Key.LeftShift)) Shuffle();
        else if (Keyboard.IsPressedThisFrame(Key.S) && Keyboard.IsDown(Key.RightShift)) ShuffleWithOwned();
        else if (Keyboard.IsPressedThisFrame(Key.C) && Keyboard.IsDown(Key.LeftShift)) ClearDesign();
    }

    // ---- gardens ----

    static void ClearDesign() => Manager?.ClearDesign();

    /// Fills all slots with random items for display only. The player's design is kept, and shows again after the next change.
    void Shuffle()
    {
        foreach (var spawner in Design?.SceneData.Spawners ?? [])
            if (Choose(Find(spawner).FindAll(SpawnerUtilities.GetSizePredicate(spawner))) is { } item) _ = DesignManager.SpawnItem(spawner, item);
    }

    /// Fills all slots with random items that the player owns, none more often than owned.
    public void ShuffleWithOwned()
    {
        if (Design is not { } design) return;
        var entry = design.EntryData;
        foreach (var spawner in design.SceneData.Spawners)
        {
            var owned = Find(spawner).FindAll(one =>
                GlobalData.UserData?.Inventory?.GetCount(Table.Item, one.Id) > entry.GetNotBorrowedCount(one.Id));
            var item = Choose(owned);
            entry.RemoveItem(spawner.SpawnerIndex);
            entry.Items[spawner.SpawnerIndex] = item?.Id ?? 0;
            Manager?.UpdateDesign();
        }
    }

    /// Returns the items for the slot that match the active filters of the search bar.
    List<ItemData> Find(Spawner spawner) => GlobalData.GameData?.Items.SELECT(
    [
        .. Picker.SearchBar.ActiveFilters.Where(static filter => filter.Type != FilterType.Spawner).Select(static filter => filter.Query),
        RuleUtils.ToFilter(spawner).Query, .. GameConstants.SQLFilters.ItemFilters,
    ]) ?? [];

    static ItemData? Choose(List<ItemData> items) => items.Count > 0 ? items[Random.Shared.Next(items.Count)] : null;

    static void DebugLoadItem(Spawner spawner, string? text)
    {
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out int id) || GlobalData.GameData?.Items.Find(id) is not { } item)
            Output.Error(text + " is not an id");
        else if (spawner.Exists())
        {
            _ = DesignManager.SpawnItem(spawner, item);
            Log.LogChannel($"{id} : {item.Prefab}", Log.Channel.Debug);
        }
    }

    // ---- sorting the picker ----

    /// Switches the key to its next order, then sorts by all active keys. Costs come before columns, and otherwise the first in the list comes first.
    void ToggleSorting(SortingKey key)
    {
        key.Order = (Order)(((int)key.Order + 1) % 3);
        var active = sortingButtons.Where(static one => one.Order != Order.OFF).ToList();
        var columns = active.Where(static one => one.Column is not null).Select(static one => SortBy(one.Column!, one.Order));
        Picker.SetDebugSorting([.. columns], Combine([.. active.Where(static one => one.Compare is not null).Select(GetDirectedComparison)]));
    }

    static Comparison<ItemData> GetDirectedComparison(SortingKey key) => key.Order == Order.DESC ? (a, b) => key.Compare!(b, a) : key.Compare!;

    public static Comparison<ItemData>? Combine(List<Comparison<ItemData>> comparisons) =>
        comparisons.Count == 0 ? null : (a, b) => comparisons.Select(compare => compare(a, b)).FirstOrDefault(static result => result != 0);

    static Sql SortBy(string column, Order order) => order == Order.DESC ? (Sql)$"A.{Sql.Name(column)} DESC" : $"A.{Sql.Name(column)} ASC";

    /// Sorts by the console's input, such as `radius DESC, dimensionY`. An empty input restores the usual order.
    public void SortItemsWithSQLQuery()
    {
        if (DebugMenu.InputText is not { Length: > 0 } text)
        {
            Picker.SetDebugSorting(null, null);
            return;
        }
        if (ReadSorting(text) is not { } sorts) return;
        foreach (var key in sortingButtons) key.Order = Order.OFF;
        Picker.SetDebugSorting(sorts, null);
    }

    /// Parses a typed order. Returns null unless it consists of known columns and directions, which prevents SQL injection.
    internal static List<Sql>? ReadSorting(string text)
    {
        var sorts = new List<Sql>();
        foreach (string term in text.Split(',', StringSplitOptions.TrimEntries))
        {
            string[] words = term.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var order = Order.ASC;
            string? column = columns.Find(known => known.Equals(words.FirstOrDefault(), StringComparison.OrdinalIgnoreCase));
            bool isDirected = words is [_]
                || words is [_, var direction] && Enum.TryParse(direction, ignoreCase: true, out order) && order is Order.ASC or Order.DESC;
            if (column is null || !isDirected)
            {
                Log.LogChannel($"Items can't be sorted by \"{term}\", only by these, each with ASC or DESC behind it: {string.Join(", ", columns)}");
                return null;
            }
            sorts.Add(SortBy(column, order));
        }
        return sorts;
    }

    /// Returns a function that formats an item's values for the active sort keys.
    public Func<ItemData, string> GetSortValueFunc() => item => string.Concat(sortingButtons
        .Where(static key => key.Order != Order.OFF && key.Show is not null)
        .Select(key => $"{key.Name}: {key.Show!(item)}  "));
}
