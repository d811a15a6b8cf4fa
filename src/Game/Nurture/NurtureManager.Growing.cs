using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.Nurture;

namespace Hollyrest;

// From a seed pack to the last stage.
public partial class NurtureManager
{
    /// Garden items that were won, and are celebrated once the player has seen the plant.
    readonly List<int> claimAnimationPendingItems = [];

    void ListenToGrowing()
    {
        this.Listen(GameEvent.OnNurtureProgressPressed, NurtureProgressPressedHandler);
        this.Listen(UIEvent.OnNurtureProgressPopupClosed, NurturePopupClosedHandler);
    }

    /// Grows a plant and shows its new stage, or opens its popup, which tells what is missing.
    async void NurtureProgressPressedHandler(object? pressed)
    {
        if (!SafeSet.CheckType<NurtureData>(pressed, out var plant)) return;
        var (guid, place) = (plant!.GrowingGuid ?? "", Place);
        bool hasGrown = NurtureUtils.CanGrow(guid) && await Grow(plant);
        if (Place != place) { if (hasGrown) HandleLateGrowth(); }
        else if (hasGrown) ShowGrowth(guid);
        // The server's response may have corrected the amount of water.
        else if (!NurtureUtils.CanGrow(guid)) ShowNurtureProgressPopup(plant, isNew: false, growthAnimationPending: false);
    }

    /// The player's current screen and top popup. After a lost response, the plant's popup opens only if they are still the same, so that a player who has
    /// moved on isn't called back.
    static (SceneObject? Screen, string? Popup) Place => (CanvasManager.Instance?.TopScreen, CanvasManager.Instance?.OpenPopups.LastOrDefault());

    // ---- growing ----

    /// Grows a plant by one stage, and returns whether it has grown, even if the response was lost. `withCan` uses a watering can first, which may not be
    /// enough; `buysCan` buys it if needed, and requires that the player has agreed to the price.
    public async Task<bool> Grow(NurtureData plant, bool withCan = false, bool buysCan = false)
    {
        // Race: another request may complete the plant while the can's animation plays.
        if (withCan) await WaitForPendingRequests();
        if (plant.GrowingGuid is not { } guid || (withCan && !await UseWateringCan(guid, buysCan)) || !NurtureUtils.CanGrow(guid)) return false;
        int before = plant.StageIndex;
        await TryGrow(guid, GameConstants.Configs.Nurture.CollectionEnabled ? plant.CMSData?.CollectionId ?? 0 : 0, withCan);
        return GetNurtureData(guid)?.StageIndex > before;
    }

    Task? growing;

    /// Whether a request for planting, growing or a watering can is pending. A double tap is ignored meanwhile.
    public bool IsGrowPending => growing is { IsCompleted: false };

    public async Task TryGrow(string guid, int collectionId, bool wateringCanConsumed)
    {
        if (IsGrowPending) return;
        EventManager.Invoke(GameEvent.OnInitiateGrow, guid);
        await Do(Alone(() => WaterAndGrow(guid, collectionId, wateringCanConsumed)), OnGrown, () => EventManager.Invoke(GameEvent.OnFailedGrow, guid));
    }

    /// Sends a request, and blocks all input until the response. No other planting or growing starts meanwhile.
    async Task<Response<T>> Alone<T>(Func<Task<Response<T>>> request)
    {
        var answer = SendExclusively(request);
        if (CanvasManager.Instance is { } canvas) await canvas.BlockInputWhile(answer);
        return await answer;
    }

    /// Sends a request. No other planting or growing starts until the response, but input stays possible, so that the player can leave while a can pours.
    Task<Response<T>> SendExclusively<T>(Func<Task<Response<T>>> request)
    {
        var answer = requestQueue.Run(request);
        growing = answer;
        return answer;
    }

    /// Uses watering cans for missing water, and then grows the plant. A failed can needs no handling here, since growing then fails, too.
    async Task<Response<GrowResponse>> WaterAndGrow(string guid, int collectionId, bool wateringCanConsumed)
    {
        if (GetNurtureData(guid) is { } plant && NurtureUtils.GetGrowCost(plant, Currency.WateringCan) > 0)
            await NurtureServices.TryConsumeWateringCan(guid, plant.StageIndex);
        return await NurtureServices.TryGrow(guid, collectionId, wateringCanConsumed);
    }

    void OnGrown(GrowResponse answer)
    {
        if (answer.Progress is not { Guid: { } guid } progress) return;
        SetProgress(progress, inProgressDict);
        SetProgress(answer.NurtureCollectionProgress);
        Apply(answer.Inventory);
        ShareableSproutData = answer.Sprout;
        if (progress.IsCompleted) inProgressDict.Remove(guid);
        if (progress.IsCompleted) SetProgress(progress, completedDict);
        if (GetNurtureData(guid) is not { } plant) return;
        if (progress.IsCompleted) OnPlantCompleted(progress);
        else
        {
            EventManager.Invoke(GameEvent.OnNurtureProgressChanged, progress);
            PreDownloadNextStageVideos(plant);
            PreDownloadPinThumbnail(plant);
        }
        UpdateUserItemDatabase();
    }

    void OnPlantCompleted(NurtureProgressDto plant)
    {
        if (GlobalData.GameData?.Nurtures[plant.Id] is { } row) claimAnimationPendingItems.Add(row.ItemId);
        EventManager.Invoke(GameEvent.OnNurtureItemUnlocked, plant);
        _ = FetchAvailableNurtureCollections();
    }

