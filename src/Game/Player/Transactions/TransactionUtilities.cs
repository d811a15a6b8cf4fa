using Kinloft.Common;

namespace Tollmere.Transactions;

public static class TransactionUtilities
{
    /// Checks whether the player can pay. A purchase whose response was lost may be paid already, so it passes in any case.
    public static void CheckResources(Transaction t) =>
        t.ClientResult = t.Costs.Count == 0 || GlobalData.UserData?.Inventory?.Has(t.Costs) == true || t.PurchaseName is { } name && PurchaseIds.IsOpen(name)
            ? ClientResult.Success : ClientResult.NotEnoughCurrency;

    /// Opens the popup that offers the missing currency. If that is open already, a message only says how much is missing.
    public static void HandleClientError(Transaction t)
    {
        if (Engine.Get<StoreManager>() is { } store && CanvasManager.Instance?.HasOpenPopupOfType<OutOfCurrencyPopup>() == false)
        {
            store.ShowOutOfCurrencyPopup(new(t));
            return;
        }
        var missing = t.Costs.Find(static cost => GlobalData.UserData?.Inventory?.Has(cost) != true);
        var lacking = missing with { c = missing.c - (GlobalData.UserData?.Inventory?.GetCount(missing) ?? 0) };
        string purpose = SafeSet.Format(StringConstants.ToPurchaseThisItem, "punctuation", ".") ?? "";
        CanvasManager.Instance?.Message($"{StringConstants.YouNeed} {TextFormat.ToCurrencyLabelBold(lacking)} {purpose}");
    }

    public static async void HandleServerError(Transaction t)
    {
        var error = t.ServerResult?.GetError<Error>();
        bool isShort = error?.ErrorCode == Errors.Economy.InsufficientFunds.ErrorCode;
        // The client's copy of the wallet is out of date.
        if ((isShort || error?.ErrorCode == Errors.Economy.CannotDebitMoreThanCurrentBalance.ErrorCode) && Engine.Get<UserManager>() is { } user)
            await user.ReconcileWallet();
        if (isShort) HandleClientError(t);
        else ErrorUtils.HandleError(error, showDefaultError: true, new OOCStartUpData(t));
    }

    // ---- lists of line items ----

    /// Merges entries for the same commodity and adds up their counts.
    public static List<LineItem> Condense(List<LineItem> list) =>
        [.. list.GroupBy(static item => (item.t, item.id)).Select(static same => same.Aggregate(static (sum, item) => sum + item))];

    /// Settings may write their quotes single.
    public static List<LineItem> ToLineItems(string? json) => JSONUtils.ToSmallObjectList<LineItem>(json?.Replace('\'', '"'));

    public static string ToJSON(List<LineItem> lineItems) => JSONUtils.ToJsonString(lineItems.Select(static item => new { item.t, item.id, item.c }));
}
