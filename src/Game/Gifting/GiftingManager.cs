using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Gifting;
using Verrow.Common.Infrastructure;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Friends give each other something every day. What is in it turns a wheel.
public partial class GiftingManager : Component, ILoadable, IGiftCurrency
{
    const int FirstLevel = 2, PageSize = 25, HollyrestPicture = 33623;
    const string SeenClaimGiftsFlag = SaveKeys.GiftingClientFlags.SeenClaimGifts;

    /// What the server says, and what the player has seen.
    readonly ReadOnlyServerData serverFlags = new(SaveKeys.GiftingServerFlags.Filename);
    readonly ReadWriteServerData clientFlags = new(SaveKeys.GiftingClientFlags.Filename);

    /// Of what friends have given each other.
    readonly Changes changes = new();

    GiftingData? data;

    /// Those that are under way: as many as fit into the bar, or as there are gifts.
    int opening, sending;

    public Task? Loadable { get; private set; }

    /// The tutorial says what gifts are for.
    public bool IsNUFTooltipActive { get; set; }

    /// The first gift comes from the game itself.
    public ProfileData HollyrestProfile { get; } = new() { Name = "Hollyrest" };

    public static string? HollyrestImage => Images.GetImage(HollyrestPicture);

    public override void OnCreate()
    {
        if (!Configs.Gifting.FeatureEnabled) return;
        Engine.Get<ChallengeManager>()?.Gifts = this;
        Loadable = Load();
        this.Listen(GameEvent.OnPlayerLevelUp, () => { if (IsGiftingUnlocked && data is null) _ = Load(); });
        // While the game loads, friends arrive in several lists.
        this.Listen(GameEvent.OnFriendsUpdated, () => { if (Engine.IsRunning) _ = FetchStatus(); });
        this.Listen<FriendGiftEvent>(gift => _ = FetchStatus());
        this.Listen(UIEvent.OnGiftCountdownEnded, () => _ = FetchStatus());
        this.Listen(EngineEvent.OnGameLoaded, static () => Engine.Get<AssetManager>()?.AddToBackgroundQueue(WheelArt.Current.PreloadImageList));
        this.Listen(UIEvent.OnFriendsSectionShown, () => { if (!WasWheelLeft) TryOpenGiftingWheelScreen(); });
        if (BuildSettings.IsDebugBuild) AddTools();
    }

    Task Load() => GlobalData.Level < FirstLevel ? Task.CompletedTask : Task.WhenAll(FetchStatus(), FetchSpinStatus());

    // ---- what there is ----

    static InventoryData? Inventory => GlobalData.UserData?.Inventory;
    static CurrencyData? GiftCurrencyData => LineItemUtils.FindCurrency(Currency.FriendGift);

    public static LineItem CurrentGiftsLineItem => new(Table.Currency, Currency.FriendGift, CurrentGifts);
    public static LineItem CurrentTicketsLineItem => new(Table.Currency, Currency.FriendTicket, CurrentTickets);
    public static int CurrentGifts => Inventory?.GetCount(Table.Currency, Currency.FriendGift) ?? 0;
    public static int CurrentTickets => Inventory?.GetCount(Table.Currency, Currency.FriendTicket) ?? 0;
    public static int MaxFriendGifts => GiftCurrencyData?.Cap ?? 0;

    /// One is enough for the first wheel.
    public int MaxFriendTickets => IsNUFSpinComplete ? LineItemUtils.FindCurrency(Currency.FriendTicket)?.Cap ?? 0 : 1;
    public bool IsMaxTickets => MaxFriendTickets >= 1 && CurrentTickets >= MaxFriendTickets;

    public bool HasTicketRemaining => opening < MaxFriendTickets - CurrentTickets;
    public bool HasGiftRemaining => sending < CurrentGifts;
    public int OpenGiftTaskCount => opening;

    public int RequiredLevel => Configs.Gifting.RequiredLevel;
    long IGiftCurrency.Cap => MaxFriendGifts;

