using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Offers to replace the missing currency with diamonds, one for one.
public class SimpleConversionGroup : Layout
{
    readonly RewardPicture missingPicture = null!;
    readonly Label neededAmountLabel = null!, offerLabel = null!;

    Transaction? originalTransaction, convertTransaction;

    public bool IsPending => convertTransaction is { IsFinished: false };

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref originalTransaction)) return;
        var missing = StoreUtils.GetMissingAmount(originalTransaction);
        missingPicture.SetData(missing);
        string amount = TextFormat.ToCurrencyLabelBold(missing);
        string diamonds = TextFormat.ToCurrencyLabelBold(new LineItem(Table.Currency, Currency.Diamonds, missing.c));
        neededAmountLabel.Text = $"{StringConstants.YouNeed} {amount}\n {SafeSet.Format(StringConstants.ToPurchaseThisItem, "punctuation", ".")}";
        offerLabel.Text = $"{StringConstants.WouldYouLikeToConvert}\n {diamonds} {StringConstants.To} {string.Format(StringConstants.Question, amount)}";
    }

    public void OnConvertButtonPressed()
    {
        if (IsPending || originalTransaction is null || Object.Above<Panel>() is { IsAnimating: true }) return;
        convertTransaction = ConversionGroup.GetConversionTransaction(originalTransaction);
        if (convertTransaction is not null) _ = TryConvert(convertTransaction);
    }

    public void OnCancelButtonPressed() => Object.Above<Panel>()?.OnClosePressed();

    /// Runs the exchange. Its root transaction, the original purchase, follows automatically.
    public async Task TryConvert(Transaction transaction)
    {
        var popup = Object.Above<OutOfCurrencyPopup>();
        Exception? failure = null;
        EventManager.Invoke(UIEvent.OnStoreTransactionPending, false);
        try { await transaction.TryTransaction(); }
        catch (Exception exception) { Log.LogException(failure = exception, $"invalid Transaction {transaction}"); }
        EventManager.Invoke(UIEvent.OnStoreTransactionFinished, transaction);
        popup.OrNull()?.Finish();
        if (failure is TimeoutException) ErrorUtils.HandleFailure(failure);
    }

    public override void Clear()
    {
        base.Clear();
        missingPicture.Clear();
        (originalTransaction, convertTransaction) = (null, null);
    }
}
