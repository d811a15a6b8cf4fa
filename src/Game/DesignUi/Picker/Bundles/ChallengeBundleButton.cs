using Tollmere.Transactions;

namespace Hollyrest;

/// A bundle between the rows of the item picker.
public class ChallengeBundleButton : StoreButton
{
    /// Widths of all that stands beside the contents and of the old price, and the gap between two rewards.
    const float ReservedWidth = 430, OldPriceWidth = 170, RewardSpacing = 6;

    readonly Bubble ground = null!;

    /// Rewards in the bundle, as many as there is room for.
    readonly Row contents = null!;
    readonly RewardPicture contentPrefab = null!;
    readonly PendingBlocker pendingBlocker = null!;

    ChallengeBundleButtonData? offer;

    public override void SetData(object? data)
    {
        if (!SafeSet.CheckType(data, out offer) || offer is null) return;
        base.SetData(offer.StoreItemData);
        StoreGroup?.Refresh();
        ground.Tip = new(offer.ArrowPosition, ground.Rectangle.Height);
        pendingBlocker.Clear();
        AnalyticsUtils.GetUIAnalyticsData(Object)?.ScreenContent = AnalyticsUtils.GetCurrentChallengeID();
        AnalyticsUtils.SetUIAnalyticsInteractionID(Object, offer.ItemData);
        EventManager.Invoke(AnalyticsEvent.TrackUI, AnalyticsUtils.GetUIAnalyticsData(Object));
    }

    public override void Refresh()
    {
        base.Refresh();
        float room = Rectangle.Width - ReservedWidth - (StoreUtils.HasReferencePrice(StoreItemData) ? OldPriceWidth : 0);
        CreateUtils.Fill(contents, contentPrefab, Rewards.Take((int)(room / (contentPrefab.Rectangle.Width + RewardSpacing))));
    }

    public override void OnPressedHandler() => OpenBundleInfoPopup(offer, BundleInfoPopup.PopupState.ShowcaseItems, Get<GTIAnalytics>());

    public void OnClosePressed()
    {
        offer?.Closed = true;
        EventManager.Invoke(DesignEvent.OnCloseChallengeBundle);
    }

    public void OnPricePillPressed()
    {
        if (offer is not { } wanted || pendingBlocker.IsBlocking) return;
        EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed, Get<GTIAnalytics>());
        _ = pendingBlocker.While(StoreUtils.BuyBundle(wanted.StoreItemData, transaction => OnFinished(transaction, wanted)));
    }

    /// Shows the bundle that was bought: the row may offer another one when the purchase completes.
    static void OnFinished(Transaction transaction, ChallengeBundleButtonData bought)
    {
        if (!transaction.Success) return;
        OpenBundleInfoPopup(bought, BundleInfoPopup.PopupState.GrantRewards);
        EventManager.Invoke(StoreEvent.OnBundlePurchased, bought.StoreItemData);
    }

    static void OpenBundleInfoPopup(ChallengeBundleButtonData? offer, BundleInfoPopup.PopupState state, GTIAnalytics? purchase = null)
    {
        if (offer is not { } shown) return;
        CanvasManager.Instance?.OpenPopup<BundleInfoPopup>(new BundleInfoPopupData
        {
            StoreItemData = shown.StoreItemData,
            TransactionItemId = shown.ItemData.Id,
            Purchase = purchase,
            PopupState = state,
            BundleNameAsTitle = true,
            RecordsAnalytics = true,
            OnSoldOut = () => shown.Closed = true,
        });
    }
}
