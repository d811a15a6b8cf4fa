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

    /// Whoever asks for a plant to grow sees it grow, or what it lacks.
    async void NurtureProgressPressedHandler(object? pressed)
    {
        if (!SafeSet.CheckType<NurtureData>(pressed, out var plant)) return;
        var (guid, place) = (plant!.GrowingGuid ?? "", Place);
        bool hasGrown = NurtureUtils.CanGrow(guid) && await Grow(plant);
        if (Place != place) { if (hasGrown) TellOfLateGrowth(); }
        else if (hasGrown) ShowGrowth(guid);
        // Only the server may have known that there is too little water.
        else if (!NurtureUtils.CanGrow(guid)) ShowNurtureProgressPopup(plant, isNew: false, growthAnimationPending: false);
    }

    /// Where the player is. Whoever goes on to something else before a lost answer is heard of isn't called back.
    static (SceneObject? Screen, string? Popup) Place => (CanvasManager.Instance?.TopScreen, CanvasManager.Instance?.OpenPopups.LastOrDefault());

    // ---- growing ----

    /// Whether the plant has grown, also when the answer was lost. With a can, its water is poured first, and that may not be enough.
    /// Only who has agreed to the price buys one.
    public async Task<bool> Grow(NurtureData plant, bool withCan = false, bool buysCan = false)
    {
        // While the can was out, other water may have finished it.
        if (withCan) await UntilFree();
        if (plant.GrowingGuid is not { } guid || (withCan && !await Pour(guid, buysCan)) || !NurtureUtils.CanGrow(guid)) return false;
        int before = plant.StageIndex;
        await TryGrow(guid, GameConstants.Configs.Nurture.CollectionEnabled ? plant.CMSData?.CollectionId ?? 0 : 0, withCan);
        return GetNurtureData(guid)?.StageIndex > before;
    }

    Task? growing;

    /// Until there is an answer, a second tap costs nothing.
    public bool IsGrowPending => growing is { IsCompleted: false };

    public async Task TryGrow(string guid, int collectionId, bool wateringCanConsumed)
    {
        if (IsGrowPending) return;
        EventManager.Invoke(GameEvent.OnInitiateGrow, guid);
        await Do(Alone(() => WaterAndGrow(guid, collectionId, wateringCanConsumed)), OnGrown, () => EventManager.Invoke(GameEvent.OnFailedGrow, guid));
    }

    /// Nothing can be tapped until the server has answered.
    async Task<Response<T>> Alone<T>(Func<Task<Response<T>>> request)
    {
        var answer = Singly(request);
        if (CanvasManager.Instance is { } canvas) await canvas.BlockInputWhile(answer);
        return await answer;
    }

    /// Nothing else grows until then. Whoever leaves while a can pours can go on.
    Task<Response<T>> Singly<T>(Func<Task<Response<T>>> request)
    {
        var answer = turns.Take(request);
        growing = answer;
        return answer;
    }

    /// Water that is missing comes out of the cans first. Whether that went well shows when the plant grows.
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
        if (progress.IsCompleted) OnBloom(progress);
        else
        {
            EventManager.Invoke(GameEvent.OnNurtureProgressChanged, progress);
            PreDownloadNextStageVideos(plant);
            PreDownloadPinThumbnail(plant);
        }
        UpdateUserItemDatabase();
    }

    void OnBloom(NurtureProgressDto plant)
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

    /// One whose answer was lost is shown, too, if the server says right afterwards that it grows and the player hasn't gone on to something else.
    async Task Plant(Func<Task<Response<GrowResponse>>> request, Action? callback)
    {
        var before = inProgressDict.Keys.ToHashSet();
        Response<GrowResponse>? answer = null;
        var place = Place;
        await Do(Alone(async () =>
        {
            answer = await request();
            // The popup that asked for it has closed meanwhile.
            place = Place;
            return answer;
        }), OnStartNurture, TellFailure, callback);
        if (answer?.Error?.IsNetworkError() != true) return;
        if (inProgressDict.Values.FirstOrDefault(one => !before.Contains(one.Guid ?? "")) is not { } planted) return;
        TellStart(new() { Progress = planted });
        if (CanvasManager.Instance is not { } canvas || Place != place || GetNurtureData(planted.Guid) is not { } plant) return;
        canvas.CloseErrorPopup();
        ShowNurtureProgressPopup(plant, isNew: false, growthAnimationPending: true);
    }

    static void TellFailure() => EventManager.Invoke(GameEvent.OnFailedGrow);

    void OnStartNurture(GrowResponse answer)
    {
        SetProgress(answer.Progress, inProgressDict);
        ShareableSproutData = answer.Sprout;
        Apply(answer.Inventory);
        TellStart(answer);
        if (GetNurtureData(answer.Progress?.Guid) is not { } plant) return;
        ShowNurtureProgressPopup(plant, isNew: false, growthAnimationPending: true);
        PreDownloadNextStageVideos(plant);
        PreDownloadNextStageAudio(plant);
        PreDownloadPinThumbnail(plant);
    }

    static void TellStart(GrowResponse answer)
    {
        EventManager.Invoke(GameEvent.OnStartNurture, answer);
        EventManager.Invoke(NUFEvent.OnStartNurture);
    }

    // ---- watering cans ----

    static int Cans => GlobalData.UserData?.Inventory?.GetCount(Table.Currency, Currency.WateringCan) ?? 0;

    /// Whether there was a can. The player's own may be gone since the tap.
    async Task<bool> Pour(string guid, bool buys)
    {
        if (buys && Cans == 0) await TryBuyWateringCan(guid);
        return Cans > 0 && await TryConsumeWateringCan(guid);
    }

    public Task TryBuyWateringCan(string guid) => Do(Singly(() => NurtureServices.TryBuyWateringCan(guid)), static bought => Apply(bought.Inventory));

    /// The server pours as many as the plant still needs.
    public async Task<bool> TryConsumeWateringCan(string guid)
    {
        bool isPoured = false;
        // What is left of them may be known before the answer comes.
        int before = Cans;
        await Do(Singly(() => NurtureServices.TryConsumeWateringCan(guid, GetNurtureData(guid)?.StageIndex ?? 0)), used =>
        {
            Apply(used.Inventory);
            if (GetNurtureData(guid)?.ProgressData is { } progress) progress.WateringCansUsed += before - Cans;
            isPoured = true;
        }, TellFailure);
        // That was the answer to an earlier one, which was known by then. Whoever still lacks water means the next.
        return isPoured && Cans == before && !NurtureUtils.CanGrow(guid) ? await TryConsumeWateringCan(guid) : isPoured;
    }

    // ---- showing ----

    /// How the plant reaches the stage that it has, in the popup that is open or in a new one.
    public void ShowGrowth(string guid)
    {
        if (GetNurtureData(guid) is not { } plant || CanvasManager.Instance is not { } canvas) return;
        bool isNew = !completedDict.Values.Any(one => one.Guid != guid && GlobalData.GameData?.Nurtures[one.Id]?.ItemId == plant.ItemId);
        var collection = GameConstants.Configs.Nurture.CollectionEnabled ? GetCollectionData(plant.CMSData?.CollectionId ?? 0) : null;
        // If the answer was lost, nobody has to try again.
        canvas.CloseErrorPopup();
        if (canvas.GetOpenPopupOfType<NurtureProgressPopup>() is { } popup)
            UpdateNurtureProgressPopup(popup, plant, isNew, growthAnimationPending: true, collection);
        else ShowNurtureProgressPopup(plant, isNew, growthAnimationPending: true, collection);
    }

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

    /// A plant that grew after it was left may have brought something, too. Elsewhere, nobody is disturbed with that.
    public void TellOfLateGrowth()
    {
        // Without its card, nothing leads on to the prize of its collection.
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
