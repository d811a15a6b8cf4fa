using Tollmere.Transactions;

namespace Hollyrest;

/// For somebody who can't pay: what is missing, and what would bring it.
public class OutOfCurrencyPopup : Panel
{
    OOCStoreData? oocStoreData;

    /// What couldn't be paid.
    public Transaction? OriginalTransaction => oocStoreData?.Transaction;

    /// What a purchase here leads to: an exchange first, where diamonds can stand in for what is missing.
    public Transaction? Transaction { get; private set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref oocStoreData)) return;
        Transaction = OriginalTransaction;
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(UIEvent.OnOutOfCurrencyPopupClosed);
    }
}
