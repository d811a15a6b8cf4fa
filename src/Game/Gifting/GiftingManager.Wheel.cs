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

    /// Of the wheel.
    readonly Changes turns = new();

    Task? opensScreen, claiming;

    /// Where the player was when he last asked for it.
    (SceneObject? Screen, SceneObject? Popup) opensFrom;

    WheelCalls Wheel => IsNUFSpinComplete ? laterWheel : firstWheel;

    /// Null until something is known. The screen shows the same one.
    public SpinStatusData? SpinStatus { get; private set; }

    /// The first wheel has petals of its own.
    public List<WheelPetalData> WheelPetalDataList => WheelPetalData.Parse(IsNUFSpinComplete ? Configs.Gifting.WheelRewards : Configs.Gifting.WheelRewardsNUF);

    public bool IsWheelInProgress => SpinStatus is { WheelId.Length: > 0 };
    public bool HasPendingSpins => IsWheelInProgress && SpinStatus!.SpinsRemaining > 0;
    public bool CanSpinWheel => IsMaxTickets && RefreshWheelSpinTime == 0;
    public bool InSpinCooldown => IsMaxTickets && !IsWheelInProgress && RefreshWheelSpinTime > 0;
    public bool CanOpenWheelScreen => CanSpinWheel || IsWheelInProgress;

    /// When another wheel can start; 0 when that is now.
    public long RefreshWheelSpinTime
    {
        get
        {
            long next = Time.ToLong((SpinStatus?.LastSpunOn ?? DateTime.UnixEpoch).NextAt(Configs.Gifting.WheelSpinResetHour));
            return Time.Now < next ? next : 0;
        }
    }

    public Task<bool> FetchSpinStatus() => this.Ask(LookAtWheel, TakeWheel);

    Task<Response<GiftingWheelStatusResponse>> LookAtWheel() => turns.Ask(Wheel.Look);

    void TakeWheel(Response<GiftingWheelStatusResponse> answer)
    {
        if (!answer.IsSuccess) return;
        (SpinStatus ??= new()).Set(answer.Data);
        EventManager.Invoke(GameEvent.OnGiftingWheelUpdated);
    }

    /// The bar is emptied, and a wheel begins. One that has begun already will do.
    async Task ExchangeTickets()
    {
        var answer = await turns.While(Wheel.Start());
        if (!this.Exists()) return;
        TakeWheel(answer);
        if (!answer.IsSuccess)
        {
            // On another device of the player's.
            if (answer.Error?.Code == VerrowErrors.GiftingWheel.AlreadyCompletedNUFGiftingWheel.Code) IsNUFSpinComplete = true;
            else Tell(answer.Error);
            await FetchSpinStatus();
        }
        _ = Engine.Get<UserManager>()?.CatchUp();
    }

    /// The player went back while it turned. It waits for him where the gifts are, and comes by itself at his next visit to his friends.
    public bool WasWheelLeft { get; set; }

    /// However often somebody taps, it opens once.
    public void TryOpenGiftingWheelScreen()
    {
        if (!IsVisible || !CanOpenWheelScreen) return;
        opensFrom = (CanvasManager.Instance?.TopScreen, CanvasManager.Instance?.TopPopup);
        if (opensScreen is not { IsCompleted: false }) opensScreen = OpenGiftingWheelScreen();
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
            // What has opened meanwhile is read first.
            await Wait.While(() => canvas.Exists() && canvas.TopScreen == opensFrom.Screen && canvas.TopPopup is { } top && top != opensFrom.Popup
                && !canvas.IsTopPopup<GiftingFriendsPopup>());
            // Whoever has gone on finds the wheel where the gifts are.
            if (!this.Exists() || canvas.TopScreen != opensFrom.Screen) return;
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

    /// Null when there was no answer. What the spin has brought is known all the same.
    public async Task<GiftingWheelSpinResponse?> SpinWheel(string wheelId)
    {
        var answer = await turns.While(Wheel.Spin(wheelId));
        if (!this.Exists()) return null;
        if (!IsNUFSpinComplete) EventManager.Invoke(NUFEvent.OnNUFWheelSpin);
        if (answer.IsSuccess) return answer.Data;
        Tell(answer.Error);
        await FetchSpinStatus();
        return null;
    }

    /// All that the wheel has brought becomes the player's.
    public async Task<bool> ClaimSpinRewards(string wheelId)
    {
        if (wheelId.Length == 0) Log.LogError("empty wheel id");
        if (wheelId.Length == 0 || claiming is { IsCompleted: false }) return false;
        var claim = turns.While(Wheel.Claim(wheelId));
        claiming = claim;
        var answer = await claim;
        if (!ResponseUtils.IsSuccess(this, answer))
        {
            if (!this.Exists()) return false;
            Tell(answer?.Error);
            // It may be the player's by now. Whoever asks again gets the same once.
            _ = Engine.Get<UserManager>()?.CatchUp();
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
