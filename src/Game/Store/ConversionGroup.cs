using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Shows what is missing for a purchase that the player can't pay for with diamonds either.
public class ConversionGroup : Layout
{
    const int ThumbnailSize = 256;

    readonly Label title = null!, neededAmountLabel = null!;

    /// Explains that the diamonds offered below can replace missing coins.
    readonly Label? helpLabel;

    /// Picture of the wanted item, shown if the purchase contains only one.
    readonly SceneObject imageGroup = null!;
    readonly ImageLoader itemImage = null!;

    /// Whether the popup also offers a bundle that contains the wanted item.
    public bool IsPushingBundle { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out Transaction? transaction, allowNull: true) || transaction is not { Costs: [var cost, ..] }) return;
        title.Text = $"{StringConstants.NotEnough} {TextFormat.ToMidSentenceCase(LineItemUtils.FindCurrency(cost.id)?.NamePlural)}";
        neededAmountLabel.Text = GetNeededText(transaction);
        var item = transaction.Rewards is [{ t: Table.Item } only] ? GlobalData.GameData?.Items[only.id] : null;
        imageGroup.ActiveSelf = item is not null;
        neededAmountLabel.Align = item is null ? Alignment.Center : Alignment.Left;
        itemImage.ImageSize = ThumbnailSize;
        itemImage.SetData(item?.Thumbnail);
        helpLabel.SetActive(cost.IsCoins() && !transaction.IsForDiamonds());
    }

    /// Names the amount that is missing after all diamonds have been exchanged, in the currency of the price.
    string GetNeededText(Transaction transaction)
    {
        var missing = StoreUtils.GetMissingAmount(transaction);
        if (!missing.IsDiamonds() && !transaction.IsForDiamonds())
            missing.c = StoreUtils.GetMissingAmount(new LineItem(Table.Currency, Currency.Diamonds, missing.c)).c;
        string purchase = SafeSet.Format(StringConstants.ToPurchaseThisItem, "punctuation", IsPushingBundle ? "," : ".");
        return $"{StringConstants.YouNeed}  {TextFormat.ToCurrencyLabelBold(missing)}\n{purchase}{(IsPushingBundle ? StringConstants.OrGetItInTheBundle : "")}";
    }

    /// Creates the exchange of diamonds for the missing currency, with the given transaction to follow it. Returns null if diamonds are what is missing.
    public static Transaction? GetConversionTransaction(Transaction transaction)
    {
        var missing = StoreUtils.GetMissingAmount(transaction);
        if (missing.IsDiamonds()) return null;
        var conversion = TransactionCreator.CreateExchangeTransaction(missing);
        conversion.RootTransaction = transaction;
        return conversion;
    }

    public override void Clear()
    {
        base.Clear();
        itemImage.Clear();
    }
}
