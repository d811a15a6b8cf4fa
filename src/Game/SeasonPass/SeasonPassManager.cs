using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.ErrorMessages;
using Tollmere.Transactions;
using Verrow.Common.Infrastructure;
using Verrow.Common.SeasonPass;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Manages the player's season passes: the monthly one, and the one for new players. The server decides what is claimed and bought; while the feature is
/// disabled, there are no passes.
public partial class SeasonPassManager : Component, ILoadable
{
    /// Minimum seconds between two automatic fetches.
    const int MinFetchInterval = 5;

    /// Maximum seconds for which a successful purchase waits until the game knows that the pass is paid. A slow connection mustn't block the player.
    const double MaxConfirmationSeconds = 1;

    /// Claimed rewards whose animation hasn't started yet.
    readonly HashSet<(SeasonPassType Type, int Track, int Tier)> claimAnimationPendingLayouts = [];

    /// Guards the passes against stale responses: those from before the player's last claim, purchase or garden.
    readonly StaleResponseGuard changes = new();

    /// Sends claims one at a time. Each response contains the state of all steps, and would undo a later claim.
    readonly RequestQueue claims = new();

    /// Ids of passes that the player has tried to buy. The next response says whether they are paid.
    readonly HashSet<int> boughtPasses = [];

    /// Whether a garden was submitted that no response has counted yet.
    bool hasNewGarden;

    List<SeasonPassData> seasonPassDataList = [];
    Task? loading;
    long lastFetchTime;
    bool fetchOnUpdate;

    public Task? Loadable { get; private set; }

    public IReadOnlyList<SeasonPassData> AllSeasonPassDatas => seasonPassDataList;
    public SeasonPassData? this[SeasonPassType type] => seasonPassDataList.Find(pass => pass.PassType == type);
    public SeasonPassData? RegularSeasonPassData => this[SeasonPassType.SeasonPass];
    public SeasonPassData? NewUserSeasonPassData => this[SeasonPassType.NewUserSeasonPass];
    public SeasonPassData? Find(SeasonPassData pass) => seasonPassDataList.Find(pass.Equals);

    public static bool IsFeatureEnabled => Configs.SeasonPass.FeatureEnabled;
    public bool IsVisible => seasonPassDataList.Exists(static pass => pass.EnablesHUDButtonVisibility());
    public bool IsLocked => seasonPassDataList.TrueForAll(static pass => pass.IsLocked);
    public bool NewUserPassActive => Configs.SeasonPass.NewUserPass.FeatureEnabled && NewUserSeasonPassData is { IsLocked: false, IsExpired: false };

    public bool IsPurchasePending { get; private set; }

    /// Whether the popup scrolls to the next reward after a claim. Off while rewards are claimed automatically.
    public bool ScrollOnClaimAnimation { get; set; } = true;

    public override void OnCreate()
    {
        if (!IsFeatureEnabled) return;
        Loadable = loading = Load();
        this.Listen(GameEvent.OnPlayerLevelUp, () => fetchOnUpdate = true);
        this.Listen(GameEvent.OnDesignSubmitted, CountDesign);
        this.Listen(EngineEvent.OnGameLoaded, LoadImages);
        if (BuildSettings.IsDebugBuild) AddTools();
    }

    /// Fetches the passes after a new level, and to replace one that has expired.
    public override void OnUpdate()
    {
        if (loading is { IsCompleted: false } || DebugMode || Time.Now < lastFetchTime + MinFetchInterval) return;
        if (!fetchOnUpdate && !seasonPassDataList.Exists(static pass => pass.IsExpired)) return;
        fetchOnUpdate = false;
        loading = Load();
    }

    async Task Load()
    {
        await FetchProgress();
        EventManager.Invoke(AnalyticsEvent.OnSeasonPassProgressInit);
    }

    void CountDesign()
    {
        if (DebugMode)
        {
            AddProgress(1);
            EventManager.Invoke(AnalyticsEvent.OnSeasonPassProgressAdded);
            return;
        }
        hasNewGarden = true;
        changes.Add();
        _ = FetchProgress();
    }

    /// Preloads the background images of the monthly pass.
    void LoadImages()
    {
        foreach (string? image in RegularSeasonPassData?.CMSData.Images ?? [])
            if (!string.IsNullOrEmpty(image)) Engine.Get<AssetManager>()?.GetImageAsset(image, []);
    }

    public async Task FetchProgress()
    {
        lastFetchTime = Time.Now;
        if (!IsFeatureEnabled) SetPasses([]);
        else if (DebugMode) Take(await SeasonPassServices.MockFetchProgressV2());
        else await this.Ask(GetStatus, Take);
    }

    Task<Response<List<SeasonPassProgressDto>>> GetStatus() => changes.Ask(SeasonPassServices.FetchProgressV2);

    void Take(Response<List<SeasonPassProgressDto>> answer)
    {
        if (answer.IsSuccess) SetPasses(answer.Data ?? []);
        else if (answer.Error?.Code == VerrowErrors.RewardsTrack.TrackIsNotActive.Code || answer.Error?.Code == VerrowErrors.SeasonPass.NoActivePassData.Code)
            EventManager.Invoke(GameEvent.OnSeasonPassUpdated);
    }

