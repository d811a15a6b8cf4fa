using System.Collections;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// All that is in a bundle, which can be bought here.
public class BundleInfoPopup : Panel
{
    public enum PopupState
    {
        ShowcaseItems,
        /// For whoever comes from a price in diamonds, which are asked for twice.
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

    /// Below the things.
    readonly Column below = null!;
    readonly Sizing roomBelow = null!;
    Tween? growing;

    /// For each state what can be done.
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
        Get<UIAnalytics>()?.IsToldElsewhere = !this.data.IsTold;
        bundleInfoGroup.SetData(this.data);
        Describe(this.data.PopupState);
        SetPopupState(PurchaseableState && !StoreUtils.IsPurchaseable(BundleData) ? PopupState.Info : this.data.PopupState);
        Fill();
        if (this.data.PopupState != PopupState.GrantRewards) return;
        EventManager.Invoke(UIEvent.ItemInfoButtonSetBadgeBeforePurchase, BundleData);
        popupAnim.AnimateRewardsOnOpen();
    }

    /// The popup's ground grows or shrinks to what there is now.
    public void SetPopupState(PopupState state, bool animate = false)
    {
        if (data is null) return;
        float before = below.Rectangle.Height;
        data.PopupState = state;
        for (int i = 0; i < footers.Count; i++) footers[i].ActiveSelf = i == (int)state;
        TweenUtils.SafeKill(growing);
        roomBelow.PreferredHeight = null;
        if (animate)
            growing = Tweens.Run(before, below.PreferredHeight, GrowSeconds, height => roomBelow.PreferredHeight = height)
                .Ease(Ease.OutQuad).Then(() => roomBelow.PreferredHeight = null).With(this);
    }

    /// What the player was after comes first.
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

    /// Whoever thinks better of it is back among the contents.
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
        // Also for somebody who first had to get the money.
        animationPending = transaction.Success && IsActiveAndEnabled;
        if (animationPending) Run(ShowPurchase());
    }

    /// Rewards of others may lie above meanwhile.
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
        Describe(PopupState.GrantRewards);
        Get<UIAnalytics>()?.Tell();
        EventManager.Invoke(StoreEvent.OnBundlePurchased, BundleData);
    }

    void Describe(PopupState state)
    {
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is not { } record) return;
        record.SetScreen(state == PopupState.GrantRewards ? "bundle_in_shop_items_success" : "bundle_in_shop_items_popup");
        record.ScreenContent = AnalyticsUtils.GetCurrentChallengeID();
        record.InteractionObject = TransactionItemId < 0 ? null : $"{TransactionItemId}";
    }

    /// Time goes on while somebody thinks about it.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!PurchaseableState || IsAnimating || BundleData is not { } bundle || StoreUtils.IsPurchaseable(bundle)) return;
        // Only what lies on top can be closed.
        if (CanvasManager.Instance?.TopPopup != Object) return;
        OnClosePressed();
        CanvasManager.Instance?.Message(StringConstants.Sorry, SafeSet.Format(StringConstants.SorryExpired, "name", bundle.DisplayName), StringConstants.Okay);
    }

    // ---- leaving ----

    /// Something of it may have been bought above it. While it animates, what has come is counted at its end.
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
        _ = Unpacking.OpenBought(Rewards);
    }

    public override void Clear()
    {
        base.Clear();
        popupAnim.Clear();
        data = null;
    }
}
