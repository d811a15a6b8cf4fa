using Kinloft.Common;

namespace Tollmere.Transactions;

public static class TransactionUtilities
{
    /// Whether the player can pay, or may have done so without hearing of it.
    public static void CheckResources(Transaction t) =>
        t.ClientResult = t.Costs.Count == 0 || GlobalData.UserData?.Inventory?.Has(t.Costs) == true || t.PurchaseName is { } name && PurchaseIds.IsOpen(name)
            ? ClientResult.Success : ClientResult.NotEnoughCurrency;

    /// Offers what would bring the missing money. Whoever can't pay for that either only reads how much it is.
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
        // The game has believed in money that isn't there.
        if ((isShort || error?.ErrorCode == Errors.Economy.CannotDebitMoreThanCurrentBalance.ErrorCode) && Engine.Get<UserManager>() is { } user)
            await user.CatchUp();
        if (isShort) HandleClientError(t);
        else ErrorUtils.HandleError(error, showDefaultError: true, new OOCStartUpData(t));
    }

    // ---- lists of line items ----

    /// Each thing once, with all there is of it.
    public static List<LineItem> Condense(List<LineItem> list) =>
        [.. list.GroupBy(static item => (item.t, item.id)).Select(static same => same.Aggregate(static (sum, item) => sum + item))];

    /// Settings may write their quotes single.
    public static List<LineItem> ToLineItems(string? json) => JSONUtils.ToSmallObjectList<LineItem>(json?.Replace('\'', '"'));

    public static string ToJSON(List<LineItem> lineItems) => JSONUtils.ToJsonString(lineItems.Select(static item => new { item.t, item.id, item.c }));
}
