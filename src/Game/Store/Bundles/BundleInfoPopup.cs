using Tollmere.Transactions;

namespace Hollyrest;

/// All that is in a bundle, which can be bought here.
public class BundleInfoPopup : Panel
{
    public enum PopupState
    {
        ShowcaseItems,
        /// Diamonds are asked for twice.
        ConfirmPurchase,
        GrantRewards,
        Info,
    }

    BundleInfoPopupData? data;

    public StoreItemData? BundleData => data?.StoreItemData;
    public List<LineItem> Rewards => BundleData?.Rewards ?? [];
    public int TransactionItemId => data?.TransactionItemId ?? -1;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref this.data);
    }

    public void SetPopupState(PopupState state, bool animateBG) { if (data is not null) data.PopupState = state; }
}
