using Hollyrest;
using Stage;

/// A test with gardens and items written as markup, and a few categories:
/// small plants (1000), shrubs, trees, and tables (1005), of which only trees are required.
public abstract class GardenTest : ContentTest
{
    protected GardenTest()
    {
        Write("categories",
            "mask, children, bubbleSize, iconSize, borderWidth, required, organic, selected, unselected, disabled, color, climateicons, "
            + "spawn_audio_ids, loop_audio_ids",
            "id, name, mask, children, bubbleSize, iconSize, borderWidth, required, organic",
            "1000, 'Small Plant', 1, 0, 0, 0, 0, 0, 1", "1001, 'Medium Plant', 2, 1, 0, 0, 0, 0, 1",
            "1002, 'Large Plant', 4, 0, 0, 0, 0, 1, 1", "1005, 'Dining Table', 32, 0, 0, 0, 0, 0, 0");
        Content.Categories = GameDataLoader.LoadAllFromTable<CategoryData>("categories", "categories", CategoryData.Columns);
        GameDataLoader.PostProcessGameData(Content);
        // The first frame installs the synchronisation context: from here on, awaits continue on this thread, within frames.
        Loop.Step();
    }

    protected static SceneData Garden(string slots) => Templates.Parse($"<SceneData flat='no'>{slots}</SceneData>")!.Copy().Get<SceneData>()!;

    /// An item that loads at once. Its model is a box that stands on the ground.
    protected static Package Item(string name, float wide = 1, float high = 1, string inside = "") => Item(name, Task.CompletedTask, wide, high, inside);

    /// An item that loads once the given task has ended.
    protected static Package Item(string name, Task there, float wide = 1, float high = 1, string inside = "")
    {
        var mesh = new MeshBuilder().Box(new(0, high / 2, 0), new(wide, high, wide), Color.White, Color.White).Build(name);
        string markup = $"<Object name='{name}' flat='no'><MeshRenderer mesh='{name}' MeshCollider.mesh='{name}'/>{inside}</Object>";
        var template = Templates.Parse(markup, name, (type, asset) => type == typeof(Mesh) && asset == name ? mesh : null);
        var package = new Package(name) { ProcessMethod = async package => { await there; package.Data = template; } };
        _ = package.Load();
        return package;
    }

    protected static void Fill(Spawner slot, Package item) => Complete(slot.LoadAsset([item]));
}
