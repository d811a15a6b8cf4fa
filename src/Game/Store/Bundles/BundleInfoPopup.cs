using System.Collections;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Shows the contents of a bundle, and lets the player buy it.
public class BundleInfoPopup : Panel
{
    public enum PopupState
    {
        ShowcaseItems,
        /// Asks for confirmation after a tap on a price in diamonds.
        ConfirmPurchase,
        GrantRewards,
        Info,
    }

    readonly BundleInfoGroup bundleInfoGroup = null!;
    readonly BundleInfoPopupAnimation popupAnim = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly Grid container = null!;
    readonly RewardItemInfoButton itemLayout = null!;
    readonly CurrencyInfoButton currencyLayout = null!;
    readonly SeedPackBoxInfoButton seedPackBoxLayout = null!;

    const double GrowSeconds = 0.8;

    /// Footer below the list of rewards.
    readonly Column below = null!;
    readonly Sizing footerSizing = null!;
    Tween? growing;

    /// Footers by PopupState, in the order of the enum.
    readonly List<SceneObject> footers = [];

    BundleInfoPopupData? data;
    bool animationPending;

    public StoreItemData? BundleData => data?.StoreItemData;
    public List<LineItem> Rewards => BundleData?.Rewards ?? [];
    public int TransactionItemId => data?.TransactionItemId ?? -1;

    public override bool IsAnimating => base.IsAnimating || popupAnim.IsAnimating || animationPending;

    bool PurchaseableState => data is { PopupState: PopupState.ShowcaseItems or PopupState.ConfirmPurchase };

    public override void OnEnable()
    {
        pendingBlocker.Block(false);
        EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        animationPending = false;
        if (!CheckData(data, ref this.data)) return;
        Get<UIAnalytics>()?.IsReportedElsewhere = !this.data.RecordsAnalytics;
        bundleInfoGroup.SetData(this.data);
        UpdateAnalyticsData(this.data.PopupState);
        SetPopupState(PurchaseableState && !StoreUtils.IsPurchaseable(BundleData) ? PopupState.Info : this.data.PopupState);
        Fill();
        if (this.data.PopupState != PopupState.GrantRewards) return;
        EventManager.Invoke(UIEvent.ItemInfoButtonSetBadgeBeforePurchase, BundleData);
        popupAnim.AnimateRewardsOnOpen();
    }

    /// Shows the footer of the given state. With animate, the popup's height changes smoothly.
    public void SetPopupState(PopupState state, bool animate = false)
    {
        if (data is null) return;
        float before = below.Rectangle.Height;
        data.PopupState = state;
        for (int i = 0; i < footers.Count; i++) footers[i].ActiveSelf = i == (int)state;
        TweenUtils.SafeKill(growing);
        footerSizing.PreferredHeight = null;
        if (animate)
            growing = Tweens.Run(before, below.PreferredHeight, GrowSeconds, height => footerSizing.PreferredHeight = height)
                .Ease(Ease.OutQuad).Then(() => footerSizing.PreferredHeight = null).With(this);
    }

    /// Lists the rewards, beginning with the item that the player is interested in.
    void Fill()
    {
        foreach (var child in container.Object.Children.ToArray()) child.Destroy();
        foreach (var reward in Rewards.OrderByDescending(reward => reward.IsItem() && reward.id == TransactionItemId))
        {
            if (reward.IsItem()) CreateUtils.AddChild(container, itemLayout).SetData(reward);
            else if (reward.IsSeedPackBox()) CreateUtils.AddChild(container, seedPackBoxLayout).SetData(reward);
            else if (reward.IsCurrency()) CreateUtils.AddChild(container, currencyLayout).SetData(reward);
        }
    }

    // ---- buying ----

    /// Buys the bundle. A price in diamonds has to be confirmed first; cancelling leads back to the contents.
    public void OnPricePillPressed()
    {
        if (popupAnim.IsAnimating || animationPending || BundleData is not { } bundle) return;
        if (!bundle.Costs.ContainsCurrency(Currency.Diamonds)) OnYesPressed();
        else CanvasManager.Instance?.OpenPopup<GenericConfirmationPopup>(new GenericConfirmationPopup.Data
        {
            Title = StringConstants.Confirm,
            Details = TextFormat.SpendDiamondsForCollection(bundle.Costs, bundle.DisplayName),
            AcceptButton = StringConstants.Yes.ToUpper(TextFormat.GetCurrentCulture()),
            CancelButton = StringConstants.NotNow,
            OnAccept = OnYesPressed,
        });
    }

    public void OnYesPressed()
    {
        if (BundleData is not { } bundle || IsAnimating || !StoreUtils.IsPurchaseable(bundle)) return;
        animationPending = true;
        _ = pendingBlocker.While(Buy(bundle));
    }

    async Task Buy(StoreItemData bundle)
    {
        EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed, data?.Purchase.OrNull());
        try { await StoreUtils.BuyBundle(bundle, OnFinished); }
        catch (Exception exception)
        {
            Log.LogException(exception);
            animationPending = false;
        }
    }

    void OnFinished(Transaction transaction)
    {
        // Called a second time when the purchase succeeds later, after the player has got the missing currency.
        animationPending = transaction.Success && IsActiveAndEnabled;
        if (animationPending) Run(ShowPurchase());
    }

    /// Waits until the popups above this one are closed, such as those for other rewards.
    IEnumerator ShowPurchase()
    {
        while (CanvasManager.Instance?.TopPopup != Object) yield return null;
        OnBundlePurchased();
        if (BundleData?.IsClaimed == true) data?.OnSoldOut?.Invoke();
        data?.StoreButton.OrNull()?.SetDirty();
    }

    public void OnBundlePurchased()
    {
        popupAnim.AnimateToRewardState();
        animationPending = false;
        UpdateAnalyticsData(PopupState.GrantRewards);
        Get<UIAnalytics>()?.Send();
        EventManager.Invoke(StoreEvent.OnBundlePurchased, BundleData);
    }

    void UpdateAnalyticsData(PopupState state)
    {
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is not { } record) return;
        record.SetScreen(state == PopupState.GrantRewards ? "bundle_in_shop_items_success" : "bundle_in_shop_items_popup");
        record.ScreenContent = AnalyticsUtils.GetCurrentChallengeID();
        record.InteractionObject = TransactionItemId < 0 ? null : $"{TransactionItemId}";
    }

    /// Closes the popup with a message when the bundle expires while it is open.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!PurchaseableState || IsAnimating || BundleData is not { } bundle || StoreUtils.IsPurchaseable(bundle)) return;
        // Only the topmost popup can be closed.
        if (CanvasManager.Instance?.TopPopup != Object) return;
        OnClosePressed();
        CanvasManager.Instance?.Message(StringConstants.Sorry, SafeSet.Format(StringConstants.SorryExpired, "name", bundle.DisplayName), StringConstants.Okay);
    }

    // ---- closing ----

    /// Updates the amounts that the player owns, since a popup above may have changed them. A running animation updates them itself at its end.
    public override void Focus(bool focused)
    {
        if (!focused || IsAnimating) return;
        foreach (var tile in container.Object.AllBelow<ItemInfoButton>()) tile.SetDirty();
    }

    public override bool IsWaiting => pendingBlocker.IsBlocking;

    public override void OnClosePressed()
    {
        EventManager.Invoke(DesignEvent.OnCloseChallengeBundle);
        base.OnClosePressed();
    }

    public override void Close()
    {
        base.Close();
        _ = RewardOpener.OpenBought(Rewards);
    }

    public override void Clear()
    {
        base.Clear();
        popupAnim.Clear();
        data = null;
    }
}
