using System.Globalization;
using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.Nurture;

namespace Hollyrest;

// A sprout that the player finds can be given to a friend, as an invitation into the game. Whoever plants it brings the player water.
public partial class NurtureManager
{
    /// Null when there is none to be shared.
    public SproutDto? ShareableSproutData { get; set; }

    public bool HasSproutPopupShown
    {
        get => LocalStorage.GetFlag(Flags, SaveKeys.Nurture.HasSproutPopupShownKey, false);
        private set => LocalStorage.SaveFlag(Flags, SaveKeys.Nurture.HasSproutPopupShownKey, value);
    }

    public bool HasSproutBeenShared
    {
        get => LocalStorage.GetFlag(Flags, SaveKeys.Nurture.HasSproutBeenSharedKey, false);
        private set => LocalStorage.SaveFlag(Flags, SaveKeys.Nurture.HasSproutBeenSharedKey, value);
    }

    public static bool IsSproutSharingEnabled => GameConstants.Configs.Nurture.NurseryBabySproutShareConfigData.Enabled;
    public bool CanShareSprout() =>
        IsSproutSharingEnabled && ShareableSproutData is { } sprout && !HasSproutBeenShared && Time.Now < Time.ToLong(sprout.ExpiresOn);
    bool CheckSuccessSproutInvitePopup() => CanShareSprout() && !HasSproutPopupShown;

    void ListenToSprouts()
    {
        this.Listen(GameEvent.OnNurtureSproutBadgeButtonPressed, badge =>
        {
            if (SafeSet.CheckType<NurtureSproutBadgeData>(badge, out var pressed)) ShowYouFoundASproutPopup(NurtureUtils.ToYouFoundASproutPopupData(pressed!));
        });
        this.Listen(GameEvent.OnNurtureSproutSend, NurtureSproutSendHandler);
        this.Listen(GameEvent.OnNurtureSproutClaim, reward =>
        {
            if (SafeSet.CheckType<InventoryTransactionResponse>(reward, out var change)) Apply(change);
        });
        this.Listen(GameEvent.OnNurtureItemUnlocked, NurtureItemUnlockedHandler);
        this.Listen(UIEvent.OnScreenTransitionComplete, CheckForSuccessSproutInvitation);
        this.Listen(UIEvent.OnYouFoundASproutPopupClosed, ClaimPendingItems);
    }

    // ---- sharing ----

    public void ShowYouFoundASproutPopup(YouFoundASproutPopupData sprout)
    {
        HasSproutPopupShown = true;
        CanvasManager.Instance?.QueuePopup<YouFoundASproutPopup>(sprout);
        EventManager.Invoke(AnalyticsEvent.OnShowYouFoundASproutPopup);
    }

    void NurtureSproutSendHandler(object? sent)
    {
        if (!SafeSet.CheckType<YouFoundASproutPopupData>(sent, out var sprout)) return;
        Engine.Get<InviteManager>()?.Invite("babySproutInvite", sprout!.NurtureId.ToString(CultureInfo.InvariantCulture), (result, _) =>
        {
            if (result != ShareResult.Shared) return;
            HasSproutBeenShared = true;
            EventManager.Invoke(AnalyticsEvent.OnInviteWithSprout);
        });
    }

    /// The next sprout can be shared once a plant has been completed after the last one.
    void NurtureItemUnlockedHandler()
    {
        if (HasSproutBeenShared) HasSproutPopupShown = HasSproutBeenShared = false;
    }

    // ---- reward for a planted sprout ----

    void CheckForSuccessSproutInvitation()
    {
        if (IsSproutSharingEnabled && CanvasManager.Instance?.IsTopScreen<ChallengeFeedScreen>() == true) _ = TryClaimSproutToken();
    }

    static bool HasSproutToken => GlobalData.UserData?.Inventory?.GetCount(Table.Currency, Currency.SproutToken) > 0;

    /// Whether there is no room for more water. The reward is then claimed later, since it would be lost.
    static bool IsWaterFull => LineItemUtils.GetMaxOut(Currency.Water, GlobalData.UserData?.Inventory?.GetCount(Table.Currency, Currency.Water) ?? 0);

    Task? claiming;

    /// Claims the reward for a planted sprout. Repeated calls share the pending request.
    public Task TryClaimSproutToken() => claiming is { IsCompleted: false } ? claiming : claiming = ClaimSproutToken();

    async Task ClaimSproutToken()
    {
        if (!HasSproutToken && Engine.Get<UserManager>() is { } users) await users.FetchMyWallet();
        if (!HasSproutToken || IsWaterFull) return;
        var answer = await NurtureServices.TryClaimSproutToken();
        if (ResponseUtils.Fail(this, answer))
        {
            ErrorUtils.HandleError(answer.Error, showDefaultError: false);
            // The server may have given the reward, although the response was lost.
            _ = Engine.Get<UserManager>()?.ReconcileWallet();
        }
        else if (answer.Data is { } claimed) ShowSuccessSproutInvitePopup(new()
        {
            ProfileData = new ProfileData().Set(claimed.Profile, raiseEvent: true),
            WaterReward = GameConstants.Configs.Nurture.NurseryBabySproutShareConfigData.WaterReward,
            InventoryTransactionResponse = claimed.Inventory,
        });
    }

    public static void ShowSuccessSproutInvitePopup(SuccessSproutInvitePopupData friend)
    {
        CanvasManager.Instance?.OpenPopup<SuccessSproutInvitePopup>(friend);
        EventManager.Invoke(AnalyticsEvent.OnShowSuccessSproutInvitePopup);
    }
}
