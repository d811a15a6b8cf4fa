using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.Nurture;

namespace Hollyrest;

// From a seed pack to the last stage.
public partial class NurtureManager
{
    /// Garden items that were won, and are celebrated once the player has seen the plant.
    readonly List<int> claimAnimationPendingItems = [];

    /// The player has closed the plant's popup while the watering can was still out: what that grows is seen later.
    public bool SuppressNextGrowVideo { get; set; }

    void ListenToGrowing()
    {
        this.Listen(GameEvent.OnNurtureProgressPressed, NurtureProgressPressedHandler);
        this.Listen(UIEvent.OnNurtureProgressPopupClosed, NurturePopupClosedHandler);
    }

    void NurtureProgressPressedHandler(object? pressed)
    {
        if (!SafeSet.CheckType<NurtureData>(pressed, out var plant)) return;
        if (plant!.GrowingGuid is { } guid && NurtureUtils.CanGrow(guid))
            TryGrow(guid, GameConstants.Configs.Nurture.CollectionEnabled ? plant.CMSData?.CollectionId ?? 0 : 0, plant.IsUsingWateringCan);
        else ShowNurtureProgressPopup(plant, isNew: false, growthAnimationPending: false);
        plant.IsUsingWateringCan = false;
    }

    // ---- growing ----

    Task? growing;

    /// Until there is an answer, a second tap costs nothing.
    bool IsGrowPending => growing is { IsCompleted: false };

    public async void TryGrow(string guid, int collectionId, bool wateringCanConsumed, Action? callback = null)
    {
        if (IsGrowPending) return;
        EventManager.Invoke(GameEvent.OnInitiateGrow, guid);
        await Do(Alone(() => WaterAndGrow(guid, collectionId, wateringCanConsumed)), OnGrown,
            () => EventManager.Invoke(GameEvent.OnFailedGrow, guid), callback);
        SuppressNextGrowVideo = false;
    }

    /// Nothing can be tapped until the server has let the plant grow.
    async Task<Response<GrowResponse>> Alone(Func<Task<Response<GrowResponse>>> request)
    {
        var answer = turns.Take(request);
        growing = answer;
        if (CanvasManager.Instance is { } canvas) await canvas.BlockInputWhile(answer);
        return await answer;
    }

    /// Water that is missing comes out of the cans first. Whether that went well shows when the plant grows.
    async Task<Response<GrowResponse>> WaterAndGrow(string guid, int collectionId, bool wateringCanConsumed)
    {
        if (GetNurtureData(guid) is { } plant && NurtureUtils.GetGrowCost(plant, Currency.WateringCan) > 0) await NurtureServices.TryConsumeWateringCan(guid);
        return await NurtureServices.TryGrow(guid, collectionId, wateringCanConsumed);
    }

    void OnGrown(GrowResponse answer)
    {
        if (answer.Progress is not { Guid: { } guid } progress) return;
        bool wasUnlocked = NurtureUtils.IsItemUnlockWithNurture(GetNurtureData(guid)?.ItemData);
        SetProgress(progress, inProgressDict);
        SetProgress(answer.NurtureCollectionProgress);
        Apply(answer.Inventory);
        ShareableSproutData = answer.Sprout;
        if (progress.IsCompleted) inProgressDict.Remove(guid);
        if (progress.IsCompleted) SetProgress(progress, completedDict);
        if (GetNurtureData(guid) is not { } plant) return;
        if (progress.IsCompleted)
        {
            claimAnimationPendingItems.Add(plant.ItemId);
            EventManager.Invoke(GameEvent.OnNurtureItemUnlocked, progress);
            _ = FetchAvailableNurtureCollections();
        }
        else
        {
            EventManager.Invoke(GameEvent.OnNurtureProgressChanged, progress);
            PreDownloadNextStageVideos(plant);
            PreDownloadPinThumbnail(plant);
        }
        UpdateUserItemDatabase();
        if (SuppressNextGrowVideo) return;
        var collection = GameConstants.Configs.Nurture.CollectionEnabled && answer.NurtureCollectionProgress is { } grown ? GetCollectionData(grown.Id) : null;
        if (CanvasManager.Instance?.GetOpenPopupOfType<NurtureProgressPopup>() is { } popup)
            UpdateNurtureProgressPopup(popup, plant, !wasUnlocked, true, collection);
        else ShowNurtureProgressPopup(plant, !wasUnlocked, true, collection);
    }

