using System.Collections;
using System.Globalization;
using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.Gifting;
using Verrow.Common.Infrastructure;
using Verrow.Common.Nurture;

namespace Hollyrest;

/// Friends ask each other for seed packs, and send them.
public partial class NurtureGiftingManager : Component, ILoadable
{
    const int DefaultSeedPackBox = 1005;
    const double PollSeconds = 1;
    const string Flags = SaveKeys.Nurture.FileName, LastExpiredKey = SaveKeys.Nurture.LastShownRequestExpiredKey;

    /// Errors that mean that the friend's request is over.
    static readonly HashSet<int> requestOverErrorCodes =
        [VerrowErrors.AskForGift.InactiveRequest.Code, VerrowErrors.AskForGift.UserAlreadyReceivedNew.Code, VerrowErrors.AskForGift.InvalidCommodity.Code];

    readonly List<Routine> timers = [];

    /// Filters out stale responses about the player's own request.
    readonly StaleResponseGuard changes = new();

    readonly RequestQueue claims = new();

    /// Idempotency keys for sending seed packs and for claiming those that friends have sent.
    readonly IdempotentRequests<string> idempotentRequests = new();

    public Task? Loadable { get; private set; }

    /// The player's own request.
    public AskForGiftStatusData AskForGiftStatus { get; } = new();

    public static bool FeatureEnabled() => GameConstants.Configs.Nurture.SendSeedPackConfig.IsEnabledFor(GlobalData.Level) && NUFManager.IsOver;

    public override void OnCreate()
    {
        this.Listen<GiftReceivedEvent>(Handle);
        this.Listen<UserChannelJoinedEvent>(joined => { if (Engine.IsRunning) UpdateStatus(); });
        this.Listen(UIEvent.OnDesignScreenClosed, UpdateStatus);
        this.Listen(EngineEvent.OnGameLoaded, UpdateStatus);
        this.Listen(GameEvent.OnStartNurture, started =>
        {
            // A boost may have brought the requested plant, which ends the request.
            if (AskForGiftStatus.IsRequesting && started is GrowResponse { Progress: { } plant } && plant.Id == AskForGiftStatus.RequestedSeedPack.id)
                _ = FetchAskForSeedPackStatus();
        });
        Loadable = FetchAskForSeedPackStatus();
        if (BuildSettings.IsDebugBuild) AddTools();
    }

    async void UpdateStatus()
    {
        await FetchAskForSeedPackStatus();
        await TryToClaimSeedPacks();
    }

    // ---- asking ----

    public async Task<bool> FetchAskForSeedPackStatus() => FeatureEnabled() && await this.Ask(GetStatus, OnAskForSeedPackStatus);

    Task<Response<AskForGiftStatusDto>> GetStatus() => changes.Ask(NurtureGiftingServices.GetStatus);

    public async Task<bool> AskForSeedPack(int nurtureId)
    {
        if (!FeatureEnabled()) return false;
        await NetworkUtils.WaitForInternetConnection();
        var answer = await changes.While(NurtureGiftingServices.RequestGift(nurtureId));
        if (!ResponseUtils.IsSuccess(this, answer))
        {
            RefreshAfterFailure(answer?.Error);
            return false;
        }
        OnAskForSeedPackStatus(answer);
        return true;
    }

    void OnAskForSeedPackStatus(Response<AskForGiftStatusDto> answer)
    {
        if (!answer.IsSuccess) return;
        AskForGiftStatus.Set(answer.Data);
        StartTimers();
        EventManager.Invoke(GameEvent.OnNurtureGiftStatusUpdated, AskForGiftStatus);
    }

    /// Fetches the status again when a cooldown is over.
    void StartTimers()
    {
        foreach (var timer in timers) timer.Stop();
        timers.Clear();
        // If the settings allow no sending at all, the limit counts as reached, but there is no cooldown to wait for.
        if (AskForGiftStatus is { SentCount: > 0 } && AskForGiftStatus.ReachedMaxSendCount())
            timers.Add(Run(FetchAfterCooldown(() => AskForGiftStatus.TimeLeftTillSentCooldownRefresh)));
        if (!AskForGiftStatus.CanRequest) timers.Add(Run(FetchAfterCooldown(() => AskForGiftStatus.TimeLeftTillRefresh)));
    }

    IEnumerator FetchAfterCooldown(Func<TimeSpan> timeLeft)
    {
        do yield return Wait.RealSeconds(PollSeconds);
        while (timeLeft() > TimeSpan.Zero);
        _ = FetchAskForSeedPackStatus();
    }

    /// Tells the player once about each request that has expired without help.
    public void ShowNurtureRequestExpiredPopupIfNecessary()
    {
        if (!FeatureEnabled() || AskForGiftStatus.IsRequesting || NUFManager.IsNUFFlowActive
            || AskForGiftStatus.RequestedSeedPack is not { id: > 0 and var id }) return;
        string expired = AskForGiftStatus.CooldownExpiration.ToString("s", CultureInfo.InvariantCulture);
        if (!AskForGiftStatus.HasExpired() || LocalStorage.GetFlag(Flags, LastExpiredKey, "") == expired) return;
        LocalStorage.SaveFlag(Flags, LastExpiredKey, expired);
        CanvasManager.Instance?.OpenPopup<NurtureRequestExpiredPopup>(Engine.Get<NurtureManager>()?.GetNurtureData(id));
    }

    // ---- sending ----

    public static void ShowSendGiftConfirmationPopup(int nurtureId, int sendCount, FriendUserData friend, Action? onSend = null)
    {
        var sent = new NurtureSendSeedPackSuccessfulPopup.Data(nurtureId, sendCount, friend);
        var question = new NurtureSendSeedPackConfirmationPopup.Data(nurtureId, sendCount, friend, () =>
        {
            onSend?.Invoke();
            CanvasManager.Instance?.OpenPopup<NurtureSendSeedPackSuccessfulPopup>(sent);
        });
        CanvasManager.Instance?.OpenPopup<NurtureSendSeedPackConfirmationPopup>(question);
    }

