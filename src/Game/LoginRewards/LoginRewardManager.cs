using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.LoginRewards;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Fetches and claims the daily and monthly login rewards. Where the feature is off, it sends no requests and has no data.
public class LoginRewardManager : Component, ILoadable
{
    const float PopupDelay = 0.75f;

    /// Guards the rewards' state against stale responses.
    readonly StaleResponseGuard changes = new();

    Routine? fetchCoroutine;

    /// Whether trees or seed boxes were claimed, which have popups of their own.
    bool checkForSecondRewardPopup;

    public Task? Loadable { get; private set; }

    public UserLoginRewardData? DailyRewardData { get; internal set; }
    public UserLoginRewardData? MonthlyRewardData { get; internal set; }

    /// Whether the last gift of the week can still be reached.
    public bool IsStreak => DailyRewardData is { RewardTrackData.MaxRequiredValue: var last } daily && daily.CanReach(last);

    public override void OnCreate()
    {
        Loadable = FetchProgress();
        Loop.PauseChanged += OnPause;
        this.Listen(EngineEvent.OnGameLoaded, TryToShowPopup);
        if (BuildSettings.IsDebugBuild) DebugLoginRewardManager.AddDebug();
    }

    public override void OnDestroy() => Loop.PauseChanged -= OnPause;

    void OnPause(bool isPaused)
    {
        if (!isPaused) _ = FetchProgress();
    }

    public async Task FetchProgress()
    {
        if (Configs.LoginRewards.UseGiftingTree) await this.Ask(GetStatus, Take);
    }

    /// Stale response: yesterday's status, arriving late, would overwrite that of a gift claimed today.
    Task<Response<UserLoginRewardsStatusDto>> GetStatus() => changes.Ask(LoginRewardServices.GetStatus);

    void Take(Response<UserLoginRewardsStatusDto> answer)
    {
        if (answer.Data?.ProgressStatus is not { } tracks)
        {
            Engine.Get<StoreManager>()?.UpdateBadgeStatusFromId(false, "Daily_Reward");
            Engine.Get<StoreManager>()?.UpdateBadgeStatusFromId(false, "Monthly_Reward");
            return;
        }
        bool isLate = DailyRewardData is null && Engine.IsRunning;
        // The daily gift stays available even if the server sends no monthly track.
        (DailyRewardData, MonthlyRewardData) = (Track(0), Track(1) ?? new(new(), null));
        if (tracks.Count < 2) Log.LogError("Monthly track was not returned by the server");
        if (DailyRewardData is { RewardTrackData.Progress: > 0 }) NUFManager.SaveFlag(SaveKeys.NUFFlags.ClaimedDailyReward, true);
        Engine.Get<StoreManager>()?.UpdateDailyRewardBadgeStatus();
        SetFetchCoroutine();
        if (isLate) Run(ShowPopupWhenIdle());

        UserLoginRewardData? Track(int index) =>
            tracks.ElementAtOrDefault(index) is { } track ? new(track, GlobalData.GameData?.RewardTracks[track.Progress?.TrackId ?? 0]) : null;
    }

    /// Schedules the next fetch: for the time of the next gift, or for the end of the cycle while today's gift isn't claimed.
    void SetFetchCoroutine()
    {
        fetchCoroutine?.Stop();
        if (DailyRewardData is not { } daily) return;
        long next = daily.IsClaimable ? Time.ToLong(daily.End) : daily.NextRewardTime;
        if (next > Time.Now) fetchCoroutine = Run(FetchAt(next));
    }

    /// Fetches the progress at a Unix time in seconds. Compares the clock rather than waiting for a duration, since the computer may sleep.
    System.Collections.IEnumerator FetchAt(long time)
    {
        yield return Wait.Until(() => Time.Now > time);
        _ = FetchProgress();
    }

    // ---- claiming ----

