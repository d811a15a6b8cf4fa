using Tollmere.Transactions;

namespace Hollyrest;

/// A bundle between the rows of the item picker.
public class ChallengeBundleButton : StoreButton
{
    readonly Bubble ground = null!;
    readonly PendingBlocker pendingBlocker = null!;

    ChallengeBundleButtonData? offer;

    public override void SetData(object? data)
    {
        if (!SafeSet.CheckType(data, out offer) || offer is null) return;
        base.SetData(offer.StoreItemData);
        StoreGroup?.Refresh();
        ground.Tip = new(offer.ArrowPosition, ground.Rectangle.Height);
        pendingBlocker.Clear();
    }

    /// Shows what is in it.
    public override void OnPressedHandler() => OpenBundleInfoPopup(BundleInfoPopup.PopupState.ShowcaseItems);

    public void OnClosePressed()
    {
        offer?.Closed = true;
        EventManager.Invoke(DesignEvent.OnCloseChallengeBundle);
    }

    public void OnPricePillPressed()
    {
        if (offer is null || pendingBlocker.IsBlocking) return;
        _ = pendingBlocker.While(StoreUtils.BuyBundle(offer.StoreItemData, OnFinished));
    }

    void OnFinished(Transaction transaction)
    {
        if (!transaction.Success || offer is null) return;
        OpenBundleInfoPopup(BundleInfoPopup.PopupState.GrantRewards);
        EventManager.Invoke(StoreEvent.OnBundlePurchased, offer.StoreItemData);
    }

    void OpenBundleInfoPopup(BundleInfoPopup.PopupState state)
    {
        if (offer is { } shown)
            Engine.Get<CanvasManager>()?.OpenPopup<BundleInfoPopup>(new BundleInfoPopupData { StoreItemData = shown.StoreItemData, TransactionItemId = shown.ItemData.Id, PopupState = state, BundleNameAsTitle = true });
    }
}
