using System.Collections;
using System.Globalization;

namespace Hollyrest;

/// What developers do to gardens from the console.
public partial class DesignManager
{
    bool isGreyrenderActive;

    void AddDebug()
    {
        DebugMenu.AddCommand("c", GotoChallenge);
        DebugMenu.AddCommand("i", DebugLoadItem);
        DebugMenu.AddCommand("fill", text => Run(Fill(text)));
        DebugMenu.AddCommand("scene", GotoScene);
        DebugMenu.AddToggle("Climate/Filter", static () => !ClimateUtils.DisableClimateFilter, static on => ClimateUtils.DisableClimateFilter = !on);
        DebugMenu.AddToggle("Climate/Greyrender View", () => isGreyrenderActive, ToggleGreyrender);
        DebugMenu.AddButton("Marketing/Toggle Green Screen", () => DesignData?.SceneData.ToggleGreenScreen());
        DebugMenu.AddButton("Marketing/Toggle Off Background", () => DesignData?.SceneData.ToggleBackground());
        DebugMenu.AddButton("Delete/In Progress Designs", static () => LocalStorage.DeleteUserDirectory(Designs));
        foreach (var challenge in GlobalData.GameData?.Challenges.SELECT($"A.id IN (SELECT MIN(id) FROM challenges GROUP BY scene_id)") ?? [])
            if (AssetManager.Get(challenge.SceneId) is { } scene) DebugMenu.AddButton("Scene/" + scene.Name, () => GotoChallenge($"{challenge.Id}"));
        AddLightingDebug();
    }

    void GotoChallenge(string? text)
    {
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out int id)) Output.Error("could not parse id from " + text);
        else if (GlobalData.GameData?.Challenges[id] is not { } challenge) Output.Error($"challenge {id} does not exist");
        else
        {
            Engine.Get<CanvasManager>()?.ClearScreenStack();
            _ = LoadScene(challenge.Scene, new(challenge) { IsDebug = true });
        }
    }

    void GotoScene(string? name) => _ = LoadScene(name, BeginAlone(name ?? "", ChallengeData.CreateDefault()));

    /// A garden without a challenge always starts empty.
    public static DesignData BeginAlone(string name, ChallengeData challenge)
    {
        challenge.Name = name;
        DeleteSavedEntryData(new() { EventId = challenge.Id });
        return new(challenge) { IsDebug = true };
    }

    /// Puts any item into the slot that is selected, whether it belongs there or not.
    void DebugLoadItem(string? text)
    {
        if (DesignData is not { SelectedSpawner: { } spawner } design) Log.LogChannel("no spawner selected", Log.Channel.Debug);
        else if (!int.TryParse(text, CultureInfo.InvariantCulture, out int id) || GetItem(id) is not { } item) Output.Error(text + " is not an id");
        else
        {
            Put(spawner, item);
            design.SelectedItem = item;
            Log.LogChannel($"{id} : {item.Prefab}", Log.Channel.Debug);
            EventManager.Invoke(DesignEvent.OnDebugLoadItem);
        }
    }

    /// Fills what is empty as soon as the garden is there; another number chooses other things. What is owned comes first; the rest is tried on, as much as players can at once,
    /// and first where the garden can't do without: once that is bought, the rest can follow.
    IEnumerator Fill(string? text)
    {
        while (DesignData is null) yield return null;
        _ = int.TryParse(text, CultureInfo.InvariantCulture, out int number);
        var (entry, isDebug) = (DesignData.EntryData, DesignData.IsDebug);
        foreach (var spawner in DesignData.SceneData.Spawners.OrderByDescending(SpawnerUtilities.IsRequired))
        {
            if (GetFitting(spawner).FindAll(item => isDebug || item.CanPurchase()) is not { Count: > 0 } items) continue;
            if (!isDebug && items.FindAll(static item => !ItemUtils.IsPreview(item)) is { Count: > 0 } owned) items = owned;
            var item = items[(number + spawner.SpawnerIndex) % items.Count];
            if (isDebug) Put(spawner, item);
            else if (entry.Items[spawner.SpawnerIndex] == 0 && (SpawnerUtilities.IsRequired(spawner) || !ItemUtils.IsPreview(item) || entry.Previews.Count < MaxPreviews))
            {
                // Chosen again, it would go.
                DesignData.SelectedItem = null;
                SelectItem(spawner, item, logUndo: false);
            }
        }
    }

    void Put(Spawner spawner, ItemData item)
    {
        DesignData!.EntryData.Items[spawner.SpawnerIndex] = item.Id;
        spawner.SpawnAnimation = SpawnerSpawnAnimation.GetSpawnAnimation(item);
        SpawnItem(spawner, item);
    }

    /// Everything that can stand there and grows there.
    public List<ItemData> GetFitting(Spawner spawner) => GlobalData.GameData?.Items
        .SELECT([RuleUtils.ToFilter(spawner).Query, ClimateUtils.CorrectClimateSQLQuery(DesignData!.ChallengeData.ClimateMask)]).FindAll(SpawnerUtilities.GetSizePredicate(spawner)) ?? [];

    /// Stays for the gardens that are opened from then on.
    public void ToggleGreyrender(bool active)
    {
        isGreyrenderActive = active;
        DesignData?.SceneData.Object.GetOrAdd<GreyrenderController>().ToggleGreyrender(active);
    }
}
