using Kinloft.Common;
using Verrow.Common.GiftingWheel;
using Verrow.Common.Infrastructure;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// The wheel that a full bar starts, once a day at most.
public partial class GiftingManager
{
    sealed record WheelCalls(
        Func<Task<Response<GiftingWheelStatusResponse>>> Look,
        Func<Task<Response<GiftingWheelStatusResponse>>> Start,
        Func<string, Task<Response<GiftingWheelSpinResponse>>> Spin,
        Func<string, Task<Response<GiftingWheelClaimResponse>>> Claim);

    static readonly WheelCalls
        firstWheel = new(GiftingServices.NUFWheelStatus, GiftingServices.NUFBuyWheelSpin, GiftingServices.NUFWheelSpin, GiftingServices.NUFSpinClaim),
        laterWheel = new(GiftingServices.FetchWheelStatus, GiftingServices.BuyWheelSpin, GiftingServices.WheelSpin, GiftingServices.SpinClaim);

    /// Guards the wheel's state against stale responses.
    readonly StaleResponseGuard wheelChanges = new();

    Task? openScreenTask, claiming;

    /// Screen and popup that were on top at the last attempt to open the wheel.
    (SceneObject? Screen, SceneObject? Popup) viewsBeforeOpening;

    WheelCalls Wheel => IsNUFSpinComplete ? laterWheel : firstWheel;

    /// Null before the first response. The wheel's screen holds the same instance, so that updates reach it.
    public SpinStatusData? SpinStatus { get; private set; }

    /// The first wheel has petals of its own.
    public List<WheelPetalData> WheelPetalDataList => WheelPetalData.Parse(IsNUFSpinComplete ? Configs.Gifting.WheelRewards : Configs.Gifting.WheelRewardsNUF);

    public bool IsWheelInProgress => SpinStatus is { WheelId.Length: > 0 };
    public bool HasPendingSpins => IsWheelInProgress && SpinStatus!.SpinsRemaining > 0;
    public bool CanSpinWheel => IsMaxTickets && RefreshWheelSpinTime == 0;
    public bool InSpinCooldown => IsMaxTickets && !IsWheelInProgress && RefreshWheelSpinTime > 0;
    public bool CanOpenWheelScreen => CanSpinWheel || IsWheelInProgress;

    /// Unix time in seconds at which another wheel can start; 0 if it can already.
    public long RefreshWheelSpinTime
    {
        get
        {
            long next = Time.ToLong((SpinStatus?.LastSpunOn ?? DateTime.UnixEpoch).NextTimeAtHour(Configs.Gifting.WheelSpinResetHour));
            return Time.Now < next ? next : 0;
        }
    }

    public Task<bool> FetchSpinStatus() => this.Ask(FetchWheelStatus, ApplyWheelStatus);

    Task<Response<GiftingWheelStatusResponse>> FetchWheelStatus() => wheelChanges.Ask(Wheel.Look);

    void ApplyWheelStatus(Response<GiftingWheelStatusResponse> answer)
    {
        if (!answer.IsSuccess) return;
        (SpinStatus ??= new()).Set(answer.Data);
        EventManager.Invoke(GameEvent.OnGiftingWheelUpdated);
    }

    /// Spends the tickets to start a wheel. If that fails, the status is fetched, since a wheel may be in progress already.
    async Task ExchangeTickets()
    {
        var answer = await wheelChanges.While(Wheel.Start());
        if (!this.Exists()) return;
        ApplyWheelStatus(answer);
        if (!answer.IsSuccess)
        {
            // The first wheel was completed on another device.
            if (answer.Error?.Code == VerrowErrors.GiftingWheel.AlreadyCompletedNUFGiftingWheel.Code) IsNUFSpinComplete = true;
            else Tell(answer.Error);
            await FetchSpinStatus();
        }
        _ = Engine.Get<UserManager>()?.ReconcileWallet();
    }

    /// Whether the player left the wheel's screen before claiming the prizes. The wheel doesn't reopen by itself then until the next visit to the friends' tab.
    public bool WasWheelLeft { get; set; }

