using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.LoginRewards;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Knows what the player gets for coming back, day after day. Without the feature it asks nobody, and there is nothing.
public class LoginRewardManager : Component, ILoadable
{
    const float AppearsAfter = 0.75f;

    /// Of what is known about the gifts.
    readonly Changes changes = new();

    Routine? fetchCoroutine;

    /// Something was given that has a popup of its own.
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

    /// One from yesterday that arrives late would take today's gift back.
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
        // The day's gift can be had also where there is no big present.
        (DailyRewardData, MonthlyRewardData) = (Track(0), Track(1) ?? new(new(), null));
        if (tracks.Count < 2) Log.LogError("Monthly track was not returned by the server");
        if (DailyRewardData is { RewardTrackData.Progress: > 0 }) NUFManager.SaveFlag(SaveKeys.NUFFlags.ClaimedDailyReward, true);
        Engine.Get<StoreManager>()?.UpdateDailyRewardBadgeStatus();
        SetFetchCoroutine();
        if (isLate) Run(ShowOnceThereIsTime());

        UserLoginRewardData? Track(int index) =>
            tracks.ElementAtOrDefault(index) is { } track ? new(track, GlobalData.GameData?.RewardTracks[track.Progress?.TrackId ?? 0]) : null;
    }

    /// The next gift is there at midnight, whatever is open by then. One that was left until the week is over begins another week.
    void SetFetchCoroutine()
    {
        fetchCoroutine?.Stop();
        if (DailyRewardData is not { } daily) return;
        long next = daily.IsClaimable ? Time.ToLong(daily.End) : daily.NextRewardTime;
        if (next > Time.Now) fetchCoroutine = Run(FetchAt(next));
    }

    /// By the clock, as the computer may sleep until then.
    System.Collections.IEnumerator FetchAt(long time)
    {
        yield return Wait.Until(() => Time.Now > time);
        _ = FetchProgress();
    }

    // ---- claiming ----

    /// Null when there is nothing to be had today, or no answer.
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

    /// Empty when it isn't full yet.
    public Task<List<LineItem>> ClaimMonthly() =>
        MonthlyRewardData is { IsClaimable: true } monthly ? Claim(monthly, isTapped: true) : Task.FromResult<List<LineItem>>([]);

    /// What couldn't be fetched can be fetched again at once. When the answer was lost, the server tells what it has given.
    async Task<List<LineItem>> Claim(UserLoginRewardData track, bool isTapped)
    {
        track.Claim();
        var answer = await changes.While(LoginRewardServices.Claim(track.TrackId, track.RewardTrackData.NextRewardIndex));
        if (answer is not { IsSuccess: true, Data: { } claimed })
        {
            track.UnClaim();
            if (isTapped) ErrorUtils.HandleError(answer.Error);
            _ = Engine.Get<UserManager>()?.CatchUp();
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

    /// For whoever has just closed what showed a gift: trees and boxes of seeds among it have something of their own to show.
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

    /// To whoever has left before the last gift was in it. What he has opened meanwhile comes first.
    public void ShowPresent(StoreItemData? item)
    {
        if (DailyRewardData is { } daily && MonthlyRewardData is { } monthly)
            CanvasManager.Instance?.QueuePopup<LoginRewardPopup>(new LoginRewardPopupData(daily, monthly, item, Delay: 0, SlowOpen: false),
                isStillDue: () => MonthlyRewardData is { IsClaimable: true });
    }

    /// The game has begun without knowing of it, and the player may do something else by now.
    System.Collections.IEnumerator ShowOnceThereIsTime()
    {
        yield return Wait.Until(static () => CanvasManager.Instance is { IsAnyPopupToCome: false } canvas && canvas.IsTopScreen(Screens.LandingScreen)
            && !Attention.IsTaken && !NUFManager.IsNUFFlowActive);
        TryToShowPopup();
    }

    /// By itself, once a day.
    void TryToShowPopup()
    {
        var settings = Configs.LoginRewards.ShowPopupFirstSessionOfDay;
        if (settings.Enabled && GlobalData.Level >= settings.MinLevel && DailyRewardData is { IsClaimable: true })
            ShowPopup(Engine.Get<StoreManager>()?.GetStoreFront("DailyRewardContext")?.GetItemData("Daily_Reward"), AppearsAfter, slowOpen: true);
    }
}
