using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Gifting;
using Verrow.Common.Infrastructure;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Manages the daily gifts between friends, and the prize wheel that the tickets in them pay for.
public partial class GiftingManager : Component, ILoadable, IGiftCurrency
{
    const int MinLevelToFetch = 2, PageSize = 25, HollyrestImageId = 33623;
    const string SeenClaimGiftsFlag = SaveKeys.GiftingClientFlags.SeenClaimGifts;

    /// Flags on which the server has the last word, and flags that the game stores there.
    readonly ReadOnlyServerData serverFlags = new(SaveKeys.GiftingServerFlags.Filename);
    readonly ReadWriteServerData clientFlags = new(SaveKeys.GiftingClientFlags.Filename);

    /// Guards the gifts' state against stale responses.
    readonly StaleResponseGuard changes = new();

    GiftingData? data;

    /// Numbers of pending requests to open and to send gifts, which count towards the limits of tickets and gifts.
    int opening, sending;

    public Task? Loadable { get; private set; }

    /// Whether the tutorial has explained what gifts are for.
    public bool IsNUFTooltipActive { get; set; }

    /// The first gift comes from the game itself.
    public ProfileData HollyrestProfile { get; } = new() { Name = "Hollyrest" };

    public static string? HollyrestImage => Images.GetImage(HollyrestImageId);

    public override void OnCreate()
    {
        if (!Configs.Gifting.FeatureEnabled) return;
        Engine.Get<ChallengeManager>()?.Gifts = this;
        Loadable = Load();
        this.Listen(GameEvent.OnPlayerLevelUp, () => { if (IsGiftingUnlocked && data is null) _ = Load(); });
        // While the game loads, this event comes once for each list of friends, and Load fetches the status anyway.
        this.Listen(GameEvent.OnFriendsUpdated, () => { if (Engine.IsRunning) _ = FetchStatus(); });
        this.Listen<FriendGiftEvent>(gift => _ = FetchStatus());
        this.Listen(UIEvent.OnGiftCountdownEnded, () => _ = FetchStatus());
        this.Listen(EngineEvent.OnGameLoaded, static () => Engine.Get<AssetManager>()?.AddToBackgroundQueue(WheelArt.Current.PreloadImageList));
        this.Listen(UIEvent.OnFriendsSectionShown, () => { if (!WasWheelLeft) TryOpenGiftingWheelScreen(); });
        if (BuildSettings.IsDebugBuild) AddTools();
    }

    Task Load() => GlobalData.Level < MinLevelToFetch ? Task.CompletedTask : Task.WhenAll(FetchStatus(), FetchSpinStatus());

    // ---- what there is ----

    static InventoryData? Inventory => GlobalData.UserData?.Inventory;
    static CurrencyData? GiftCurrencyData => LineItemUtils.FindCurrency(Currency.FriendGift);

    public static LineItem CurrentGiftsLineItem => new(Table.Currency, Currency.FriendGift, CurrentGifts);
    public static LineItem CurrentTicketsLineItem => new(Table.Currency, Currency.FriendTicket, CurrentTickets);
    public static int CurrentGifts => Inventory?.GetCount(Table.Currency, Currency.FriendGift) ?? 0;
    public static int CurrentTickets => Inventory?.GetCount(Table.Currency, Currency.FriendTicket) ?? 0;
    public static int MaxFriendGifts => GiftCurrencyData?.Cap ?? 0;

    /// Number of tickets that fill the bar. The first wheel, in the tutorial, takes only one.
    public int MaxFriendTickets => IsNUFSpinComplete ? LineItemUtils.FindCurrency(Currency.FriendTicket)?.Cap ?? 0 : 1;
    public bool IsMaxTickets => MaxFriendTickets >= 1 && CurrentTickets >= MaxFriendTickets;

    public bool HasTicketRemaining => opening < MaxFriendTickets - CurrentTickets;
    public bool HasGiftRemaining => sending < CurrentGifts;
    public int OpenGiftTaskCount => opening;