    /// Opens the wheel's screen if there is a wheel to turn. Double taps are ignored while the screen is opening.
    public void TryOpenGiftingWheelScreen()
    {
        if (!IsVisible || !CanOpenWheelScreen) return;
        viewsBeforeOpening = (CanvasManager.Instance?.TopScreen, CanvasManager.Instance?.TopPopup);
        if (openScreenTask is not { IsCompleted: false }) openScreenTask = OpenGiftingWheelScreen();
    }

    async Task OpenGiftingWheelScreen()
    {
        try
        {
            if (WheelPetalDataList.Count == 0)
            {
                Log.LogError("Null or empty 'friend_wheel_rewards' config", Log.Channel.Release);
                return;
            }
            if (CanvasManager.Instance is not { } canvas || canvas.IsTopScreen<GiftingWheelScreen>()) return;
            if (!IsWheelInProgress) await ExchangeTickets();
            if (!this.Exists() || !Engine.IsRunning || !IsWheelInProgress) return;
            var friends = IsNUFSpinComplete ? await FetchContributors() : [HollyrestProfile];
            // Waits until the player has closed the popups that opened during the requests: opening the wheel would dismiss them unread.
            await Wait.While(() => canvas.Exists() && canvas.TopScreen == viewsBeforeOpening.Screen
                && canvas.TopPopup is { } top && top != viewsBeforeOpening.Popup && !canvas.IsTopPopup<GiftingFriendsPopup>());
            // If the player has gone to another screen, the wheel doesn't open. The gifts' button leads to it.
            if (!this.Exists() || canvas.TopScreen != viewsBeforeOpening.Screen) return;
            WasWheelLeft = false;
            canvas.LeavePopups();
            canvas.Transition<GiftingWheelScreen>(new GiftingWheelScreenData(SpinStatus!, friends));
            if (!IsNUFSpinComplete) EventManager.Invoke(NUFEvent.OnNUFWheelActivated);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    async Task<List<ProfileData>> FetchContributors()
    {
        if (SpinStatus is not { ContributorFriendsList: { Count: > 0 } friends } || Engine.Get<UserManager>() is not { } users) return [];
        return [.. (await users.FetchProfiles(friends)).OfType<ProfileData>()];
    }

    /// Returns null if the request failed. The status is fetched then, since the spin may have happened on the server.
    public async Task<GiftingWheelSpinResponse?> SpinWheel(string wheelId)
    {
        var answer = await wheelChanges.While(Wheel.Spin(wheelId));
        if (!this.Exists()) return null;
        if (!IsNUFSpinComplete) EventManager.Invoke(NUFEvent.OnNUFWheelSpin);
        if (answer.IsSuccess) return answer.Data;
        Tell(answer.Error);
        await FetchSpinStatus();
        return null;
    }

    public async Task<bool> ClaimSpinRewards(string wheelId)
    {
        if (wheelId.Length == 0) Log.LogError("empty wheel id");
        if (wheelId.Length == 0 || claiming is { IsCompleted: false }) return false;
        var claim = wheelChanges.While(Wheel.Claim(wheelId));
        claiming = claim;
        var answer = await claim;
        if (!ResponseUtils.IsSuccess(this, answer))
        {
            if (!this.Exists()) return false;
            Tell(answer?.Error);
            // Lost response: the prizes may have been credited already. The request is idempotent, so a retry doesn't credit them twice.
            _ = Engine.Get<UserManager>()?.ReconcileWallet();
            return false;
        }
        if (!IsNUFSpinComplete)
        {
            IsNUFSpinComplete = true;
            EventManager.Invoke(NUFEvent.OnNUFWheelClaim);
        }
        SpinStatus?.WheelId = "";
        Inventory?.ApplyTransaction(answer.Data?.InventoryStatus, raiseEvent: true, saveFlags: true);
        EventManager.Invoke(UIEvent.OnGiftingWheelClaimed);
        return true;
    }
}
