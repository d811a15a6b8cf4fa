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
    public override void OnPressedHandler() => OpenBundleInfoPopup(offer, BundleInfoPopup.PopupState.ShowcaseItems);

    public void OnClosePressed()
    {
        offer?.Closed = true;
        EventManager.Invoke(DesignEvent.OnCloseChallengeBundle);
    }

    public void OnPricePillPressed()
    {
        if (offer is not { } wanted || pendingBlocker.IsBlocking) return;
        _ = pendingBlocker.While(StoreUtils.BuyBundle(wanted.StoreItemData, transaction => OnFinished(transaction, wanted)));
    }

    /// The row may offer another one by now.
    static void OnFinished(Transaction transaction, ChallengeBundleButtonData bought)
    {
        if (!transaction.Success) return;
        OpenBundleInfoPopup(bought, BundleInfoPopup.PopupState.GrantRewards);
        EventManager.Invoke(StoreEvent.OnBundlePurchased, bought.StoreItemData);
    }

    static void OpenBundleInfoPopup(ChallengeBundleButtonData? offer, BundleInfoPopup.PopupState state)
    {
        if (offer is not { } shown) return;
        CanvasManager.Instance?.OpenPopup<BundleInfoPopup>(new BundleInfoPopupData
        {
            StoreItemData = shown.StoreItemData,
            TransactionItemId = shown.ItemData.Id,
            PopupState = state,
            BundleNameAsTitle = true,
        });
    }
}
