using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

// What developers do to the nursery.
public partial class NurtureManager
{
    internal const string Tools = "User/Nurture";

    void AddTools()
    {
        DebugMenu.AddButton($"{Tools}/Reset Nurture of Id", static () => _ = Reset([DebugMenu.InputInt]));
        DebugMenu.AddButton($"{Tools}/Reset In Progress Nurtures", () => _ = Reset([.. GetInProgressIds()]));
        DebugMenu.AddButton($"{Tools}/Reset Completed Nurtures", () => _ = Reset([.. completedDict.Values.Select(static one => one.Id).Distinct()]));
        DebugMenu.AddButton($"{Tools}/Reset All Nurtures", static () => _ = Reset(GlobalData.GameData?.Nurtures.GetAll().ConvertAll(static plant => plant.Id) ?? []));
        DebugMenu.AddButton($"{Tools}/Reset Collection of Id", static () => ResetCollections([DebugMenu.InputInt]));
        DebugMenu.AddButton($"{Tools}/Reset All Collections", static () => ResetCollections(CollectionIds));
        DebugMenu.AddButton($"{Tools}/Complete Collection of Id", static () => Complete([DebugMenu.InputInt]));
        DebugMenu.AddButton($"{Tools}/Complete All Collections", static () => Complete(ActiveCollectionIds));
        DebugMenu.AddButton($"{Tools}/Test Inviter Popup", static () => Engine.Get<CanvasManager>()?.OpenPopup<InviterNotificationPopup>(new InviterNotificationPopup.Data("")));
        DebugMenu.AddButton($"{Tools}/Set SproutDto", SetSprout);
        DebugMenu.AddButton($"{Tools}/Choose Seed Pack", static () => Engine.Get<CanvasManager>()?.OpenPopup<NurtureSelectionPopup>(NurtureSelectionManager.SelectionPopupData()));
        DebugMenu.AddCommand("p", ShowNurtureUnlockPopup);
        foreach (var box in GlobalData.GameData?.SeedPackBoxes.GetAll() ?? [])
            foreach (int step in (int[])[1, -1])
                DebugMenu.AddButton($"{Tools}/SeedPacksBoxes/{(step > 0 ? "Add" : "Remove")} 1 {box.Name} {box.Id}", () => AdjustBoxes(box.Id, step));
        foreach (var plant in GlobalData.GameData?.Nurtures.GetAll() ?? [])
            foreach (int step in (int[])[1, -1])
                DebugMenu.AddButton($"{Tools}/SeedPacks/{GlobalData.GameData?.NurtureCollections[plant.CollectionId]?.Name}/{(step > 0 ? "Add" : "Remove")} 1 {plant.Name}",
                    async () => await Take(NurtureServices.DebugAdjustNurtureInventory(plant.Id, step)));
    }

    static List<int> ActiveCollectionIds => CollectionIds.FindAll(static id => GlobalData.GameData?.NurtureCollections[id] is { } one && GameDataUtils.IsActive(one));
    static List<int> CollectionIds => GlobalData.GameData?.NurtureCollections.GetAll().ConvertAll(static one => one.Id) ?? [];

    /// As if the player had never seen these plants: those that have grown go, too.
    internal static async Task Reset(List<int> ids)
    {
        if (ids.Count == 0 || !Check(await NurtureServices.DebugResetNurtures(ids)) || Engine.Get<NurtureManager>() is not { } manager) return;
        foreach (string guid in manager.completedDict.Where(one => ids.Contains(one.Value.Id)).Select(static one => one.Key).ToList()) manager.completedDict.Remove(guid);
        var grown = ids.Select(static id => GlobalData.GameData?.Nurtures[id]?.ItemId ?? 0).Distinct()
            .Select(static item => new LineItem(Table.Item, item, -GlobalData.UserData?.Inventory?.GetCount(Table.Item, item) ?? 0));
        await DebugAdjustHelper.Adjust([.. grown.Where(static item => item.c < 0)]);
        await manager.Load();
    }

    static async void ResetCollections(List<int> ids)
    {
        if (!Check(await NurtureServices.DebugResetCollections(ids))) return;
        await Reset([.. ids.SelectMany(static id => GlobalData.GameData?.NurtureCollections[id]?.NurtureIds ?? [])]);
    }

    static async void Complete(List<int> ids)
    {
        foreach (int id in ids)
            if (Check(await NurtureServices.DebugCompleteCollections(id))) Log.LogChannel($"Set nurture collection complete: {id}");
        if (Engine.Get<NurtureManager>() is { } manager) await manager.Load();
    }

    static async void AdjustBoxes(int id, int step)
    {
        await Take(NurtureServices.DebugAdjustSeedPackBoxAmount(id, step));
        if (Engine.Get<NurtureSeedPackBoxManager>() is { } boxes) await boxes.TryOpenSeedPackBoxes();
        EventManager.Invoke(InputEvent.OnDebugPressed);
    }

    static async Task Take(Task<Response<Verrow.Common.Inventory.VerrowInventoryResponse>> change)
    {
        var answer = await change;
        if (Check(answer)) Apply(answer.Data);
    }

    async void SetSprout()
    {
        var answer = await NurtureServices.DebugSetSproutDto(inProgressDict.Values.FirstOrDefault()?.Id ?? 0);
        if (Check(answer)) ShareableSproutData = answer.Data;
    }

    static bool Check(Response answer)
    {
        if (!answer.IsSuccess) Log.LogError($"{answer.Error}");
        return answer.IsSuccess;
    }

    /// The moment in which a plant is won, for one by its number.
    void ShowNurtureUnlockPopup(string? id)
    {
        if (!int.TryParse(id, System.Globalization.CultureInfo.InvariantCulture, out int plant) || Engine.Get<CanvasManager>() is not { } canvas) return;
        if (!canvas.IsTopScreen("NurseryScreen")) canvas.Transition<NurseryScreen>();
        canvas.OpenPopup<NurtureCardUnlockPopup>(new NurtureCardUnlockPopup.Data { NurtureData = GetNurtureData(plant), Animating = true, IsNewUnlock = true });
    }
}
