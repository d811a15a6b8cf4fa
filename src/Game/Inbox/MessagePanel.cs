using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// The screen of an open letter. A layout shows the contents, and a button claims the rewards.
public class MessagePanel : Panel, IFooterHandler
{
    /// The letter, whether its result or rewards are still to be animated, and the player's profile from before it was opened.
    public sealed record LayoutData(MailData Mail, bool IsNew, ProfileData? Before)
    {
        /// Reset by Animate, so that the animation isn't repeated when the player comes back.
        public bool IsNew { get; set; } = IsNew;
    }

    const float RoomForButton = 184;
    const double OpenRewardsDelay = 2;

    readonly SceneObject content = null!, pinButton = null!, unpinButton = null!, actions = null!;
    readonly InboxClaim inboxClaim = null!;
    readonly List<Layout> layouts = [];

    readonly Rectangle aboveFooter = null!;

    LayoutData? shown;
    Layout? layout;
    bool isBusy;

    /// Whether a challenge result is still to be revealed. Popups and notices wait for that, so as not to give it away.
    public bool IsResultPending => shown is { IsNew: true, Mail.ResultData: not null };

    public MailData? Mail => shown?.Mail;

    /// The buttons make room for the purse while it is shown.
    public override void OnCreate() => this.Listen(UIEvent.OnCurrencyDropdownToggled, isThere => actions.ActiveSelf = isThere is false);

    public override void SetData(object? data)
    {
        var before = shown;
        base.SetData(data is MailData mail ? new LayoutData(mail, IsNew: false, null) : data);
        // A letter that is shown again keeps its layout.
        if (!CheckData(Data, ref shown) || (shown.Mail == before?.Mail && layout.Exists())) return;
        ShowLayout(shown.Mail.Layout is { Length: > 0 } own ? own : MailUtils.GetTemplateData(shown.Mail)?.Layout ?? "", shown.Mail);
        if (shown is { IsNew: true, Before: { } profile }) (layout as ChallengeResultsLayout)?.ShowStars(profile.StarScore);
        inboxClaim.SetData(shown.Mail);
        AnalyticsUtils.SetUIAnalyticsMailData(AnalyticsUtils.GetUIAnalyticsData(Object), shown.Mail);
    }

    void ShowLayout(string name, MailData mail)
    {
        layout?.Object.Destroy();
        layout = null;
        if (layouts.Find(one => one.Name == name) is not { } template)
        {
            Log.LogError("layout not found " + name);
            return;
        }
        layout = CreateUtils.AddChild(content, template);
        layout.SetData(mail);
    }

    public override void Refresh()
    {
        base.Refresh();
        aboveFooter.OffsetMin = new(0, ScreenFrame.FooterHeight);
        layout?.Refresh();
        inboxClaim.Refresh();
        var place = content.Rectangle!;
        place.OffsetMin = place.OffsetMin with { Y = inboxClaim.Button.Object.ActiveSelf ? RoomForButton : 0 };
        bool isPinned = shown is not null && MailManager.IsPinned(shown.Mail);
        (pinButton.ActiveSelf, unpinButton.ActiveSelf) = (!isPinned, isPinned);
        if (shown?.Mail is { IsRewardsClaimed: true, ResultData: not null }) EventManager.Invoke(NUFEvent.ClaimedInboxReward);
    }

    public override void Close() => EventManager.Invoke(NUFEvent.OnPanelClosed);

    /// Leaving a challenge result with a high score is a moment to ask the player for a rating of the game.
    public override bool OnBackPressed()
    {
        EventManager.Invoke(NUFEvent.BackPressed);
        if (shown?.Mail.ResultData is { } result) Engine.Get<RateAppManager>()?.ShowRateAppPopup(result.Score);
        return base.OnBackPressed();
    }

    public bool IsOverlay => true;

    public void OnFooterPressed() => InputManager.OnBackPressed();

    public override void Clear()
    {
        base.Clear();
        layout?.Clear();
        inboxClaim.Clear();
        shown = null;
    }