    public async Task<bool> SendSeedPackToFriend(int nurtureId, FriendUserData friend)
    {
        if (!FeatureEnabled()) return false;
        await NetworkUtils.WaitForInternetConnection();
        var answer = await Send(nurtureId, friend);
        // Retry with the same idempotency key, in case only the response was lost.
        if (!RetriedRequests.IsFinalResponse(answer)) answer = await Send(nurtureId, friend);
        if (!ResponseUtils.IsSuccess(this, answer))
        {
            if (requestOverErrorCodes.Contains(answer?.Error?.Code ?? 0))
                CanvasManager.Instance?.OpenPopup<NurtureSeedPackRequestTimedOutPopup>(new NurtureSeedPackRequestTimedOutPopup.Data(nurtureId, friend));
            else RefreshAfterFailure(answer?.Error);
            return false;
        }
        GlobalData.UserData?.Inventory?.ApplyTransaction(answer.Data?.Transaction, raiseEvent: true, saveFlags: true);
        // Race: the friends may have been fetched again during the request, which replaces their objects.
        foreach (var known in (FriendUserData?[])[friend, Engine.Get<FriendsManager>()?.Find(friend.Profile?.UserId ?? 0)])
            known?.AskForGiftStatus.Set(answer.Data?.AskForGiftStatus);
        EventManager.Invoke(GameEvent.OnNurtureGiftSent, friend);
        await FetchAskForSeedPackStatus();
        return true;
    }

    /// Sends seed packs with an idempotency key, so that repeated taps after a lost response send them once. The key belongs to one request of the friend,
    /// which the end of its cooldown identifies.
    Task<Response<GiftingTransactionResponse>> Send(int nurtureId, FriendUserData friend)
    {
        int id = friend.Profile?.UserId ?? 0;
        return idempotentRequests.Ask($"{nurtureId} for {id}, until {friend.AskForGiftStatus.CooldownExpiration:s}",
            transaction => NurtureGiftingServices.SendGiftToFriend(nurtureId, id, transaction));
    }

    /// Shows the error and fetches everything that may have changed: a request that failed here may have succeeded on the server.
    void RefreshAfterFailure(Error? error)
    {
        if (!this.Exists()) return;
        GiftingManager.Tell(error);
        _ = Engine.Get<UserManager>()?.ReconcileWallet();
        _ = Engine.Get<FriendsManager>()?.UpdateFriends();
        _ = FetchAskForSeedPackStatus();
    }

    // ---- receiving ----

    /// Claims the gift, as soon as no popup, tutorial or animation needs the player's attention.
    async void Handle(GiftReceivedEvent gift)
    {
        Log.LogChannel($"Received a gift from userId {gift.SenderUserId}");
        while (this.Exists() && IsPlayerBusy) await Wait.RealSeconds(0.1);
        if (!this.Exists()) return;
        var claim = TryToClaimSeedPacks();
        Engine.Get<PendingBlockManager>()?.BlockWhile(() => !claim.IsCompleted);
        await claim;
    }

    public static bool IsPlayerBusy =>
        NUFManager.IsNUFFlowActive || CanvasManager.Instance is { HasOpenOrQueuedPopup: true } || PlayerActivity.ShouldBlockPopups;

    public async Task<bool> TryToClaimSeedPacks() =>
        FeatureEnabled() && !NUFManager.IsNUFFlowActive && !DesignManager.IsInsideChallenge && await this.Ask(QueueClaim, OnClaimed);

    Task<Response<ClaimAllGiftsFromFriendsResponse>> QueueClaim() => claims.Run(() => idempotentRequests.Ask("claim", NurtureGiftingServices.ClaimGift));

    async void OnClaimed(Response<ClaimAllGiftsFromFriendsResponse> answer)
    {
        if (!answer.IsSuccess) return;
        GlobalData.UserData?.Inventory?.ApplyTransaction(answer.Data?.Transaction, raiseEvent: true, saveFlags: true);
        _ = Show(answer.Data?.Gifts ?? []);
        await FetchAskForSeedPackStatus();
        EventManager.Invoke(GameEvent.OnNurtureGiftReceived, answer);
    }

    /// Queues a popup for each friend's seed packs, after the rewards of a garden have been shown and the player has left the garden.
    async Task Show(Dictionary<int, List<LineItemAdjustmentDto>?> fromFriends)
    {
        await Wait.While(() => this.Exists() && (PlayerActivity.ShouldBlockPopups || DesignManager.IsInsideChallenge));
        if (!this.Exists()) return;
        foreach (var (friend, gifts) in fromFriends)
        {
            var items = (gifts ?? []).Select(static gift => LineItemUtils.ToLineItem(gift.CommodityKey, 1));
            List<int> plants = [.. items.Where(LineItemUtils.IsNurture).Select(static pack => pack.id)];
            Engine.Get<NurtureSeedPackBoxManager>()?.ShowSeedPackBoxRewardsPopup(plants, GetSeedPackBoxId(plants), friend, shouldQueue: true);
        }
    }

    /// The box to show seed packs in: that of the first plant's collection, if it has one.
    public static int GetSeedPackBoxId(List<int> plants)
    {
        int collection = GlobalData.GameData?.Nurtures[plants.FirstOrDefault()]?.CollectionId ?? 0;
        return collection == 0
            ? DefaultSeedPackBox
            : GlobalData.GameData?.SeedPackBoxes.GetAll().Find(box => box.CollectionId == collection)?.Id ?? DefaultSeedPackBox;
    }
}