    public bool IsGiftingUnlocked => GlobalData.Level >= RequiredLevel;
    public bool IsVisible => Configs.Gifting.FeatureEnabled && IsGiftingUnlocked && data is not null;

    /// Null until something is known.
    public GiftingData? Data => Configs.Gifting.FeatureEnabled ? data : null;

    // ---- what the player has done, and what waits ----

    /// Whether the first gift was opened, and the first wheel turned.
    public bool IsNUFFriendsComplete
    {
        get => serverFlags.GetFlag(SaveKeys.GiftingServerFlags.NUFFriendsGiftingComplete, false);
        set => serverFlags.SaveFlag(SaveKeys.GiftingServerFlags.NUFFriendsGiftingComplete, value);
    }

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

    /// So many that the player should give some.
    public int BlueNotifThresholdCount =>
        NUFManager.IsNUFFlowActive || !IsVisible || CurrentGifts < Configs.Gifting.BlueNotifReminderThreshold ? 0 : CurrentGifts;

    // ---- asking the server ----

    public async Task FetchStatus()
    {
        if (GlobalData.Level < FirstLevel) return;
        bool isAboutFirst = !IsNUFFriendsComplete;
        Func<Task<Response<List<GiftingFriendDto>>>> question = isAboutFirst ? GiftingServices.NUFFriendsStatus : FetchFriends;
        var taking = Task.CompletedTask;
        // The first gift may have been opened meanwhile: then this was no answer about friends.
        await this.Ask(question, answer => taking = isAboutFirst == IsNUFFriendsComplete ? FetchStatus() : Take(answer));
        await taking;
    }

    Task<Response<List<GiftingFriendDto>>> FetchFriends() => changes.Ask(static () => GiftingServices.FetchGiftingStatus(0, PageSize));

    async Task Take(Response<List<GiftingFriendDto>> answer)
    {
        if (!IsNUFFriendsComplete && answer.Error?.Code == VerrowErrors.FriendsGifting.NufGiftingAlreadyCompleted.Code)
        {
            // It was opened, and the game hasn't heard of it.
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
        TellState();
    }

    void TellState() => EventManager.Invoke(GameEvent.OnGiftingStateUpdated, Data);

    /// The caller has shown it as sent already, and takes that back when it wasn't.
    public async Task<bool> SendGift(GiftingFriendData? friend)
    {
        if (friend is null || !HasGiftRemaining) return false;
        sending++;
        Response<GiftingTransactionResponse> answer;
        try { answer = await changes.While(GiftingServices.SendGift(friend.Dto.FriendId)); }
        finally { sending--; }
        if (!ResponseUtils.IsSuccess(this, answer))
        {
            _ = LookAgain(answer?.Error);
            return false;
        }
        if (answer.Data?.Friend is { } state) friend.Set(state, keepCountdown: true);
        Inventory?.ApplyTransaction(answer.Data?.Transaction, raiseEvent: true, saveFlags: true);
        TellState();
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
            _ = LookAgain(answer?.Error);
            TellState();
            return false;
        }
        int tickets = friend.ClaimableTickets;
        if (answer.Data?.Friend is { } state)
        {
            // The row still lets them fly.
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
        else TellState();
        EventManager.Invoke(AudioEvent.OnClaimCurrency, StoreUtilities.ToLineItems(answer.Data?.Transaction?.Adjustments?.Adjustments));
        return true;
    }

    /// That a friend is gone or a day not over shows by itself.
    internal static void Tell(Error? error)
    {
        if (error is null) return;
        if (ErrorUtils.ErrorToMessage.ContainsKey(error.ErrorCode)) ErrorUtils.HandleError(error);
        else ErrorUtils.ShowToDevelopers(error);
    }

    /// What was refused or got no answer may have happened, or the friend may be gone. The tickets are known first: with them, the state turns the wheel.
    async Task LookAgain(Error? error)
    {
        if (!this.Exists()) return;
        Tell(error);
        if (Engine.Get<UserManager>() is { } users) await users.CatchUp();
        await FetchStatus();
    }

    // ---- popups ----

    /// Whoever can turn the wheel does that first.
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