    /// Animates the letter's result or rewards. Does nothing unless they are new.
    public void Animate(Action? onComplete = null)
    {
        if (shown is not { IsNew: true, Mail: var mail }) return;
        shown.IsNew = false;
        if (EffectsLayerController.Controller is not { } effects) return;
        if (mail.ResultData is not null)
            effects.PlayResultsAnimation(new()
            {
                OldProfileData = shown.Before,
                NewProfileData = GlobalData.UserData?.Profile,
                ResultData = mail.ResultData,
                Rewards = mail.Rewards,
            }, onComplete);
        else if (mail.Rewards.ContainsCurrency())
        {
            // Other currencies than coins and diamonds, such as water, don't fly to the purse.
            var others = mail.Rewards.FindAll(static one => one.IsCurrency() && !one.IsCoinsOrDiamonds());
            if (others.Count > 0) effects.FlyUpAnimationController.DefaultSource.PlayRewards(others, FindRewards()?.Position ?? FlyUpAnimationMotion.Middle);
            effects.PlayInboxCurrencyAnimation(mail.Rewards, onComplete);
        }
        else onComplete?.Invoke();
    }

    SceneObject? FindRewards() =>
        layout.OrNull()?.Object is { } letter ? letter.Below<MailInviteRewardLayout>()?.Object ?? letter.Below<MailRewardsLayout>()?.Object : null;

    // ---- buttons ----

    public void OnInboxClaimPillPressed()
    {
        if (shown is not { Mail: var mail }) return;
        var template = MailUtils.GetTemplateData(mail);
        if (template is { ShowBuyCta: true }) Buy(inboxClaim.Product);
        else if (mail.HasRewards && !mail.IsRewardsClaimed) Claim(mail);
        else if (template?.LinkDestination is { Length: > 0 } link) Follow(template, link);
    }

    void Follow(InboxTemplateData template, string link)
    {
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is { } letter)
            EventManager.Invoke(AnalyticsEvent.TrackUI, AnalyticsUtils.SetUIAnalyticsMailLinkData(letter with { }, template));
        Engine.Get<LinkManager>()?.HandleLink(link);
    }

    /// Opens the popup of a store item. One that costs diamonds goes straight to the confirmation.
    static void Buy(StoreItemData? product)
    {
        if (product is null || !StoreUtils.IsPurchaseable(product)) return;
        var state = product.Costs.ContainsCurrency(Currency.Diamonds) ? BundleInfoPopup.PopupState.ConfirmPurchase : BundleInfoPopup.PopupState.ShowcaseItems;
        CanvasManager.Instance?.OpenPopup<BundleInfoPopup>(new BundleInfoPopupData { StoreItemData = product, PopupState = state });
    }

    async void Claim(MailData mail)
    {
        if (isBusy || Engine.Get<MailManager>() is not { } manager) return;
        isBusy = true;
        try
        {
            EventManager.Invoke(AudioEvent.OnClaimCurrency, mail.Rewards);
            if (await Busy.While(inboxClaim.Button, manager.ReadAndClaimMail(mail)) is not { } claimed || !this.Exists()) return;
            if (claimed.Profile is { } profile) GlobalData.UserData?.Profile?.Set(profile, raiseEvent: true);
            if (shown?.Mail == mail)
            {
                shown.IsNew = true;
                EventManager.Invoke(UIEvent.OnBeginInboxClaimAnimation);
                inboxClaim.Button.Interactable = false;
                Animate(SetDirty);
            }
            // The player has left the letter: the purse is updated without an animation.
            else EventManager.Invoke(GameEvent.SyncWithInventory);
            _ = OpenRewards(mail.Rewards);
        }
        catch (Exception exception) { Log.LogException(exception); }
        finally { isBusy = false; }
    }

    /// Opens seed boxes and asks the player to plant trees, once the rewards' animation has ended.
    static async Task OpenRewards(List<LineItem> presents)
    {
        await Wait.While(static () => EffectsLayerController.Controller is { IsAnimating: true });
        await Wait.Seconds(OpenRewardsDelay);
        await RewardOpener.Open(presents);
    }

    public void OnPinPressed()
    {
        EventManager.Invoke(UIEvent.OnMessagePinned, shown?.Mail);
        SetDirty();
    }

    public void OnDeletePressed() => CanvasManager.Instance?.QueuePopup<DeleteMessagePopup>(shown?.Mail);
}