    // ---- starting ----

    public async Task TryStartNurture(int nurtureId, Action? callback = null)
    {
        if (IsGrowPending) return;
        EventManager.Invoke(GameEvent.OnInitiateGrow, nurtureId);
        await Plant(() => NurtureServices.TryStartNurture(nurtureId), callback);
    }

    /// Plants a seed and shows the plant. After a lost response, the plant is still shown if the server has it and the player hasn't moved on.
    async Task Plant(Func<Task<Response<GrowResponse>>> request, Action? callback)
    {
        var before = inProgressDict.Keys.ToHashSet();
        Response<GrowResponse>? answer = null;
        var place = Place;
        await Do(Alone(async () =>
        {
            answer = await request();
            // The popup that sent the request has closed since then.
            place = Place;
            return answer;
        }), OnStartNurture, RaiseGrowFailed, callback);
        if (answer?.Error?.IsNetworkError() != true) return;
        if (inProgressDict.Values.FirstOrDefault(one => !before.Contains(one.Guid ?? "")) is not { } planted) return;
        RaiseGrowStarted(new() { Progress = planted });
        if (CanvasManager.Instance is not { } canvas || Place != place || GetNurtureData(planted.Guid) is not { } plant) return;
        canvas.CloseErrorPopup();
        ShowNurtureProgressPopup(plant, isNew: false, growthAnimationPending: true);
    }

    static void RaiseGrowFailed() => EventManager.Invoke(GameEvent.OnFailedGrow);

    void OnStartNurture(GrowResponse answer)
    {
        SetProgress(answer.Progress, inProgressDict);
        ShareableSproutData = answer.Sprout;
        Apply(answer.Inventory);
        RaiseGrowStarted(answer);
        if (GetNurtureData(answer.Progress?.Guid) is not { } plant) return;
        ShowNurtureProgressPopup(plant, isNew: false, growthAnimationPending: true);
        PreDownloadNextStageVideos(plant);
        PreDownloadNextStageAudio(plant);
        PreDownloadPinThumbnail(plant);
    }

    static void RaiseGrowStarted(GrowResponse answer)
    {
        EventManager.Invoke(GameEvent.OnStartNurture, answer);
        EventManager.Invoke(NUFEvent.OnStartNurture);
    }

    // ---- watering cans ----

    static int Cans => GlobalData.UserData?.Inventory?.GetCount(Table.Currency, Currency.WateringCan) ?? 0;

    /// Uses a watering can, and buys it first if that is allowed and needed. False if that fails, or if the player's own can is gone since the tap.
    async Task<bool> UseWateringCan(string guid, bool buys)
    {
        if (buys && Cans == 0) await TryBuyWateringCan(guid);
        return Cans > 0 && await TryConsumeWateringCan(guid);
    }

    public Task TryBuyWateringCan(string guid) => Do(SendExclusively(() => NurtureServices.TryBuyWateringCan(guid)), static bought => Apply(bought.Inventory));

    /// Uses watering cans: the server takes as many as the next stage needs, or a single one if the player has too few.
    public async Task<bool> TryConsumeWateringCan(string guid)
    {
        bool isPoured = false;
        // Race: the inventory may be refreshed, without the used cans, before the response arrives.
        int before = Cans;
        await Do(SendExclusively(() => NurtureServices.TryConsumeWateringCan(guid, GetNurtureData(guid)?.StageIndex ?? 0)), used =>
        {
            Apply(used.Inventory);
            if (GetNurtureData(guid)?.ProgressData is { } progress) progress.WateringCansUsed += before - Cans;
            isPoured = true;
        }, RaiseGrowFailed);
        // An unchanged number of cans means that the server has repeated the response to an earlier request. If water is still missing, another can is used.
        return isPoured && Cans == before && !NurtureUtils.CanGrow(guid) ? await TryConsumeWateringCan(guid) : isPoured;
    }

    // ---- showing ----

    /// How the plant reaches the stage that it has, in the popup that is open or in a new one.
    public void ShowGrowth(string guid)
    {
        if (GetNurtureData(guid) is not { } plant || CanvasManager.Instance is not { } canvas) return;
        bool isNew = !completedDict.Values.Any(one => one.Guid != guid && GlobalData.GameData?.Nurtures[one.Id]?.ItemId == plant.ItemId);
        var collection = GameConstants.Configs.Nurture.CollectionEnabled ? GetCollectionData(plant.CMSData?.CollectionId ?? 0) : null;
        // After a lost response, the error popup would ask for a retry that isn't needed.
        canvas.CloseErrorPopup();
        if (canvas.GetOpenPopupOfType<NurtureProgressPopup>() is { } popup)
            UpdateNurtureProgressPopup(popup, plant, isNew, growthAnimationPending: true, collection);
        else ShowNurtureProgressPopup(plant, isNew, growthAnimationPending: true, collection);
    }

    /// Opens the plant's popup above the nursery, and closes all others.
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

    /// Handles a plant that has grown after the player has moved on. What else it has brought is only shown in the nursery.
    public void HandleLateGrowth()
    {
        // The prize is claimed here, since the card that normally leads to it isn't shown.
        _ = TryAndAutoClaimCollections();
        if (CanvasManager.Instance?.IsTopScreen<NurseryScreen>() == true) NurturePopupClosedHandler();
    }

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
