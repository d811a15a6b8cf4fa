using Hollyrest;
using Kinloft.Client.Config;
using Stage;
using Tollmere.Econ;

/// A test in which a garden can be designed. It has slots for a small plant, a shrub, a tree, a table and for what stands on that,
/// and the catalogue has a daisy (1), a tulip (2), a rose (3), an oak (4), a table (5), a vase (6) and a statue (7) that is too large for the table.
public abstract class DesignTest : GardenTest
{
    protected const int Daisy = 1, Tulip = 2, Rose = 3, Oak = 4, Table = 5, Vase = 6, Statue = 7;

    const string Slots = """
        <Spawner categoryFilterIds='1000'/><Spawner categoryFilterIds='1001'/><Spawner categoryFilterIds='1002'/>
        <Spawner name='table' categoryFilterIds='1005'/><Spawner categoryFilterIds='1000' alignToOtherSpawner='#table' myPivot='Bottom' targetPivot='Top'/>
        """;

    readonly Dictionary<string, string> before = new(ConfigService.Config);

    protected DesignTest()
    {
        ConfigService.Config["max_previews"] = "2";
        Write("items", string.Join(", ", ItemData.Columns.Skip(6)),
            "id, name, category, climate, color, type, material, style, trait, pattern, thumbnail_id, prefab_id, radius, dimensionX, dimensionY, dimensionZ",
            Item(Daisy, "daisy", 1, color: 1), Item(Tulip, "tulip", 1, color: 2), Item(Rose, "rose", 2, color: 2),
            Item(Oak, "oak", 4), Item(Table, "table", 32), Item(Vase, "vase", 1, wide: 0.3f),
            Item(Statue, "statue", 1, wide: 3));
        Write("assets", "path, localized", "id, name, path",
            "1, 'daisy', 'daisy'", "2, 'tulip', 'tulip'", "3, 'rose', 'rose'", "4, 'oak', 'oak'", "5, 'table', 'table'", "6, 'vase', 'vase'",
            "7, 'statue', 'statue'", "20, 'garden', 'garden'", "21, 'other garden', 'other-garden'");
        Write("challenges", string.Join(", ", ChallengeData.Columns.Skip(6)),
            "id, name, scene_id, climate, type, restrictions, levelLock, series, sponsor_id, image_id",
            "12, 'First Warm Day', 20, 'Temperate', 1000, '[1]', 0, 0, 0, 0", "13, 'Tea at Four', 21, 'Temperate', 1000, '[]', 0, 0, 0, 0");
        Write("restrictions", "rules, count", "id, name, rules, count", """1, 'Two red things', '[{"colors":2}]', 2""");
        Write("colors", "mask, children, categories", "id, name, mask, children, categories", "1, 'White', 1, 0, 7", "2, 'Red', 2, 0, 7");
        Content.Items = new("items", "items", ItemData.Columns);
        // Searches run on other threads: closing the table waits for them before its file is deleted.
        Content.CloseActions.Add(Content.Items.Close);
        Content.Assets = new("assets", "assets", AssetData.Columns);
        Content.Challenges = new("challenges", "challenges", ChallengeData.Columns);
        Content.Restrictions = new("restrictions", "restrictions");
        Content.Colors = GameDataLoader.LoadAllFromTable<MaskData>("colors", "colors");
        GameDataLoader.PostProcessGameData(Content);

        // An empty template replaces the screen, which has tests of its own.
        Templates.Source = new TemplateTexts(("DesignUi/DesignScreen", "<Object/>")) { Behind = Templates.Source };
        Engine.Add<AssetManager>();
        Manager = Engine.Add<DesignManager>();
        foreach (string item in (string[])["daisy", "tulip", "rose", "oak", "table", "vase", "statue"])
            Publish(item, $"<Object name='{item}' flat='no'><MeshRenderer mesh='box' MeshCollider.enabled='yes'/></Object>");
        Publish("garden", $"<SceneData flat='no'>{Slots}</SceneData>");
        Publish("other-garden", "<SceneData flat='no'><Spawner/></SceneData>");
    }

    protected DesignManager Manager { get; }
    protected DesignData Design => Manager.DesignData!;
    protected List<Spawner> Spawners => Design.SceneData.Spawners;

    static string Item(int id, string name, int category, int color = 0, float wide = 1) =>
        $"{id}, '{name}', {category}, 0, {color}, 0, 0, 0, 0, 0, 0, {id}, 0, {wide}, 1, {wide}";

    /// Writes an asset bundle to where a download would put it.
    protected static void Publish(string name, string markup)
    {
        var box = new MeshBuilder().Box(new(0, 0.5f, 0), new(1), Color.White, Color.White).Build("box");
        var bundle = new Bundle(name).Add(name, System.Xml.Linq.XElement.Parse(markup)).Add(box);
        AtomicFile.Write(Path.Combine(Folders.Data, PackageCreator.ConvertAssetToPath(name)), bundle.ToBytes());
    }

    protected static void Own(int item, int count = 1)
    {
        var inventory = GlobalData.UserData!.Inventory!;
        inventory.Set(new(Tollmere.Econ.Table.Item, item, count));
        EventManager.Invoke(GameEvent.OnInventoryChanged, inventory);
    }

    protected void Enter(int challenge = 12) => Complete(Manager.TryEnterChallenge(Content.Challenges[challenge]));

    /// Puts an item into a slot like the item picker does, and waits until all items are loaded.
    protected void Choose(int slot, int item)
    {
        if (Design.SelectedSpawner != Spawners[slot]) Manager.SelectSpawner(Spawners[slot], doubleTap: false, logUndo: true);
        Manager.SelectItem(Spawners[slot], Content.Items[item], logUndo: true);
        Settle();
    }

    protected void Settle()
    {
        Frames(3);
        StepUntil(() => !Spawners.Exists(static slot => slot.IsLoading));
        Frames(3);
    }

    /// Item ids of all slots, 0 where a slot is empty.
    protected string Items => string.Join(" ", Design.EntryData.Items);
    /// Names of the items that are visible in the slots, "-" where there is none.
    protected string Shown => string.Join(" ", Spawners.Select(static slot => slot.Instance is { ActiveSelf: true } item ? item.Name : "-"));

    public override void Dispose()
    {
        ConfigService.Config.Clear();
        foreach (var (key, value) in before) ConfigService.Config[key] = value;
        base.Dispose();
    }
}
