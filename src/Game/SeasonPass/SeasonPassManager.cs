using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.ErrorMessages;
using Tollmere.Transactions;
using Verrow.Common.Infrastructure;
using Verrow.Common.SeasonPass;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Knows which season passes the player has: the month's, and that of a new player's first days. The server decides what is claimed and bought.
/// Without the feature there are none.
public partial class SeasonPassManager : Component, ILoadable
{
    /// In seconds, between questions that nobody has asked for.
    const int MinFetchInterval = 5;

    /// In seconds. Whoever has paid isn't held up by a bad line.
    const double LongestWaitForNews = 1;

    /// What was claimed, and not yet seen to be.
    readonly HashSet<(SeasonPassType Type, int Track, int Tier)> claimAnimationPendingLayouts = [];

    /// What the player does is news to answers that are on their way.
    readonly Changes changes = new();

    /// Each answer tells of all steps, and doesn't know those that are claimed after it.
    readonly Turns claims = new();

    /// By number. Whether it is open now, the next answer says.
    readonly HashSet<int> boughtPasses = [];

    /// A garden was handed in that no answer has counted yet.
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

    /// Whoever claims something in the pass is taken to the next reward. Not while the rewards are claimed for him.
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

    /// A season that is over makes room for the next one.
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

    /// The month's pass shows what lies behind it at once.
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

    /// Views keep their pass for as long as there is one of its number.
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
        TellNews();
    }

    /// What the last answer, however late, has confirmed.
    void TellNews()
    {
        var opened = seasonPassDataList.FindAll(pass => pass.IsPaid && boughtPasses.Contains(pass.Id));
        bool hasProgress = hasNewGarden;
        boughtPasses.Clear();
        hasNewGarden = false;
        foreach (var pass in opened)
        {
            // It stands for what costs money elsewhere.
            EventManager.Invoke(GameEvent.OnIAPSuccess);
            EventManager.Invoke(GameEvent.OnSeasonPassPurchased, pass);
        }
        if (hasProgress) EventManager.Invoke(AnalyticsEvent.OnSeasonPassProgressAdded);
    }

    public bool IsItemCurrentSeasonPassReward(ItemData? item, SeasonPassType type) =>
        item is not null && this[type]?.AllRewards.Any(rewards => rewards.Exists(reward => reward.IsItem() && reward.id == item.Id)) == true;

    // ---- claiming ----

    /// False when there was nothing to be had, or no answer; what the server has given all the same is caught up with.
    public async Task<bool> TryClaimReward(SeasonPassData pass, int trackIndex, int rewardIndex)
    {
        var answer = await changes.While(claims.Take(() =>
            DebugMode ? ClaimHere(pass, pass[trackIndex], rewardIndex) : SeasonPassServices.Claim(pass.Id, pass[trackIndex].Id, rewardIndex)));
        if (!this.Exists()) return false;
        if (answer is not { IsSuccess: true, Data: { Progress: { } progress } claimed })
        {
            UserManager.HandleRefusal(answer.Error);
            await FetchProgress();
            return false;
        }
        pass.Set(progress);
        // He needn't be told any more how a pass works.
        if (!NUFManager.GetFlag(SaveKeys.NUFFlags.SeasonPassNUFTutorialPopupShown, false)) NUFManager.SaveFlag(SaveKeys.NUFFlags.ClaimedSeasonPassReward, true);
        GlobalData.UserData?.Inventory?.ApplyTransaction(claimed.InventoryStatus, raiseEvent: true, saveFlags: true);
        if (CanvasManager.Instance?.GetOpenPopupOfType<SeasonPassPopup>()?.Data == pass)
            claimAnimationPendingLayouts.Add((pass.PassType, trackIndex, rewardIndex));
        else Unpacking.HandOver(pass[trackIndex].GetRewards(rewardIndex));
        EventManager.Invoke(AnalyticsEvent.OnSeasonPassClaimed, (trackIndex, pass));
        EventManager.Invoke(GameEvent.OnSeasonPassUpdated);
        return true;
    }

    /// True once for each reward that was claimed.
    public bool TakePendingAnimation(SeasonPassType type, int trackIndex, int rewardIndex) =>
        claimAnimationPendingLayouts.Remove((type, trackIndex, rewardIndex));

    // ---- buying ----

    public static void ShowActivatePopup(SeasonPassData? pass) => CanvasManager.Instance?.OpenPopup<SeasonPassInfoPopupV2>(pass);

    /// Null when nothing was asked of the server: the pass is bought already, or nobody sells it.
    public async Task<Transaction?> TryPurchase(SeasonPassData pass)
    {
        if (IsPurchasePending) return null;
        IsPurchasePending = true;
        try
        {
            // It may have been bought elsewhere.
            await FetchProgress();
            var current = Find(pass);
            if (current is not { IsPaid: false })
            {
                Log.LogChannel(current is null ? "Season pass is Null" : "User has already paid");
                return null;
            }
            var purchase = Engine.Get<StoreManager>() is { } store ? await store.BuySeasonPass(current, bought => _ = FollowPurchase(pass)) : null;
            if (purchase is null)
            {
                Log.LogError("No StoreListing found for Season Pass");
                CanvasManager.Instance?.Message(ErrorMessages.NoStore);
            }
            else
            {
                var news = FollowPurchase(pass);
                double end = Loop.UnscaledNow + LongestWaitForNews;
                // Without an answer it may have been bought all the same.
                await Wait.While(() => !news.IsCompleted && (!purchase.Success || Loop.UnscaledNow < end));
                if (!purchase.Success) Log.LogChannel("Purchase Error PurchaseError");
                else if (news.IsCompleted && Find(pass) is { IsPaid: false })
                    Log.LogChannel($"{JSONUtils.ToJsonString(purchase.ServerResult?.Data)}\nServer Error {purchase.ServerResult?.Error}");
            }
            return purchase;
        }
        finally { IsPurchasePending = false; }
    }

    Task FollowPurchase(SeasonPassData pass)
    {
        boughtPasses.Add(pass.Id);
        changes.Add();
        return FetchProgress();
    }
}