    // ---- starting ----

    public async Task TryStartNurture(int nurtureId, Action? callback = null)
    {
        if (IsGrowPending) return;
        EventManager.Invoke(GameEvent.OnInitiateGrow, nurtureId);
        await Do(Alone(() => NurtureServices.TryStartNurture(nurtureId)), OnStartNurture, TellFailure, callback);
    }

    static void TellFailure() => EventManager.Invoke(GameEvent.OnFailedGrow);

    void OnStartNurture(GrowResponse answer)
    {
        SetProgress(answer.Progress, inProgressDict);
        ShareableSproutData = answer.Sprout;
        Apply(answer.Inventory);
        EventManager.Invoke(GameEvent.OnStartNurture, answer);
        EventManager.Invoke(NUFEvent.OnStartNurture);
        if (GetNurtureData(answer.Progress?.Guid) is not { } plant) return;
        ShowNurtureProgressPopup(plant, isNew: false, growthAnimationPending: true);
        PreDownloadNextStageVideos(plant);
        PreDownloadNextStageAudio(plant);
        PreDownloadPinThumbnail(plant);
    }

    // ---- watering cans ----

    static int Cans => GlobalData.UserData?.Inventory?.GetCount(Table.Currency, Currency.WateringCan) ?? 0;

    public Task TryBuyWateringCan(string guid) => Do(turns.Take(() => NurtureServices.TryBuyWateringCan(guid)), static bought => Apply(bought.Inventory));

    /// The server pours as many as the plant still needs.
    public Task TryConsumeWateringCan(string guid, Action? callback = null) => Do(turns.Take(() => NurtureServices.TryConsumeWateringCan(guid)), used =>
    {
        int before = Cans;
        Apply(used.Inventory);
        if (GetNurtureData(guid)?.ProgressData is { } progress) progress.WateringCansUsed += before - Cans;
    }, TellFailure, callback);

    // ---- showing ----

    /// In the nursery, where the plant stands.
    public static void ShowNurtureProgressPopup(NurtureData plant, bool isNew, bool growthAnimationPending, NurtureCollectionData? collection = null)
    {
        if (CanvasManager.Instance is not { } canvas || CanvasManager.Top is null) return;
        if (!canvas.IsTopScreen<NurseryScreen>()) canvas.Transition<NurseryScreen>();
        canvas.ClearPopupStack();
        canvas.OpenPopup<NurtureProgressPopup>(ToPopupData(plant, isNew, growthAnimationPending, collection));
    }

    public static void UpdateNurtureProgressPopup(NurtureProgressPopup? popup, NurtureData plant,
        bool isNew, bool growthAnimationPending, NurtureCollectionData? collection = null)
    {
        popup?.SetData(ToPopupData(plant, isNew, growthAnimationPending, collection));
        popup?.Refresh();
    }

    static NurtureProgressPopup.NurturePopupData ToPopupData(NurtureData plant, bool isNew, bool growthAnimationPending, NurtureCollectionData? collection) =>
        new() { NurtureData = plant, CollectionData = collection, GrowthAnimationPending = growthAnimationPending, IsNew = isNew };

    void NurturePopupClosedHandler()
    {
        if (CheckSuccessSproutInvitePopup() && NurtureUtils.ToYouFoundASproutPopupData(ShareableSproutData) is { } sprout) ShowYouFoundASproutPopup(sprout);
        else ClaimPendingItems();
    }

    public void ClaimPendingItems()
    {
        int[] items = [.. claimAnimationPendingItems.Distinct()];
        claimAnimationPendingItems.Clear();
        foreach (int item in items) EventManager.Invoke(UIEvent.OnNurtureItemRewarded, item);
    }
}
