using System.Collections;
using System.Globalization;

namespace Hollyrest;

/// Debug commands and menu entries for gardens.
sealed class DesignDebugTools(DesignManager manager)
{
    static DesignData? Design => GlobalData.DesignData;

    public void Add()
    {
        DebugMenu.AddCommand("c", GotoChallenge);
        DebugMenu.AddCommand("i", DebugLoadItem);
        DebugMenu.AddCommand("fill", text => manager.Run(Fill(text)));
        DebugMenu.AddCommand("scene", GotoScene);
        DebugMenu.AddButton("Climate/Disable Filter", static () => ClimateUtils.DisableClimateFilter = true);
        DebugMenu.AddButton("Climate/Enable Filter", static () => ClimateUtils.DisableClimateFilter = false);
        DebugMenu.AddToggle("Climate/Toggle Greyrender View", () => manager.IsGreyrenderActive, manager.ToggleGreyrender);
        DebugMenu.AddButton("Delete/In Progress Designs", static () => LocalStorage.DeleteUserDirectory(DesignManager.Designs));
        foreach (var challenge in GlobalData.GameData?.Challenges.SELECT($"A.id IN (SELECT MIN(id) FROM challenges GROUP BY scene_id)") ?? [])
            if (AssetManager.Get(challenge.SceneId) is { } scene) DebugMenu.AddButton("Scene/" + scene.Name, () => GotoChallenge($"{challenge.Id}"));
        AddShippedGardens();
        LightDebugTools.Add();
    }

    public static void AddForGarden()
    {
        DebugMenu.AddButton("Marketing/Toggle Green Screen", static () => Design?.SceneData.ToggleGreenScreen());
        DebugMenu.AddButton("Marketing/Toggle Off Background", static () => Design?.SceneData.ToggleBackground());
        LightDebugTools.AddShadowButtons();
    }

    public static void RemoveForGarden()
    {
        DebugMenu.Remove("Marketing");
        LightDebugTools.RemoveShadowButtons();
    }

    static void AddShippedGardens()
    {
        string folder = Path.Combine(Folders.Resources, "Assets");
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.EnumerateFiles(folder, "*." + PackageCreator.GetPlatform(), SearchOption.AllDirectories))
        {
            string path = "Play Challenge/" + Path.GetFileName(file);
            if (!DebugMenu.OptionExists(path)) DebugMenu.AddButton(path, () => DebugMenu.DoCommand("playtest", file));
        }
    }

    void GotoChallenge(string? text)
    {
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out int id)) Output.Error("could not parse id from " + text);
        else if (GlobalData.GameData?.Challenges[id] is not { } challenge) Output.Error($"challenge {id} does not exist");
        else
        {
            CanvasManager.Instance?.ClearScreenStack();
            _ = manager.LoadScene(challenge.Scene, new(challenge) { IsDebug = true });
        }
    }

    void GotoScene(string? name) => _ = manager.LoadScene(name, DesignManager.CreateStandaloneDesign(name ?? "", ChallengeData.CreateDefault()));

    /// Puts any item into the slot that is selected, whether it belongs there or not.
    void DebugLoadItem(string? text)
    {
        if (Design is not { SelectedSpawner: { } spawner } design) Log.LogChannel("no spawner selected", Log.Channel.Debug);
        else if (!int.TryParse(text, CultureInfo.InvariantCulture, out int id) || GlobalData.GameData?.Items[id] is not { } item)
            Output.Error(text + " is not an id");
        else
        {
            Put(spawner, item);
            design.SelectedItem = item;
            Log.LogChannel($"{id} : {item.Prefab}", Log.Channel.Debug);
            EventManager.Invoke(DesignEvent.OnDebugLoadItem);
        }
    }

    /// Fills the empty slots once a garden is open. A different number as text leads to different items.
    /// Owned items come first. The others are previewed, up to the players' limit and in required slots first: once those are paid for, the rest can follow.
    IEnumerator Fill(string? text)
    {
        while (Design is null) yield return null;
        _ = int.TryParse(text, CultureInfo.InvariantCulture, out int number);
        var (entry, isDebug) = (Design.EntryData, Design.IsDebug);
        foreach (var spawner in Design.SceneData.Spawners.OrderByDescending(SpawnerUtilities.IsRequired))
        {
            if (manager.GetFittingItems(spawner).FindAll(item => isDebug || item.CanPurchase()) is not { Count: > 0 } items) continue;
            if (!isDebug && items.FindAll(static item => !ItemUtils.IsPreview(item)) is { Count: > 0 } owned) items = owned;
            var item = items[(number + spawner.SpawnerIndex) % items.Count];
            if (isDebug) Put(spawner, item);
            else if (entry.Items[spawner.SpawnerIndex] == 0
                && (SpawnerUtilities.IsRequired(spawner) || !ItemUtils.IsPreview(item) || entry.Previews.Count < DesignManager.MaxPreviews))
            {
                // SelectItem removes an item that is already selected.
                Design.SelectedItem = null;
                manager.SelectItem(spawner, item, logUndo: false);
            }
        }
    }

    static void Put(Spawner spawner, ItemData item)
    {
        Design!.EntryData.Items[spawner.SpawnerIndex] = item.Id;
        spawner.SpawnAnimation = SpawnerSpawnAnimation.GetSpawnAnimation(item);
        _ = DesignManager.SpawnItem(spawner, item);
    }
}