    public int RequiredLevel => Configs.Gifting.RequiredLevel;
    long IGiftCurrency.Cap => MaxFriendGifts;

    public bool IsGiftingUnlocked => GlobalData.Level >= RequiredLevel;
    public bool IsVisible => Configs.Gifting.FeatureEnabled && IsGiftingUnlocked && data is not null;

    /// Null before the first response, and where the feature is off.
    public GiftingData? Data => Configs.Gifting.FeatureEnabled ? data : null;

    // ---- what the player has done, and what waits ----

    /// Whether the first gift, in the tutorial, has been opened.
    public bool IsNUFFriendsComplete
    {
        get => serverFlags.GetFlag(SaveKeys.GiftingServerFlags.NUFFriendsGiftingComplete, false);
        set => serverFlags.SaveFlag(SaveKeys.GiftingServerFlags.NUFFriendsGiftingComplete, value);
    }

    /// Whether the first wheel, in the tutorial, has been completed.
    public bool IsNUFSpinComplete
    {
        get => serverFlags.GetFlag(SaveKeys.GiftingServerFlags.NUFWheelComplete, false);
        set => serverFlags.SaveFlag(SaveKeys.GiftingServerFlags.NUFWheelComplete, value);
    }

    public int PendingClaimGiftsCount => Data?.Friends.Count(static friend => friend.CanClaim) ?? 0;
    public int SeenClaimGifts => clientFlags.GetFlag(SeenClaimGiftsFlag, 0);
    public bool IsSeen => SeenClaimGifts >= PendingClaimGiftsCount;

    public void SetSeenClaimGifts(int value)
    {
        clientFlags.SaveFlag(SeenClaimGiftsFlag, value);
        EventManager.Invoke(GameEvent.OnUnreadChanged);
    }

    /// Gifts to open, and the wheel when it can be turned.
    public int CommunityFooterBadgeCount => NUFManager.IsNUFFlowActive || !IsVisible ? 0 : (CanOpenWheelScreen ? 1 : 0) + PendingClaimGiftsCount;

    /// Number of gifts that the player can send, once it reaches the threshold for a reminder; 0 below.
    public int BlueNotifThresholdCount =>
        NUFManager.IsNUFFlowActive || !IsVisible || CurrentGifts < Configs.Gifting.BlueNotifReminderThreshold ? 0 : CurrentGifts;

    // ---- asking the server ----

    public async Task FetchStatus()
    {
        if (GlobalData.Level < MinLevelToFetch) return;
        bool isAboutFirst = !IsNUFFriendsComplete;
        Func<Task<Response<List<GiftingFriendDto>>>> question = isAboutFirst ? GiftingServices.NUFFriendsStatus : FetchFriends;
        var taking = Task.CompletedTask;
        // Race condition: if the first gift was opened while the request was pending, the response isn't about friends, and the status is fetched again.
        await this.Ask(question, answer => taking = isAboutFirst == IsNUFFriendsComplete ? FetchStatus() : Take(answer));
        await taking;
    }

    Task<Response<List<GiftingFriendDto>>> FetchFriends() => changes.Ask(static () => GiftingServices.FetchGiftingStatus(0, PageSize));

    async Task Take(Response<List<GiftingFriendDto>> answer)
    {
        if (!IsNUFFriendsComplete && answer.Error?.Code == VerrowErrors.FriendsGifting.NufGiftingAlreadyCompleted.Code)
        {
            // Lost response: the first gift was opened without the game knowing.
            IsNUFFriendsComplete = true;
            await FetchStatus();
        }
        if (!answer.IsSuccess) return;
        var arrived = new GiftingData();
        int before = changes.Count;
        if (IsNUFFriendsComplete) await arrived.CreateFriendData(answer.Data);
        else arrived.SetNufData(HollyrestProfile);
        if (!this.Exists()) return;
        if (changes.Count != before)
        {
            await FetchStatus();
            return;
        }
        data = arrived;
        RaiseStateUpdated();
    }

    void RaiseStateUpdated() => EventManager.Invoke(GameEvent.OnGiftingStateUpdated, Data);

