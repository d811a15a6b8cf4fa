using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Debug menu for the nursery.
static class NurtureDebugTools
{
    public const string Folder = "User/Nurture";

    static NurtureManager? Nursery => Engine.Get<NurtureManager>();

    public static void Add()
    {
        DebugMenu.AddButton($"{Folder}/Reset Nurture of Id", static () => _ = Reset([DebugMenu.InputInt]));
        DebugMenu.AddButton($"{Folder}/Reset In Progress Nurtures", static () => _ = Reset([.. Nursery?.GetInProgressIds() ?? []]));
        DebugMenu.AddButton($"{Folder}/Reset Completed Nurtures",
            static () => _ = Reset([.. Nursery?.CompletedDict.Values.Select(static one => one.Id).Distinct() ?? []]));
        DebugMenu.AddButton($"{Folder}/Reset All Nurtures",
            static () => _ = Reset(GlobalData.GameData?.Nurtures.GetAll().ConvertAll(static plant => plant.Id) ?? []));
        DebugMenu.AddButton($"{Folder}/Reset Collection of Id", static () => ResetCollections([DebugMenu.InputInt]));
        DebugMenu.AddButton($"{Folder}/Reset All Collections", static () => ResetCollections(CollectionIds));
        DebugMenu.AddButton($"{Folder}/Complete Collection of Id", static () => Complete([DebugMenu.InputInt]));
        DebugMenu.AddButton($"{Folder}/Complete All Collections", static () => Complete(ActiveCollectionIds));
        DebugMenu.AddButton($"{Folder}/Test Inviter Popup",
            static () => CanvasManager.Instance?.OpenPopup<InviterNotificationPopup>(new InviterNotificationPopup.Data("")));
        DebugMenu.AddButton($"{Folder}/Set SproutDto", SetSprout);
        DebugMenu.AddButton($"{Folder}/Choose Seed Pack",
            static () => CanvasManager.Instance?.OpenPopup<NurtureSelectionPopup>(NurtureSelectionManager.SelectionPopupData()));
        DebugMenu.AddCommand("p", ShowNurtureUnlockPopup);
        foreach (var box in GlobalData.GameData?.SeedPackBoxes.GetAll() ?? [])
            foreach (int step in (int[])[1, -1])
                DebugMenu.AddButton($"{Folder}/SeedPacksBoxes/{(step > 0 ? "Add" : "Remove")} 1 {box.Name} {box.Id}", () => AdjustBoxes(box.Id, step));
        foreach (var plant in GlobalData.GameData?.Nurtures.GetAll() ?? [])
        {
            string collection = $"{Folder}/SeedPacks/{GlobalData.GameData?.NurtureCollections[plant.CollectionId]?.Name}";
            foreach (int step in (int[])[1, -1])
                DebugMenu.AddButton($"{collection}/{(step > 0 ? "Add" : "Remove")} 1 {plant.Name}",
                    async () => await Take(NurtureServices.DebugAdjustNurtureInventory(plant.Id, step)));
        }
    }

    static List<int> ActiveCollectionIds =>
        CollectionIds.FindAll(static id => GlobalData.GameData?.NurtureCollections[id] is { } one && GameDataUtils.IsActive(one));
    static List<int> CollectionIds => GlobalData.GameData?.NurtureCollections.GetAll().ConvertAll(static one => one.Id) ?? [];

    /// Deletes the player's progress with these plants, and the garden items that they have become.
    public static async Task Reset(List<int> ids)
    {
        if (ids.Count == 0 || !Check(await NurtureServices.DebugResetNurtures(ids)) || Nursery is not { } nursery) return;
        nursery.RemoveCompleted(ids);
        var grown = ids.Select(static id => GlobalData.GameData?.Nurtures[id]?.ItemId ?? 0).Distinct()
            .Select(static item => new LineItem(Table.Item, item, -GlobalData.UserData?.Inventory?.GetCount(Table.Item, item) ?? 0));
        await DebugAdjustHelper.Adjust([.. grown.Where(static item => item.c < 0)]);
        await nursery.Load();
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
        if (Nursery is { } nursery) await nursery.Load();
    }

    static async void AdjustBoxes(int id, int step)
    {
        if (!await Take(NurtureServices.DebugAdjustSeedPackBoxAmount(id, step))) return;
        if (Engine.Get<NurtureSeedPackBoxManager>() is { } boxes) await boxes.TryOpenSeedPackBoxes();
        EventManager.Invoke(InputEvent.OnDebugPressed);
    }

    static async Task<bool> Take(Task<Response<Verrow.Common.Inventory.VerrowInventoryResponse>> change)
    {
        var answer = await change;
        if (!Check(answer)) return false;
        GlobalData.UserData?.Inventory?.ApplyTransaction(answer.Data, raiseEvent: true, saveFlags: true);
        return true;
    }

    static async void SetSprout()
    {
        if (Nursery?.GetInProgressIds().FirstOrDefault() is not (> 0 and var plant)) return;
        var answer = await NurtureServices.DebugSetSproutDto(plant);
        if (Check(answer)) Nursery?.ShareableSproutData = answer.Data;
    }

    static bool Check(Response answer)
    {
        if (!answer.IsSuccess) Log.LogError($"{answer.Error}");
        return answer.IsSuccess;
    }

    static void ShowNurtureUnlockPopup(string? id)
    {
        if (!int.TryParse(id, System.Globalization.CultureInfo.InvariantCulture, out int plant)
            || (Nursery, CanvasManager.Instance) is not ({ } nursery, { } canvas)) return;
        if (!canvas.IsTopScreen<NurseryScreen>()) canvas.Transition<NurseryScreen>();
        canvas.OpenPopup<NurtureCardUnlockPopup>(new NurtureCardUnlockPopup.Data
        {
            NurtureData = nursery.GetNurtureData(plant),
            Animating = true,
            IsNewUnlock = true,
        });
    }
}