    /// Claims today's gift. Returns null if there is none or the request failed.
    public async Task<List<LineItem>?> TryClaimDaily()
    {
        if (DailyRewardData is not { IsClaimable: true } daily) return null;
        try
        {
            var rewards = await Claim(daily, isTapped: false);
            EventManager.Invoke(GameEvent.OnClaimedDaily);
            return rewards;
        }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return null;
        }
    }

    /// Claims the monthly reward. Returns an empty list if it isn't full yet, and throws if the request failed.
    public Task<List<LineItem>> ClaimMonthly() =>
        MonthlyRewardData is { IsClaimable: true } monthly ? Claim(monthly, isTapped: true) : Task.FromResult<List<LineItem>>([]);

    /// Claims the next reward of a track. If the request fails, the claim is reverted, the state is fetched in case only the response was lost, and an
    /// exception is thrown.
    async Task<List<LineItem>> Claim(UserLoginRewardData track, bool isTapped)
    {
        track.Claim();
        var answer = await changes.While(LoginRewardServices.Claim(track.TrackId, track.RewardTrackData.NextRewardIndex));
        if (answer is not { IsSuccess: true, Data: { } claimed })
        {
            track.UnClaim();
            if (isTapped) ErrorUtils.HandleError(answer.Error);
            _ = Engine.Get<UserManager>()?.ReconcileWallet();
            if (this.Exists()) await FetchProgress();
            throw new InvalidOperationException($"{answer.Error?.ErrorCode} | {answer.Error?.Message}");
        }
        track.Set(claimed.Progress);
        GlobalData.UserData?.Inventory?.ApplyTransaction(claimed.InventoryStatus, raiseEvent: true, saveFlags: true);
        var rewards = StoreUtilities.ToLineItems(claimed.InventoryStatus?.Adjustments?.Adjustments);
        checkForSecondRewardPopup |= rewards.Exists(static reward => reward.IsTrees() || reward.IsSeedPackBox());
        if (this.Exists()) await FetchProgress();
        return rewards;
    }

    // ---- showing ----

    /// Opens seed boxes that were among the claimed rewards, and asks the player to plant the trees. Called when the popup that showed the rewards has closed.
    public void TryShowNextRewardPopup()
    {
        if (!checkForSecondRewardPopup) return;
        checkForSecondRewardPopup = false;
        _ = Engine.Get<OTPManager>()?.UpdateTrees();
        _ = Engine.Get<NurtureSeedPackBoxManager>()?.TryOpenSeedPackBoxes();
    }

    public void ShowPopup(StoreItemData? item, float delay = 0, bool slowOpen = false)
    {
        if (DailyRewardData is { } daily && MonthlyRewardData is { } monthly)
            CanvasManager.Instance?.PushPopup<LoginRewardPopup>(new LoginRewardPopupData(daily, monthly, item, delay, slowOpen));
        else Log.LogChannel($"Null for one or more of login rewards. Daily = {DailyRewardData?.TrackId} | Monthly = {MonthlyRewardData?.TrackId}");
    }

    /// Queues the popup for a player who closed it before the monthly present was full.
    public void QueueMonthlyReward(StoreItemData? item)
    {
        if (DailyRewardData is { } daily && MonthlyRewardData is { } monthly)
            CanvasManager.Instance?.QueuePopup<LoginRewardPopup>(new LoginRewardPopupData(daily, monthly, item, Delay: 0, SlowOpen: false),
                isStillDue: () => MonthlyRewardData is { IsClaimable: true });
    }

    /// Late response: the status arrived after the game had started. The popup waits until the player is idle on the landing screen.
    System.Collections.IEnumerator ShowPopupWhenIdle()
    {
        yield return Wait.Until(static () => CanvasManager.Instance is { HasOpenOrQueuedPopup: false } canvas && canvas.IsTopScreen(Screens.LandingScreen)
            && !PlayerActivity.ShouldBlockPopups && !NUFManager.IsNUFFlowActive);
        TryToShowPopup();
    }

    /// Opens the popup automatically if today's gift can be claimed and the configuration allows it.
    void TryToShowPopup()
    {
        var settings = Configs.LoginRewards.ShowPopupFirstSessionOfDay;
        if (settings.Enabled && GlobalData.Level >= settings.MinLevel && DailyRewardData is { IsClaimable: true })
            ShowPopup(Engine.Get<StoreManager>()?.GetStoreFront("DailyRewardContext")?.GetItemData("Daily_Reward"), PopupDelay, slowOpen: true);
    }
}