    /// Known passes are updated in place, since views hold references to them.
    void SetPasses(List<SeasonPassProgressDto> known)
    {
        var passes = new List<SeasonPassData>();
        foreach (var progress in known)
        {
            if (GlobalData.GameData?.SeasonPasses[progress.Id] is not { } row)
            {
                if (progress.Id != 0) Log.LogError($"Couldn't find SeasonPassCMSData for seasonPassProgressDto {progress.Id}");
            }
            else if (passes.Exists(pass => pass.PassType == progress.PassType)) Log.LogError($"Duplicate SeasonPassData for type {progress.PassType}");
            else if (this[progress.PassType] is { } held && held.Id == row.Id)
            {
                held.Set(progress);
                passes.Add(held);
            }
            else passes.Add(new(row, progress));
        }
        seasonPassDataList = passes;
        var rewards = passes.Select(static pass => (pass.Id, pass.AllRewards.SelectMany(static step => step)));
        GlobalData.UserData?.Inventory?.UpdateItemDatabaseActiveSeasonPass(rewards);
        EventManager.Invoke(GameEvent.OnSeasonPassUpdated);
        EventManager.Invoke(AnalyticsEvent.OnSeasonPassUpdated);
        RaiseConfirmedEvents();
    }

    /// Raises the events for purchases and gardens that the latest response has confirmed.
    void RaiseConfirmedEvents()
    {
        var opened = seasonPassDataList.FindAll(pass => pass.IsPaid && boughtPasses.Contains(pass.Id));
        bool hasProgress = hasNewGarden;
        boughtPasses.Clear();
        hasNewGarden = false;
        foreach (var pass in opened)
        {
            // A pass costs diamonds, but counts as a real purchase: it turns off the ads after a submission.
            EventManager.Invoke(GameEvent.OnIAPSuccess);
            EventManager.Invoke(GameEvent.OnSeasonPassPurchased, pass);
        }
        if (hasProgress) EventManager.Invoke(AnalyticsEvent.OnSeasonPassProgressAdded);
    }

    public bool IsItemCurrentSeasonPassReward(ItemData? item, SeasonPassType type) =>
        item is not null && this[type]?.AllRewards.Any(rewards => rewards.Exists(reward => reward.IsItem() && reward.id == item.Id)) == true;

    // ---- claiming ----

    /// Returns false if the server refused the claim or didn't respond. The wallet is fetched then, since the reward may have been granted all the same.
    public async Task<bool> TryClaimReward(SeasonPassData pass, int trackIndex, int rewardIndex)
    {
        var answer = await changes.While(claims.Run(() =>
            DebugMode ? ClaimInDebugMode(pass, pass[trackIndex], rewardIndex) : SeasonPassServices.Claim(pass.Id, pass[trackIndex].Id, rewardIndex)));
        if (!this.Exists()) return false;
        if (answer is not { IsSuccess: true, Data: { Progress: { } progress } claimed })
        {
            UserManager.HandleRefusal(answer.Error);
            await FetchProgress();
            return false;
        }
        pass.Set(progress);
        // A player who has already claimed a reward doesn't need the tutorial popup.
        if (!NUFManager.GetFlag(SaveKeys.NUFFlags.SeasonPassNUFTutorialPopupShown, false)) NUFManager.SaveFlag(SaveKeys.NUFFlags.ClaimedSeasonPassReward, true);
        GlobalData.UserData?.Inventory?.ApplyTransaction(claimed.InventoryStatus, raiseEvent: true, saveFlags: true);
        if (CanvasManager.Instance?.GetOpenPopupOfType<SeasonPassPopup>()?.Data == pass)
            claimAnimationPendingLayouts.Add((pass.PassType, trackIndex, rewardIndex));
        else RewardOpener.PresentRewards(pass[trackIndex].GetRewards(rewardIndex));
        EventManager.Invoke(AnalyticsEvent.OnSeasonPassClaimed, (trackIndex, pass));
        EventManager.Invoke(GameEvent.OnSeasonPassUpdated);
        return true;
    }

    /// Returns true once for each claimed reward; the caller then plays its animation.
    public bool TakePendingAnimation(SeasonPassType type, int trackIndex, int rewardIndex) =>
        claimAnimationPendingLayouts.Remove((type, trackIndex, rewardIndex));

    // ---- buying ----

    public static void ShowActivatePopup(SeasonPassData? pass) => CanvasManager.Instance?.OpenPopup<SeasonPassInfoPopupV2>(pass);

    /// Null if no purchase was attempted: another one is pending, the pass is already paid or has ended, or the store doesn't sell it.
    public async Task<Transaction?> TryPurchase(SeasonPassData pass)
    {
        if (IsPurchasePending) return null;
        IsPurchasePending = true;
        try
        {
            // The pass may have been bought on another device.
            await FetchProgress();
            var current = Find(pass);
            if (current is not { IsPaid: false })
            {
                Log.LogChannel(current is null ? "Season pass is Null" : "User has already paid");
                return null;
            }
            var purchase = Engine.Get<StoreManager>() is { } store ? await store.BuySeasonPass(current, bought => _ = RefreshAfterPurchase(pass)) : null;
            if (purchase is null)
            {
                Log.LogError("No StoreListing found for Season Pass");
                CanvasManager.Instance?.Message(ErrorMessages.NoStore);
            }
            else
            {
                var news = RefreshAfterPurchase(pass);
                double end = Loop.UnscaledNow + MaxConfirmationSeconds;
                // After a failure, waits for the state of the pass without a time limit: the server may have processed a purchase whose response was lost.
                await Wait.While(() => !news.IsCompleted && (!purchase.Success || Loop.UnscaledNow < end));
                if (!purchase.Success) Log.LogChannel("Purchase Error PurchaseError");
                else if (news.IsCompleted && Find(pass) is { IsPaid: false })
                    Log.LogChannel($"{JSONUtils.ToJsonString(purchase.ServerResult?.Data)}\nServer Error {purchase.ServerResult?.Error}");
            }
            return purchase;
        }
        finally { IsPurchasePending = false; }
    }

    Task RefreshAfterPurchase(SeasonPassData pass)
    {
        boughtPasses.Add(pass.Id);
        changes.Add();
        return FetchProgress();
    }
}