    /// Returns false if the request failed, so that the caller can revert its optimistic update.
    public async Task<bool> SendGift(GiftingFriendData? friend)
    {
        if (friend is null || !HasGiftRemaining) return false;
        sending++;
        Response<GiftingTransactionResponse> answer;
        try { answer = await changes.While(GiftingServices.SendGift(friend.Dto.FriendId)); }
        finally { sending--; }
        if (!ResponseUtils.IsSuccess(this, answer))
        {
            _ = RefreshAfterFailure(answer?.Error);
            return false;
        }
        if (answer.Data?.Friend is { } state) friend.Set(state, keepCountdown: true);
        Inventory?.ApplyTransaction(answer.Data?.Transaction, raiseEvent: true, saveFlags: true);
        RaiseStateUpdated();
        return true;
    }

    public async Task<bool> OpenGift(GiftingFriendData? friend, Action? onSuccessCallback = null)
    {
        if (friend is null || !HasTicketRemaining) return false;
        bool isFirst = !IsNUFFriendsComplete;
        opening++;
        Response<GiftingTransactionResponse> answer;
        try { answer = await changes.While(isFirst ? GiftingServices.NUFFriendsClaim(friend.Dto.FriendId) : GiftingServices.OpenGift(friend.Dto.FriendId)); }
        finally { opening--; }
        if (!ResponseUtils.IsSuccess(this, answer))
        {
            _ = RefreshAfterFailure(answer?.Error);
            RaiseStateUpdated();
            return false;
        }
        int tickets = friend.ClaimableTickets;
        if (answer.Data?.Friend is { } state)
        {
            // The row's animation still needs the number of tickets.
            state.ClaimableItemsCount = tickets;
            friend.Set(state, keepCountdown: false);
        }
        Inventory?.ApplyTransaction(answer.Data?.Transaction, raiseEvent: true, saveFlags: true);
        SetSeenClaimGifts(PendingClaimGiftsCount);
        onSuccessCallback?.Invoke();
        if (isFirst)
        {
            EventManager.Invoke(NUFEvent.OnNUFGiftClaim);
            IsNUFFriendsComplete = true;
            await FetchStatus();
        }
        else RaiseStateUpdated();
        EventManager.Invoke(AudioEvent.OnClaimCurrency, StoreUtilities.ToLineItems(answer.Data?.Transaction?.Adjustments?.Adjustments));
        return true;
    }

    /// Shows an error for which players have a message. Others, such as a removed friend or a cooldown, are visible in the refreshed list.
    internal static void Tell(Error? error)
    {
        if (error is null) return;
        if (ErrorUtils.ErrorToMessage.ContainsKey(error.ErrorCode)) ErrorUtils.HandleError(error);
        else ErrorUtils.ShowToDevelopers(error);
    }

    /// Fetches the state again after a failed request, which may have been carried out. Order: the inventory comes first, since the new state may open the
    /// wheel, which depends on the tickets.
    async Task RefreshAfterFailure(Error? error)
    {
        if (!this.Exists()) return;
        Tell(error);
        if (Engine.Get<UserManager>() is { } users) await users.ReconcileWallet();
        await FetchStatus();
    }

    // ---- popups ----

    /// Opens the gifts' popup, or the wheel if it can be turned.
    public void OpenGiftingGiftsPopup()
    {
        if (CanvasManager.Instance is not { } canvas || !IsVisible || canvas.IsTopPopup<GiftingFriendsPopup>()) return;
        if (!IsNUFFriendsComplete) EventManager.Invoke(NUFEvent.OnGiftSectionFirstTap);
        if (CanOpenWheelScreen) TryOpenGiftingWheelScreen();
        else canvas.OpenPopup<GiftingFriendsPopup>(Data);
    }

    public void OpenGiftingWheelSpunPopup()
    {
        if (CanvasManager.Instance is { } canvas && !canvas.IsTopPopup<GiftingWheelSpunPopup>()) canvas.OpenPopup<GiftingWheelSpunPopup>();
    }
}
